namespace Ui;

public enum ButtonLook { Rest, Off, Focus }

/// <summary>An entry of a wide screen's menu. Who has the keys is larger and vermilion; its red breathes, its place and size don't.</summary>
public class WideButton : Node
{
    private static readonly Color Grey = new(102, 97, 94);

    private readonly string _face;
    private readonly Sprite _rest, _focus;

    /// <param name="face">wide_button, or wide_main with its mark at the end.</param>
    public WideButton(string text, float width = 288, float height = 100, float size = 52, Face hand = Engine.Face.Brush, string face = "wide_button")
    {
        _face = face;
        Size = new(width, height);
        Pivot = new(0, 0.5f);
        _rest = Add(new Sprite(face, width, height));
        _focus = Add(new Sprite(face + "_focus", width, height)).Hidden();
        Label = Add(new Text(text, size) { Face = hand, Fit = width - 48, StrokeWidth = 1.5f }).Centre(width / 2, height / 2 - 1);
    }

    public Text Label { get; }

    public ButtonLook Look
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Paint();
            Scale = new(value == ButtonLook.Focus ? 1.05f : 1);
            _focus.Visible = value == ButtonLook.Focus;
            if (_focus.Visible) _focus.Breathe();
        }
    }

    /// <summary>Off, it stays grey even while it has the keys.</summary>
    public bool IsEnable
    {
        get;
        set
        {
            field = value;
            Paint();
        }
    } = true;

    private void Paint()
    {
        var isOff = Look == ButtonLook.Off || !IsEnable;
        _rest.Name = isOff ? _face + "_off" : _face;
        Label.Color = isOff ? Grey : Look == ButtonLook.Focus ? Palette.Focus : Color.White;
    }
}

public static class Breathing
{
    /// <summary>The rhythm of everything that has the keys.</summary>
    public static void Breathe(this Node node)
    {
        node.Alpha = 1;
        node.Blink(1, 0, 3, Eases.Linear);
    }
}
