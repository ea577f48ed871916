namespace Server.Matching;

/// <summary>Counts what waits at the broker to be read, so that nobody can fill its memory.</summary>
internal sealed class UnreadMail
{
    public const int MostOfOne = 1 << 20;

    private const int Most = 256 << 20;
    private const int Envelope = 1000;

    private readonly Dictionary<string, (long Sender, int Size)> _letters = [];
    private readonly Dictionary<long, int> _sizes = [];
    private int _size;

    /// <summary>Makes room for a message, in place of an older one of the same topic. False when the sender has left too many unread.</summary>
    public bool Keep(long sender, string topic, int length)
    {
        lock (_letters)
        {
            Remove(topic);
            var size = length + Envelope;
            if (_size + size > Most || _sizes.GetValueOrDefault(sender) + size > MostOfOne) return false;
            _letters[topic] = (sender, size);
            Count(sender, size);
            return true;
        }
    }

    public void Remove(string topic)
    {
        lock (_letters)
            if (_letters.Remove(topic, out var letter)) Count(letter.Sender, -letter.Size);
    }

    private void Count(long sender, int size)
    {
        _size += size;
        if ((_sizes[sender] = _sizes.GetValueOrDefault(sender) + size) == 0) _sizes.Remove(sender);
    }
}
