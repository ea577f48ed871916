namespace Screens.Decks;

/// <summary>The choice of a deck's colour: five standards, and behind them the warlord who holds the chosen one.</summary>
internal sealed class ColorPanel : Node, IKeyTaker
{
    private readonly DeckEditModel _model;
    private readonly StartColor _standards = new();
    private readonly WarlordPicture _warlord = new(720, 1044, new(0.5f), new(628, 122));
    private readonly Text _text = new("", 26, Palette.Ink) { Wrap = 612 };
    private readonly Sprite _slip = new("slip", 672, 172);
    private readonly CustomButton _button;
    private bool _isOpen;

    public ColorPanel(DeckEditModel model)
    {
        _model = model;
        Size = new(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT);
        (Modal, Visible) = (true, false);
        Add(new Sprite("evening"));
        Add(new Sprite("hero_sun")).At(0, 222);
        Add(_warlord).At(0, 14);
        Add(new Box(720, 430, new(Palette.Ink, 0)) { Bottom = Palette.Ink }).At(0, 644);
        Add(new Box(720, 206, Palette.Ink)).At(0, 1074);
        Add(_standards).At(0, 640);
        _standards.Chosen += Show;
        Add(_slip).At(24, 980);
        _slip.Add(_text).At(30, 14);
        _button = Add(new Sill(model.OnTapColorCancel)).At(0, 1168).Second("この色で組む", Submit);
        _button.Refused = () => _ = Submit();
        Add(new Curtain("旗色", "この色と白のカードで\nデッキを組む"));
    }

    public bool TakeKey(Key key)
    {
        if (key.IsCancel) _model.OnTapColorCancel();
        return key.IsCancel;
    }

    /// <summary>Lets the player choose anew; he may change his mind until he has pressed the button.</summary>
    public void Open()
    {
        if (_isOpen) return;
        _isOpen = true;
        _standards.CurrentSelect = 0;
        _warlord.Clear();
        Show();
        _ = this.ShowAnimation(0.2);
    }

    public void Close()
    {
        if (!_isOpen) return;
        _isOpen = false;
        _ = this.HideAnimation(0.2);
    }

    private Task Submit() => _model.OnTapColorSubmit(Chosen?.Color);

    private Clan? Chosen => _standards.CurrentSelect == 0 ? null : Clan.All[_standards.CurrentSelect - 1];

    private void Show()
    {
        _slip.Visible = _button.IsEnable = Chosen is not null;
        _button.Face = Chosen is null ? "button" : "button_red";
        if (Chosen is not { } clan) return;
        _text.Value = clan.Text;
        _warlord.Show(clan);
    }
}
