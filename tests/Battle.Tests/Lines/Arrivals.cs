using Model;
using static Kiban.Config.CharacterType;

namespace Battle.Tests.Lines;

/// <summary>A general comes, the turn ends, and the next one begins.</summary>
static class Arrivals
{
    private static readonly (string Name, Func<Scene> Make, bool Leads)[] Special =
    [
        ("comes", () => Crowd.Make(), false),
        ("comes in a rainy night", () => Crowd.Make(isRainyNight: true), false),
        ("comes among few onto water", Few, false),
        ("leads", () => Crowd.Make(ownLeader: false), true),
    ];

    public static IEnumerable<string> Lines(MgCard card)
    {
        var told = new HashSet<string>();
        foreach (var (name, make, leads) in Special)
        {
            var (before, blankBefore) = (new Facts(), new Facts());
            foreach (var ((step, scene, facts), (_, _, blank)) in Play(make(), card, leads).Zip(Play(make(), Fights.Blank(card), leads)))
            {
                var words = Facts.Words(facts.Since(before).Against(blank.Since(blankBefore)), scene);
                (before, blankBefore) = (facts, blank);
                if (words != "" && told.Add(step + words)) yield return $"{name}{step}: {words}";
            }
        }
    }

    private static IEnumerable<(string Step, Scene Scene, Facts Facts)> Play(Scene scene, MgCard card, bool leads)
    {
        var battle = scene.Battle;
        battle.CurrentTurn = 2;
        if (leads) scene.PutLeader("self", scene.Own, 3, 5, card);
        else
        {
            scene.Put("self", scene.Own, 3, 4, card).IsInitialBusyo = false;
            battle.Reservations.Busyo[0].Add(new(new(3, 4), card, scene.Own));
        }
        scene["self"].AddLife(-10);
        battle.KeiryakuQueue.Add(scene.Own, Cards.Keiryaku("SX-01"), []);
        battle.KeiryakuQueue.Add(scene.Other, Cards.Keiryaku("SX-02"), []);
        battle.UpdateVision();
        yield return Step("", battle.BattleMap.MoveCommit, battle.Effects.BusyoExecute, battle.EffectResult, battle.Effects.AfterExecuteBusyoSkill, battle.EffectResult,
            battle.Effects.BeforeTacticsSkill, battle.BusyoOrder.Update);
        battle.Reservations.Busyo[0].Clear();
        yield return Step(", at the turn's end", battle.Effects.TurnEnd, battle.EffectResult);
        yield return Step(", in the next turn", new TimeAdvance(battle).Advance, battle.BusyoOrder.Create, battle.Effects.TurnStart, battle.EffectResult);
        yield return Step(", at its end", battle.Effects.AfterExecuteBusyoSkill, battle.BusyoOrder.Update, battle.Effects.TurnEnd, battle.EffectResult);

        (string, Scene, Facts) Step(string name, params ReadOnlySpan<Func<Task>> acts)
        {
            foreach (var act in acts) Scene.Done(act());
            Assert.Empty(scene.Table.Lines);
            return (name, scene, Facts.Of(scene));
        }
    }

    private static Scene Few()
    {
        var scene = new Scene(terrain: """
            . . . . .
            . . . . .
            . . . . .
            . . ~ . .
            . . . . .
            """);
        scene.PutLeader("leader", scene.Own, 5, 5);
        scene.PutLeader("foe's leader", scene.Other, 3, 3, Scene.Card("GX-80", action: 0));
        scene.Put("horse", scene.Own, 4, 4, Scene.Card("GX-82", KIHEI));
        scene.Put("foe foot", scene.Other, 2, 4, Scene.Card("GX-81", action: 12));
        return scene;
    }
}
