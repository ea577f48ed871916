using Battle;
using Model;
using Server.Master;

namespace Bench;

/// <summary>The computer plays whole battles against itself, at once and without a window.</summary>
internal sealed class Duels(MasterData master, List<MgStage> stages)
{
    private readonly WeatherTable _weather = WeatherTable.Of(master.Weather["invasion"]);

    /// <summary>Decks have their leader first; the other cards are shuffled. Tells what went wrong, if anything did.</summary>
    public (Battle.Battle Battle, string? Fault) Play(LocalRandom random, List<MgCard> first, List<MgCard> second)
    {
        string? fault = null;
        var battle = new Battle.Battle(new()
        {
            First = Side(first, random),
            Second = Side(second, random),
            Terrain = [.. random.Pick(stages).mg_stage_map.fieldInfoData.Select(type => (TerrainType)type)],
            Weather = _weather,
            Adjust = BattleAdjust.Of(master.Adjust),
            LocalRandom = random,
            Log = line => fault ??= line,
        });
        var playing = new BattleFlow(battle).Play();
        if (!playing.IsCompleted) fault = $"stands still in {battle.CurrentPhase} of turn {battle.CurrentTurn}";
        return (battle, fault ?? playing.Exception?.ToString());
    }

    private static BattleSide Side(List<MgCard> deck, LocalRandom random)
    {
        var cards = deck[1..];
        random.Shuffle(cards);
        return new(PlayerType.NPC, new Computer(), deck[0], cards);
    }
}
