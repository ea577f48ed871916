namespace Screens.Market;

/// <summary>How many koban were bought and how many were given.</summary>
public sealed class KobanPaper(Shop shop) : Popup<bool>
{
    protected override IReadOnlyList<Hint> Hints => [Hint.Back];

    protected override void Build()
    {
        var paper = Add(new Sprite("panel_paper", 640, 240)).At(Width, 140);
        foreach (var (i, (name, koban)) in new[] { ("購入した小判", shop.BoughtKoban), ("もらった小判", shop.FreeKoban) }.Index())
        {
            paper.Add(new Text(name, 40, Palette.Ink)).At(48, 76 + i * 84, 0, 0.5f);
            paper.Add(new Text(Commons.ToCommaNumber(koban), 48, Palette.Ink) { StrokeWidth = 1, StrokeColor = Palette.Ink }).At(592, 76 + i * 84, 1, 0.5f);
        }
        _ = paper.MoveTo(Width - 670, 140, 0.3);
    }

    protected override bool Press(Key key)
    {
        if (key.IsCancel) Answer(true, Config.SE.CANCEL);
        return true;
    }
}
