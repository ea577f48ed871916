using System.Collections.Frozen;
using Kiban;
using Model;
using static Battle.Odds;
using static Kiban.Config.CharacterType;

namespace Battle;

/// <summary>When the computer sends a messenger into a combat. One row for each card; others go every second time.</summary>
internal static class DenreiRules
{
    private static readonly FrozenDictionary<string, Func<DenreiSight, int>> Rules = new Dictionary<string, Func<DenreiSight, int>>
    {
        ["MB-01"] = s => s.IsSafe && s.Me.Type == KOSHIMOTO ? Sure : Never,
        ["MB-02"] = s => !s.Me.IsTaisyo && (s.OneIn(4) || s.IsDeadly && s.Foe.IsTaisyo) ? Sure : Never,
        ["MB-03"] = s => s.Foe.CombatCorrect is { AttackSupport: > 0 } or { DefenceFormation: > 0 } or { DefenceTerrain: > 0 } ? 2 : Never,
        ["MB-04"] = s => s.IsFirst ? Never : s.IsDeadly ? Sure : 2,
        ["MB-05"] = s => s.IsSafe ? Never : s.Me.IsTaisyo ? Sure : 2,
        ["MB-06"] = s => s.IsWon || s.Foe.Character.GetSide(Side.Own).Count == 0 ? Never : 2,
        ["MB-07"] = s => s.Me.Life < s.Foe.Life ? 2 : Never,
        ["MB-08"] = s => !s.IsDeadly && !s.Foe.IsTaisyo && s.IsFirst ? 2 : Never,
        ["MB-09"] = s => !s.IsWon && s.Foe.Character.Terrain is TerrainType.FLAT or TerrainType.WOODS ? 2 : Never,
        ["MB-10"] = s => s.IsWon || !s.Foe.Character.IsShooter || s.Me.Life < 2 ? Never : 3,
        ["MG-01"] = s => s.IsSafe ? 2 : Never,
        ["MG-03"] = s => s.Me.Type == ASHIGARU && s.OneIn(1) ? Sure : Never, // Sure, but it draws a number.
        ["MG-05"] = s => s.IsFirst && !s.IsDeadly ? Sure : Never,
        ["MG-06"] = s => s.Me.Character.Power < s.Foe.Character.Power ? 2 : Never,
        ["MG-09"] = Retreat,
        ["MG-10"] = s => !s.IsWon && s.Holds(Config.CardType.DENREI) && s.Me.Character.IsWounded ? 3 : Never,
        ["MR-01"] = s => s.IsSafe && s.CanHit || s.Foe.IsTaisyo || s.Me.Attack <= s.Foe.Attack ? Never : Sure,
        ["MR-03"] = s => !s.IsDeadly && s.CanHit && s.Foe.DefenceCorrect > 0 ? 2 : Never,
        ["MR-04"] = s => !s.IsDeadly && s.CanHit && !s.Me.IsTaisyo ? 2 : Never,
        ["MR-06"] = s => !s.IsWon && s.Me.Type == KIHEI ? 2 : Never,
        ["MR-08"] = s => s.IsNight ? 2 : Never,
        ["MR-09"] = s => s.Foe.Character.IsShooter && !s.IsFirst ? 2 : Never,
        ["MR-10"] = s => s.IsFirst || s.Me.Life < 3 ? Never : 3,
        ["MU-04"] = s => s.CanHit && s.Me.Type == TEPPOU ? Sure : Never,
        ["MU-05"] = s => s.IsDeadly || !s.CanHit ? Never : s.Me.Attack + 2 < s.Foe.Defence ? 2 : Sure,
        ["MU-06"] = s => s.IsDeadly && s.CanHit ? Sure : Never,
        ["MU-07"] = s => s.Foe.Card.card_level > 1 ? Sure : Never,
        ["MU-09"] = Retreat,
        ["MU-10"] = s => !s.IsWon && s.Holds(Config.CardType.BUSYO) ? 3 : Never,
        ["MW-01"] = Retreat,
        ["MW-02"] = s => !s.Foe.IsSupported || s.CanHit && s.IsDeadly ? Never : 2,
        ["MW-03"] = s => s.Me.Character.IsWounded ? 2 : Never,
        ["MW-05"] = s => !s.IsDeadly && s.CanHit ? 2 : Never,
        ["MY-01"] = s => s.IsDeadly || !s.IsSafe ? Never : s.IsFirst ? 2 : Sure,
        ["MY-02"] = s => s.IsFirst ? Never : s.IsDeadly ? Sure : 2,
        ["MY-03"] = s => s.Me.Character.IsWounded ? 2 : Never,
        ["MY-04"] = s => s.IsSafe || s.CanHit && s.IsDeadly ? Never : 2,
        ["MY-06"] = s => !s.IsDeadly && s.CanHit && s.Me.Type == YUMISYU ? 2 : Never,
        ["MY-07"] = s => s.Me.Character.IsWounded ? 2 : Never,
        ["MY-10"] = s => !s.IsWon && s.Holds(Config.CardType.KEIRYAKU) ? 3 : Never,
    }.ToFrozenDictionary();

    public static bool Wants(MgCard card, DenreiSight sight) =>
        sight.Me.FreeAction >= (card.mg_card_orderly1?.action_cost ?? 0) && Try(Odds(card, sight), sight.Random);

    internal static int Odds(MgCard card, DenreiSight sight) => Rules.GetValueOrDefault(card.CardNumber, _ => 2)(sight);

    private static int Retreat(DenreiSight s) => s.IsWon ? Never : !s.IsSafe && s.Me.IsTaisyo ? Sure : 2;
}

/// <summary>How a combat stands for one side before the messengers.</summary>
internal sealed class DenreiSight(CardInfoBattle me)
{
    public CardInfoBattle Me => me;
    public CardInfoBattle Foe { get; } = me.Foe;
    public BattleRandom Random => me.Player.Battle.Random;

    /// <summary>One attack is enough.</summary>
    public bool IsDeadly => Me.Attack >= Foe.Defence;
    /// <summary>Survives an attack.</summary>
    public bool IsSafe => Me.Defence > Foe.Attack;
    public bool IsFirst => Me.IsFirst;
    public bool IsWon => IsFirst && IsDeadly;
    /// <summary>Will live to strike, and can.</summary>
    public bool CanHit => (IsSafe || IsFirst) && Me.CanAttack(out _);
    public bool IsNight => Me.Player.Battle.CurrentTime == TimeType.NIGHT;

    public bool Holds(int cardType) => Me.Player.Hand.Cards.Exists(card => card.Card.type == cardType);

    public bool OneIn(int n) => Random.OneIn(n);
}
