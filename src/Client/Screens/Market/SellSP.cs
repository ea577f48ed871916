namespace Screens.Market;

/// <summary>Spare cards are sold, one by one or all of a kind together.</summary>
[Scene(SceneName.SELL)]
public sealed class SellSP : Screen
{
    private readonly SellModel _model;
    private readonly BasketTray _tray;
    private readonly Purse _purse = new();
    private CustomButton? _execute;

    public SellSP()
    {
        _model = new(this);
        _tray = new(_model.Basket, 484, isCut: true, "デッキで使うカードは売れません") { IsTooDear = false };
    }

    public override async Task Load()
    {
        await _model.Load();
        var basket = _model.Basket;
        Add(new Sprite("boards"));
        Add(_tray).At(16, 112);
        Add(new CardListUI(basket.Lists, _tray, basket.PriceOf)).At(24, 600);
        Add(new Curtain("売却"));
        Add(_purse).At(488, 14);
        var sill = Add(new Sill(Back = () => Start(basket.OnTapExit))).At(0, 1168);
        sill.Add(new CustomButton("まとめて選ぶ", _model.OnTapBulk, width: 232, height: 72)).At(216, 28);
        _execute = sill.Second("売却する", basket.OnTapExecute, "button_red");
        _purse.Koban = _model.Basket.Koban;
        basket.Lists.Changed += Update;
        basket.Lists.ApplySort();
    }

    public override Task<bool> MayLeave() => _model.Basket.MayLeave();

    private void Update()
    {
        _execute!.IsEnable = _model.Basket.Cards.Any();
        if (_purse.Koban != _model.Basket.Koban) _ = _purse.CountTo(_model.Basket.Koban);
    }
}
