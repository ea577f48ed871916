using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Core.Tests;

/// <summary>Where servers of tests listen: below the ports that outgoing connections take, so that nobody gets theirs before they start, or start again.</summary>
internal static class Ports
{
    /// <summary>The test projects run side by side, and each takes only every sixteenth port: two would now and then find the same one free.</summary>
    private const int Shares = 16;

    /// <summary>Nobody listens yet to most of them: a server that asks for two ports would now and then get the same one twice.</summary>
    private static readonly ConcurrentDictionary<int, bool> _given = [];

    public static int Free()
    {
        while (true)
        {
            var port = Random.Shared.Next(10_000 / Shares, 30_000 / Shares) * Shares + Environment.ProcessId % Shares;
            if (!_given.TryAdd(port, true)) continue;
            using var listener = new TcpListener(IPAddress.Loopback, port);
            try
            {
                listener.Start();
                return port;
            }
            catch (SocketException)
            {
                // Somebody else's.
            }
        }
    }
}
