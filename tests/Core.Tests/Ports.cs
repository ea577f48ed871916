using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Core.Tests;

/// <summary>Where servers of tests listen: below the ports that outgoing connections take, so that nobody gets theirs before they start, or start again.</summary>
internal static class Ports
{
    /// <summary>Nobody listens yet to most of them: a server that asks for two ports would now and then get the same one twice.</summary>
    private static readonly ConcurrentDictionary<int, bool> _given = [];

    public static int Free()
    {
        while (true)
        {
            var port = Random.Shared.Next(10_000, 30_000);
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
