using Model;
using Server.Master;

namespace Battle.Tests.Lines;

/// <summary>Cards that would get into each other's way, with the order that the data gives them.</summary>
public class MeetingTests
{
    private static readonly MasterData Master = MasterData.Load(new DateOnly(2025, 1, 1));

    private readonly Scene _scene = new();

    [Theory]
    [InlineData("GW-14")]
    [InlineData("GR-11")]
    public void Who_always_strikes_first_does_so_against_all_who_sometimes_do(string number)
    {
        foreach (var other in new[] { "GG-33", "GG-19", "GY-31", "GR-14", "GR-18", "GR-27", "GR-30", "GW-37", "GU-08", "GR-10" })
            foreach (var attacks in new[] { true, false })
            {
                var scene = new Scene();
                var (one, foe) = (scene.Put("self", scene.Own, 3, 4, Card(number)), scene.Put("foe", scene.Other, 3, 3, Card(other)));
                scene.Put("foe's friend", scene.Other, 2, 4);
                scene.Other.Deck.GetTop(12);
                CardInfoBattle? first = null;
                scene.Watcher.Look = shown => first = shown is AttackStart start ? start.First : first;
                Fight(scene, attacks ? one : foe, attacks ? foe : one);
                Assert.True(first?.Character == one, $"{other} strikes before {number}.");
            }
    }

    [Theory]
    [InlineData("GG-28")]
    [InlineData("GB-23")]
    [InlineData("GW-31")]
    [InlineData("GW-32")]
    [InlineData("GW-24")]
    public void Who_dies_of_a_last_blow_still_has_a_last_skill(string killer)
    {
        foreach (var victim in new[] { "GG-03", "GG-12", "GG-15", "GW-10", "GW-11", "GU-12", "GU-13", "GU-25", "GR-16", "GR-34", "GR-46" })
            foreach (var attacks in new[] { true, false })
                Assert.True(Course(attacks, victim) != Course(attacks, null), $"{killer} leaves {victim} without its last skill.");

        string Course(bool attacks, string? victim)
        {
            var scene = new Scene();
            scene.PutLeader("leader", scene.Own, 5, 5);
            scene.PutLeader("foe's leader", scene.Other, 1, 1);
            scene.Put("friend", scene.Own, 2, 4);
            // The killers that strike back from the grave fall in the attacks, the others leave the victim as good as dead.
            var (foe, one) = (scene.Put("foe", scene.Other, 3, 3, Card(killer)), scene.Put("self", scene.Own, 3, 4, Card(victim ?? "GW-23")));
            foe.SetPower(0);
            one.SetPower(killer[1] == 'W' ? 40 : 0);
            one.AddLife(2 - one.Life);
            Fight(scene, attacks ? one : foe, attacks ? foe : one);
            Assert.True(one.IsGone);
            var facts = Facts.Of(scene);
            return string.Join("\n", facts.Select(fact => $"{fact.Key} {fact.Value}"));
        }
    }

    [Theory]
    [InlineData("GC-04")]
    [InlineData("GU-17")]
    [InlineData("GB-39")]
    [InlineData("GY-17")]
    public void Who_wounds_himself_is_healed_in_time(string healer)
    {
        foreach (var chance in new[] { 0, 1 })
        {
            var scene = new Scene(chance);
            var unit = scene.Put("self", scene.Own, 3, 4, Card("GG-41"));
            scene.Put("friend", scene.Own, 2, 4, Card(healer));
            unit.AddLife(1 - unit.Life);
            Scene.Done(scene.Battle.Effects.TurnStart());
            Assert.False(unit.IsDead);
        }
    }

    [Fact]
    public void A_loan_ends_when_the_general_comes_home()
    {
        var unit = _scene.Put("foe", _scene.Other, 3, 3);
        Scene.Done(unit.Betrayal(1));
        Scene.Done(unit.Betrayal(1));
        Scene.Done(unit.NextTurn());
        Assert.Equal(_scene.Other, unit.Player);
    }

    [Fact]
    public void What_is_on_loan_stays_its_owners()
    {
        var (risen, fallen) = (_scene.Put("foe", _scene.Other, 3, 3), _scene.Put("other foe", _scene.Other, 2, 3));
        Scene.Done(risen.RankUp(Card("GW-08")));
        foreach (var unit in new[] { risen, fallen }) Scene.Done(unit.Betrayal(1));
        Scene.Done(risen.RankDown());
        fallen.AddLife(-fallen.MaxLife);
        Scene.Done(_scene.Battle.EffectResult());
        Scene.Done(risen.NextTurn());
        Assert.Equal((_scene.Other, fallen.Card), (risen.Player, _scene.Other.Deck.Discard[^1]));
    }

    [Theory]
    [InlineData("GR-15")]
    [InlineData("GY-21")]
    [InlineData("GU-23")]
    public void Who_is_won_over_keeps_the_life_that_the_fight_has_left_it(string number)
    {
        Assert.Equal(Left(false), Left(true));

        int Left(bool invited)
        {
            var scene = new Scene();
            scene.Battle.CurrentTime = TimeType.NIGHT;
            var (one, foe) = (scene.Put("self", scene.Own, 3, 4), scene.Put("foe", scene.Other, 3, 3, Card(number)));
            one.AddBuffAction(9, Turns.Forever, null);
            if (invited) Send(scene, Card("MY-09"));
            Fight(scene, one, foe);
            Assert.Equal(invited ? scene.Own : scene.Other, foe.Player);
            return foe.Life;
        }
    }

    [Theory]
    [InlineData("GG-39", "GU-23", TimeType.NIGHT)]
    [InlineData("GU-23", "GG-39", TimeType.MORNING)]
    public void The_later_card_holds_the_time_also_after_a_fight_without_skills(string earlier, string later, TimeType time)
    {
        foreach (var x in new[] { 1, 5 })
        {
            var scene = new Scene();
            scene.Put("earlier", scene.Own, x, 4, Card(earlier));
            scene.Put("later", scene.Own, 6 - x, 4, Card(later));
            Fight(scene, scene.Put("self", scene.Own, 3, 4, Card("GW-51")), scene.Put("foe", scene.Other, 3, 3));
            Assert.Equal((time, time), (scene.Battle.CurrentTime, scene.Battle.FixedTime));
        }
    }

    [Fact]
    public void Who_runs_into_an_enemy_from_afar_stands_beside_it()
    {
        var (one, foe) = (_scene.Put("self", _scene.Own, 3, 5, Card("GG-37")), _scene.Put("foe", _scene.Other, 3, 3));
        Scene.Done(_scene.Battle.Combat.BattleStart(CombatType.SURPRISE, one, foe));
        Assert.True(one.IsWounded);
    }

    [Fact]
    public void Who_was_won_over_once_isnt_sent_back_by_the_same_offer()
    {
        var (one, foe) = (_scene.Put("self", _scene.Own, 3, 4), _scene.Put("foe", _scene.Other, 3, 3));
        Send(_scene, Card("MY-09"), Card("MY-09"));
        one.AddBuffAction(9, Turns.Forever, null);
        Fight(_scene, one, foe);
        Assert.Equal(_scene.Own, foe.Player);
    }

    [Fact]
    public void Who_goes_home_after_a_fight_has_not_fallen()
    {
        var (one, foe) = (_scene.Put("self", _scene.Own, 3, 4), _scene.Put("foe", _scene.Other, 3, 3, Card("GU-31")));
        Send(_scene, Card("MU-06"), Card("MU-08"));
        one.AddBuffAction(9, Turns.Forever, null);
        var morale = _scene.Other.Morale;
        Fight(_scene, one, foe);
        Assert.True(foe.HasLeft);
        Assert.Equal((5, morale - 2), (_scene.Other.Hand.Count, _scene.Other.Morale)); // Only what the stroke itself took.
    }

    private static MgCard Card(string number) => Master.CardOfNumber(number)!;

    private static void Send(Scene scene, params MgCard[] cards)
    {
        scene.Own.Hand.Add(cards);
        ((ScriptedCommander)scene.Own.Commander).Denrei = side => Assert.All(cards, card => Assert.Null(side.SetDenreiReserve(side.Hand.Cards.Find(held => held.Card == card && !held.IsReserve)!)));
    }

    private static void Fight(Scene scene, BattleCharacter attacker, BattleCharacter defender)
    {
        Scene.Done(scene.Battle.Combat.BattleStart(CombatType.NORMAL, attacker, defender));
        Scene.Done(scene.Battle.EffectResult());
    }
}
