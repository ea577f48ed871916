using Kiban;
using Model;

namespace Battle;

/// <summary>What effects switch on for one side of a combat. Each entry belongs to a source, so that it can take back its own.</summary>
public enum CombatFlag
{
    /// <summary>Attacks on it do nothing.</summary>
    Invincible,
    /// <summary>Strikes at any distance, seen or not.</summary>
    IgnoreAttackRange,
    /// <summary>Its attack follows every change of the other side's.</summary>
    SyncAttackBuff,
    /// <summary>Its attack, defence or action can't be changed any more.</summary>
    DisableAttackBuff, DisableDefenceBuff, DisableActionBuff,
    /// <summary>May not strike.</summary>
    CantAttack,
    /// <summary>Can't play messengers; those still to come have no effect.</summary>
    BanDenrei, CancelDenrei,
}

/// <summary>
/// One side of one combat: its unit and what corrections, effects and messengers add to it.
/// Defence has no number of its own: a gain becomes armour, a loss eats armour and then life, but never the last point of it.
/// </summary>
public sealed class CardInfoBattle(Combat combat, BattleCharacter character, CombatCorrect correct)
{
    private readonly List<(CombatFlag Flag, string Source)> _flags = [];
    private readonly int _prevLife = character.Life;
    private int _attackCorrect;
    /// <summary>Loss of defence that found no life to take. Gains pay it first.</summary>
    private int _owed;
    private bool _syncLock;

    public Combat Combat => combat;
    public BattleCharacter Character => character;
    public BattlePlayer Player { get; } = character.Player;
    public CardInfoBattle Foe => combat.GetCardInfo(Player.Foe);
    public CombatCorrect CombatCorrect => correct;

    public int Life => character.Life;
    public bool IsDead => character.IsDead;
    public bool IsTaisyo => character.IsTaisyo;
    public bool IsFirst => combat.First == this;
    public Config.CharacterType Type => character.CharacterType;
    public MgCard Card => character.Card;
    /// <summary>A card by its number, or a colour by how its numbers begin.</summary>
    public bool Is(string number) => character.CardNumber.StartsWith(number, StringComparison.Ordinal);
    /// <summary>Has a correction for support or formation.</summary>
    public bool IsSupported => correct.AttackSupport != 0 || HasFormation;
    public bool HasFormation => correct.DefenceFormation != 0;

    public int Action => Math.Max(0, character.Action + ActionCorrect);
    public int Attack => Math.Max(0, character.Power + _attackCorrect);
    public int Defence => IsDead ? 0 : Math.Max(0, Life + Armor);

    public int ActionCorrect { get; private set; }
    /// <summary>The sum of all gains and losses of defence in this combat.</summary>
    public int DefenceCorrect { get; private set; }
    public int Armor { get; private set; }

    public int AttackCorrect
    {
        get => _attackCorrect;
        set
        {
            var change = value - _attackCorrect;
            _attackCorrect = value;
            if (change == 0 || _syncLock || !Foe[CombatFlag.SyncAttackBuff]) return;
            Foe._syncLock = true;
            Foe.AttackCorrect += change;
            Foe._syncLock = false;
        }
    }

    /// <summary>Morale that each of its attacks takes from the other side; below 0 it gives some.</summary>
    public int MoraleAttack { get; set; }
    /// <summary>What each of its messengers costs in this combat, whatever the card says.</summary>
    public int? FixDenreiCost { get; set; }
    /// <summary>It has played a messenger, whatever became of it.</summary>
    public bool IsUseDenrei { get; internal set; }
    /// <summary>One of its attacks hit somebody invincible.</summary>
    public bool AttackMissed { get; internal set; }

    public bool this[CombatFlag flag]
    {
        get
        {
            foreach (var entry in _flags)
                if (entry.Flag == flag) return true;
            return false;
        }
    }

    /// <summary>The general of this combat whose skill has switched it on.</summary>
    public MgCard? By(CombatFlag flag) => new[] { this, Foe }.FirstOrDefault(side => _flags.Contains((flag, side.Character.Token)))?.Card;

    /// <summary>Attacks do nothing to it. Who sends them back feels what he keeps of them.</summary>
    public bool IsUnhurt => character.ReflectionRate == 0 && this[CombatFlag.Invincible];

    /// <summary>What one of its attacks does now: to the other side, and back to itself.</summary>
    public (int Damage, int Reflected) Blow
    {
        get
        {
            var reflected = Attack * Foe.Character.ReflectionRate / 100;
            return (Foe.IsUnhurt ? 0 : Attack - reflected, reflected);
        }
    }

    public void Add(CombatFlag flag, string source) => _flags.Add((flag, source));

    public void Remove(CombatFlag flag, string source) => _flags.Remove((flag, source));

    public void AddAttack(int value)
    {
        if (!this[CombatFlag.DisableAttackBuff]) AttackCorrect += value;
    }

    public void AddAction(int value)
    {
        if (!this[CombatFlag.DisableActionBuff]) ActionCorrect += value;
    }

    /// <summary>Does nothing for the dead: no correction brings them back.</summary>
    public void AddDefence(int value)
    {
        if (IsDead || this[CombatFlag.DisableDefenceBuff]) return;
        if (value < 0) LoseDefence(-value);
        else GainDefence(value);
    }

    /// <summary>Armour takes it first, then life.</summary>
    public void LifeDamage(int value)
    {
        if (value < 1) return;
        Armor -= value;
        if (Armor >= 0) return;
        character.AddLife(Armor);
        Armor = 0;
    }

    public int DenreiCost(MgCard card) => FixDenreiCost ?? card.mg_card_orderly1?.action_cost ?? 0;

    /// <summary>The action points that the messengers chosen so far leave. Nothing is paid before each of them acts.</summary>
    public int FreeAction => Action - Player.Hand.Cards.Sum(card => card.IsUseReserve ? DenreiCost(card.Card) : 0);

    /// <summary>The correction pays first, the unit the rest. False when both are too little.</summary>
    internal bool UseDenreiCost(MgCard card)
    {
        if (Action < DenreiCost(card)) return false;
        ActionCorrect -= DenreiCost(card);
        if (ActionCorrect >= 0) return true;
        character.UseAction(-ActionCorrect);
        ActionCorrect = 0;
        return true;
    }

    /// <summary>Whether its unit can strike the other now, and if not, why.</summary>
    public bool CanAttack(out string refusal)
    {
        refusal = "";
        if (this[CombatFlag.CantAttack]) refusal = "攻撃が無効化されました";
        else if (combat.CombatType == CombatType.SURPRISE || this[CombatFlag.IgnoreAttackRange]) return true;
        else if (!Player.Sees(Foe.Character)) refusal = "視界範囲外のため、攻撃できません";
        else if (!Player.Battle.BattleMap.GetAttackTargets(character)[Foe.Character.Pos]) refusal = "攻撃範囲外のため、攻撃できません";
        return refusal == "";
    }

    /// <summary>What the surroundings give. Not subject to a ban on changes of attack.</summary>
    internal void ApplyCorrect()
    {
        AttackCorrect = correct.AttackTotal;
        AddDefence(correct.DefenceTotal);
    }

    /// <summary>Life that a loss of defence took comes back, but not more than there was at the beginning.</summary>
    internal void CombatEnd()
    {
        character.RecoverAction();
        if (!IsDead && DefenceCorrect < 0 && Life < _prevLife) character.GiveBackLife(Math.Min(-DefenceCorrect, _prevLife - Life));
    }

    private void GainDefence(int value)
    {
        var paid = Math.Min(value, _owed);
        _owed -= paid;
        DefenceCorrect += paid;
        value -= paid;
        var healed = Math.Clamp(-DefenceCorrect, 0, value);
        if (healed > 0) character.GiveBackLife(healed);
        DefenceCorrect += value;
        Armor += value - healed;
    }

    private void LoseDefence(int value)
    {
        DefenceCorrect -= value;
        Armor -= value;
        if (Armor >= 0) return;
        var taken = Math.Min(-Armor, Life - 1);
        _owed += -Armor - taken;
        character.AddLife(-taken);
        Armor = 0;
    }
}
