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
        var stage = Master.Stages.Single(stage => stage.name == $"チュートリアル{lesson}");
        var won = Won(Deck(Config.TUTORIAL_PLAYER_ID), [Deck(Config.TUTORIAL_ENEMY_ID)], [stage], lesson);
        Assert.True(won >= percent, $"{won} %");

        UgDeck Deck(string owner) => Master.ComputerDecks.Single(deck => deck.ug_root_id == long.Parse(owner) && deck.number == lesson);
    }

    [Fact]
    public void A_beginner_wins_about_half_of_the_first_battles_without_a_strategist()
    {
        List<UgDeck> weakest = [.. Master.ComputerPlayers.Where(computer => Master.Class(computer.ug_root.ug_battle_invasion.mg_class_id).class_number == 1).Select(computer => computer.ug_root.ug_deck!)];
        var stages = Master.Stages.FindAll(stage => !stage.IsLesson);
        var won = Master.Starters.Values.Average(own => Won(own, weakest, stages));
        Assert.True(won is >= 40 and <= 70, $"{won} %");
    }

    /// <summary>How many of a hundred battles a beginner wins.</summary>
    private static int Won(UgDeck own, List<UgDeck> foes, List<MgStage> stages, int lesson = 0) =>
        Enumerable.Range(1, Battles).Count(seed => Play(own, foes[seed % foes.Count], stages[seed % stages.Count], lesson, seed).Outcome.Phase == BattlePhase.RESULT_PLAYER_WIN) * 100 / Battles;

    private static Battle.Battle Play(UgDeck own, UgDeck foe, MgStage stage, int lesson, int seed)
    {
        var random = new LocalRandom(seed);
        var battle = new Battle.Battle(new()
        {
            First = Side(own, PlayerType.PLAYER, new Beginner(new(seed)), random),
            Second = Side(foe, PlayerType.NPC, new Computer(isCareless: true), random),
            Terrain = [.. stage.mg_stage_map.fieldInfoData.Select(type => (TerrainType)type)],
            Adjust = BattleAdjust.Of(Master.Adjust), Lesson = lesson, LocalRandom = random,
        });
        Assert.True(new BattleFlow(battle).Play().IsCompletedSuccessfully);
        return battle;
    }

    private static BattleSide Side(UgDeck deck, PlayerType type, ICommander commander, LocalRandom random)
    {
        List<MgCard> cards = [.. deck.CardNumbers().Select(number => Master.CardOfNumber(number)!)];
        var leader = cards.Find(card => card.card_number == deck.mg_card_id_general)!;
        cards.Remove(leader);
        random.Shuffle(cards);
        return new(type, commander, leader, cards);
    }
}
