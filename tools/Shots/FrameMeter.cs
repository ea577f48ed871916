using System.Diagnostics;

namespace Shots;

/// <summary>How long pictures take to draw, and what the whole costs the machine.</summary>
internal sealed class FrameMeter
{
    private readonly List<double> _drawn = [];
    private readonly long _start = Stopwatch.GetTimestamp();
    private readonly TimeSpan _cpu = Environment.CpuUsage.TotalTime;
    private int _still, _batches;

    public FrameMeter(App app)
    {
        app.Window.Framed += time =>
        {
            if (time is { } t) _drawn.Add(t.TotalMilliseconds);
            else _still++;
            _batches = app.Window.Batches;
        };
    }

    public string Report()
    {
        if (_drawn.Count == 0) return "frames: none";
        var times = _drawn.Order().ToArray();
        // On a machine that does other work as well this tells more than the time that has passed.
        var cpu = Environment.CpuUsage.TotalTime - _cpu;
        return FormattableString.Invariant(
            $"frames: {times.Length} drawn, {_still} still, median {times[times.Length / 2]:0.0} ms, 99% {times[times.Length * 99 / 100]:0.0} ms, {_batches} batches, {cpu / Stopwatch.GetElapsedTime(_start) * 100:0} % of a core, {cpu.TotalMilliseconds / times.Length:0.0} ms of it for each drawn");
    }
}
