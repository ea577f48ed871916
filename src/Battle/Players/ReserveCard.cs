using Model;

namespace Battle;

/// <summary>A played stratagem, counter-stratagem or messenger on its way, with what others do to it before it acts.</summary>
public sealed class ReserveCard(BattlePlayer player, MgCard card)
{
    public BattlePlayer Player { get; set; } = player;
    public MgCard Card => card;

    /// <summary>The units it is aimed at, by number: it follows them wherever they go.</summary>
    public List<int> TargetBusyoList { get; } = [];
    public List<CellPosition> TargetCellList { get; } = [];

    public bool Canceled { get; set; }
    /// <summary>Its benefit was turned into a harm.</summary>
    public bool Debuff { get; set; }
    /// <summary>Its numbers are multiplied by this: 1, or −1 once it was turned around.</summary>
    public int Coefficient { get; set; } = 1;
    /// <summary>Goes to its owner's discard pile when it is done. An effect that keeps the card elsewhere clears this.</summary>
    public bool ToDiscard { get; set; } = true;
    /// <summary>Another effect has taken the card away already.</summary>
    public bool HandReturn { get; set; }

    public bool CanEffectPlayerBusyo { get; set; } = true;
    public bool CanEffectEnemyBusyo { get; set; } = true;
    public bool CanEffectAction { get; set; } = true;
    public bool CanEffectPower { get; set; } = true;
    public bool CanEffectLife { get; set; } = true;

    public override string ToString() => $"{Player}:{card.CardNumber}";
}

/// <summary>A general that a side wants on a cell: as a new unit, or as the next rank of the one that stands there.</summary>
public sealed record ReservedBusyo(CellPosition Pos, MgCard Card, BattlePlayer Player);
