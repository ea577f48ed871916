namespace Server.Matching;

/// <summary>One connection to the broker. Its player is who has shown a valid login; none before there is an account.</summary>
public sealed class Visitor(string clientId, long? playerId)
{
    private int _unconfirmed;

    public string ClientId => clientId;

    public long? PlayerId => playerId;

    /// <summary>Counts messages that were sent to him and that the broker has to keep until he has confirmed them.</summary>
    public int Count(int more) => Interlocked.Add(ref _unconfirmed, more);
}
