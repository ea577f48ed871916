using Model;

namespace Battle;

/// <summary>One side of a battle: its leader and generals, its cards, and what it may do.</summary>
public sealed partial class BattlePlayer
{
    /// <summary>The index of this side: 0 for the host, or for the local person when there is no host.</summary>
    public int Index { get; }
    public PlayerType PlayerType { get; }
    public Battle Battle { get; }
    public string Name { get; }
    public string TeamColor { get; }
    /// <summary>Who decides for this side.</summary>
    public ICommander Commander { get; }

    internal BattlePlayer(Battle battle, int index, BattleSide side)
    {
        Battle = battle;
        Index = index;
        PlayerType = side.PlayerType;
        Commander = side.Commander;
        Deck = new(this);
        Hand = new(this);
        (Name, TeamColor) = (side.Name, side.TeamColor);
        TaisyoCard = side.Taisyo;
        Deck.Cards.AddRange(side.Cards);
        _shownMorale = Morale;
    }

    public BattlePlayer Foe => Battle.Sides[1 - Index];
    public bool IsLocal => PlayerType == PlayerType.PLAYER;

    /// <summary>The two rows at this side's end of the board.</summary>
    public BoardGrid HomeRows => Index == 0 ? BoardGrid.Rows(4, 5) : BoardGrid.Rows(1, 2);
    public int BackRow => Index == 0 ? CellPosition.Size : 1;
    /// <summary>What leads one row towards the enemy: −1 or +1.</summary>
    public int Forward => Index == 0 ? -1 : 1;

    /// <summary>The cells column by column as this side sees them, its back row first: a choice made in this order is the same at both ends of the board.</summary>
    public List<CellPosition> FromBehind(BoardGrid cells)
    {
        var list = new List<CellPosition>(cells.Count);
        foreach (var cell in cells) list.Add(cell);
        if (Index == 0) list.Reverse();
        return list;
    }

    public BattleDeck Deck { get; }
    public Hand Hand { get; }
    /// <summary>The cards left to draw. A side without any has lost at the next time advance.</summary>
    public int Morale => Deck.Cards.Count;

    public MgCard TaisyoCard { get; }
    public BattleCharacter? Taisyo { get; internal set; }
    /// <summary>The generals on the board, in the order in which they came.</summary>
    public List<BattleCharacter> BusyoList { get; } = [];

    /// <summary>A new list of all its units: the generals, then the leader.</summary>
    public List<BattleCharacter> CharacterList => Taisyo == null ? [.. BusyoList] : [.. BusyoList, Taisyo];
    public int CharacterCount => BusyoList.Count + (Taisyo == null ? 0 : 1);

    public bool IsLose { get; internal set; }

    public JinkeiType JinkeiType { get; internal set; }
    /// <summary>The formation is to be used in this turn; it works once in a battle.</summary>
    public bool UseJinkei { get; set; }
    public bool UsedJinkei { get; internal set; }

    internal Buffs<SideBuff> Buffs { get; } = new();
    /// <summary>The side may play no messengers.</summary>
    public Ban BanDenrei { get; } = new();
    /// <summary>Turns without counter-stratagems, without drawing.</summary>
    public int BanHankeiTurn { get; set; }
    public int BanTurnStartDrawTurn { get; set; }

    public bool CanUseDenrei => !BanDenrei.IsOn;

    /// <summary>The units that may act in this turn.</summary>
    public List<BattleCharacter> GetActiveBusyo()
    {
        var units = CharacterList;
        units.RemoveAll(unit => !unit.CanAction);
        return units;
    }

    public override string ToString() => PlayerType.ToString();
}
