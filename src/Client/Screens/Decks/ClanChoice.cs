namespace Screens.Decks;

/// <summary>The choice of a colour with keys: five standards, and beside them the warlord who holds the chosen one.</summary>
/// <param name="canReject">The player may leave it as it was; then there is no answer.</param>
public sealed class ClanChoice(bool canReject, string color = "") : Popup<Clan?>
{
    private readonly StartColor _standards = new(900);
    private readonly WarlordPicture _warlord = new(860, 1080, new(0.5f, 0.1f), new(730, 60));
    private readonly Text _text = new("", 32, Palette.Ink) { Wrap = 812 };
    private int _chosen = Math.Max(0, Clan.All.Index().FirstOrDefault(clan => clan.Item.Color == color).Index);

    protected override IReadOnlyList<Hint> Hints => canReject ? [Hint.ChooseAcross, Hint.Ok, Hint.Back] : [Hint.ChooseAcross, Hint.Ok];

    protected override void Build()
    {
        Add(new Sprite("wide_evening", Width, Height));
        Add(_warlord).At(Width - _warlord.Width, 0);
        Add(new Sprite("wide_edge", 460, Height)).At(1040, 0);
        Add(new Box(1062, Height, Palette.Ink));
        Add(new Text("旗色", 76, Palette.PaleGold) { Face = Face.Brush }).At(162, 80, 0, 0.5f);
        Add(new Text("この色と白のカードでデッキを組む", 32)).At(340, 88, 0, 0.5f);
        Add(_standards).At(140, 190);
        Add(new Sprite("slip", 880, 240)).At(150, 600).Add(_text).At(34, 26);
        Choose(_chosen);
    }

    protected override bool Press(Key key)
    {
        if (key is Key.Left or Key.Right)
        {
            Sound.PlaySE(Config.SE.CURSOR);
            Choose((_chosen + (key == Key.Right ? 1 : Clan.All.Count - 1)) % Clan.All.Count);
        }
        else if (key.IsOk) End(Clan.All[_chosen]);
        else if (key.IsCancel && canReject) End(null);
        return true;
    }

    private void Choose(int clan)
    {
        _chosen = clan;
        _standards.CurrentSelect = clan + 1;
        _text.Value = Clan.All[clan].Text;
        _warlord.Show(Clan.All[clan]);
    }
}
