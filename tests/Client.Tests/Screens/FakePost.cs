namespace Client.Tests.Screens;

/// <summary>The broker between the players of a test.</summary>
internal sealed class FakePost(MainLoop loop) : IPost
{
    private const double Way = 0.016;

    private readonly Dictionary<string, Action<byte[]>> _readers = [];
    private readonly Dictionary<string, byte[]> _waiting = [];

    public List<string> Sent { get; } = [];

    /// <summary>How often each letter is brought.</summary>
    public int Copies { get; set; } = 1;

    /// <summary>Who gets his letters here loses his connection for a while. When he is back he finds what was kept for him.</summary>
    public async Task Cut(string mailbox, double seconds)
    {
        var readers = _readers.Where(reader => reader.Key.StartsWith($"{mailbox}/", StringComparison.Ordinal)).ToList();
        foreach (var (topic, _) in readers) _readers.Remove(topic);
        await loop.Delay(seconds);
        foreach (var (topic, handler) in readers) Subscribe("", topic, handler);
    }

    /// <summary>Off, nothing that is sent arrives anywhere or is known to have been sent.</summary>
    public bool IsAlive { get; set; } = true;

    /// <summary>What waits there is thrown away.</summary>
    public void Clear(string topic) => _waiting.Remove(topic);

    public IDisposable Subscribe(string category, string topic, Action<byte[]> handler)
    {
        _readers[topic] = handler;
        if (_waiting.Remove(topic, out var letter)) loop.Post(_ => handler(letter), null);
        return new OnDispose(() => _readers.Remove(topic));
    }

    public async Task Publish(string category, string topic, byte[] payload, bool retain = true, CancellationToken cancel = default)
    {
        if (!IsAlive) await new TaskCompletionSource().Task;
        Sent.Add(topic);
        await loop.Delay(Way);
        if (payload.Length == 0) _waiting.Remove(topic);
        else if (_readers.TryGetValue(topic, out var reader))
            for (var i = 0; i < Copies; i++) reader(payload);
        else if (retain) _waiting[topic] = payload;
    }
}
