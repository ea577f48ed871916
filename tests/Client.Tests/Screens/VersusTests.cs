using System.Text;
using Model;
using Screens.Friends;
using Screens.Versus;
using static Screens.Versus.MatchingModel;

namespace Client.Tests.Screens;

public sealed class VersusTests : IDisposable
{
    private const string Classes = """
        [{"id":"i1","name":"足軽","battle_type":0,"class_number":1,"class_point":500},{"id":"i2","name":"足軽組頭","battle_type":0,"class_number":2,"class_point":1200},
         {"id":"o1","name":"初陣","battle_type":1,"class_number":1,"win":2,"lose":5},{"id":"o2","name":"若武者","battle_type":1,"class_number":2,"win":3,"lose":5}]
        """;

    private readonly MainLoop _loop = new(new JumpClock());
    private readonly Calendar _calendar = new();
    private readonly FakeScreen _screen;
    private readonly FakePost _post;
    private readonly List<string> _met = [];

    public VersusTests()
    {
        _screen = new(calendar: _calendar, loop: _loop);
        _post = new(_loop);
        _screen.Server["app/mg_class/all"] = Classes;
        _screen.Server["app/mg_stage/all"] = """[{"id":"3"},{"id":"4"}]""";
        _screen.Server["app/mg_card/all"] = """[{"id":"1","card_number":"GU-01"},{"id":"2","card_number":"GU-02","ban_flag":1}]""";
        _screen.Server["app/ug_deck/get/root"] = JsonHelper.ToJson(new[] { (2, "GU-01"), (5, "GU-01"), (7, "GU-02") }.Select(deck => new UgDeck { number = deck.Item1, mg_card_ids = $"[\"{deck.Item2}\"]", mg_card_id_general = deck.Item2 }).ToList());
        _screen.Server["app/matching/invasion"] = JsonHelper.ToJson(new List<InvasionResult> { Castle(7, 350), Castle(8, 400), Castle(9, 900), Castle(10, 999) });
        Account("i1", 100, "o1", 0, 0);
    }

    private Handover Handover => _screen.Session.Handover;

    public void Dispose() => _screen.Dispose();

    private static InvasionResult Castle(int id, int koku) => new()
    {
        up_root = new() { name = $"城主{id}", cpu_flag = id == 7 },
        ug_root = new() { id = $"{id}", ug_deck = new() { number = 4, mg_card_id_general = "GU-01" }, ug_battle_invasion = new() { mg_class_id = "i1", class_point = koku } },
    };

    /// <summary>What the server answers from now on.</summary>
    private void Account(string invasion, int koku, string online, int wins, int koban, int total = 0) => _screen.Server["app/up_root/init/"] = _screen.Server["app/up_root/get_mobile/"] =
        $$"""{"id":"account","name":"信長","free_point":{{koban}},"ug_root_id":"root","ug_root":{"id":"root","online_log":[1,0],"ug_battle_invasion":{"mg_class_id":"{{invasion}}","class_point":{{koku}}},"ug_battle_online":{"mg_class_id":"{{online}}","win":{{wins}},"win_total":{{total}} } } }""";

    private Task Meet(Contender enemy, Contender player)
    {
        Assert.True(_screen.IsLocked); // nobody calls the player away any more
        _met.Add($"{enemy.Name} {enemy.Fame}, {player.Name} {player.Fame}");
        return Task.CompletedTask;
    }

    [Fact]
    public void One_of_three_castles_is_attacked_with_the_deck_of_the_last_battle() => _screen.Play(async () =>
    {
        Handover.Battle = new(new(DeckNumber: 5), new()) { CampaignId = "old" };
        var model = new InvasionModel(_screen);
        await model.Load();
        Assert.Equal((3, 5, "足軽組頭", 400), (model.Opponents.Count, model.Decks.Current!.Number, model.Record.Next, model.Record.Missing));
        model.Decks.Turn(1);
        model.Decks.Turn(1); // around the end
        await Task.WhenAll(model.Attack(model.Opponents[1], Meet), model.Attack(model.Opponents[0], Meet));
        Assert.False(_screen.IsLocked);
        model.Leave();
        Assert.Equal(["城主8 400 石, 信長 100 石"], _met);
        Assert.Equal([SceneName.BATTLE], _screen.Went);
        Assert.Equal(("8", 4, 2, "", false), (Handover.Battle.Enemy.Id, Handover.Battle.Enemy.DeckNumber, Handover.Battle.Player.DeckNumber, Handover.Battle.CampaignId, Handover.Battle.IsOnline));
        Assert.True(Handover.Battle.HasCarelessEnemy); // another player's deck, too, as long as it is of the lowest class
    });

    [Fact]
    public void Without_a_deck_nobody_sets_out() => _screen.Play(async () =>
    {
        _screen.Server["app/ug_deck/get/root"] = "[]";
        var model = new InvasionModel(_screen);
        await model.Load();
        model.Decks.Turn(1);
        await model.Attack(model.Opponents[0], Meet);
        Assert.Equal([Config.SE.BEEP, Config.SE.BEEP], _screen.Sound.Heard);
        model.Leave();
        Assert.Equal([SceneName.MAIN_MENU], _screen.Went);
    });

    [Theory]
    [InlineData("12", "token_1", "4", Phase.NONE)]
    [InlineData("a/#", "token_1", "4", Phase.RANK_SELECT)]
    [InlineData("12", "+/1", "4", Phase.RANK_SELECT)]
    [InlineData("12", "token_1", "99", Phase.RANK_SELECT)]
    [InlineData(null, "", "", Phase.MISSING)]
    public void Who_looks_for_an_opponent_always_gets_an_answer(string? id, string token, string map, Phase end) => _screen.Play(async () =>
    {
        await _post.Publish("", "root", "found for a game that broke off"u8.ToArray());
        using var server = _post.Subscribe("", MqttTopic.MatchingAdd, request =>
        {
            _post.Clear("root");
            if (id is not null) _ = _post.Publish("", "root", Encoding.UTF8.GetBytes(JsonHelper.ToJson(
                new MatchingResult { id = id, matchingId = token, map = map, host = true, name = "小次郎", general = "GU-01", rank = 2, deckNumber = 6 })));
        });
        var model = new MatchingModel(_screen, _post);
        await model.Load();
        await model.Search(1, Meet);
        Assert.False(_screen.IsLocked);
        Assert.Equal((end, end == Phase.NONE), (model.State, _screen.Went is [SceneName.BATTLE]));
        Assert.Equal([MqttTopic.MatchingAdd, MqttTopic.MatchingReset], _post.Sent.Where(topic => topic != "root"));
        if (end != Phase.NONE) return;
        Assert.Equal(["小次郎 若武者, 信長 初陣　通算 0勝"], _met);
        Assert.Equal((token, "12", 6, "4", true), (Handover.Battle.Token, Handover.Battle.Enemy.Id, Handover.Battle.Enemy.DeckNumber, Handover.Battle.Stage!.id, Handover.Battle.IsHost));
    });

    [Fact]
    public void Who_stops_and_searches_again_quickly_still_sees_the_shadows_move()
    {
        using var game = new Game();
        using var pictures = new Bundles(("card", [("shadow.png", Bundles.Png)]));
        game.Play(async () =>
        {
            game.Stage.Textures.Bundles = pictures;
            var shadows = (await game.Open()).Add(new Shadows([new() { card_cutin_ms_asset_manager = new() { bundle_name = "shadow.png" } }]));
            for (var i = 0; i < 400; i++)
            {
                shadows.IsSearching = i % 2 == 0;
                await game.Loop.Delay(0.1 + 0.01 * (i * 7 % 31));
            }
            await game.Loop.Delay(5);
        });
    }

    [Fact]
    public void A_search_is_given_up_and_begun_again() => _screen.Play(async () =>
    {
        var model = new MatchingModel(_screen, _post);
        await model.Load();
        var search = model.Search(0, Meet);
        await _loop.Delay(5);
        model.Decks.Turn(1);
        Assert.Equal((Phase.MATCHING, 2), (model.State, model.Decks.Current!.Number));
        model.Back();
        await search;
        Assert.Equal((Phase.RANK_SELECT, 0), (model.State, _screen.Went.Count));

        model.Decks.Turn(-1); // a deck with a card that isn't allowed
        await model.WarnOfBan();
        await model.WarnOfBan();
        Assert.Single(_screen.Told);
        await model.Search(0, Meet);
        Assert.Equal((Phase.RANK_SELECT, 2), (model.State, _screen.Told.Count));
        model.Back();
        Assert.Equal([SceneName.MAIN_MENU], _screen.Went);
    });

    [Fact]
    public void Who_opens_his_laptop_again_sees_that_the_search_is_over() => _screen.Play(async () =>
    {
        var model = new MatchingModel(_screen, _post);
        await model.Load();
        var search = model.Search(0, Meet);
        await _loop.Delay(5);
        _calendar.Now += TimeSpan.FromHours(1);
        await _loop.Delay(2);
        Assert.Equal((true, Phase.MISSING), (search.IsCompleted, model.State));
    });

    [Theory]
    [InlineData(Config.BattleResult.WIN, "i2", 520, 50, "outcome se_003 gains se_031 count class se_adv1")]
    [InlineData(Config.BattleResult.LOSE, "i1", 70, 10, "outcome gains se_031 count")]
    [InlineData(Config.BattleResult.DRAW, "i1", 100, 0, "outcome gains")]
    public void A_result_is_told_step_by_step_before_the_way_is_free(Config.BattleResult result, string rank, int koku, int koban, string told) => _screen.Play(async () =>
    {
        Handover.BattleResult = result;
        var model = new BattleResultModel(_screen);
        Account(rank, koku, "o1", 0, koban);
        await model.Load();
        Assert.Equal((100, koku, koban), (model.Gains.Points!.Value.Before, model.Gains.Points.Value.After, model.Gains.Koban.Change));
        var view = new View(_screen.Sound.Heard, () => Assert.False(model.CanLeave));
        await model.Show(view);
        Assert.Equal(told.Split(' '), _screen.Sound.Heard);
        await Task.WhenAll(model.Next(_ => throw new InvalidOperationException()), model.Next(_ => throw new InvalidOperationException())); // he can't be asked
        Assert.Equal([SceneName.INVASION], _screen.Went);
    });

    [Fact]
    public void After_an_event_has_ended_its_last_battle_is_told_like_any_other() => _screen.Play(async () =>
    {
        (Handover.BattleResult, Handover.Battle) = (Config.BattleResult.WIN, new(new(), new()) { CampaignId = "gone" });
        var model = new BattleResultModel(_screen);
        Account("i2", 520, "o1", 0, 50);
        await model.Load();
        Assert.Equal((420, "石高", true), (model.Gains.Points!.Value.Change, model.Gains.PointName, model.Gains.IsPromotion));
    });

    [Theory]
    [InlineData(1, "o1", 1, 1)] // one more victory
    [InlineData(0, "o1", 0, 2)] // the server didn't count it
    [InlineData(1, "o2", 0, 1)]
    public void A_victory_moves_what_the_server_has_moved(int total, string rank, int wins, int left) => _screen.Play(async () =>
    {
        (Handover.BattleResult, Handover.Battle) = (Config.BattleResult.WIN, new(new(), new()) { Token = "match" });
        Account("i1", 100, rank, wins, 100, total);
        var model = new BattleResultModel(_screen);
        await model.Load();
        Assert.Equal((2, left, rank == "o2"), (model.Gains.Wins!.LeftBefore, model.Gains.Wins.LeftAfter, model.Gains.IsPromotion));
        await model.Show(new View([], () => { }));
        _screen.Server["app/up_friend/pre_request/"] = """{"name":"小次郎","view_id":"77"}""";
        _screen.Server.Replies["app/up_friend/request/"] = _ => (409, """{"message":"-1005,小次郎"}""");
        await model.Next(question => Task.FromResult(FriendAnswer.YES));
        Assert.Equal(["小次郎のフレンド枠がいっぱいです"], _screen.Told);
        Assert.Equal([SceneName.MATCHING], _screen.Went);
    });

    [Theory]
    [InlineData("o1", 2, null)] // there is no class below
    [InlineData("o2", null, 5)]
    public void Nobody_counts_towards_a_class_that_there_is_not(string rank, int? wins, int? losses) => _screen.Play(async () =>
    {
        Account("i1", 100, rank, 0, 0);
        await _screen.Session.Services.SaveData.UpdateUser();
        var record = await OnlineRecord.Load(_screen.Session);
        Assert.Equal((wins, losses), (record.Win, record.Lose));
    });

    [Fact]
    public void A_story_is_fought_battle_by_battle() => _screen.Play(async () =>
    {
        static InvasionResult Stage(int n)
        {
            var stage = Castle(n, 0);
            (stage.scenario_name, stage.mg_campaign_progress_id, stage.mg_stage_id, stage.mg_weather_id) = ($"第{n}", $"p{n}", "4", "rain");
            (stage.mg_scenario_id_before, stage.mg_scenario_id_after) = ($"s{n}", "after");
            return stage;
        }
        _screen.Server["app/mg_campaign/get/"] = _screen.Server["app/mg_campaign/get/e"] = """{"id":"e","match_type":2}""";
        _screen.Server["app/mg_campaign/mission/e"] = """[{"number":1000},{"number":3000},{"number":2000}]""";
        _screen.Server["app/ug_campaign/get/"] = """{"point":1500}""";
        _screen.Server["app/ug_campaign_progress/get/root/e"] = """[{"mg_campaign_progress_id":"p1","win_count":2},{"mg_campaign_progress_id":"p2"}]""";
        _screen.Server["app/mg_campaign/invasion/e"] = JsonHelper.ToJson(Enumerable.Range(1, 4).Select(Stage).ToList());
        _screen.Server["app/mg_scenario/get/s2"] = """{"script":"x","script_sp":"昔々"}""";
        await _screen.Session.Services.MgCampaign.Get();
        var model = new CampaignModel(_screen);
        await model.Load();
        Assert.Equal((1500, 1500), (model.Points, model.Missing));
        Assert.Equal([true, true, false, false], model.Battles.Select(stage => stage.IsOpen));

        var told = new List<string>();
        Task Tell(string script)
        {
            told.Add(script);
            return Task.CompletedTask;
        }
        await model.Begin(model.Battles[2], Tell);
        _screen.Server.Replies["app/mg_scenario/get/s1"] = _ => (409, """{"message":"gone"}""");
        await model.Begin(model.Battles[0], Tell);
        Assert.Equal((2, true), (_screen.Told.Count, model.Decks.IsOpen)); // both refusals are told, and the way is free again
        await Task.WhenAll(model.Begin(model.Battles[1], Tell), model.Begin(model.Battles[0], Tell));
        Assert.Equal([Config.SE.BEEP, Config.SE.OK, Config.SE.OK], _screen.Sound.Heard);
        Assert.Equal(["昔々", SceneName.BATTLE], told.Concat(_screen.Went));
        Assert.Equal(("e", "p2", "rain", "after", "4"), (Handover.Battle.CampaignId, Handover.Battle.CampaignProgressId, Handover.Battle.WeatherId, Handover.Battle.ScenarioId, Handover.Battle.Stage!.id));
    });

    [Fact]
    public void A_menu_left_open_over_the_month_s_end_leads_to_the_next_event() => _screen.Play(async () =>
    {
        _screen.Server["app/mg_campaign/get/"] = """{"id":"e"}""";
        await _screen.Session.Services.MgCampaign.Get();
        _screen.Server["app/mg_campaign/get/"] = """{"id":"next"}""";
        _screen.Server["app/mg_campaign/get/e"] = "";
        _screen.Server["app/mg_campaign/mission/next"] = "[]";
        _screen.Server["app/ug_campaign/get/"] = "{}";
        _screen.Server["app/ug_campaign_progress/get/root/next"] = "[]";
        var model = new CampaignModel(_screen);
        await model.Load();
        Assert.Equal(("next", 3, 0), (model.Event!.id, model.Opponents.Count, _screen.Went.Count));
    });

    [Fact]
    public void Without_an_event_the_way_leads_back() => _screen.Play(async () =>
    {
        _screen.Server["app/mg_campaign/get/"] = "";
        await new CampaignModel(_screen).Load();
        Assert.Equal([SceneName.MAIN_MENU], _screen.Went);
    });

    private sealed class View(List<string> log, Action check) : IResultView
    {
        public Task ShowOutcome() => Do("outcome");
        public Task ShowGains() => Do("gains");
        public Task CountUp() => Do("count");
        public Task ChangeClass() => Do("class");

        private Task Do(string step)
        {
            check();
            log.Add(step);
            return Task.CompletedTask;
        }
    }
}
