using Kiban;

namespace Service.Calls;

/// <summary>All cards there are.</summary>
public sealed class MgCard(Session session)
{
    private readonly Held<CardBook> _book = new(async () => new(await session.Services.Http.Get<List<Model.MgCard>>($"mg_card/all")));
    private readonly Held<List<Model.MgCardRarity>> _rarities = new(() => session.Services.Http.Get<List<Model.MgCardRarity>>($"mg_card/rarity"));

    public IReadOnlyList<Model.MgCard> mgCardList => _book.Value?.Cards ?? [];

    /// <summary>The rarities with what their cards cost and bring.</summary>
    public IReadOnlyList<Model.MgCardRarity> rarityList => _rarities.Value ?? [];

    /// <summary>The general to show while the next screen loads.</summary>
    public Model.MgCard? NextBusyoProfile { get; private set; }

    public async Task<IReadOnlyList<Model.MgCard>> All()
    {
        var isNew = _book.Value is null;
        var book = await _book.Get();
        if (isNew) GetProfileBusyo();
        return book.Cards;
    }

    public Task<List<Model.MgCardRarity>> GetRarityList() => _rarities.Get();

    public Model.MgCard? GetMgCard(string cardNumber) => _book.Value?.ByNumber.GetValueOrDefault(cardNumber);

    public Model.MgCard? GetMgCardId(string cardId) => _book.Value?.ById.GetValueOrDefault(cardId);

    /// <summary>The general whose turn it is, and chooses the next, so that its picture can be there in time.</summary>
    public Model.MgCard? GetProfileBusyo()
    {
        var shown = NextBusyoProfile;
        var generals = _book.Value?.Generals ?? [];
        NextBusyoProfile = generals.Count == 0 ? null : generals[session.Random.Next(generals.Count)];
        return shown;
    }

    private sealed class CardBook
    {
        public CardBook(List<Model.MgCard> cards)
        {
            Cards = cards;
            Generals = cards.FindAll(card => card.type == Config.CardType.BUSYO && card.card_level == 1);
            foreach (var card in cards)
            {
                ById.TryAdd(card.id, card);
                ByNumber.TryAdd(card.card_number, card);
            }
        }

        public List<Model.MgCard> Cards { get; }
        public List<Model.MgCard> Generals { get; }
        public Dictionary<string, Model.MgCard> ById { get; } = [];
        public Dictionary<string, Model.MgCard> ByNumber { get; } = [];
    }
}
