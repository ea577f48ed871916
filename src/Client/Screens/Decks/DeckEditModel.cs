using Model;

namespace Screens.Decks;

/// <summary>A deck on the table: its colour, its leader and its cards, until it is saved or given up.</summary>
public sealed class DeckEditModel
{
    public enum Status { SELECT_COLOR, SELECT_TAISYO, ACTIVE, CHANGE_TAISYO }

    private readonly IScreen _screen;
    private readonly DeckEditRules _rules;
    private string? _deckId;
    private MgCard? _general;
    private (string?, string) _saved = (null, "");

    public DeckEditModel(IScreen screen, DeckEditRules? rules = null)
    {
        (_screen, _rules) = (screen, rules ?? DeckEditRules.Touch);
        Lists = new(screen) { ValidAddPick = ValidAddPick, ValidSubPick = ValidSubPick, Mark = Mark };
        Lists.OnAddPick += AddPick;
    }

    /// <summary>The player's cards that fit the deck, and the deck. They tell of every change of the model, too.</summary>
    public CardLists Lists { get; }

    public Status State { get; private set; } = Status.SELECT_COLOR;
    public string DeckName { get; private set; } = "";
    public string ColorId { get; private set; } = "";

    /// <summary>The deck's leader, once there is one.</summary>
    public MgCard? General
    {
        get => _general;
        private set => (_general, Lists.FirstCardNumber) = (value, value?.card_number);
    }

    public IReadOnlyList<MgCard> Deck => [.. Lists.Pick.Cards];
    public bool CanSave => State == Status.ACTIVE && Deck.Count == Config.DECK_LIMIT;

    /// <summary>What would be saved, in any order.</summary>
    private (string?, string) Content => (General?.card_number, string.Join(' ', Deck.Select(card => card.card_number).Order()));

    private Service.Services Services => _screen.Session.Services;

    /// <summary>Takes up the deck that the deck list has named, or begins a new one.</summary>
    public async Task Load()
    {
        var handover = _screen.Session.Handover;
        DeckName = $"デッキ{handover.EditDeckNumber}";
        if (handover.CreateDeck) return;
        var deck = await Services.UgDeck.GetEditDeck();
        (_deckId, DeckName, ColorId, General) = (deck.id, deck.name, deck.mg_card_color_id, Services.MgCard.GetMgCard(deck.mg_card_id_general));
        Lists.SetPickList(Services.UgDeck.DeckCardParse(deck));
        _saved = Content;
        Offer(_ => true, Status.ACTIVE);
    }

    /// <summary>Another colour means another deck, so changes are thrown away only with the player's yes.</summary>
    public async Task OnTapColor()
    {
        if (State != Status.ACTIVE) return;
        _screen.Sound.PlaySE(Config.SE.OK);
        if (Content == _saved || await _screen.Ask(_rules.ChangeColor)) Enter(Status.SELECT_COLOR);
    }

    /// <summary>Leaves the deck as it was, or a deck that hasn't been begun.</summary>
    public void OnTapColorCancel()
    {
        if (State != Status.SELECT_COLOR) return;
        _screen.Sound.PlaySE(Config.SE.CANCEL);
        if (General is null) _screen.ChangeScene(SceneName.DECK_LIST);
        else Offer(_ => true, Status.ACTIVE);
    }

    /// <summary>Back from the first leader to the colour.</summary>
    public void OnTapLeaderCancel()
    {
        if (State != Status.SELECT_TAISYO) return;
        _screen.Sound.PlaySE(Config.SE.CANCEL);
        Enter(Status.SELECT_COLOR);
    }

    /// <param name="color">None when the player hasn't chosen any yet.</param>
    public async Task OnTapColorSubmit(string? color)
    {
        if (State != Status.SELECT_COLOR) return;
        if (color is null || !Services.UgCard.GetColorCard(color, withWhite: true).Exists(CanLead))
        {
            await _screen.Refuse(color is null ? "" : "この色の武将を\nまだ持っていません");
            return;
        }
        _screen.Sound.PlaySE(Config.SE.OK);
        (ColorId, General) = (color, null);
        Lists.SetPickList([]);
        Offer(CanLead, Status.SELECT_TAISYO);
        await _screen.Tell(_rules.Lead);
    }

    public void OnTapTaisyo()
    {
        if (State != Status.ACTIVE) return;
        _screen.Sound.PlaySE(Config.SE.OK);
        Lists.Choose = ChangeTaisyo;
        Enter(Status.CHANGE_TAISYO);
    }

    public void OnTapTaisyoCancel()
    {
        if (State != Status.CHANGE_TAISYO) return;
        _screen.Sound.PlaySE(Config.SE.CANCEL);
        EndChange();
    }

    /// <summary>Out of the choice that the player is asked for.</summary>
    public Task OnTapPromptCancel()
    {
        if (State != Status.CHANGE_TAISYO) return OnTapCancel();
        OnTapTaisyoCancel();
        return Task.CompletedTask;
    }

    public async Task OnTapSubmit()
    {
        if (State != Status.ACTIVE) return;
        if (DeckRules.Broken(Deck, ColorId, General!.card_number) is { } rule)
        {
            await _screen.Refuse(rule);
            return;
        }
        _screen.Sound.PlaySE(Config.SE.OK);
        if (!await _screen.Ask(_rules.Save)) return;
        if (await _screen.Online(() => Services.UgDeck.UpsertDeck(_deckId, DeckName, _screen.Session.Handover.EditDeckNumber, ColorId, General.card_number, Deck)))
            _screen.ChangeScene(SceneName.DECK_LIST);
    }

    public async Task OnTapCancel()
    {
        if (State is not (Status.ACTIVE or Status.SELECT_TAISYO)) return;
        _screen.Sound.PlaySE(Config.SE.OK);
        if (await MayLeave()) _screen.ChangeScene(SceneName.DECK_LIST);
    }

    /// <summary>Changes are thrown away only with the player's yes.</summary>
    public async Task<bool> MayLeave() => Content == _saved || await _screen.Ask(_rules.Leave);

    private static bool CanLead(MgCard card) => card is { type: Config.CardType.BUSYO, card_level: 1 };

    private bool IsGeneralKind(MgCard card) => card.CardNumber == General?.CardNumber;

    private string? ValidAddPick(MgCard card) =>
        DeckRules.ValidAddDeck(card, Lists.GetPoolList(card).FindEntry(card.card_number)?.Number ?? 0, Deck, General);

    private string? ValidSubPick(MgCard card) =>
        (_rules.IsAnyLeader ? IsGeneralKind(card) : card == General) ? "大将は外せません\n先にほかの武将を大将にしてください" : null;

    /// <summary>The first card of a new deck leads it.</summary>
    private void AddPick(IReadOnlyList<MgCard> cards)
    {
        if (State != Status.SELECT_TAISYO) return;
        General = cards[0];
        Offer(_ => true, Status.ACTIVE);
    }

    /// <summary>
    /// Who comes from outside takes the old leader's place. Otherwise that one stays as a card like any other.
    /// The new leader's kind becomes his alone.
    /// </summary>
    private void ChangeTaisyo(MgCard card)
    {
        if (ValidTaisyo(card) is { } refusal)
        {
            _ = _screen.Refuse(refusal);
            return;
        }
        _screen.Sound.PlaySE(Config.SE.ADD);
        var others = Deck.ToList();
        if (!others.Contains(card)) others.Remove(General!);
        General = card;
        Lists.SetPickList(others.Where(other => !IsGeneralKind(other)).Prepend(card));
        EndChange();
    }

    /// <summary>Why a card can't take the lead; null when it can.</summary>
    private string? ValidTaisyo(MgCard card) =>
        !CanLead(card) ? "大将にできるのは\nレベル1の武将だけです"
        : _rules.IsAnyLeader ? IsGeneralKind(card) ? "" : null
        : Deck.Count(other => other.CardNumber == card.CardNumber) != 1 ? "デッキに1枚だけある武将を\n大将にできます" : null;

    /// <summary>The deck has its leader, the old one or another.</summary>
    public void EndChange()
    {
        Lists.Choose = null;
        Enter(Status.ACTIVE);
    }

    /// <summary>Lays out the player's cards of the deck's colour, and white ones.</summary>
    private void Offer(Func<MgCard, bool> isWanted, Status state)
    {
        State = state;
        Lists.SetPoolList(Services.UgCard.GetColorCard(ColorId, true).Where(isWanted));
    }

    private void Enter(Status state)
    {
        State = state;
        Lists.ApplySort();
    }

    private CardMark Mark(DeckCardSub entry, bool inDeck)
    {
        var isKind = IsGeneralKind(entry.Card);
        var isRefused = _rules.CoversRefused ? DeckRules.ValidAddDeck(entry.Card, entry.Number, Deck, General) is not null
            : isKind || entry.Number < 1 || Deck.Count(other => other.CardNumber == entry.Card.CardNumber) >= Config.DECK_EQ_CARD_LIMIT;
        return new(
            Count: entry.Number > 1 && (inDeck || !isKind) ? entry.Number : 0,
            IsCovered: State == Status.CHANGE_TAISYO ? ValidTaisyo(entry.Card) is not null : !inDeck && isRefused,
            IsTaisyo: inDeck && entry.Card == General);
    }
}
