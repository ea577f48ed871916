namespace Battle.View;

/// <summary>A line or two over the middle of the board. Its ground fades, so that it hides little for long.</summary>
internal sealed class MessageBar : Node
{
    private const double FadeTime = 0.2;

    private readonly Sprite _ground = new("message", 560, 78);
    private readonly Text _text = new("", 25) { Align = 0.5f, StrokeWidth = 2 };

    public MessageBar(float widest = 640)
    {
        _text.Fit = widest;
        Alpha = 0;
        Add(_ground).Centre(0, 0);
        Add(_text).Centre(0, 0);
    }

    public void Show(string text)
    {
        if (text == _text.Value) return;
        if (text == "")
        {
            _text.Value = text;
            _ = this.FadeTo(0, FadeTime);
            return;
        }
        _text.Value = text;
        _ground.Size = new(Math.Max(440, _text.Width + 160), text.Contains('\n') ? 92 : 64);
        _ = this.FadeTo(1, FadeTime);
        _ground.Alpha = 1;
        _ = _ground.FadeTo(0.5f, 4, t => MathF.Max(0, 2 * t - 1));
    }
}
