namespace Overlays;

/// <summary>How many frames a second the game makes, in a corner of every screen: <c>./play --fps</c>.</summary>
[Scene(SceneName.FRAME_RATE)]
public sealed class FrameRate : Scene
{
    private const float Interval = 0.5f;

    public FrameRate() => (Layer, FillsWindow, Modal) = (1001, true, false);

    public override Task Load()
    {
        var label = Add(new Text("", 22) { StrokeWidth = 2 }).At(8, 6);
        var (frames, passed) = (0, 0f);
        this.EachFrame(label, seconds =>
        {
            (frames, passed) = (frames + 1, passed + seconds);
            if (passed < Interval) return true;
            label.Value = $"fps:{frames / passed:0.0}";
            (frames, passed) = (0, 0);
            return true;
        });
        return Task.CompletedTask;
    }
}
