/*
 * Lets the player choose a pack, pick cards from it and recruit them for koban. RecruitModel holds
 * the pack and the basket; the tray, the card list and the pack panel show them. Load lays out the
 * screen and subscribes to the lists, and Update then brings the button, the prices, the purse and
 * the pack row into line after a change.
 */
using Model;

namespace Screens.Market;

/// <summary>Recruiting: chosen cards of a pack for koban.</summary>
[Scene(SceneName.BUY)]
public sealed class BuySP : Screen
{
    private readonly RecruitModel _model;
    private readonly BasketTray _tray;
    private readonly Node _pack = new();
    private readonly Purse _purse = new();
    private MgPack? _shown;
    private PackPanel? _packs;
    private CustomButton? _execute;

    public BuySP()
    {
        // The model comes first, because the tray is built on its basket.
        _model = new(this);
        _tray = new(_model.Basket, 352, isCut: false, "同じカードは所持分と合わせて二枚まで");
    }

    public override async Task Load()
    {
        await _model.Load();
        var basket = _model.Basket;
        Add(new Sprite("boards"));
        Add(_pack).At(24, 120);
        Add(_tray).At(16, 240);
        Add(new CardListUI(basket.Lists, _tray, basket.PriceOf)).At(24, 600);
        Add(new Curtain("登用"));
        Add(_purse).At(488, 14);
        // Back is assigned within the call, so the bar's button and the screen's own way back run
        // the same exit, with its question.
        _execute = Add(new Sill(Back = () => Start(basket.OnTapExit))).At(0, 1168).Second("登用する", basket.OnTapExecute, "button_red");
        _packs = Add(new PackPanel(_model));
        _purse.Koban = _model.Basket.Koban;
        // Subscribed when the nodes that Update touches exist, and before the sorting, so that a
        // change announced by it fills the screen.
        basket.Lists.Changed += Update;
        basket.Lists.ApplySort();
    }

    public override Task<bool> MayLeave() => _model.Basket.MayLeave();

    private void Update()
    {
        _execute!.IsEnable = _model.Basket.Cards.Any();
        _tray.IsTooDear = _model.Basket.IsTooDear;
        if (_purse.Koban != _model.Basket.Koban) _ = _purse.CountTo(_model.Basket.Koban);
        _packs!.Show(_model.IsChoosing);
        ShowPack();
    }

    private void ShowPack()
    {
        // Update also runs when cards are picked, so the row and its picture are rebuilt only for
        // another pack.
        if (_shown == _model.Pack) return;
        _shown = _model.Pack;
        _pack.Clear();
        var row = _pack.Add(new Row("row_menu", Touches.Async(_model.OnTapPack), height: 112)).Write($"パック：{_model.Pack?.name}", "ほかのパックを選ぶ");
        row.Add(new Text("＞", 30, Palette.Note)).Centre(640, 54);
        if (_model.Pack is { } pack) _ = row.Show(new Sprite(96, 96) { Cover = true, Keep = new(0.5f, 0) }).Show(pack.GetThumbnail(Stage!.Textures));
    }
}
