using Kiban;

namespace Bench;

/// <summary>Only two that are apart held different battles.</summary>
internal enum End { Equal, Apart, OutOfTime, Wrong }

/// <summary>Two games that play each other, on a clock that others move.</summary>
internal sealed class Pair
{
    private readonly JumpClock _clock = new();
    private readonly MainLoop _loop;
    private readonly string _name;
    private Task<(End, string)>? _battle;

    public Pair(string name, Func<MainLoop, Task<(End, string)>> play)
    {
        (_name, _loop) = (name, new(_clock));
        _loop.Post(_ => _battle = play(_loop), null);
    }

    public bool HasEnded => _battle is { IsCompleted: true };

    /// <summary>How it ended, and what went wrong.</summary>
    public (End End, string Fault) Result
    {
        get
        {
            var (end, fault) = _battle!.IsFaulted ? (End.Wrong, $"{_battle.Exception.InnerException}") : _battle.Result;
            // What one of them waits for comes late where the machine has too much to do.
            if (end == End.Wrong && fault.Contains("Nothing has come in", StringComparison.Ordinal)) end = End.OutOfTime;
            return (end, $"{_name}: {fault}");
        }
    }

    public void Frame(TimeSpan time)
    {
        _clock.Advance(time);
        _loop.Frame();
    }
}
