using Model;

namespace Battle;

/// <summary>A side's draw pile and discard pile.</summary>
public sealed class BattleDeck(BattlePlayer player)
{
    private BattleRandom Random => player.Battle.Random;

    /// <summary>The draw pile, its top first.</summary>
    public List<MgCard> Cards { get; } = [];
    /// <summary>The discard pile, the oldest first.</summary>
    public List<MgCard> Discard { get; } = [];

    public List<MgCard> GetTop(int num)
    {
        var cards = Cards.GetRange(0, Math.Clamp(num, 0, Cards.Count));
        Cards.RemoveRange(0, cards.Count);
        return cards;
    }

    public void PutOnTop(MgCard card) => Cards.Insert(0, card);

    /// <summary>Each card changes places with any of the pile, so both clients need exactly these draws.</summary>
    public void Shuffle()
    {
        for (var i = 0; i < Cards.Count; i++)
        {
            var j = Random.Index(Cards.Count);
            (Cards[i], Cards[j]) = (Cards[j], Cards[i]);
        }
    }

    /// <summary>Takes cards out of the pile by chance and always shuffles it. With <paramref name="unique"/> no card is found twice.</summary>
    public List<MgCard> GetCardByCondition(Predicate<MgCard> test, int needNum, bool unique = false)
    {
        var candidates = new List<int>();
        for (var i = 0; i < Cards.Count; i++)
            if (test(Cards[i]) && !(unique && candidates.Exists(index => Cards[index].CardNumber == Cards[i].CardNumber))) candidates.Add(i);
        var found = Take(candidates, candidates.Count == 0 ? [] : Random.PickDistinct(candidates.Count, needNum));
        Shuffle();
        return found;
    }

    /// <summary>Up to two different generals of the first level that stand by the leader from the start.</summary>
    public List<MgCard> GetInitialBusyo(string taisyoCardNum, LocalRandom random)
    {
        var candidates = new List<int>();
        for (var i = 0; i < Cards.Count; i++)
            if (IsInitialBusyo(Cards[i], taisyoCardNum) && !candidates.Exists(index => Cards[index].CardNumber == Cards[i].CardNumber)) candidates.Add(i);
        var order = Enumerable.Range(0, candidates.Count).ToList();
        random.Shuffle(order);
        return Take(candidates, order[..Math.Min(BattleAdjust.InitialBusyo, order.Count)]);
    }

    internal static bool IsInitialBusyo(MgCard card, string taisyoCardNum) =>
        card is { type: Kiban.Config.CardType.BUSYO, card_level: <= 1 } && card.CardNumber != taisyoCardNum;

    /// <summary>Brings one card back from the discard pile. False when there is none.</summary>
    public bool ReviveDiscard()
    {
        if (Discard.Count == 0) return false;
        var index = Random.Index(Discard.Count);
        Cards.Add(Discard[index]);
        Discard.RemoveAt(index);
        Shuffle();
        return true;
    }

    private List<MgCard> Take(List<int> candidates, List<int> picks)
    {
        var cards = picks.ConvertAll(pick => Cards[candidates[pick]]);
        foreach (var index in picks.ConvertAll(pick => candidates[pick]).OrderDescending()) Cards.RemoveAt(index);
        return cards;
    }
}
