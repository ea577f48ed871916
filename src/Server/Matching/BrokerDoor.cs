using System.Buffers;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography.X509Certificates;
using MQTTnet.Adapter;
using MQTTnet.Channel;
using MQTTnet.Diagnostics.Logger;
using MQTTnet.Formatter;
using MQTTnet.Implementations;
using MQTTnet.Protocol;
using MQTTnet.Server;

namespace Server.Matching;

/// <summary>
/// Lets the players' connections in to the broker. Who announces more than a message may be long is shown out before room is made for it,
/// and so is who sends without end or doesn't take what was sent.
/// </summary>
internal sealed class BrokerDoor(IPEndPoint address, int largestPacket, TimeProvider time) : IMqttServerAdapter
{
    private readonly TcpListener _listener = new(address);

    public Func<IMqttChannelAdapter, Task>? ClientHandler { get; set; }

    public Task StartAsync(MqttServerOptions options, IMqttNetLogger log)
    {
        _listener.Start();
        _ = LetIn(options, log);
        return Task.CompletedTask;
    }

    public Task StopAsync()
    {
        _listener.Stop();
        return Task.CompletedTask;
    }

    public void Dispose() => _listener.Dispose();

    private async Task LetIn(MqttServerOptions options, IMqttNetLogger log)
    {
        while (true)
        {
            Socket socket;
            try
            {
                socket = await _listener.AcceptSocketAsync();
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException or InvalidOperationException)
            {
                if (!_listener.Server.IsBound) return;
                await Task.Delay(100); // too many connections at once
                continue;
            }
            _ = Task.Run(() => Serve(socket, options, log));
        }
    }

    private async Task Serve(Socket socket, MqttServerOptions options, IMqttNetLogger log)
    {
        using (socket)
        {
            socket.NoDelay = true;
            var wire = new MqttTcpChannel(new NetworkStream(socket, ownsSocket: true), socket.LocalEndPoint, socket.RemoteEndPoint, null);
            var formatter = new MqttPacketFormatterAdapter(new MqttBufferWriter(options.WriterBufferSize, options.WriterBufferSizeMax));
            using var client = new MqttChannelAdapter(new MeasuredChannel(wire, largestPacket, time), formatter, log);
            if (ClientHandler is { } handler) await handler(client);
        }
    }
}

/// <summary>Looks at how many packets come, and how long each says it is. All packets begin alike: one byte for the kind, then the length, seven bits in a byte.</summary>
internal sealed class MeasuredChannel(IMqttChannel wire, int largestPacket, TimeProvider time) : IMqttChannel
{
    private const int MostInASecond = 500; // a battle has less than a tenth of it

    /// <summary>Two packets confirm a message, two clear its mailbox: nobody is shown out for what he is sent.</summary>
    private const int ToReadOne = 4;

    private static readonly TimeSpan TimeToTake = TimeSpan.FromSeconds(30);

    private readonly Pace _pace = new(MostInASecond, time);
    private int _bodyLeft;
    private int _length;
    private int _shift = -1; // the kind comes next
    private bool _isPacketOpen;
    private int _toRead;

    public X509Certificate2? ClientCertificate => wire.ClientCertificate;

    public EndPoint RemoteEndPoint => wire.RemoteEndPoint;

    public EndPoint LocalEndPoint => wire.LocalEndPoint;

    public bool IsSecureConnection => wire.IsSecureConnection;

    public Task ConnectAsync(CancellationToken cancel) => wire.ConnectAsync(cancel);

    public Task DisconnectAsync(CancellationToken cancel) => wire.DisconnectAsync(cancel);

    public async Task<int> ReadAsync(byte[] buffer, int offset, int count, CancellationToken cancel)
    {
        var read = await wire.ReadAsync(buffer, offset, count, cancel);
        Measure(buffer.AsSpan(offset, read));
        return read;
    }

    public async Task WriteAsync(ReadOnlySequence<byte> buffer, bool isEndOfPacket, CancellationToken cancel)
    {
        if (!_isPacketOpen && (MqttControlPacketType)(buffer.FirstSpan[0] >> 4) == MqttControlPacketType.Publish) Interlocked.Add(ref _toRead, ToReadOne);
        _isPacketOpen = !isEndOfPacket;
        await wire.WriteAsync(buffer, isEndOfPacket, cancel).WaitAsync(TimeToTake, cancel);
    }

    public void Dispose() => wire.Dispose();

    internal void Measure(ReadOnlySpan<byte> bytes)
    {
        while (bytes.Length > 0)
        {
            if (_bodyLeft > 0)
            {
                var part = Math.Min(_bodyLeft, bytes.Length);
                _bodyLeft -= part;
                bytes = bytes[part..];
                continue;
            }
            if (_shift < 0)
            {
                (_length, _shift) = (0, 0);
                Count();
            }
            else
            {
                _length |= (bytes[0] & 127) << _shift;
                _shift += 7;
                if (_length > largestPacket || _shift > 28) throw new IOException("The packet is too large.");
                if (bytes[0] < 128) (_bodyLeft, _shift) = (_length, -1);
            }
            bytes = bytes[1..];
        }
    }

    private void Count()
    {
        if (Volatile.Read(ref _toRead) > 0) Interlocked.Decrement(ref _toRead);
        else if (!_pace.Count()) throw new IOException("These are too many packets.");
    }
}
