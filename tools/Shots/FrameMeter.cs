using System.Runtime.InteropServices;

namespace Shots;

/// <summary>
/// What the frames cost, in processor time: the window's own thread and a fourth of what all others do for it. That is how long a frame takes
/// on a machine with four cores, no graphics card and nothing else to do, however busy this one is. What happens between two screens
/// doesn't count: nothing is to be seen that could halt.
/// </summary>
internal sealed class FrameMeter : IDisposable
{
    private const int Long = 16, Told = 20, Cores = 4, OfProcess = 2, OfThread = 3;

    private readonly App _app;
    private readonly List<(TimeSpan At, double Cost)> _drawn = [];
    private readonly TimeSpan _start;
    private readonly double _cpu = Cpu(OfProcess);
    private (double Own, double All) _last;
    private int _still;
    private bool _wasDark;

    /// <summary>To be made on the window's thread.</summary>
    public FrameMeter(App app)
    {
        (_app, _start, _last) = (app, app.Session.Loop.Now, (Cpu(OfThread), _cpu));
        app.Window.Framed += Count;
    }

    public double Median => _drawn.Count == 0 ? 0 : Costs.Order().ElementAt(_drawn.Count / 2);
    public double Slowest => Costs.DefaultIfEmpty().Max();

    private IEnumerable<double> Costs => _drawn.Select(frame => frame.Cost);

    /// <summary>Of one core, in percent of the time that has passed in the game.</summary>
    public double Share => (Cpu(OfProcess) - _cpu) / (_app.Session.Loop.Now - _start).TotalMilliseconds * 100;

    public string Report()
    {
        var slow = _drawn.Where(frame => frame.Cost > Long).Select(frame => FormattableString.Invariant($"{frame.At.TotalSeconds:0.00}")).ToList();
        return FormattableString.Invariant(
            $"frames: {_drawn.Count} drawn, {_still} still, median {Median:0.0} ms, {slow.Count} over {Long} ms, slowest {Slowest:0.0} ms, {_app.Window.Batches} batches, {Share:0} % of a core, {Environment.WorkingSet / 1e6:0} MB")
            + (slow.Count == 0 ? "" : $", slow after seconds: {string.Join(' ', slow.Take(Told))}");
    }

    public void Dispose() => _app.Window.Framed -= Count;

    private void Count(bool isDrawn)
    {
        var (own, all) = (Cpu(OfThread), Cpu(OfProcess));
        var isDark = !_app.Stage.Scenes.Any(scene => scene is { Layer: 0, Visible: true });
        if (!isDrawn) _still++;
        else if (!isDark && !_wasDark) _drawn.Add((_app.Session.Loop.Now - _start, own - _last.Own + (all - _last.All - own + _last.Own) / Cores));
        (_last, _wasDark) = ((own, all), isDark);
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
