using Model;
using static Battle.Tests.Cards;
using static Kiban.Config.CharacterType;

namespace Battle.Tests;

public class KeiryakuTests
{
    private readonly Duel _duel = new(Busyo(life: 9), Busyo("GX-02", life: 9));

    private Battle Battle => _duel.Battle;

    /// <summary>Plays a stratagem of the first side; the sides counter in turn, the second one first.</summary>
    private ReserveCard Play(string keiryaku, BattleCharacter[] targets, params string[] hankei)
    {
        foreach (var unit in Battle.GetAllCharacter())
            if (unit.Life == unit.MaxLife) unit.AddLife(-4);
        Battle.KeiryakuQueue.Clear();
        Battle.KeiryakuQueue.Add(_duel.First, Keiryaku(keiryaku), targets.Select(unit => unit.Pos));
        Battle.KeiryakuQueue.Sort();
        var answers = new Queue<string>(hankei);
        foreach (var side in Battle.Sides)
        {
            side.Hand.Add([Hankei("SX-09")]);
            ((ScriptedCommander)side.Commander).Hankei = _ =>
            {
                if (!answers.TryDequeue(out var number)) return null;
                side.Hand.Add([Hankei(number)]);
                return side.Hand.Cards[^1];
            };
        }
        var steps = new KeiryakuSteps(Battle).Run();
        Assert.True(steps.IsCompletedSuccessfully);
        Assert.Empty(_duel.Table.Lines);
        return Battle.KeiryakuQueue.Current!;
    }

    [Theory]
    [InlineData(8)]
    [InlineData(5, "SW-04")]
    [InlineData(8, "SW-04", "SW-04")]
    [InlineData(5, "SW-04", "SW-04", "SW-04")]
    [InlineData(5, "SU-05", "SW-04")] // Nobody may answer it.
    [InlineData(5, "SB-11")]
    [InlineData(2, "SW-02")]
    [InlineData(8, "SW-02", "SW-02")]
    [InlineData(8, "SW-02", "SW-04")]
    public void Counters_counter_counters(int life, params string[] hankei)
    {
        Play("SW-03", [_duel.Me], hankei);
        Assert.Equal(life, _duel.Me.Life);
    }

    [Theory]
    [InlineData(29, 0, "SG-07")]
    [InlineData(30, 0, "SU-10")]
    [InlineData(29, 0, "SG-07", "SB-11", "SG-07")]
    [InlineData(30, 0, "SU-10", "SB-11", "SG-07")]
    [InlineData(29, 1, "SU-05")]
    public void A_countered_card_exists_once(int pile, int discarded, params string[] hankei)
    {
        Play("SW-03", [_duel.Me], hankei);
        var deck = _duel.First.Deck;
        Assert.Equal((pile, discarded), (deck.Cards.Count, deck.Discard.Count(card => card.CardNumber == "SW-03")));
        Assert.Equal(1, deck.Cards.Concat(deck.Discard).Concat(_duel.First.Hand.Cards.Select(card => card.Card)).Count(card => card.CardNumber == "SW-03"));
    }

    [Fact]
    public void Two_units_change_places_if_both_can_be_touched()
    {
        var other = _duel.Add(_duel.First, Busyo("GX-03"), 1, 5);
        other.Flags.Add(UnitFlag.NoKeiryakuEffectPlayer, "test");
        Play("SW-08", [_duel.Me, other]);
        Assert.Equal(new(1, 5), other.Pos);
        other.Flags.Remove(UnitFlag.NoKeiryakuEffectPlayer, "test");
        Play("SW-08", [_duel.Me, other]);
        Assert.Equal((new CellPosition(3, 4), new CellPosition(1, 5)), (other.Pos, _duel.Me.Pos));
    }

    [Theory]
    [InlineData(8)]
    [InlineData(2, "SW-02")]
    [InlineData(5, "SB-11")]
    public void A_servant_gives_its_life_for_the_others(int life, params string[] hankei)
    {
        var servant = _duel.Add(_duel.First, Busyo("GX-03", KOSHIMOTO), 2, 4);
        Play("SY-10", [servant], hankei);
        Assert.Equal((true, life, 5), (servant.DeadFlg, _duel.Me.Life, _duel.Foe.Life));
    }

    [Fact]
    public void A_copied_stratagem_works_for_the_other_side_first()
    {
        var one = _duel.Add(_duel.Second, Busyo("GX-03"), 4, 3);
        var places = new[] { one.Pos, _duel.Foe.Pos, _duel.Second.Taisyo!.Pos };
        Play("SW-08", [_duel.Me, _duel.First.Taisyo!], "SW-15");
        Assert.Equal(2, new[] { one, _duel.Foe, _duel.Second.Taisyo! }.Zip(places).Count(pair => pair.First.Pos != pair.Second));
        Assert.Equal(new(5, 5), _duel.Me.Pos);
    }

    [Fact]
    public void A_general_goes_back_to_the_hand_and_takes_its_skill_along()
    {
        var owl = _duel.Add(_duel.First, Busyo("GU-23"), 2, 4);
        var cards = _duel.First.Deck.Cards.Count;
        Play("SR-02", [owl], "SY-11");
        Assert.Null(Battle.BattleMap.GetCharacter(new CellPosition(2, 4)));
        Assert.Equal((null, cards), (Battle.FixedTimeCard, _duel.First.Deck.Cards.Count));
        Assert.Empty(_duel.Table.Log.Of<Dead>());
        Assert.Contains(_duel.First.Hand.Cards, card => card.Card.CardNumber == "GU-23");
        Assert.Equal(1, owl.MoveRestriction);
    }
}
