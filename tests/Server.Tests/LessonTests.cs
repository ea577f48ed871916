using Battle;
using Kiban;
using Model;
using Server.Master;

namespace Server.Tests;

public sealed class LessonTests
{
    private const int Battles = 200;
    private static readonly MasterData Master = MasterData.Load(new DateOnly(2025, 1, 1));

    [Theory]
    [InlineData(1, 90)]
    [InlineData(2, 85)]
    [InlineData(3, 80)]
    [InlineData(4, 80)]
    [InlineData(5, 75)]
    [InlineData(6, 60)]
    public void A_beginner_who_follows_the_advice_wins(int lesson, int percent)
    {
        var battles = Enumerable.Range(1, Battles).Select(seed => Play(lesson, seed)).ToList();
        var won = battles.Count(battle => battle.Outcome.Phase == BattlePhase.RESULT_PLAYER_WIN) * 100 / Battles;
        Assert.True(won >= percent, $"{won} %");
    }

    private static Battle.Battle Play(int lesson, int seed)
    {
        var random = new LocalRandom(seed);
        var battle = new Battle.Battle(new()
        {
            First = Side(Config.TUTORIAL_PLAYER_ID, lesson, PlayerType.PLAYER, new Beginner(new(seed)), random),
            Second = Side(Config.TUTORIAL_ENEMY_ID, lesson, PlayerType.NPC, new Computer(), random),
            Terrain = [.. Master.Stages.Single(stage => stage.name == $"チュートリアル{lesson}").mg_stage_map.fieldInfoData.Select(type => (TerrainType)type)],
            Adjust = BattleAdjust.Of(Master.Adjust), Lesson = lesson, LocalRandom = random,
        });
        Assert.True(new BattleFlow(battle).Play().IsCompletedSuccessfully);
        return battle;
    }

    private static BattleSide Side(string owner, int lesson, PlayerType type, ICommander commander, LocalRandom random)
    {
        var deck = Master.ComputerDecks.Single(deck => deck.ug_root_id == long.Parse(owner) && deck.number == lesson);
        List<MgCard> cards = [.. deck.CardNumbers().Select(number => Master.CardOfNumber(number)!)];
        var leader = cards.Find(card => card.card_number == deck.mg_card_id_general)!;
        cards.Remove(leader);
        random.Shuffle(cards);
        return new(type, commander, leader, cards);
    }
}
