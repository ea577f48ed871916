namespace Server.Matching;

/// <summary>One connection to the broker. Its player is who has shown a valid login; none before there is an account.</summary>
public sealed class Visitor(string clientId, long? playerId)
{
    public string ClientId => clientId;

    public long? PlayerId => playerId;
}
