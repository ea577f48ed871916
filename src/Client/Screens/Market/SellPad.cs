using Model;

namespace Screens.Market;

/// <summary>Selling with keys: what was picked, or all surplus at once.</summary>
[Scene(SceneName.SELL, IsPad = true)]
public sealed class SellPad : BasketPad
{
    private readonly SellModel _model;

    public SellPad() => _model = new(this, SellRules.Pad);

    protected override bool IsAboutBasket => !_model.IsAboutSurplus;

    public override async Task Load()
    {
        await _model.Load();
        var basket = _model.Basket;
        Build(basket, "売却", "売却", "デッキで使うカードは\n売れません", "売れるカードはありません", new("売却実行", basket.OnTapExecute), new("一括", _model.SellSurplus), new("終了", basket.OnTapExit));
    }

    protected override (string Word, int Number) Note(MgCard card) =>
        ("残り", Math.Max(0, _model.Basket.Lists.GetPoolList(card).FindEntry(card.card_number)?.Number ?? 0));
}
