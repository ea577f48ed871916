using Cards;
using Model;

namespace Screens.Market;

/// <summary>Spare cards go for koban. No copy that a deck needs is sold.</summary>
public sealed class SellModel
{
    private readonly IScreen _screen;
    private Dictionary<string, int> _deckUseCount = [];

    public SellModel(IScreen screen)
    {
        _screen = screen;
        Basket = new(screen, new()
        {
            CanAdd = card => Lists.GetPoolList(card).CheckDeckCard(card.card_number) is { } entry && entry.Number > _deckUseCount.GetValueOrDefault(card.card_number),
            Count = entry => Math.Max(0, entry.Number),
            Price = rarity => rarity.card_sell_ms_purchase_item?.point ?? 0,
            Trade = cards => Services.UgCard.Sell(cards),
            Offer = Offer,
            Empty = "売却タブにカードがありません\n売却タブにカードを移動してから売却実行を選んでください\n",
            Question = "選択したカードを売却します\nよろしいですか？",
            Leave = "カード売却を終了しますか？",
            LeaveFull = "カード売却は実行されていません\nカード売却を終了しますか？",
            Exit = SceneName.NAISEI,
        });
    }

    public Basket Basket { get; }

    private CardLists Lists => Basket.Lists;
    private Service.Services Services => _screen.Session.Services;

    public async Task Load()
    {
        _deckUseCount = DeckRules.Needed(await Services.UgDeck.GetUgDeck());
        await Services.MgCard.GetRarityList();
        Offer();
    }

    /// <summary>Picks all copies of the open kind but two of each card.</summary>
    public void OnTapBulk()
    {
        _screen.Sound.PlaySE(Config.SE.OK);
        MgCard[] spare = [.. Lists.Pool.ListCards.SelectMany(entry => Enumerable.Repeat(entry.Card, Math.Max(0, entry.Number - Config.DECK_EQ_CARD_LIMIT)))];
        if (spare.Length > 0) Lists.AddPickList(spare);
    }

    private void Offer() => Lists.SetPoolList(Services.UgCard.GetAllCard());
}
