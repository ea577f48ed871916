namespace Shots;

/// <summary>How long pictures take to draw, and what the whole costs the machine.</summary>
internal sealed class FrameMeter
{
    private readonly List<double> _drawn = [];
    private readonly App _app;
    private readonly TimeSpan _start;
    private int _still, _batches;

    public FrameMeter(App app)
    {
        _app = app;
        _start = app.Session.Loop.Now;
        app.Window.Drawn += time =>
        {
            if (time is { } t) _drawn.Add(t.TotalMilliseconds);
            else _still++;
            _batches = app.Window.Batches;
        };
    }

    public string Report()
    {
        var times = _drawn.Order().ToArray();
        var seconds = (_app.Session.Loop.Now - _start).TotalSeconds;
        var cpu = Environment.CpuUsage.TotalTime.TotalSeconds / seconds;
        return FormattableString.Invariant(
            $"frames: {times.Length} drawn, {_still} still, median {times[times.Length / 2]:0.0} ms, 99% {times[times.Length * 99 / 100]:0.0} ms, {_batches} batches, {cpu * 100:0} % of a core");
    }
}
