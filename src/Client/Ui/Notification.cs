namespace Ui;

/// <summary>A strip of text that comes up and stays until it is closed.</summary>
public sealed class Notification : Node
{
    private readonly Text _text;

    public Notification(float width = 640)
    {
        Size = new(width, 72);
        Layer = 50;
        Visible = false;
        Add(new Sprite("ribbon", width, 72));
        _text = Add(new Text("", 28) { Fit = width - 160, StrokeWidth = 1.5f }).Centre(width / 2, 34);
    }

    public void Show(string text)
    {
        _text.Value = text;
        _ = this.ShowAnimation(0.2);
    }

    public void Close() => _ = this.HideAnimation(0.2);
}
