using Battle;
using Model;

namespace Cards;

/// <summary>What a card in a list has written on it.</summary>
/// <param name="Count">Copies; none are told for 0.</param>
/// <param name="IsCovered">It can't be taken.</param>
/// <param name="IsTaisyo">It leads the deck.</param>
public readonly record struct CardMark(int Count = 0, bool IsCovered = false, bool IsTaisyo = false, bool IsFavorite = false);

/// <summary>
/// The cards that a screen offers, in a list for each kind, and those that the player has picked of them.
/// The screen's own rules say what may move; who shows the lists hears of every change.
/// </summary>
public sealed class CardLists(IScreen screen)
{
    public static readonly string[] Kinds = ["武将", "伝令", "計略"];

    private readonly Dictionary<(MgCard, int), DeckCardSub> _copies = [];
    private readonly CardList[] _pools = [.. Kinds.Select(_ => new CardList(10))];

    /// <summary>Of each kind those that are offered.</summary>
    public IReadOnlyList<CardList> Pools => _pools;

    public CardList Pick { get; } = new(30);

    /// <summary>The picked cards, each copy for itself and the same one each time.</summary>
    public IEnumerable<DeckCardSub> Copies => Pick.ListCards.SelectMany(entry => Enumerable.Range(0, Math.Max(0, entry.Number)).Select(copy => Copy(entry.Card, copy)));

    /// <summary>The kind that is open.</summary>
    public int Tab { get; private set; }
    public CardList Pool => _pools[Tab];

    /// <summary>While this is set a touch chooses a card, and none moves.</summary>
    public Action<MgCard>? Choose { get; set; }

    /// <summary>The number of the card that stays first in the pick: the deck's leader.</summary>
    public string? FirstCardNumber { get; set; }

    public bool CanMove => Choose is null;

    /// <summary>Why a card can't go into the pick, or out of it, as the player is told; null when it can. Empty where he can see that himself.</summary>
    public Func<MgCard, string?> ValidAddPick { get; init; } = _ => null;
    public Func<MgCard, string?> ValidSubPick { get; init; } = _ => null;

    /// <summary>What an entry of the pool, or of the pick, has written on it. By default its copies, and a cover when there are none left.</summary>
    public Func<DeckCardSub, bool, CardMark> Mark { get; init; } = (entry, _) => new(entry.Number > 1 ? entry.Number : 0, entry.Number < 1);

    /// <summary>The player has picked these.</summary>
    public event Action<IReadOnlyList<MgCard>>? OnAddPick;

    /// <summary>Anything may look different now.</summary>
    public event Action? Changed;

    /// <summary>A list has been leafed through, so far.</summary>
    public event Action<CardList, int>? Turned;

    /// <summary>Offers other cards. Those that are picked stay so, and are no longer to be had.</summary>
    public void SetPoolList(IEnumerable<MgCard> cards)
    {
        foreach (var pool in _pools) pool.Clear();
        foreach (var card in cards) GetPoolList(card).Add(card);
        foreach (var card in Pick.Cards) Find(card)?.Sub(1);
        ApplySort();
    }

    /// <summary>Gives all picked cards back and picks others, whatever the rules say.</summary>
    public void SetPickList(IEnumerable<MgCard> cards)
    {
        MgCard[] picked = [.. cards];
        foreach (var card in Pick.Cards) Find(card)?.Add(1);
        Pick.Clear();
        Take(picked);
        ApplySort();
    }

    /// <summary>Picks cards: all of them or, when one is refused, none.</summary>
    public bool AddPickList(params IReadOnlyList<MgCard> cards)
    {
        if (!CanMove || !Allow(cards.Select(ValidAddPick).FirstOrDefault(refusal => refusal is not null), Config.SE.ADD)) return false;
        Take(cards);
        OnAddPick?.Invoke(cards);
        ApplySort();
        return true;
    }

    /// <summary>Gives one copy back.</summary>
    public bool SubPickList(MgCard card)
    {
        var entry = Pick.FindEntry(card.card_number);
        if (!CanMove || !Allow(entry is null ? "" : ValidSubPick(card), Config.SE.REMOVE)) return false;
        Pick.Remove(entry!);
        Find(card)?.Add(1);
        ApplySort();
        return true;
    }

    /// <summary>Opens another kind, where it was left.</summary>
    public void OnTapTab(int tab)
    {
        Tab = tab;
        ApplySort();
    }

    /// <summary>Leafs through a list, as far as it goes.</summary>
    public bool Turn(CardList list, int by)
    {
        var isThere = list.Page + by >= 1 && list.Page + by <= list.MaxPage;
        screen.Sound.PlaySE(isThere ? Config.SE.PAGE : Config.SE.BEEP);
        if (!isThere) return false;
        list.Page += by;
        Turned?.Invoke(list, by);
        return true;
    }

    /// <summary>The player has chosen another order, and wants to see what comes first in it.</summary>
    public void Sort()
    {
        foreach (var list in _pools.Append(Pick)) list.Page = 1;
        ApplySort();
    }

    /// <summary>Puts the lists into the order that the player has chosen last.</summary>
    public void ApplySort()
    {
        var handover = screen.Session.Handover;
        Pool.Sort(handover.SortCondition, handover.SortOrder == 1);
        Pick.Sort(handover.SortCondition, handover.SortOrder == 1, FirstCardNumber);
        Changed?.Invoke();
    }

    /// <summary>The card before (-1) or after (1) another one of a list, round and round.</summary>
    public MgCard Neighbour(CardList list, MgCard? card, int by)
    {
        var at = list.ListCards.Index().FirstOrDefault(entry => entry.Item.Card == card, (by > 0 ? -1 : 0, null!)).Index;
        return list.ListCards[(at + by + list.ListCards.Count) % list.ListCards.Count].Card;
    }

    /// <summary>What there is to know about a card of the pick or the pool.</summary>
    public CardInfoItems InfoOf(MgCard card, bool isPicked) => isPicked && card.card_number == FirstCardNumber ? Leader(card) : new(card);

    /// <summary>A deck's leader as he will be in battle.</summary>
    public static CardInfoItems Leader(MgCard card, bool isThumbNail = false)
    {
        var info = new CardInfoItems(card, isTaisyo: true, isThumbNail);
        info.SetParams(info.Action, info.Power, info.Life + BattleAdjust.TaisyoLifeBuff);
        return info;
    }

    /// <summary>Opens the page on which a card lies.</summary>
    public void Show(CardList list, MgCard card)
    {
        list.SetPage(card.card_number);
        Changed?.Invoke();
    }

    public CardList GetPoolList(MgCard card) => _pools[card.type is Config.CardType.BUSYO or Config.CardType.KEIRYAKU ? card.type : Config.CardType.DENREI];

    private DeckCardSub Copy(MgCard card, int copy)
    {
        if (!_copies.TryGetValue((card, copy), out var entry)) _copies[(card, copy)] = entry = new(card);
        return entry;
    }

    private DeckCardSub? Find(MgCard card) => GetPoolList(card).FindEntry(card.card_number);

    private void Take(IEnumerable<MgCard> cards)
    {
        foreach (var card in cards)
        {
            Pick.Add(card);
            Find(card)?.Sub(1);
        }
    }

    private bool Allow(string? refusal, string sound)
    {
        if (refusal is null) screen.Sound.PlaySE(sound);
        else _ = screen.Refuse(refusal);
        return refusal is null;
    }
}
