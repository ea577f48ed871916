namespace Ui;

/// <summary>Covers a screen that still prepares itself, and tells of a general meanwhile.</summary>
[Scene(SceneName.LOADING)]
public sealed class Loading : Scene
{
    public Loading() => Layer = 100;

    public override Task Load()
    {
        Add(new Box(Width, Height, Palette.Ink) { Bottom = new(0x2a, 0x1d, 0x18) });
        var crest = Add(new Sprite("loading")).Centre(360, 1060).Scaled(0.6f);
        crest.EachFrame(crest, seconds =>
        {
            crest.Rotation = (crest.Rotation + 90 * seconds) % 360;
            return true;
        });
        Add(new Text("読み込み中", 28, Palette.Gold)).Centre(360, 1150).Blink();
        return Task.CompletedTask;
    }
}
