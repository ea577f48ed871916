using System.Net;
using System.Net.Sockets;

namespace Bench;

/// <summary>A cable between a game and the broker that can be pulled out.</summary>
internal sealed class Cable : IDisposable
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly List<TcpClient> _ends = [];
    private readonly int _to;
    private bool _isCut;

    public Cable(int to)
    {
        _to = to;
        _listener.Start();
        _ = Task.Run(Connect);
    }

    public int Port => ((IPEndPoint)_listener.LocalEndpoint).Port;

    public void Cut()
    {
        lock (_ends)
        {
            _isCut = true;
            foreach (var end in _ends) end.Dispose();
            _ends.Clear();
        }
    }

    public void Mend()
    {
        lock (_ends) _isCut = false;
    }

    public void Dispose()
    {
        Cut();
        _listener.Dispose();
    }

    private async Task Connect()
    {
        try
        {
            while (await _listener.AcceptTcpClientAsync() is { } near)
            {
                var far = new TcpClient { NoDelay = true };
                near.NoDelay = true;
                lock (_ends)
                {
                    _ends.AddRange([near, far]);
                    if (_isCut) near.Dispose();
                }
                try
                {
                    await far.ConnectAsync(IPAddress.Loopback, _to);
                }
                catch (Exception error) when (error is SocketException or ObjectDisposedException)
                {
                    near.Dispose(); // the server is away, or the cable was cut: the next one may get through
                    continue;
                }
                _ = Carry(near, far);
                _ = Carry(far, near);
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The cable has been put away.
        }
    }

    private static async Task Carry(TcpClient from, TcpClient to)
    {
        try
        {
            await from.GetStream().CopyToAsync(to.GetStream());
        }
        catch (Exception error) when (error is IOException or ObjectDisposedException or InvalidOperationException)
        {
            // Cut.
        }
        from.Dispose();
        to.Dispose();
    }
}
