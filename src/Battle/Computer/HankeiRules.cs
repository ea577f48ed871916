using System.Collections.Frozen;
using Model;
using static Battle.Odds;

namespace Battle;

/// <summary>How the computer answers a stratagem. One row for each counter; it never plays any other.</summary>
internal static class HankeiRules
{
    private static readonly FrozenDictionary<string, Func<HankeiSight, int>> Rules = new Dictionary<string, Func<HankeiSight, int>>
    {
        ["SB-04"] = AimedAtFoe,
        ["SB-06"] = s => s.IsOwn ? Never : 2,
        ["SB-08"] = s => s.IsOwn ? Never : s.Target?.Card.card_level > 1 ? Sure : 3,
        ["SB-11"] = s => s.IsOwn || s.Target == null ? Never : 3,
        ["SG-04"] = s => s.IsOwn ? Never : AimedAtFoe(s),
        ["SG-07"] = s => s.IsOwn ? Never : 2,
        ["SG-08"] = _ => 2,
        ["SG-10"] = s => s.IsOwn || s.Target == null || s.Foe.Hand.Count > 4 ? Never : 3,
        ["SR-01"] = Cancel,
        ["SR-04"] = AimedAtFoe,
        ["SR-10"] = s => s.IsOwn ? Never : 3,
        ["SU-05"] = s => s.IsOwn ? Never : 2,
        ["SU-06"] = s => s.IsOwn || s.Target == null ? Never : Sure,
        ["SU-10"] = s => s.IsOwn ? Never : 2,
        ["SW-02"] = s => s.HasTargetUnit ? 2 : Never,
        ["SW-04"] = Cancel,
        ["SW-15"] = _ => 3,
        ["SY-03"] = AimedAtFoe,
        ["SY-05"] = s => s.IsOwn || s.Target is not { Card.card_level: > 1 } ? Never : Sure,
        ["SY-11"] = s => s.IsOwn || s.Target == null ? Never : 3,
    }.ToFrozenDictionary();

    public static bool Wants(MgCard card, HankeiSight sight) => Try(Odds(card, sight), sight.Random);

    internal static bool Knows(MgCard card) => Rules.ContainsKey(card.CardNumber);

    internal static int Odds(MgCard card, HankeiSight sight) => Rules.GetValueOrDefault(card.CardNumber, _ => Never)(sight);

    /// <summary>Whoever has played it: a target of the other side is welcome.</summary>
    private static int AimedAtFoe(HankeiSight s) => s.Target?.Player == s.Foe ? Sure : Never;

    /// <summary>Once there are counters, cancelling one may help even the own stratagem.</summary>
    private static int Cancel(HankeiSight s) => s.IsAnswered || !s.IsOwn ? 2 : Never;
}

/// <summary>The stratagem that a side may answer.</summary>
internal sealed class HankeiSight(BattlePlayer side, ReserveCard current)
{
    public BattlePlayer Foe => side.Foe;
    public BattleRandom Random => side.Battle.Random;

    public bool IsOwn => current.Player == side;
    /// <summary>Somebody has countered it already.</summary>
    public bool IsAnswered => side.Battle.HankeiStack.Count > 0;
    public bool HasTargetUnit => current.TargetBusyoList.Count > 0;
    /// <summary>Its first target, if that still stands.</summary>
    public BattleCharacter? Target => HasTargetUnit ? side.Battle.BattleMap.GetCharacter(current.TargetBusyoList[0]) : null;
}
