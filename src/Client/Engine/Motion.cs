namespace Engine;

/// <summary>
/// Awaitable motion: <c>await card.MoveTo(360, 640, 0.3)</c>. A new motion of the same kind replaces the running one.
/// When the node's scene has ended, the awaiting code is cancelled; when only the node has gone, it goes on.
/// </summary>
public static class Motion
{
    private enum Kind { Fade, Move, Scale, Rotate, Tint }

    extension(Node node)
    {
        public Task FadeTo(float alpha, double seconds, Ease? ease = null)
        {
            var from = node.Alpha;
            return node.Animate(Kind.Fade, seconds, t => node.Alpha = from + (alpha - from) * t, ease);
        }

        public Task MoveTo(float x, float y, double seconds, Ease? ease = null)
        {
            var (from, to) = (node.Position, new Vector2(x, y));
            return node.Animate(Kind.Move, seconds, t => node.Position = from + (to - from) * t, ease);
        }

        public Task ScaleTo(float scale, double seconds, Ease? ease = null) => node.ScaleTo(scale, scale, seconds, ease);

        public Task ScaleTo(float x, float y, double seconds, Ease? ease = null)
        {
            var (from, to) = (node.Scale, new Vector2(x, y));
            return node.Animate(Kind.Scale, seconds, t => node.Scale = from + (to - from) * t, ease);
        }

        public Task RotateTo(float degrees, double seconds, Ease? ease = null)
        {
            var from = node.Rotation;
            return node.Animate(Kind.Rotate, seconds, t => node.Rotation = from + (degrees - from) * t, ease);
        }

        public Task TintTo(Color color, double seconds, Ease? ease = null)
        {
            var from = node.Color;
            return node.Animate(Kind.Tint, seconds, t => node.Color = Color.Lerp(from, color, t), ease);
        }

        /// <summary>A hit: the node trembles around its place and comes to rest on it.</summary>
        public Task Shake(float width = 12, double seconds = 0.3)
        {
            node.Stage?.Motions.End(node, Kind.Move);
            var rest = node.Position;
            return node.Animate(Kind.Move, seconds,
                t => node.Position = rest + new Vector2(MathF.Sin(t * 31), MathF.Sin(t * 43) / 2) * width * (1 - t), Eases.Linear);
        }

        /// <summary>Swings the opacity between two values until the node goes or fades otherwise. At rest it is at its greatest.</summary>
        public void Blink(float min = 0, float max = 1, double seconds = 1, Ease? ease = null) =>
            node.Swing(Kind.Fade, seconds, t => node.Alpha = min + (max - min) * t, ease, rest: max > min ? 1 : 0);

        /// <summary>Fades in over its present opacity, showing the node first.</summary>
        public Task ShowAnimation(double seconds)
        {
            if (!node.Visible) node.Alpha = 0;
            node.Visible = true;
            return node.FadeTo(1, seconds);
        }

        /// <summary>Fades out, then hides the node. One that is shown again before that stays.</summary>
        public Task HideAnimation(double seconds)
        {
            var from = node.Alpha;
            return node.Animate(Kind.Fade, seconds, t =>
            {
                node.Alpha = from * (1 - t);
                if (t == 1) node.Visible = false;
            });
        }

        /// <summary>Any motion of one's own: the step gets values from 0 to 1. Motions with equal keys replace each other.</summary>
        public Task Animate(object key, double seconds, Action<float> step, Ease? ease = null)
        {
            if (node.Stage is { } stage) return stage.Motions.Start(node, key, seconds, step, ease ?? Eases.Out);
            step(1);
            if (node.Lifetime.IsCancellationRequested) return Task.FromCanceled(node.Lifetime);
            // A loop that moves a node long gone must not spin within one frame.
            return SynchronizationContext.Current is MainLoop loop ? loop.NextFrame() : Task.CompletedTask;
        }

        /// <summary>Runs to 1 and back to 0 for ever, but rests at one of them while the player is quiet.</summary>
        public void Swing(object key, double seconds, Action<float> step, Ease? ease = null, int rest = 0) =>
            node.Stage?.Motions.Start(node, key, seconds, step, ease ?? Eases.InOut, rest);

        /// <summary>Called in every frame with the seconds since the last one, until it answers false or the node goes.</summary>
        public void EachFrame(object key, Func<float, bool> step) => node.Stage?.Motions.Start(node, key, step);

        /// <summary>Ends the node's running motions, each at its end value.</summary>
        public void StopMotions() => node.Stage?.Motions.End(node);
    }
}

/// <summary>Numbers that run up and down.</summary>
public static class Counting
{
    extension<T>(T label) where T : Node, ILabel
    {
        public Task CountTo(int from, int to, double seconds) => label.Animate(
            nameof(CountTo), seconds, t => label.Value = Commons.ToCommaNumber((int)Math.Round(from + (to - (double)from) * t)));
    }
}

/// <summary>All motions that run on one stage.</summary>
internal sealed class Motions(Stage stage)
{
    private const double SwingRate = 30;
    /// <summary>What swings comes to rest when the player has touched nothing for so long.</summary>
    private const double SwingTime = 8;

    private readonly List<Running> _running = [];
    private TimeSpan _last;

    public Task Start(Node node, object key, double seconds, Action<float> step, Ease ease, int? rest = null)
    {
        var swing = rest != null;
        if (seconds <= 0 && !swing)
        {
            End(node, key, jump: false);
            step(1);
            return Task.CompletedTask;
        }
        var start = stage.Now;
        step(ease(0));
        return Start(new Running(node, key, () => { if (!swing) step(1); }, _ =>
        {
            var passed = (stage.Now - start).TotalSeconds;
            // What swings for ever mustn't keep the machine busy: half the pictures do.
            if (rest is { } end) passed = Math.Min(Math.Floor(passed * SwingRate) / SwingRate, Rest(start, seconds, end));
            var time = (float)(passed / seconds);
            if (swing) time = 1 - MathF.Abs(time % 2 - 1);
            else if (time >= 1) return false;
            step(ease(time));
            return true;
        }));
    }

    /// <summary>When a swing is next at the given end after the player has gone quiet.</summary>
    private double Rest(TimeSpan start, double seconds, int end)
    {
        var quiet = Math.Max(0, (stage.Input.LastUse - start).TotalSeconds) + SwingTime;
        return (Math.Ceiling((quiet / seconds - end) / 2) * 2 + end) * seconds;
    }

    public void Start(Node node, object key, Func<float, bool> step) => Start(new Running(node, key, () => { }, step));

    private Task Start(Running motion)
    {
        var replaced = Find(motion.Node, motion.Key);
        _running.Add(motion);
        foreach (var old in replaced) End(old, jump: false);
        return motion.Task;
    }

    public void Advance()
    {
        var passed = (float)(stage.Now - _last).TotalSeconds;
        _last = stage.Now;
        // The end of a motion may start and end others.
        foreach (var motion in _running.ToArray())
            if (!motion.Task.IsCompleted) Advance(motion, passed);
    }

    /// <summary>One that fails is over, and who awaits it hears of that; the others go on.</summary>
    private void Advance(Running motion, float passed)
    {
        try
        {
            if (!motion.Step(passed)) End(motion, jump: true);
        }
        catch (Exception error)
        {
            stage.Session.Log.Error("Motion", error);
            _running.Remove(motion);
            motion.TrySetException(error);
        }
    }

    /// <summary>Ends the node's motions, of one kind or all, at their end values or where they are.</summary>
    public void End(Node node, object? key = null, bool jump = true)
    {
        foreach (var motion in Find(node, key)) End(motion, jump);
    }

    private Running[] Find(Node node, object? key) =>
        _running.Exists(m => m.Node == node) ? [.. _running.Where(m => m.Node == node && (key == null || key.Equals(m.Key)))] : [];

    private void End(Running motion, bool jump)
    {
        if (!_running.Remove(motion)) return;
        if (jump) motion.Last();
        if (motion.Node.Lifetime.IsCancellationRequested) motion.TrySetCanceled(motion.Node.Lifetime);
        else motion.TrySetResult();
    }

    private sealed class Running(Node node, object key, Action last, Func<float, bool> step) : TaskCompletionSource
    {
        public readonly Node Node = node;
        public readonly object Key = key;
        public readonly Action Last = last;
        public readonly Func<float, bool> Step = step;
    }
}
