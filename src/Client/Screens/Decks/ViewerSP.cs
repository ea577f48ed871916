using Model;

namespace Screens.Decks;

/// <summary>The player's cards, one of them with its picture. The picture can fill the screen; then a swipe leads on.</summary>
[Scene(SceneName.VIEWER)]
public sealed class ViewerSP : Screen
{
    private const double ExpandTime = 0.5;
    private const float SwipeWay = 50;

    private readonly ViewerModel _model;
    private readonly ViewerPicture _picture = new();
    private readonly ViewerDetail _detail = new();
    private readonly CardMedals _medals = new(92, new(0, 100)), _largeMedals = new(112, new(124, 0));
    private readonly Node _main = new(), _large = new(), _plate = new(), _largePlate = new(), _stars = new();
    private readonly CustomButton _heart, _expand;
    private readonly Sprite _heartSign = new("sign_heart"), _expandSign = new("sign_large");
    private readonly Text _place = new("", 28);
    private CardPool? _pool;
    private MgCard? _shown;
    private bool _isLarge;

    public ViewerSP()
    {
        _model = new(this);
        _heart = Button(_model.OnTapFavorite, _heartSign);
        _expand = Button(() => Start(Expand), _expandSign);
        _picture.OnDrag(drag => _isLarge && Math.Abs(drag.Way.X) > Math.Abs(drag.Way.Y), Swipe, (_, _) => { });
    }

    public override Task Load()
    {
        _model.Load();
        Add(new Sprite("boards"));
        Add(_picture).Centre(360, 340).Scaled(0.45f).Hidden();
        Add(_large).Hidden();
        _large.Add(new Box(720, 240, new(Palette.Ink, 0)) { Bottom = Palette.Ink }).At(0, 950);
        _large.Add(new Box(720, 90, Palette.Ink)).At(0, 1190);
        _large.Add(_largePlate).At(628, 24);
        _large.Add(_largeMedals).Centre(80, 884);
        _large.Add(_stars).At(700, 884);
        _large.Add(CustomButton.Picture("arrow_left", () => Start(() => Turn(-1)))).Centre(260, 1232).Scaled(0.7f);
        _large.Add(CustomButton.Picture("arrow_right", () => Start(() => Turn(1)))).Centre(460, 1232).Scaled(0.7f);
        _large.Add(_place).Centre(360, 1232);
        Add(_main);
        _main.Add(_medals).At(90, 166);
        _main.Add(_plate).At(592, 122);
        _pool = _main.Add(new CardPool(_model.Lists, MakeSlot)).At(24, 680);
        _main.Add(new Curtain("名鑑"));
        var tally = _main.Add(new Tally()).At(488, 14);
        tally.Show(_model.Kinds.Owned, $"/{_model.Kinds.All}種");
        _main.Add(new Sill(() => Start(_model.OnTapExit))).At(0, 1168);
        Add(_detail).Centre(360, 600);
        Add(_heart).Centre(90, 490);
        Add(_expand).Centre(630, 490);
        _model.Lists.Changed += Update;
        Update();
        return Task.CompletedTask;
    }

    /// <summary>Before the large picture keys do what a swipe does.</summary>
    public override bool TakeKey(Key key)
    {
        if (key.IsCancel) Start(_isLarge ? Expand : _model.OnTapExit);
        else if (_isLarge && key is (Key.Left or Key.Right)) Start(() => Turn(key == Key.Right ? 1 : -1));
        else return false;
        return true;
    }

    private static CustomButton Button(Action tap, Sprite sign)
    {
        var button = CustomButton.Blank("button", Touches.Async(tap), 106, 80);
        button.Add(sign).Centre(53, 38);
        return button;
    }

    private CardSlot MakeSlot()
    {
        var slot = new CardSlot();
        return slot.OnTap(() => _model.Select(slot.Entry!.Card));
    }

    private void Update()
    {
        var card = _model.SelectCard;
        _heartSign.Color = card?.card_number == _model.Favorite ? Color.White : new(110, 100, 96);
        _pool!.Selected = card;
        if (card is null) return;
        // Sorting moves it, and another tab doesn't hold it.
        var cards = _model.Lists.Pool.ListCards.Select(entry => entry.Card).ToList();
        _place.Value = cards.IndexOf(card) is var at and >= 0 ? $"{at + 1}/{cards.Count}" : "";
        if (card == _shown) return;
        _picture.Visible = true;
        if (!_isLarge) _picture.SetCard(card);
        _shown = card;
        _detail.SetCard(card);
        _medals.SetCard(new(card));
        _largeMedals.SetCard(new(card));
        foreach (var (plate, scale) in new[] { (_plate, 0.88f), (_largePlate, 1) })
        {
            plate.Clear();
            plate.Add(new NamePlate(card) { Pivot = default }).Scaled(scale);
        }
        _stars.Clear();
        for (var i = 0; i < new CardInfoItems(card).Stars; i++) _stars.Add(new Sprite("card-star")).Centre(-22 - i * 44, 0);
    }

    /// <summary>The picture fills the screen, or goes back into its place.</summary>
    private async Task Expand()
    {
        if (_shown is null) return;
        using var noInput = Stage!.Input.Lock();
        _isLarge = !_isLarge;
        _detail.IsLarge = _isLarge;
        _expandSign.Name = _isLarge ? "sign_small" : "sign_large";
        _ = _isLarge ? _main.HideAnimation(0.2) : _main.ShowAnimation(ExpandTime);
        _ = _isLarge ? _large.ShowAnimation(ExpandTime) : _large.HideAnimation(0.2);
        _ = _picture.ScaleTo(_isLarge ? 0.88f : 0.45f, ExpandTime);
        _ = _picture.MoveTo(360, _isLarge ? 595 : 340, ExpandTime);
        _ = _detail.MoveTo(360, _isLarge ? 1070 : 600, ExpandTime);
        foreach (var (button, side) in new[] { (_heart, -1), (_expand, 1) })
        {
            _ = button.ScaleTo(_isLarge ? 0.8f : 1, ExpandTime);
            _ = button.MoveTo(360 + side * (_isLarge ? 310 : 270), _isLarge ? 1232 : 490, ExpandTime);
        }
        await Delay(ExpandTime);
    }

    private void Swipe(Drag drag)
    {
        if (Math.Abs(drag.Way.X) > SwipeWay) Start(() => Turn(-Math.Sign(drag.Way.X)));
    }

    private async Task Turn(int by)
    {
        if (!_model.ChangeCard(by)) return;
        // It also ends the swipe: one touch turns one card.
        using var noInput = Stage!.Input.Lock();
        await _picture.Slide(_model.SelectCard!, by);
    }
}
