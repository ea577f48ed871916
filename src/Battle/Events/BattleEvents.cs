using Model;

namespace Battle;

/// <summary>Something that the people at the table see or hear.</summary>
public abstract record BattleEvent;

/// <summary>Something that happens to a unit, with its numbers at that moment: it may be shown a little later.</summary>
/// <param name="Seen">Whether the local person sees it happen.</param>
public abstract record UnitEvent(BattleCharacter Unit, bool Seen) : BattleEvent
{
    protected UnitEvent(BattleCharacter unit) : this(unit, unit.IsVisible)
    {
    }
}

/// <summary>A phase begins.</summary>
public sealed record PhaseStart(BattlePhase Phase) : BattleEvent;

/// <summary>The battle begins, all in their places.</summary>
public sealed record FightStart : BattleEvent;

/// <summary>The battle is over; with the words of its end, or those of the banner. Comes in the middle of anything when somebody has left.</summary>
public sealed record Result(BattlePhase Phase, string Text, string Banner) : BattleEvent;

/// <summary>A page of a lesson, shown until it is tapped.</summary>
public sealed record TutorialPage(string Picture) : BattleEvent;

/// <summary>The order in which units act, the next first.</summary>
public sealed record MoveOrder(IReadOnlyList<BattleCharacter> Units) : BattleEvent;

/// <summary>A side uses its formation.</summary>
public sealed record UseJinkei(BattlePlayer Player, JinkeiType JinkeiType) : BattleEvent;

/// <summary>A stratagem is laid open and may be countered.</summary>
public sealed record KeiryakuOffered(ReserveCard Keiryaku) : BattleEvent;

/// <summary>A counter is laid on top.</summary>
public sealed record HankeiAnim(ReserveCard Hankei) : BattleEvent;

/// <summary>Which of the cards still stand, which were cancelled or turned into a harm.</summary>
public sealed record HankeiResult(ReserveCard Keiryaku, IReadOnlyList<ReserveCard> Hankei) : BattleEvent;

/// <summary>
/// The board is to be looked at anew: who is shown and where, the numbers on the units, which cells are grey.
/// Whatever changes without an event of its own, such as a gift that runs out, shows here: the units themselves tell it.
/// </summary>
public sealed record VisionChanged : BattleEvent;

/// <summary>Weather or time of day has changed.</summary>
public sealed record TimeWeatherChanged : BattleEvent;

/// <summary>Tells one side why it can't choose now, or what has become of its choice.</summary>
/// <param name="By">The card that is to blame.</param>
public sealed record Notice(BattlePlayer Player, string Text, MgCard? By = null) : BattleEvent;

/// <summary>How a played card is presented: by its name, as a general's skill, or as a new rank.</summary>
public enum UseCardEffect { NAME, SKILL, LEVEL_UP }

public sealed record UseCard(MgCard Card, BattlePlayer Player, UseCardEffect Effect) : BattleEvent;

/// <summary>A leader takes the field, a general enters, a unit comes back into sight.</summary>
public sealed record SetAnim(BattleCharacter Unit) : UnitEvent(Unit);

/// <summary>The unit fades away.</summary>
public sealed record Hide(BattleCharacter Unit) : UnitEvent(Unit);

public sealed record Dead(BattleCharacter Unit) : UnitEvent(Unit);

/// <summary>The unit stands for another card now.</summary>
public sealed record CardChanged(BattleCharacter Unit) : UnitEvent(Unit);

/// <summary>The unit is about to lose its ranks.</summary>
public sealed record LevelDown(BattleCharacter Unit) : UnitEvent(Unit);

public sealed record RankUpBusyo(BattleCharacter Unit) : UnitEvent(Unit);

/// <summary>Walks to a cell. The board may know it there already, or never, when it is surprised. Seen when either end of the way is.</summary>
public sealed record MoveBusyo(BattleCharacter Unit, CellPosition To) : UnitEvent(Unit, Unit.IsVisible || Unit.Battle.Player.SeesAt(Unit, To));

/// <summary>It is this unit's turn to move and attack.</summary>
public sealed record UnitTurn(BattleCharacter Unit) : UnitEvent(Unit);

/// <summary>The unit's turn ends without a combat.</summary>
public sealed record NoCombat(BattleCharacter Unit) : UnitEvent(Unit);

/// <summary>Stands on its cell, whether it was there before or not, without a walk.</summary>
public sealed record ResetPosition(BattleCharacter Unit) : UnitEvent(Unit);

/// <summary>What an effect changes at a unit.</summary>
public sealed record ParamChangeAnim(BattleCharacter Unit, int ActionBy = 0, int PowerBy = 0, int LifeBy = 0) : UnitEvent(Unit);

public sealed record BusyoHealAnim(BattleCharacter Unit, int Value) : UnitEvent(Unit);

public sealed record BusyoDamageAnim(BattleCharacter Unit, int Value) : UnitEvent(Unit);

public sealed record CommonupAnim(BattleCharacter Unit) : UnitEvent(Unit);

/// <summary>Marks a unit as a target or supporter.</summary>
public sealed record BattleEffect(BattleCharacter Unit, bool First) : UnitEvent(Unit);

/// <summary>Marks a cell as a target.</summary>
public sealed record TerrainTargetAnim(CellPosition Pos) : BattleEvent;

/// <summary>Cards come from the draw pile into the hand.</summary>
public sealed record PlayerDraw(BattlePlayer Player, IReadOnlyList<MgCard> Cards) : BattleEvent;

/// <summary>Cards of the hand are thrown away.</summary>
public sealed record DiscardEffect(BattlePlayer Player, IReadOnlyList<HandCard> Cards) : BattleEvent;

/// <summary>A side's draw pile has grown or shrunk.</summary>
public sealed record MoraleEffect(BattlePlayer Player, int Value) : BattleEvent
{
    public int Morale { get; } = Player.Morale;
}
