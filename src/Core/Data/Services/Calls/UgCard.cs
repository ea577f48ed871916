using Kiban;

namespace Service.Calls;

/// <summary>The cards that the player owns, one entry for each copy.</summary>
public sealed class UgCard(Session session)
{
    private readonly List<Model.UgCard> _cards = [];

    private Http Http => session.Services.Http;

    public IReadOnlyList<Model.UgCard> cardList => _cards;

    public async Task<IReadOnlyList<Model.UgCard>> All() => Replace(await Http.Get<List<Model.UgCard>>($"ug_card/all/{session.Services.SaveData.Account.ug_root.id}/"));

    /// <summary>They were another account's. Whoever goes on from the title without any has his own fetched.</summary>
    public void Clear() => _cards.Clear();

    /// <summary>Takes in a card that came with a pack. A card that this game doesn't know is not shown.</summary>
    public void Add(Model.UgCard card)
    {
        card.mg_card ??= session.Services.MgCard.GetMgCardId(card.mg_card_id);
        if (card.mg_card is not null) _cards.Add(card);
    }

    /// <summary>Buys one copy for each number given.</summary>
    public async Task Buy(IEnumerable<string> cardNumbers)
    {
        await session.Services.MgCard.All();
        var ids = cardNumbers.Select(session.Services.MgCard.GetMgCard).OfType<Model.MgCard>().Select(card => card.id);
        await Trade($"ug_card/buy/", "mg_card_ids", ids);
    }

    /// <summary>Sells one owned copy for each number given.</summary>
    public async Task Sell(IEnumerable<string> cardNumbers)
    {
        var copies = _cards.ToLookup(card => card.mg_card!.card_number);
        var ids = cardNumbers.GroupBy(number => number).SelectMany(number => copies[number.Key].Take(number.Count())).Select(card => card.id);
        foreach (var part in ids.Chunk(Config.REQUEST_LIMIT)) await Trade($"ug_card/sell/", "ug_card_ids", part);
    }

    public List<Model.MgCard> GetAllCard() => Sorted(_ => true);

    public List<Model.MgCard> GetColorCard(string cardColor, bool withWhite) =>
        Sorted(card => card.mg_card_color_id == cardColor || withWhite && card.mg_card_color_id == Config.COLOR_WHITE);

    /// <summary>Puts cards in the order that the player chose last.</summary>
    /// <param name="general">The number of the card whose copies go first.</param>
    public void Sort(List<Model.MgCard> cards, string? general = null) =>
        CardOrder.Sort(cards, session.Handover.SortCondition, session.Handover.SortOrder == 1, general);

    private async Task Trade(FormattableString path, string field, IEnumerable<string> ids)
    {
        Replace(await Http.Post<List<Model.UgCard>>(path, ("ug_root_id", session.Services.SaveData.Account.ug_root_id), (field, JsonHelper.ToJsonArray(ids))));
        await session.Services.SaveData.UpdateUser();
    }

    private IReadOnlyList<Model.UgCard> Replace(List<Model.UgCard> cards)
    {
        _cards.Clear();
        foreach (var card in cards) Add(card);
        return _cards;
    }

    private List<Model.MgCard> Sorted(Func<Model.MgCard, bool> isWanted)
    {
        var cards = _cards.Select(card => card.mg_card!).Where(isWanted).ToList();
        Sort(cards);
        return cards;
    }
}
