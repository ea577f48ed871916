using Kiban;
using Model;

namespace Battle;

/// <summary>A unit on the board: a side's leader or one of its generals, with all its numbers and flags.</summary>
public sealed partial class BattleCharacter
{
    private int _basePower;
    private bool _activeEffect = true;

    public Battle Battle { get; }
    /// <summary>The side it fights for now.</summary>
    public BattlePlayer Player { get; private set; }
    /// <summary>The side to which it comes home when it is on loan, and its card in any case.</summary>
    public BattlePlayer Owner { get; private set; }
    public PlayerType PlayerType => Player.PlayerType;

    public MgCard Card { get; private set; }
    public string CardNumber { get; private set; } = "";
    /// <summary>The cards of its ranks; the first is the one it came with, the last the current one.</summary>
    public List<MgCard> LevelCards { get; } = [];
    /// <summary>How often it has risen or fallen in rank.</summary>
    public int RankChanges { get; private set; }
    public CardEffectBusyo? CardEffect { get; internal set; }
    public bool IsTaisyo { get; }
    public Config.CharacterType CharacterType { get; private set; }

    /// <summary>Its number on the board, by which orders and messages name it.</summary>
    public int CharacterNum { get; internal set; } = -1;
    public int UniqueNumber { get; }
    /// <summary>Marks what this unit's effect gives, so that it can take back exactly its own.</summary>
    public string Token { get; private set; }

    public CellPosition Pos { get; internal set; }
    /// <summary>The turn in which it came or last changed its rank.</summary>
    public int SetTurn { get; private set; }
    /// <summary>On the board since before the first turn.</summary>
    public bool IsInitialBusyo { get; internal set; }
    public bool IsMoved { get; set; }
    public bool IsCombat { get; set; }
    /// <summary>Its death has been handled.</summary>
    public bool DeadFlg { get; internal set; }
    /// <summary>Dead, its card goes to the discard pile. An effect that sends the card elsewhere clears this.</summary>
    public bool ToGrave { get; set; } = true;
    /// <summary>Turns for which it can't move or attack.</summary>
    public int MoveRestriction { get; set; }
    public int AttackRestriction { get; set; }
    public int BetrayalTurn { get; private set; }

    /// <summary>Whether the local person saw it when sight was last refreshed. Only for showing; rules ask <see cref="BattlePlayer.Sees"/>.</summary>
    public bool IsVisible { get; internal set; }

    public int Action { get; private set; }
    public int MaxAction { get; private set; }
    public int Life { get; private set; }
    public int MaxLife { get; private set; }
    public bool IsDead => Life < 1;
    /// <summary>Went back into a hand: it hasn't fallen, and nothing reaches it any more.</summary>
    public bool HasLeft { get; internal set; }
    public bool IsGone => IsDead || HasLeft;
    public bool IsWounded => Life < MaxLife;

    public int Power => Math.Max(0, _basePower + Buffs.Sum(UnitBuff.Power));

    /// <summary>Attacks that it makes in a combat before the other side strikes.</summary>
    public int AttackNumber => 1 + Buffs.Sum(UnitBuff.AttackNumber);
    public int ReflectionRate => Buffs.Strongest(UnitBuff.Reflection);

    public int BuffVision => Buffs.Sum(UnitBuff.Vision) + (LiveSkill?.Vision ?? 0);

    public UnitFlags Flags { get; } = new();
    internal Buffs<UnitBuff> Buffs { get; } = new();

    public bool SkillActive => _activeEffect && !Flags[UnitFlag.DisableSkill];
    public bool SkillActiveAlive => SkillActive && Life > 0;

    /// <summary>The skill while it is on. For the few that are rules of the board.</summary>
    internal CardEffectBusyo? LiveSkill => SkillActiveAlive ? CardEffect : null;

    /// <summary>May take part in the order of this turn.</summary>
    public bool CanAction =>
        (MoveRestriction < 1 || AttackRestriction < 1) &&
        (SetTurn != Battle.CurrentTurn || IsInitialBusyo || Flags[UnitFlag.SetTurnMove] || Flags[UnitFlag.SetTurnAttack]);

    public bool CanMove => MoveRestriction == 0 && !GetSide(Side.Foe).Exists(enemy => enemy.LiveSkill is { HoldsEnemies: true });

    public bool IgnoreWeatherTime => CharacterType == Config.CharacterType.NINJA || Flags[UnitFlag.IgnoreWeatherTime];
    public bool IsSuigun => Card.suigun_flag == 1 && SkillActiveAlive || Flags[UnitFlag.Suigun];
    public bool IsChristian => Card.christian_flag == 1 && SkillActiveAlive || Flags[UnitFlag.Christian];
    public bool IsStealth => Flags[UnitFlag.Stealth];
    public bool IsShooter => CharacterType is Config.CharacterType.YUMISYU or Config.CharacterType.TEPPOU;
    /// <summary>Fights with a gun, whatever its kind.</summary>
    public bool IsGunnerLike => CardEffect is { IsGunnerLike: true };

    public BoardGrid MoveRange => Reach.Move(CharacterType, Flags[UnitFlag.MoveRange], Pos);
    public BoardGrid AttackRange => Reach.Attack(CharacterType, Flags[UnitFlag.AttackRange], Pos);

    /// <summary>Where it stands; the two in a surprise combat both stand on the cell they fight for.</summary>
    public CellPosition GetPosition() => IsSurprise ? Battle.Combat.Pos : Pos;

    private bool IsSurprise => IsCombat && Battle.Combat.CombatType == CombatType.SURPRISE;

    public TerrainType Terrain => Battle.BattleMap.GetTerrainType(GetPosition());
    public bool IsOnWater => Battle.BattleMap.GetCell(GetPosition()).IsWater;

    public int GetDist(CellPosition target) => Pos.Distance(target);

    /// <summary>The units next to it. In a surprise combat the other one is among them, from however far one has run into the other.</summary>
    public List<BattleCharacter> GetSide(Side whose)
    {
        var near = Battle.BattleMap.GetSide(Player, GetPosition(), whose);
        near.Remove(this);
        if (!IsSurprise) return near;
        var met = Battle.Combat.GetCardInfo(Player).Foe.Character;
        if (!near.Contains(met) && (whose == Side.Both || met.Player == Player == (whose == Side.Own))) near.Add(met);
        return near;
    }

    /// <summary>Heals, or wounds with 0 or less. Gives by how much its life has changed.</summary>
    public int AddLife(int value)
    {
        var before = Life;
        if (value <= 0 || !Flags[UnitFlag.BanHeal]) GiveBackLife(value);
        return Life - before;
    }

    /// <summary>Undoes a change of its life. That is no healing.</summary>
    public void GiveBackLife(int value)
    {
        if (!HasLeft) Life = Math.Clamp(Life + value, 0, MaxLife);
    }

    /// <summary>Pays action points; a negative value gives some back. False when there are too few.</summary>
    public bool UseAction(int value)
    {
        if (Action < value) return false;
        Action = Math.Min(Action - value, MaxAction);
        return true;
    }

    public void RecoverAction() => Action = MaxAction;

    /// <summary>Also refills the action points. The ceiling never falls below 0.</summary>
    public void AddBuffAction(int value, int turn, string? source)
    {
        if (value < 0) value = Math.Max(value, -MaxAction);
        if (value == 0) return;
        Buffs.Add(UnitBuff.Action, value, turn, source);
        UpdateAction();
    }

    /// <summary>Raises or lowers life and its ceiling together. The ceiling never falls below 1.</summary>
    public void AddBuffLife(int value, int turn, string? source)
    {
        if (value < 0) value = Math.Max(value, 1 - MaxLife);
        if (value == 0) return;
        Buffs.Add(UnitBuff.Life, value, turn, source);
        Life = Math.Max(0, Life + value);
        MaxLife = Math.Max(0, MaxLife + value);
    }

    public void AddBuffPower(int value, int turn, string? source) => Buffs.Add(UnitBuff.Power, value, turn, source);
    public void AddBuffVision(int value, int turn, string? source) => Buffs.Add(UnitBuff.Vision, value, turn, source);
    public void AddBuffAttackNumber(int value, int turn, string? source) => Buffs.Add(UnitBuff.AttackNumber, value, turn, source);
    public void AddBuffReflect(int percent, int turn, string? source) => Buffs.Add(UnitBuff.Reflection, percent, turn, source);

    /// <summary>For the rest of the battle; whatever changed it before is gone.</summary>
    public void SetAction(int value)
    {
        Buffs.Clear(UnitBuff.Action);
        UpdateAction();
        AddBuffAction(value - Card.warload_action, Turns.Forever, null);
    }

    /// <summary>For the rest of the battle; whatever changed it before is gone.</summary>
    public void SetPower(int value)
    {
        Buffs.Clear(UnitBuff.Power);
        AddBuffPower(value - _basePower, Turns.Forever, null);
    }

    /// <summary>Takes back the source's first buff of this kind. Life gained or lost with a life buff stays.</summary>
    public bool RemoveBuff(UnitBuff kind, string source)
    {
        var removed = Buffs.Remove(kind, source);
        if (removed && kind == UnitBuff.Action) UpdateAction();
        return removed;
    }

    private void UpdateAction() => Action = MaxAction = Math.Max(0, Card.warload_action + Buffs.Sum(UnitBuff.Action));

    public override string ToString() => $"{CardNumber}{(IsTaisyo ? "*" : "")}{Pos}";
}
