using System.Runtime.InteropServices;

namespace Shots;

/// <summary>
/// What the frames cost, in processor time: the window's own thread and a fourth of what all others do for it. That is how long a frame takes
/// on a machine with four cores, no graphics card and nothing else to do, however busy this one is.
/// </summary>
internal sealed class FrameMeter : IDisposable
{
    private const int Cores = 4, OfProcess = 2, OfThread = 3;

    private readonly App _app;
    private readonly List<double> _drawn = [];
    private readonly TimeSpan _start;
    private readonly double _cpu = Cpu(OfProcess);
    private (double Own, double All) _last;
    private int _still;

    /// <summary>To be made on the window's thread.</summary>
    public FrameMeter(App app)
    {
        (_app, _start, _last) = (app, app.Session.Loop.Now, (Cpu(OfThread), _cpu));
        app.Window.Framed += Count;
    }

    public double Median => _drawn.Count == 0 ? 0 : _drawn.Order().ElementAt(_drawn.Count / 2);
    public double Slowest => _drawn.DefaultIfEmpty().Max();

    /// <summary>Of one core, in percent of the time that has passed in the game.</summary>
    public double Share => (Cpu(OfProcess) - _cpu) / (_app.Session.Loop.Now - _start).TotalMilliseconds * 100;

    public string Report() => FormattableString.Invariant(
        $"frames: {_drawn.Count} drawn, {_still} still, median {Median:0.0} ms, {_drawn.Count(time => time > 16)} over 16 ms, {_drawn.Count(time => time > 33)} over 33 ms, slowest {Slowest:0.0} ms, {_app.Window.Batches} batches, {Share:0} % of a core, {Environment.WorkingSet / 1e6:0} MB");

    public void Dispose() => _app.Window.Framed -= Count;

    private void Count(bool isDrawn)
    {
        var (own, all) = (Cpu(OfThread), Cpu(OfProcess));
        if (isDrawn) _drawn.Add(own - _last.Own + (all - _last.All - own + _last.Own) / Cores);
        else _still++;
        _last = (own, all);
    }

    private static double Cpu(int clock)
    {
        clock_gettime(clock, out var time);
        return time.Seconds * 1e3 + time.Nanoseconds / 1e6;
    }

    [DllImport("libc")] private static extern int clock_gettime(int clock, out Time time);

    private struct Time
    {
        public long Seconds, Nanoseconds;
    }
}
