using Kiban;

namespace Service.Calls;

/// <summary>The decks, which live on the server alone.</summary>
public sealed class UgDeck(Session session)
{
    private Http Http => session.Services.Http;

    private string RootId => session.Services.SaveData.Account.ug_root.id;

    public Task<List<Model.UgDeck>> GetUgDeck() => Http.Get<List<Model.UgDeck>>($"ug_deck/get/{RootId}");

    public Task<Model.UgDeck> GetEditDeck() => PlayerDeck(RootId, session.Handover.EditDeckNumber);

    public Task<Model.UgDeck> PlayerDeck(string playerId, int deckNumber) => Http.Get<Model.UgDeck>($"ug_deck/deck/{playerId}/{deckNumber}");

    /// <summary>Saves a deck: an old one by its id, a new one without.</summary>
    public Task<Model.UgDeck> UpsertDeck(string? deckId, string deckName, int deckNumber, string colorId, string generalId, IEnumerable<Model.MgCard> deckList)
    {
        (string, object)[] deck =
        [
            ("mg_card_id_general", generalId), ("mg_card_ids", JsonHelper.ToJsonArray(deckList.Select(card => card.card_number))),
            ("name", deckName), ("number", deckNumber), ("ug_root_id", RootId), ("mg_card_color_id", colorId),
        ];
        return Http.Post<Model.UgDeck>($"ug_deck/upsert/", deckId is null ? deck : [("id", deckId), .. deck]);
    }

    public Task UpsertDeckName(string deckId, string deckName) => Http.Post($"ug_deck/upsert/", ("id", deckId), ("name", deckName));

    public Task DeleteDeck(string deckId) => Http.Post($"ug_deck/delete/", ("id", deckId));

    /// <summary>The deck's cards in their order; without those that this game doesn't know.</summary>
    public List<Model.MgCard> DeckCardParse(Model.UgDeck deck) => [.. deck.CardNumbers().Select(session.Services.MgCard.GetMgCard).OfType<Model.MgCard>()];
}
