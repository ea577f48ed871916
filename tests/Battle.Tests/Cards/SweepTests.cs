/*
 * Runs all cards of a kind through the same checks, once for each side, without knowing what a
 * card does. Field builds a crowded duel around the card, Done checks each step, and the tests
 * then compare the state or the log of the battle. They look for traces left after death, for
 * skills that work in spite of a ban, for numbers shown wrongly before the attacks, and for
 * messengers that stay on units. Assert.All goes on after a failure, so one run names all the
 * cards that break a rule.
 */
using Kiban;
using Model;
using static Battle.Tests.Cards;
using static Kiban.Config.CharacterType;

namespace Battle.Tests;

/// <summary>What holds for every card there is, whatever is printed on it.</summary>
public class SweepTests
{
    /// <summary>Each card once for each side.</summary>
    private static IEnumerable<(MgCard Card, bool Second)> Every(int type) =>
        from card in All.FindAll(card => card.type == type) from second in new[] { false, true } select (card, second);

    [Fact]
    public void A_fallen_general_leaves_nothing_of_its_skill() => Assert.All(Every(Config.CardType.BUSYO), one =>
    {
        var (duel, unit, foe) = Field(Fighter(one.Card.CardNumber, one.Card), Fighter("GX-02", one.Card), one.Second);
        // The token marks what stems from this unit in the lines of the battle's state, and is
        // looked for after its death.
        var (battle, token) = (duel.Battle, unit.Token);
        // The steps are functions and not started tasks, so a step runs only when the loop reaches
        // it and reads the unit's player at that moment.
        Func<Task>[] life =
        [
            battle.BattleMap.MoveCommit,
            () => battle.Effects.InvokeEffect(unit.CardEffect, Hook.Execution),
            battle.Effects.AfterExecuteBusyoSkill,
            battle.Effects.BeforeTacticsSkill,
            () => battle.Combat.BattleStart(CombatType.NORMAL, unit, foe),
            () => battle.Combat.BattleStart(CombatType.SURPRISE, foe, unit),
            () => battle.Combat.BattleStart(CombatType.NORMAL, duel.Add(unit.Player, Busyo("GX-03", TEPPOU), 5, 3), duel.Add(unit.Player.Foe, Busyo("GX-04"), 5, 2)),
            battle.Effects.TurnEnd,
            unit.NextTurn,
            battle.Effects.TurnStart,
            () => unit.Betrayal(1),
            unit.NextTurn,
            () => unit.AddSkillBanList("test"),
            () => unit.RemoveSkillBanList("test"),
            () => battle.Combat.BattleStart(CombatType.NORMAL, foe, unit),
        ];
        foreach (var step in life)
        {
            // A skill can kill or win over one of the two. The combats need two living opponents,
            // so the life is cut short then.
            if (unit.IsGone || foe.IsGone || unit.Player == foe.Player) break;
            Done(duel, step());
            Done(duel, battle.EffectResult());
        }
        // The loss is measured by MaxLife because a fighter starts with 30 and skills may change
        // it; a fixed number might not kill.
        unit.AddLife(-unit.MaxLife);
        Done(duel, battle.EffectResult());
        Assert.DoesNotContain(BattleState.Lines(battle), line => line.Contains(token));
    });

    [Fact]
    public void A_skill_that_is_banned_in_the_combat_changes_nothing_in_it() => Assert.All(Every(Config.CardType.BUSYO), one =>
    {
        // The same fight with the plain GX-01 is the measure: a banned skill has to give the same
        // numbers and attacks. An empty course means that there were no attacks, so nothing can be
        // compared.
        foreach (var attacks in new[] { false, true })
            if (Banned(one.Card.CardNumber, one, attacks) is not "" and var course) Assert.Equal(Banned("GX-01", one, attacks), course);
    });

    [Fact]
    public void When_skills_are_banned_the_strength_that_is_left_is_shown() => Assert.All(Every(Config.CardType.BUSYO), one =>
    {
        var (duel, unit, foe) = Field(Fighter(one.Card.CardNumber, one.Card), Fighter("GW-51", one.Card, 9), one.Second);
        Done(duel, duel.Battle.BattleMap.MoveCommit());
        Done(duel, duel.Battle.Combat.BattleStart(CombatType.NORMAL, unit, foe));
        // This is the last event before the attacks begin, and so the last strength the players
        // saw.
        var shown = duel.Table.Log.Of<CombatEvent>().TakeWhile(one => one is not AttackStart).Last();
        // Without an AttackStart the combat was called off, and there is no final strength to
        // compare.
        if (duel.Table.Log.Of<AttackStart>().SingleOrDefault() is not { } start) return;
        foreach (var side in new[] { duel.MySide, duel.FoeSide }) Assert.Equal(start.Values(side), shown.Values(side));
    });

    [Fact]
    public void A_messenger_leaves_nothing_on_the_units() => Assert.All(Every(Config.CardType.DENREI), one =>
    {
        var (duel, unit, foe) = Field(Fighter("GX-01", one.Card), Fighter("GX-02", one.Card), one.Second);
        duel.Send(unit.Player, one.Card);
        duel.Send(foe.Player, Denrei());
        Done(duel, duel.Battle.Combat.BattleStart(CombatType.NORMAL, unit, foe));
        Done(duel, duel.Battle.EffectResult());
        // Items stay with a living unit until the end of the turn, so the check has to wait for
        // TurnEnd.
        Done(duel, duel.Battle.Effects.TurnEnd());
        // Only lines that begin with a bracket are searched, so the card may still lie in a hand
        // or a pile.
        Assert.DoesNotContain(BattleState.Lines(duel.Battle), line => line.StartsWith('(') && line.Contains(one.Card.CardNumber));
    });

    /// <summary>How the attacks go when another skill switches this one off before them; nothing when the combat was called off.</summary>
    private static string Banned(string number, (MgCard Card, bool Second) one, bool attacks)
    {
        var (duel, unit, foe) = Field(Fighter(number, one.Card), Fighter("GW-51", one.Card, 9), one.Second);
        // What neighbours give is settled by MoveCommit, so it has to come before the combat.
        Done(duel, duel.Battle.BattleMap.MoveCommit());
        Done(duel, duel.Battle.Combat.BattleStart(CombatType.NORMAL, attacks ? unit : foe, attacks ? foe : unit));
        return duel.Table.Log.Of<AttackStart>().Any() ? $"{duel.Numbers()} {duel.Attacks()}" : "";
    }

    /// <summary>Two who fight in the midst of all kinds of units, with full hands.</summary>
    private static (Duel Duel, BattleCharacter Unit, BattleCharacter Foe) Field(MgCard card, MgCard other, bool second)
    {
        // For the second side the cards change places, and the return value turns them back: the
        // first unit returned is the one with the card under test, whichever side it fights on.
        var duel = second ? new Duel(other, card) : new Duel(card, other);
        duel.Add(duel.First, Busyo("GX-11", KOSHIMOTO), 2, 4);
        duel.Add(duel.First, Busyo("GX-12", KIHEI), 4, 4);
        duel.Add(duel.Second, Busyo("GX-13", SOUHEI), 2, 3);
        duel.Add(duel.Second, Busyo("GX-14", TEPPOU), 4, 3);
        // Hands with a card of each kind and filled discard piles give skills something to steal,
        // throw away or bring back.
        foreach (var side in duel.Battle.Sides)
        {
            side.Hand.Add([Busyo(), Denrei(), Keiryaku(), Hankei()]);
            side.Deck.Discard.AddRange(Deck(3));
        }
        return second ? (duel, duel.Foe, duel.Me) : (duel, duel.Me, duel.Foe);
    }

    /// <summary>A general of the card's kind that stands more than one fight.</summary>
    private static MgCard Fighter(string number, MgCard card, int priority = 0) => Busyo(number, card.warload_type, 3, 3, 30, priority: priority);

    private static void Done(Duel duel, Task task)
    {
        // The task is not awaited: it must already be complete, so a step that waits for an answer
        // fails here too. The exception's text becomes the message.
        Assert.True(task.IsCompletedSuccessfully, task.Exception?.ToString());
        Assert.Empty(duel.Table.Lines);
    }
}
