namespace Ui;

/// <summary>Stands where koban stand elsewhere: how many there are of something, and of how many.</summary>
public sealed class Tally : Node
{
    private readonly Text _name, _count, _rest;

    /// <param name="name">Of what, where there is room to say it.</param>
    public Tally(string name = "", float width = 208, float height = 56)
    {
        Size = new(width, height);
        var size = height * 0.7f;
        Add(new Sprite("purse", width, height));
        _name = Add(new Text(name, size * 0.6f, Palette.Faded)).At(22, height / 2 - 1, 0, 0.5f);
        _count = Add(new Text("", size, Palette.PaleGold) { StrokeWidth = 1, StrokeColor = Palette.PaleGold });
        _rest = Add(new Text("", size * 0.65f));
    }

    /// <summary>As it hangs in the corner of a wide screen.</summary>
    public static Tally Wide(string name) => new Tally(name, 405, 72).At(1485, 40);

    public void Show(int count, string rest)
    {
        (_count.Value, _rest.Value) = ($"{count}", rest);
        Place();
    }

    protected override void Entered() => Place();

    private void Place()
    {
        var free = Width - _count.Width - _rest.Width;
        var left = _name.Value == "" ? free / 2 : free - 20;
        _count.At(left, Height / 2 - 2, 0, 0.5f);
        _rest.At(left + _count.Width, Height / 2 + 2, 0, 0.5f);
    }
}
