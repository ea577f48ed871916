using Model;

namespace Battle;

/// <summary>The stratagems of this turn in the order in which they resolve.</summary>
public sealed class KeiryakuQueue(Battle battle)
{
    private readonly List<ReserveCard> _queue = [];

    /// <summary>The one resolving now, or the last that did.</summary>
    public ReserveCard? Current { get; private set; }

    /// <summary>A new list of those still to come.</summary>
    public List<ReserveCard> All => [.. _queue];

    public bool HasQueue => _queue.Count > 0;

    public void Clear()
    {
        _queue.Clear();
        Current = null;
    }

    public void Add(BattlePlayer player, MgCard card, IEnumerable<CellPosition> targets)
    {
        var reserve = new ReserveCard(player, card);
        reserve.TargetCellList.AddRange(targets);
        _queue.Add(reserve);
    }

    /// <summary>Sorts by the cards' own order, equals by chance.</summary>
    public void Sort()
    {
        battle.LocalRandom.Shuffle(_queue);
        Replace([.. _queue.OrderBy(reserve => reserve.Card.mg_card_tactics1?.action_order)]);
    }

    /// <summary>Settles the order, and binds what is aimed at units to the units that stand there now.</summary>
    public void Replace(IReadOnlyCollection<ReserveCard> order)
    {
        _queue.Clear();
        _queue.AddRange(order);
        foreach (var reserve in _queue)
            if (Keiryaku.Of(reserve.Card).IsAimedAtUnits)
                foreach (var pos in reserve.TargetCellList)
                    if (battle.BattleMap.GetCharacter(pos) is { } unit) reserve.TargetBusyoList.Add(unit.CharacterNum);
    }

    public ReserveCard Next()
    {
        Current = _queue[0];
        _queue.RemoveAt(0);
        return Current;
    }
}
