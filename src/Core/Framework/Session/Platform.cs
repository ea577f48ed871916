using System.Net.NetworkInformation;
using Service;

namespace Kiban;

/// <summary>What the game needs from the machine it runs on, and what a test puts in its place.</summary>
public sealed record Platform
{
    public Func<bool> HasNetwork { get; init; } = NetworkInterface.GetIsNetworkAvailable;

    /// <summary>Sees to it that a server of this machine runs when the game needs one.</summary>
    public Func<Settings, Task> WakeServer { get; init; } = LocalServer.Wake;

    /// <summary>The way to the web; null for the real one.</summary>
    public HttpMessageHandler? Web { get; init; }

    /// <summary>Tells the date, for what ends on a day. How long things last is the business of the session's clock.</summary>
    public TimeProvider Calendar { get; init; } = TimeProvider.System;

    /// <summary>How long a request may take in all.</summary>
    public TimeSpan Patience { get; init; } = TimeSpan.FromSeconds(30);

    /// <summary>What the player answers when the store asks for money.</summary>
    public Func<string, Task<StoreAnswer>> AtTheTill { get; set; } = _ => Task.FromResult(StoreAnswer.Pay);
}
