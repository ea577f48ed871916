using System.Net;
using System.Net.Sockets;

namespace Core.Tests;

/// <summary>Where servers of tests listen: below the ports that outgoing connections take, so that nobody gets theirs before they start, or start again.</summary>
internal static class Ports
{
    public static int Free()
    {
        while (true)
        {
            using var listener = new TcpListener(IPAddress.Loopback, Random.Shared.Next(10_000, 30_000));
            try
            {
                listener.Start();
                return ((IPEndPoint)listener.LocalEndpoint).Port;
            }
            catch (SocketException)
            {
                // Somebody else's.
            }
        }
    }
}
