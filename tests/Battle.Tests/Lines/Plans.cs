using Model;

namespace Battle.Tests.Lines;

/// <summary>A stratagem is played on each target that it may have, and countered, or is a counter itself.</summary>
static class Plans
{
    /// <summary>What counters have to answer: the other side's, at whom it is aimed, and a name for it.</summary>
    private static readonly (string Name, string Number, string[] Targets)[] Countered =
    [
        ("healing of one of theirs", "SW-03", ["foe monk"]),
        ("healing of one that has risen", "SW-03", ["foe foot"]),
        ("healing of their leader", "SW-03", ["foe's leader"]),
        ("murder of one of ours", "SU-02", ["monk"]),
        ("stratagem on all", "SW-07", []),
    ];

    public static IEnumerable<string> Lines(MgCard card) => card.IsHankei() ? Counters(card) : Stratagems(card);

    private static IEnumerable<string> Stratagems(MgCard card)
    {
        var aim = Keiryaku.Of(card);
        var (blank, later) = Play(Crowd.Make(), null, null, []);
        foreach (var names in Targets(aim))
        {
            var scene = Crowd.Make();
            var (now, next) = Play(scene, scene.Own, card, names);
            var on = names.Length == 0 ? "played" : $"played on {string.Join(" and ", names)}";
            var (words, after) = (Facts.Words(now.Against(blank), scene), Facts.Words(next.Since(now).Against(later.Since(blank)), scene));
            yield return $"{on}: {(words == "" ? "nothing" : words)}";
            if (after != "") yield return $"{on}, in the next turn: {after}";
        }
    }

    private static IEnumerable<string> Counters(MgCard card) => Countered.Select(one =>
    {
        var plain = Crowd.Make(few: true);
        var (blank, _) = Play(plain, plain.Other, Cards.Keiryaku(one.Number), one.Targets);
        var scene = Crowd.Make(few: true);
        var (countered, _) = Play(scene, scene.Other, Cards.Keiryaku(one.Number), one.Targets, card);
        var words = Facts.Words(countered.Against(blank), scene);
        return $"against a {one.Name}: {(words == "" ? "nothing" : words)}";
    }).GroupBy(line => line.Split(": ")[1]).Select(same => $"{string.Join(" / ", same.Select(line => line.Split(": ")[0]))}: {same.Key}");

    /// <summary>One of each kind of target, or none.</summary>
    private static IEnumerable<string[]> Targets(Keiryaku aim) => aim switch
    {
        { NeedTargetCount: 0 } => [[]],
        { NeedTargetCount: 2 } => [["leader", "horse"]],
        { TargetType: { } type } => [[Crowd.Make().Names.First(one => one.Key.CharacterType == type).Value]],
        { Whose: Side.Foe } => [["foe foot"]],
        { IsAimedAtUnits: false } => [["foe horse"], ["foot"]],
        _ => [["foot"], ["monk"], ["leader"], ["foe bow"], ["foe's leader"]],
    };

    private static (Facts Now, Facts Next) Play(Scene scene, BattlePlayer? side, MgCard? card, string[] targets, MgCard? counter = null)
    {
        var battle = scene.Battle;
        battle.CurrentPhase = BattlePhase.EXECUTE_HAND_STRATAGEM;
        if (side != null) battle.KeiryakuQueue.Add(side, card!, targets.Select(name => scene[name].Pos));
        battle.KeiryakuQueue.Sort();
        ((ScriptedCommander)scene.Own.Commander).Hankei = owner =>
        {
            if (counter == null) return null;
            owner.Hand.Add([counter]);
            counter = null;
            return owner.Hand.Cards[^1];
        };
        Scene.Done(new KeiryakuSteps(battle).Run());
        Scene.Done(battle.BusyoOrder.Update());
        var now = Facts.Of(scene);
        Scene.Done(new TimeAdvance(battle).Advance());
        Scene.Done(battle.BusyoOrder.Create());
        Assert.Empty(scene.Table.Lines);
        return (now, Facts.Of(scene));
    }
}
