using Microsoft.Xna.Framework.Input;

namespace Engine;

/// <summary>
/// The game pads, which play the window in front. But two people may fight a match at one machine, and each click puts the window
/// of who has the mouse in front. So there a pad stays with who plays with it, and the other window leaves it alone.
/// </summary>
/// <param name="mark">How the pads' files begin. One is open as long as somebody plays with its pad.</param>
internal sealed class Pads(string mark, Func<int, GamePadState> stateOf) : IDisposable
{
    private readonly PadReader[] _readers = [new(), new(), new(), new()];
    private FileStream? _kept;
    /// <summary>The pad that was used here last; none once it is somebody else's.</summary>
    private int? _last = 0;

    /// <param name="isInUse">The player has touched a pad last.</param>
    public IEnumerable<(Key Key, bool IsRepeated)> Read(bool isMatch, bool isInUse, bool isInFront, TimeSpan now)
    {
        // Before a match only the window in front keeps its pad. So one that was used in both is his who used it last.
        if (!isInUse || !(isMatch || isInFront)) Dispose();
        else if (_kept is null && _last is { } last && (_kept = Open(last)) is null) _last = null;
        var isKept = isMatch && _kept is not null;
        foreach (var (i, reader) in _readers.Index())
        {
            if (isKept ? i != _last : !isInFront) continue;
            foreach (var stroke in reader.Read(stateOf(i), now))
            {
                if (isMatch && !isKept && IsTaken(i)) continue;
                if (i != _last) Dispose();
                _last = i;
                yield return stroke;
            }
        }
    }

    public void Dispose()
    {
        _kept?.Dispose();
        _kept = null;
    }

    /// <summary>Somebody plays with it in another window.</summary>
    private bool IsTaken(int pad)
    {
        using var free = Open(pad);
        return free is null;
    }

    private FileStream? Open(int pad)
    {
        try
        {
            return new($"{mark}{pad}", FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
