namespace Kiban;

/// <summary>Knows whether this machine has a network, never more than a second late.</summary>
public sealed class NetworkManager(Clock clock, Settings settings, Func<bool> hasNetwork)
{
    /// <summary>In seconds. A network or a server that is back so soon has not been missed: nobody is sent away for it, and nothing is lost.</summary>
    public const double Absence = 10;

    private static readonly TimeSpan Freshness = TimeSpan.FromSeconds(1);

    // A server on this very machine is within reach without any network.
    private readonly Func<bool> _reachable = new Uri(settings.HttpHost).IsLoopback ? () => true : hasNetwork;
    private TimeSpan _checked = TimeSpan.MinValue;
    private bool _isConnect;

    public bool IsConnect => clock.Now - Freshness < _checked ? _isConnect : Connect();

    /// <summary>Looks at once.</summary>
    public bool Connect()
    {
        _checked = clock.Now;
        return _isConnect = _reachable();
    }
}
