using Model;

namespace Screens.Market;

/// <summary>The domestic affairs on a wide screen, with the merchant among them.</summary>
[Scene(SceneName.NAISEI, IsPad = true)]
public sealed class NaiseiPad : WideScreen, INaiseiView, ISpotlight
{
    private const float MenuLeft = 152, MenuTop = 166, MenuWay = 1000, ShelfLeft = 1030, ShelfTop = 200;
    private const double SlideTime = 0.3;

    private readonly NaiseiMenu _menu;
    private readonly Purse _purse = Purse.Wide();
    private readonly KobanNote _note = new();
    private readonly Notification _notification = new(860);
    /// <summary>The player's favourite keeps the place of the shelf.</summary>
    private readonly Node _favorite = new();
    private MenuColumn _column = new();
    private Shelf? _shelf;

    public NaiseiPad() => _menu = new(this, this);

    IEnumerable<Node> ISpotlight.Lit => [_purse];

    private Shop Shop => _menu.Shop;

    public override async Task Load()
    {
        await Shop.Load();
        await Shop.Open();
        Lay("内政", "wide_evening");
        if (Session.Services.MgCard.GetMgCard(Session.Services.SaveData.Account.ug_root.favorite) is { } favorite)
            _favorite.Add(new HangingScroll(favorite)).Centre(1500, 500);
        Add(_favorite);
        Add(new Box(640, 2, Palette.Gold)).At(MenuLeft, 716);
        Add(_note).At(166, 744);
        Add(_purse);
        _purse.Koban = Shop.Koban;
        Add(_notification).Centre(Width / 2, Height / 2);
        Fill();
        Point();
    }

    public override bool TakeKey(Key key)
    {
        Start(() => _menu.Press(key));
        return true;
    }

    public void Point()
    {
        _column.Show(_menu.Selected, !_menu.IsAtShelf);
        if (_menu.IsAtShelf)
        {
            _column.Buttons[_menu.Selected].Look = ButtonLook.Focus;
            _shelf!.Show(_menu.SelectedGood);
        }
        _ = _favorite.FadeTo(_menu.IsAtShelf ? 0 : 1, SlideTime);
        _note.Value = _menu.Phase == NaiseiPhase.SHOP ? Shop.Packs.ElementAtOrDefault(_menu.SelectedGood)?.Description ?? "" : _menu.Entries[_menu.Selected].Note;
        Guide.Keys(Hint.ChooseDown, _menu.IsAtShelf ? new("買う", Key.A) : Hint.Ok, Hint.Back, new("小判の内訳", Key.X));
    }

    async Task INaiseiView.ChangeMenu()
    {
        Guide.Point(null);
        await _column.MoveTo(MenuLeft - MenuWay, MenuTop, SlideTime);
        Fill();
        await _column.At(MenuLeft - MenuWay, MenuTop).MoveTo(MenuLeft, MenuTop, SlideTime);
    }

    Task INaiseiView.ShowShelf()
    {
        Guide.Point(null);
        _ = _favorite.FadeTo(0, SlideTime);
        _shelf = Add(_menu.Phase == NaiseiPhase.SHOP ? Shelf.Of(Shop.Packs, Stage!.Textures) : Shelf.Of(Shop.Products));
        return _shelf.At(ShelfLeft + MenuWay, ShelfTop).MoveTo(ShelfLeft, ShelfTop, SlideTime);
    }

    async Task INaiseiView.HideShelf()
    {
        if (_shelf is not { } shelf) return;
        Guide.Point(null);
        await shelf.MoveTo(ShelfLeft + MenuWay, ShelfTop, SlideTime);
        shelf.Remove();
    }

    Task INaiseiView.ShowInfomation() => new KobanPaper(Shop).Show(this);

    IDisposable IShopView.Wait(string notice)
    {
        _notification.Show(notice);
        return new OnDispose(_notification.Close);
    }

    Task IShopView.CountKoban() => _purse.CountTo(Shop.Koban);

    Task IShopView.OpenPack(MgPack pack, IReadOnlyList<PackCard> cards) => new PackOpening(pack, cards).Show(this);

    private void Fill()
    {
        _column.Remove();
        _column = Add(new MenuColumn([.. _menu.Entries.Select(entry => new BroadButton(entry.Name))], BroadButton.Step)).At(MenuLeft, MenuTop);
        Title!.Value = _menu.Phase == NaiseiPhase.MAIN ? "内政" : "商人";
    }
}
