using Kiban;
using Model;

namespace Battle.Tests;

/// <summary>Whole battles of all cards with chosen-at-random play: they end, nothing fails, and no card is ever there twice.</summary>
public class SoakTests
{
    [Fact]
    public void Battles_end_whatever_is_played()
    {
        for (var seed = 0; seed < 200; seed++)
        {
            var lines = new List<string>();
            var battle = Deal(seed, lines);
            var before = Count(battle);
            var playing = new BattleFlow(battle).Play();
            Assert.True(playing.IsCompletedSuccessfully, $"Battle {seed}, {battle.CurrentPhase} of turn {battle.CurrentTurn}: {playing.Exception}");
            Assert.True(lines.Count == 0, $"Battle {seed}: {lines.FirstOrDefault()}");
            Assert.All(Count(battle), card => Assert.True(card.Value <= before.GetValueOrDefault(card.Key), $"Battle {seed} has too many {card.Key}."));
        }
    }

    [Fact]
    public void Equal_chance_gives_equal_battles() =>
        Assert.All(Enumerable.Range(0, 20), seed =>
        {
            var (one, other) = (Deal(seed, []), Deal(seed, []));
            _ = new BattleFlow(one).Play();
            _ = new BattleFlow(other).Play();
            Assert.Equal(BattleState.Lines(one), BattleState.Lines(other));
        });

    internal static Battle Deal(int seed, List<string> lines, Func<int, ICommander>? commander = null)
    {
        commander ??= seed => new RandomCommander(seed);
        var random = new LocalRandom(seed);
        BattleSide Side(PlayerType type) => new(type, commander(random.Next(9999)), Pick(card => card.type == Config.CardType.BUSYO), Deck());
        MgCard Pick(Predicate<MgCard> test) => random.Pick(Cards.All.FindAll(test));
        List<MgCard> Deck() => [.. Enumerable.Range(0, 29).Select(i => i < 15 ? Pick(card => card.type == Config.CardType.BUSYO) : random.Pick(Cards.All))];
        return new(new()
        {
            First = Side(PlayerType.PLAYER),
            Second = Side(PlayerType.NPC),
            Terrain = [.. Enumerable.Range(0, 25).Select(_ => random.Pick(Enum.GetValues<TerrainType>()))],
            LocalRandom = random,
            Log = lines.Add,
        });
    }

    private static Dictionary<string, int> Count(Battle battle) => battle.Sides
        .SelectMany(side => side.Deck.Cards.Concat(side.Deck.Discard).Concat(side.Hand.Cards.Select(card => card.Card)).Concat(side.BusyoList.SelectMany(unit => unit.LevelCards)))
        .GroupBy(card => card.CardNumber).ToDictionary(cards => cards.Key, cards => cards.Count());
}
