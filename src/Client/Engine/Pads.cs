using Microsoft.Xna.Framework.Input;

namespace Engine;

/// <summary>
/// The game pads, which play the window in front. But two people may fight a match at one machine, and each click puts the window
/// of who has the mouse in front. So there a pad stays with who plays with it, and the other window leaves the pads alone.
/// </summary>
/// <param name="mark">A file that is open as long as somebody plays a match with a pad.</param>
internal sealed class Pads(string mark, Func<int, GamePadState> stateOf) : IDisposable
{
    private readonly PadReader[] _readers = [new(), new(), new(), new()];
    private FileStream? _kept;
    /// <summary>The pad that was used here last.</summary>
    private int _last;

    /// <param name="isInUse">The player has touched a pad last.</param>
    public IEnumerable<(Key Key, bool IsRepeated)> Read(bool isMatch, bool isInUse, bool isInFront, TimeSpan now)
    {
        var isKept = isMatch && isInUse;
        if (isKept) _kept ??= Open(FileShare.Read);
        else Dispose();
        foreach (var (i, reader) in _readers.Index())
        {
            if (isKept ? i != _last : !isInFront) continue;
            foreach (var stroke in reader.Read(stateOf(i), now))
            {
                if (isMatch && !isKept && IsTaken()) continue;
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

    /// <summary>Somebody plays with a pad in another window.</summary>
    private bool IsTaken()
    {
        using var alone = Open(FileShare.None);
        return alone is null;
    }

    private FileStream? Open(FileShare share)
    {
        try
        {
            return new(mark, FileMode.OpenOrCreate, FileAccess.Read, share);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
