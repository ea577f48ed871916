namespace Ui;

/// <summary>A broad entry of a wide menu: a name written by hand and a note beside it, or one plain line.</summary>
public sealed class BroadButton : WideButton
{
    public const float Step = 132;

    private const float Middle = 57;

    public BroadButton(string name, string note = "") : base(name, 640, 116, note == "" ? 44 : 84, note == "" ? Engine.Face.Text : Engine.Face.Brush, "wide_main")
    {
        Label.At(note == "" ? 48 : 62, Middle, 0, 0.5f);
        if (note != "") Add(new Text(note, 28, Palette.Paper)).At(264, Middle + 2, 0, 0.5f);
    }
}
