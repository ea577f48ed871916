using Model;

namespace Cards;

/// <summary>A card over the whole screen, with its large illustration and everything there is to know about it.</summary>
public sealed class CardDetail : Popup<bool>
{
    private const float Edge = 44;

    private readonly Sprite _paper = new("panel", 690, 450);
    private readonly Node _text = new();
    private CardInfo _card = null!;
    private Vector2 _cardPlace;
    private CardInfoItems _info;

    public CardDetail(CardInfoItems info) => (_info, Shade) = (info, 0.88f);

    /// <summary>The card before (-1) or after (1) the shown one, if the player may leaf through a list.</summary>
    public Func<CardInfoItems, int, CardInfoItems>? Neighbour { get; init; }

    /// <summary>Told when the player has gone on to another card.</summary>
    public Action<MgCard>? Turned { get; init; }

    protected override void Build()
    {
        // Card and paper lie one above the other, or side by side.
        var isWide = Scene!.IsWide;
        _card = new CardInfo(isWide ? 640 : 486) { IsLarge = true };
        _cardPlace = isWide ? new(Width / 2 - 360, Height / 2 - 24) : new(Width / 2, 26 + _card.Height / 2);
        var paper = isWide ? new Vector2(Width / 2 + 370, Height / 2 - 50) : new(Width / 2, 967);
        this.OnTap(Close);
        Add(_card).Centre(_cardPlace.X, _cardPlace.Y).OnTap(_card.Shine);
        Add(_paper).Centre(paper.X, paper.Y).OnTap(() => { });
        _paper.Add(_text);
        Add(new CustomButton("閉じる", Close, "button_blue", 240, 68)).Centre(paper.X, paper.Y + 275);
        if (Neighbour != null)
        {
            var reach = isWide ? 400 : 302;
            Add(CustomButton.Picture("arrow_left", () => Turn(-1))).Centre(_cardPlace.X - reach, _cardPlace.Y);
            Add(CustomButton.Picture("arrow_right", () => Turn(1))).Centre(isWide ? paper.X + reach : _cardPlace.X + reach, _cardPlace.Y);
            this.OnDrag(drag => Math.Abs(drag.Way.X) > Math.Abs(drag.Way.Y), _ => { }, (drag, _) => Turn(-Math.Sign(drag.Way.X)));
        }
        Fill();
    }

    protected override IReadOnlyList<Hint> Hints => Neighbour is null ? [Hint.Back] : [Hint.ChooseAcross, Hint.Back];

    protected override bool Press(Key key)
    {
        if (key is Key.Left or Key.Right) Turn(key == Key.Left ? -1 : 1);
        else if (key.IsOk || key.IsCancel || key == Key.X) Close();
        return true;
    }

    private void Close() => Answer(true, Config.SE.CANCEL);

    private void Turn(int by)
    {
        if (!IsOpen || Neighbour == null) return;
        Sound.PlaySE(Config.SE.PAGE);
        _info = Neighbour(_info, by);
        Fill();
        _card.Position = _cardPlace + new Vector2(by * 80, 0);
        _ = _card.MoveTo(_cardPlace.X, _cardPlace.Y, 0.2);
        Turned?.Invoke(_info.Card);
    }

    private void Fill()
    {
        _card.SetCard(_info);
        _card.Shine();
        _text.Clear();
        var card = _info.Card;
        _text.Add(new Text(card.name_furigana, 18, Palette.Ink) { Fit = 380 }).At(Edge + 4, 26).Faded(0.7f);
        _text.Add(new Text(card.name + (card.card_level > 1 ? $" Lv.{card.card_level}" : ""), 46, Palette.Ink) { Fit = 380 }).At(Edge, 40);
        var icons = new List<string?> { card.type == Config.CardType.DENREI ? "card-icon_denrei" : _info.Icon };
        if (card.type == Config.CardType.BUSYO) ShowGeneral(icons);
        else ShowOther();
        foreach (var (i, icon) in icons.OfType<string>().Index()) _text.Add(new Sprite(icon, 66, 66)).At(_paper.Width - Edge - 70 - i * 72, 32);
        _text.Add(new Text(string.Join("　", [card.CardNumber, .. Traits(card)]), 20, Palette.Ink)).At(Edge, 394).Faded(0.75f);
        _text.Add(new Text(card.name_illustrator == "" ? "" : $"絵 {card.name_illustrator}", 20, Palette.Ink)).At(_paper.Width - Edge, 394, 1, 0).Faded(0.75f);
        // The next cards' pictures are on their way before anybody asks for them.
        foreach (var by in new[] { 1, -1 })
            if (Neighbour?.Invoke(_info, by) is { Card: var next }) _ = Stage!.Run(() => next.GetViewerTexture(Stage.Textures));
    }

    /// <summary>What skills ask for and nothing but a sign or a frame tells.</summary>
    private IEnumerable<string> Traits(MgCard card)
    {
        if (card.card_number.StartsWith("GC", StringComparison.Ordinal)) yield return "無色（白の武将には数えない）";
        if (card.christian_flag != 0) yield return "切支丹";
        if (_info.IsSuigun) yield return "水軍";
    }

    private void ShowGeneral(List<string?> icons)
    {
        var card = _info.Card;
        if (_info.IsSuigun) icons.Add("card-icon_suigun");
        if (card.christian_flag != 0) icons.Add("card-icon_kirisitan");
        icons.Add(card.warload_type switch
        {
            _ when _info.IsTaisyo => "move_normal",
            Config.CharacterType.KIHEI => "move_equestrian",
            Config.CharacterType.YUMISYU => "move_bow",
            Config.CharacterType.TEPPOU => "move_gun",
            _ => "move_normal",
        });
        Value(0, "行動", $"{_info.Action}");
        Value(1, "武力", $"{_info.Power}");
        Value(2, "兵力", $"{_info.Life}/{_info.LifeMax ?? _info.Life}");
        _text.Add(new Text(_info.IsSkillActive ? _info.Skill : "特技なし", 36, Palette.Vermilion) { Fit = 590 }).At(Edge, 166);
        Describe(_info.IsSkillActive ? _info.Description : "", 218);
    }

    private void ShowOther()
    {
        if (_info.Card.type == Config.CardType.DENREI) Value(0, "費用", $"{_info.DenreiCost}");
        Describe(_info.Description, _info.Card.type == Config.CardType.DENREI ? 172 : 116);
    }

    private void Value(int place, string name, string value)
    {
        var x = Edge + place * 190;
        _text.Add(new Text(name, 26, Palette.Ink)).At(x, 114);
        _text.Add(new BitmapFont(value, 56)).At(x + 58, 132, 0, 0.5f);
    }

    private void Describe(string text, float top)
    {
        _text.Add(new Text(text, 30, Palette.Ink) { Wrap = _paper.Width - 2 * Edge }).At(Edge, top).Shrink(392 - top);
    }
}
