namespace Screens.Menu;

/// <summary>Asks whether the land shall grow, low enough that the land itself stays in sight.</summary>
public sealed class LandQuestion : Popup<bool>
{
    private readonly LandOffer _offer;
    private readonly int _koban;
    private CustomButton? _no;

    public LandQuestion(LandOffer offer, int koban)
    {
        (_offer, _koban) = (offer, koban);
        Shade = 0.4f;
    }

    protected override IReadOnlyList<Hint> Hints => [Hint.ChooseAcross, Hint.Ok, Hint.Back];

    protected override bool IsAboutScene => true;

    protected override Node? First => _no;

    protected override void Build()
    {
        if (!Scene!.IsWide) Add(new Purse(_koban)).At(Width - 232, 14);
        var more = _offer.Detail == "" ? 0 : 44;
        var window = Add(new Sprite("dialog", 672, 508 + more)).At(Scene!.IsWide ? 720 : (Width - 672) / 2, Height - 532 - more);
        window.Add(new Box(104, 104, Palette.Indigo)).At(40, 38).Add(new Sprite(LandColumn.SignOf(_offer.Type))).Centre(52, 52);
        window.Add(new Text(_offer.Name, 56, Palette.Ink) { Face = Face.Brush }).At(168, 68, 0, 0.5f);
        window.Add(new Text($"Lv.{_offer.Level}/{_offer.TopLevel}", 30, Palette.Note)).At(168, 122, 0, 0.5f);
        var price = window.Add(new Text($"{_offer.Price}", 56, _offer.CanPay ? Palette.Ink : Palette.Vermilion) { StrokeWidth = 1, StrokeColor = _offer.CanPay ? Palette.Ink : Palette.Vermilion }).At(626, 88, 1, 0.5f);
        window.Add(new Sprite("koban")).At(price.Position.X - price.Width - 14, 90, 1, 0.5f);
        var effect = window.Add(new Box(592, 60 + more, Palette.Indigo)).At(40, 156);
        effect.Add(new Text(_offer.Effect, 34, Palette.PaleGold) { StrokeWidth = 1, StrokeColor = Palette.PaleGold }).Centre(296, 30);
        effect.Add(new Text(_offer.Detail, 28)).Centre(296, 76);
        window.Add(new Text(_offer.Question, 30, Palette.Ink) { Align = 0.5f }).Centre(336, 292 + more);
        var yes = window.Add(new CustomButton("はい", () => Answer(true, Config.SE.OK), "button_red", 288, 96) { IsEnable = _offer.CanPay, Refused = () => Sound.PlaySE(Config.SE.CANCEL) }).At(38, 372 + more);
        _no = window.Add(new CustomButton("いいえ", () => Answer(false, Config.SE.CANCEL), "button", 288, 96)).At(346, 372 + more);
        Redden(yes, _no);
    }

    protected override bool Press(Key key)
    {
        if (key.IsCancel) Answer(false, Config.SE.CANCEL);
        return key.IsCancel;
    }
}
