using Model;

namespace Screens.Market;

/// <summary>In what selling by touch and with keys differ.</summary>
public sealed record SellRules
{
    public bool IsAskedFirst { get; init; }

    /// <summary>Fewer copies than this aren't told on a card.</summary>
    public int LeastCount { get; init; } = 1;

    public string Empty { get; init; } = "売却タブにカードがありません\n売却タブにカードを移動してから売却実行を選んでください\n";
    public string Question { get; init; } = "選択したカードを売却します\nよろしいですか？";
    public string LeaveFull { get; init; } = "カード売却は実行されていません\nカード売却を終了しますか？";

    public static readonly SellRules Touch = new();
    public static readonly SellRules Pad = new()
    {
        IsAskedFirst = true,
        LeastCount = 2,
        Empty = "売却するカードが選択されていません",
        Question = "選択したカードを売却します。\nよろしいですか？",
        LeaveFull = "カード売却を終了しますか？",
    };
}

/// <summary>Spare cards go for koban. No copy that a deck needs is sold.</summary>
public sealed class SellModel
{
    private readonly IScreen _screen;
    private Dictionary<string, int> _deckUseCount = [];

    public SellModel(IScreen screen, SellRules? rules = null)
    {
        _screen = screen;
        rules ??= SellRules.Touch;
        Basket = new(screen, new()
        {
            ValidAdd = ValidAdd,
            Count = entry => entry.Number < rules.LeastCount ? 0 : entry.Number,
            Price = rarity => rarity.card_sell_ms_purchase_item?.point ?? 0,
            Trade = cards => Services.UgCard.Sell(cards),
            Offer = Offer,
            Empty = rules.Empty,
            Question = rules.Question,
            Leave = "カード売却を終了しますか？",
            LeaveFull = rules.LeaveFull,
            IsAskedFirst = rules.IsAskedFirst,
            Exit = SceneName.NAISEI,
        });
    }

    public Basket Basket { get; }

    /// <summary>The player is asked about all surplus, not about what is in the basket.</summary>
    public bool IsAboutSurplus { get; private set; }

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

    /// <summary>Sells all copies of all cards but two of each, whatever is in the basket. The player is told before how many, and then how many of which rarity went.</summary>
    public async Task SellSurplus()
    {
        _screen.Sound.PlaySE(Config.SE.OK);
        if (!await _screen.Online(Services.UgCard.All)) return;
        MgCard[] surplus = [.. Services.UgCard.cardList.GroupBy(copy => copy.mg_card!).SelectMany(copies => Enumerable.Repeat(copies.Key, Math.Max(0, copies.Count() - Config.DECK_EQ_CARD_LIMIT)))];
        if (surplus.Length == 0) await _screen.Tell("売却できるカードがありません");
        else if (await AskAbout(surplus) && await Basket.Trade(surplus))
        {
            // The koban are seen to come before the report covers them.
            Basket.Lists.ApplySort();
            var counts = surplus.CountBy(card => card.mg_card_rarity_id).ToDictionary();
            var lines = RarityCounts.Rarities.Reverse().Select(id => $"\n{Services.MgCard.rarityList.FirstOrDefault(rarity => rarity.id == id)?.name}：{Commons.ToCommaNumber(counts.GetValueOrDefault(id))}枚");
            await _screen.Tell("カードを売却しました" + string.Concat(lines));
            Basket.Renew();
        }
    }

    private async Task<bool> AskAbout(MgCard[] surplus)
    {
        IsAboutSurplus = true;
        var isMeant = await _screen.Ask($"余剰カードを一括で売却します。\n{Commons.ToCommaNumber(surplus.Length)}枚・{Commons.ToCommaNumber(surplus.Sum(Basket.PriceOf))}小判\nよろしいですか？");
        IsAboutSurplus = false;
        return isMeant;
    }

    private bool ValidAdd(MgCard card) =>
        Lists.GetPoolList(card).FindEntry(card.card_number)?.Number > _deckUseCount.GetValueOrDefault(card.card_number);

    private void Offer() => Lists.SetPoolList(Services.UgCard.GetAllCard());
}
