using Kiban;
using Model;

namespace Service;

/// <summary>Finds out which broker to use, once for a game.</summary>
public sealed class Mqtt(Session session)
{
    public string host { get; private set; } = "";

    public string user => IsKnown ? session.Settings.MqttUser : "";

    /// <summary>The login, which tells the broker who plays. Before there is an account, the password that any game has.</summary>
    public string password => !IsKnown ? ""
        : session.Services.SaveData.AuthToken is { Length: > 0 } login ? login
        : session.Settings.MqttPassword;

    public Broker Broker => new(host, session.Settings.MqttPort, user, password);

    /// <summary>Name and password are for the machines of the settings alone, whatever the server names.</summary>
    private bool IsKnown => host == session.Settings.MqttHost || host == new Uri(session.Settings.HttpHost).Host;

    public async Task<string> GetHost()
    {
        if (host == "") host = (await session.Services.Http.Get<MqttHost>($"mqtt/host")).host;
        return host;
    }
}
