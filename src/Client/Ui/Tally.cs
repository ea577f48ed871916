namespace Ui;

/// <summary>Stands where koban stand elsewhere: how many there are of something, and of how many.</summary>
public sealed class Tally : Node
{
    private readonly Text _count = new("", 40, Palette.PaleGold) { StrokeWidth = 1, StrokeColor = Palette.PaleGold }, _rest = new("", 26);

    public Tally()
    {
        Size = new(208, 56);
        Add(new Sprite("purse", 208, 56));
        Add(_count);
        Add(_rest);
    }

    public void Show(int count, string rest)
    {
        (_count.Value, _rest.Value) = ($"{count}", rest);
        Place();
    }

    protected override void Entered() => Place();

    private void Place()
    {
        var left = (Width - _count.Width - _rest.Width) / 2;
        _count.At(left, 26, 0, 0.5f);
        _rest.At(left + _count.Width, 30, 0, 0.5f);
    }
}
