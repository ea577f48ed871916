using Kiban;

namespace Battle;

/// <summary>The skill of a general, or of a leader. It lives as long as its unit stands for the card.</summary>
public abstract class CardEffectBusyo : CardEffect
{
    private static readonly string[] TrioNumbers = ["GW-03", "GW-05", "GW-06"];

    private bool _isPlayed;

    public BattleCharacter SelfChara { get; private set; } = null!;

    internal override string Source => SelfChara.Token;
    private protected override UseCardEffect CutInEffect => UseCardEffect.SKILL;

    internal void Bind(BattleCharacter unit)
    {
        SelfChara = unit;
        Bind(unit.Battle, unit.Card, unit.Player);
    }

    internal override Task Invoke(Hook hook)
    {
        _isPlayed |= hook == Hook.Execution;
        return base.Invoke(hook);
    }

    /// <summary>A side has it only once on the board.</summary>
    internal virtual bool IsUnique => true;
    /// <summary>How much further it sees where it stands now.</summary>
    internal virtual int Vision => 0;
    /// <summary>Enemies next to it can't move away.</summary>
    internal virtual bool HoldsEnemies => false;
    /// <summary>No other weather comes by itself.</summary>
    internal virtual bool KeepsSun => false;
    /// <summary>Fights with a gun, whatever its kind. Only for what is seen and heard.</summary>
    internal virtual bool IsGunnerLike => false;

    /// <summary>The card was played in this turn. A unit that has only fallen back to it isn't new.</summary>
    protected bool IsNew => _isPlayed && SelfChara.SetTurn == Battle.CurrentTurn;

    /// <summary>What the unit itself has as long as its skill is on.</summary>
    protected Lasting Has(params UnitFlag[] flags) => Aura(() => [SelfChara]).Flag(flags).FromBeginning();

    /// <summary>The same, but nothing for a leader.</summary>
    protected Lasting HasAsGeneral(params UnitFlag[] flags) => Aura(() => SelfChara.IsTaisyo ? [] : [SelfChara]).Flag(flags).FromBeginning();

    /// <summary>It is always this time of day, until a later card holds another.</summary>
    protected void HoldTime(TimeType time)
    {
        var isNew = true;
        While(
            () =>
            {
                if (isNew) (isNew, Battle.FixedTimeCard) = (false, Source);
                if (Battle.FixedTimeCard == Source) (Battle.FixedTime, Battle.CurrentTime) = (time, time);
            },
            () => Battle.FixedTime = Battle.FixedTimeCard == Source ? null : Battle.FixedTime);
    }

    /// <summary>Living units next to this one.</summary>
    protected List<BattleCharacter> Beside(Side whose) => SelfChara.GetSide(whose).FindAll(unit => !unit.IsDead);

    protected List<BattleCharacter> Beside(Side whose, Config.CharacterType type) => Beside(whose).FindAll(unit => unit.CharacterType == type);

    /// <summary>Whether one of these cards stands next to this one, on either side.</summary>
    protected bool IsBeside(params string[] cardNumbers) => Beside(Side.Both).Exists(unit => cardNumbers.Contains(unit.CardNumber));

    protected bool IsSelf(CardInfoBattle side) => side.Character == SelfChara;

    /// <summary>Whether a side's unit fights on a cell next to this unit's.</summary>
    protected bool FightsBeside(CardInfoBattle side) => side.Character.GetPosition().IsBeside(SelfChara.GetPosition());

    /// <summary>Whether the three who are strong together all stand on the board, whatever their sides.</summary>
    protected bool TrioOnField() => Array.TrueForAll(TrioNumbers, number => Battle.GetAllCharacter().Exists(unit => unit.CardNumber == number));

    protected static bool Trio(Fight fight, CardInfoBattle side) => TrioNumbers.Contains(side.Character.CardNumber);

    protected List<BattleCharacter> Christians(Side whose) => Units(whose).FindAll(unit => unit.IsChristian);

    /// <summary>The unit's cell is easier to defend for the rest of the battle.</summary>
    protected Task Fortify(int value) => AddBuff(SelfChara.GetPosition(), CellBuff.Defence, value);
}
