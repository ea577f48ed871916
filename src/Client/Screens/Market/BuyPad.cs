/*
 * Loads the recruiting model with the rules for wide screens, then hands its basket, texts and
 * menu to Build, and tells how many copies the player owns beside a card's price.
 */
using Model;

namespace Screens.Market;

/// <summary>Recruiting with keys, from all packs at once.</summary>
[Scene(SceneName.BUY, IsPad = true)]
public sealed class BuyPad : BasketPad
{
    private readonly RecruitModel _model;

    public BuyPad() => _model = new(this, RecruitRules.Pad);

    public override async Task Load()
    {
        await _model.Load();
        Build(_model.Basket, "登用", "登用", "同じカードは、所持分と\n合わせて二枚まで", "どのカードも二枚そろっています", new("登用実行", _model.Basket.OnTapExecute), new("終了", _model.Basket.OnTapExit));
    }

    protected override (string Word, int Number) Note(MgCard card) => ("所持", _model.Owned(card));
}
