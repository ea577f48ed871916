/*
 * Plays missions, invasions, ranks, event stages and notices through a player's services on a test
 * server, and checks what the player would then see. Except for the rank test, which books wins
 * straight into a database of its own, the tests run inside the server's loop and share its clock,
 * which they move by hand. Battles are not fought: a test fetches opponents, then reports a result
 * against one of them. That order matters, because a result counts only against an opponent on
 * offer and uses the offer up.
 */
using Kiban;
using Model;
using Server.Accounts;
using Server.Matching;
using Server.Storage;

namespace Server.Tests;

public sealed class ProgressTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test and each data row, so players, clock
    /// changes and altered master data on this server do not carry over to the next case.
    /// </summary>
    private readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    /// <summary>
    /// Follows missions over several days: progress, claiming, renewal and expiry. The steps build
    /// on each other, since the wins and claims of one day decide what the next one shows.
    /// </summary>
    [Fact]
    public void Missions_move_by_what_the_player_did() => _server.Loop.Run(async () =>
    {
        var player = await _server.Player();
        var (missions, save) = (player.Services.UgMission, player.Services.SaveData);
        Assert.All(await missions.All(), log => Assert.Equal(UgMissionLog.Open, log.status));
        // Mission 61 is still open because no battle has been won, so its reward can't be claimed
        // yet.
        await Expect.Refused(async () => await missions.Complete((await Log("61")).id));

        await Invade(player, Config.BattleResult.LOSE);
        await Invade(player, Config.BattleResult.WIN);
        await save.UpdateTutorial(2);
        // The digits are statuses in the order of the ids, 1 for achieved and 0 for open. Mission
        // 62 stays open after one win and needs the second one, won the next day.
        Assert.Equal("1 1 0 0 1", await States("60", "61", "62", "63", "64"));
        // The defeat adds nothing here: four rows come back, and each has counted just the one
        // win.
        Assert.Equal([1, 1, 1, 1], (await missions.UpdateProgress()).Select(row => row.invasion_win));

        var koban = (await save.UpdateUser()).free_point;
        // The id is kept so that both claims name the same log. The first pays 40, the second is
        // refused, and the balance below shows that only one was paid.
        var daily = (await Log("61")).id;
        await missions.Complete(daily);
        await Expect.Refused(() => missions.Complete(daily));
        Assert.Equal(koban + 40, (await save.UpdateUser()).free_point);

        await _server.Pass(TimeSpan.FromDays(1));
        await Invade(player, Config.BattleResult.WIN);
        Assert.Equal("1 1", await States("61", "62")); // a new day's, and the second win of the week
        await missions.Complete((await Log("62")).id);
        Assert.Contains(await player.Services.UgCard.All(), card => card.mg_card!.card_number == TinyMaster.Legend);

        await _server.Pass(TimeSpan.FromDays(1));
        // Two logs of 61 are expected: today's, still open, and yesterday's, achieved but
        // unclaimed. The one claimed on the first day is gone. Sorting the statuses keeps the
        // check independent of the order of the logs.
        var days = (await missions.All()).FindAll(log => log.mg_mission_id == "61");
        Assert.Equal([UgMissionLog.Open, UgMissionLog.Achieved], days.Select(log => log.status).Order()); // yesterday's can still be claimed
        await _server.Pass(TimeSpan.FromDays(30));
        Assert.Equal("0 0", await States("61", "62"));

        // Takes the first match only, which matters once several days' logs share a mission id;
        // the check of the third day therefore filters the whole list instead.
        async Task<UgMissionLog> Log(string mission) => (await missions.All()).First(log => log.mg_mission_id == mission);
        async Task<string> States(params string[] ids)
        {
            var logs = await missions.All();
            return string.Join(' ', ids.Select(id => logs.First(log => log.mg_mission_id == id).status));
        }
    });

    /// <summary>
    /// Mission 65 has progress that a defeat can lower: one win and one defeat leave it open at 70.
    /// Two more wins achieve it, and the three defeats after them must neither reopen it nor block
    /// the claim.
    /// </summary>
    [Fact]
    public void What_has_been_achieved_stays_so_after_a_defeat_until_its_reward_is_claimed() => _server.Loop.Run(async () =>
    {
        var player = await _server.Player();
        var missions = player.Services.UgMission;
        await Invade(player, Config.BattleResult.WIN);
        await Invade(player, Config.BattleResult.LOSE);
        Assert.Equal((UgMissionLog.Open, 70), await Score()); // not achieved yet: it tells where the player stands
        for (var i = 0; i < 2; i++) await Invade(player, Config.BattleResult.WIN);
        for (var i = 0; i < 3; i++) await Invade(player, Config.BattleResult.LOSE);
        Assert.Equal(UgMissionLog.Achieved, (await Score()).Status);
        await missions.Complete((await missions.All()).First(log => log.mg_mission_id == "65").id);

        // Single also checks that there is exactly one log of 65, and throws otherwise.
        async Task<(int Status, int Progress)> Score() => (await missions.All()).Where(log => log.mg_mission_id == "65").Select(log => (log.status, log.progress_count)).Single();
    });

    /// <summary>
    /// Mission 61 is won and claimed a year ahead, then the clock goes back. The log left from the
    /// future must not pass for today's: 61 has to be open again, and a win has to achieve it.
    /// </summary>
    [Fact]
    public void A_clock_that_was_a_year_ahead_stops_no_missions() => _server.Loop.Run(async () =>
    {
        var player = await _server.Player();
        var now = _server.Time.GetUtcNow();
        _server.Time.AdjustTime(now.AddYears(1));
        await Invade(player, Config.BattleResult.WIN);
        await player.Services.UgMission.Complete((await player.Services.UgMission.All()).First(log => log.mg_mission_id == "61").id);
        _server.Time.AdjustTime(now);
        Assert.Equal(UgMissionLog.Open, (await player.Services.UgMission.All()).First(log => log.mg_mission_id == "61").status);
        await Invade(player, Config.BattleResult.WIN);
        Assert.Equal(UgMissionLog.Achieved, (await player.Services.UgMission.All()).First(log => log.mg_mission_id == "61").status);
    });

    [Fact]
    public void A_mission_whose_dates_make_no_sense_is_given_anew() => _server.Loop.Run(async () =>
    {
        var player = await _server.Player();
        // Asking for the missions first makes sure there are rows for the UPDATE to spoil.
        // Afterwards Assert.Single demands one log of 61, so a spoilt row may not show up beside
        // its replacement.
        await player.Services.UgMission.All();
        _server.Sql("UPDATE mission_log SET end_date = '?', limit_date = '9999-12-31'");
        Assert.Equal(UgMissionLog.Open, Assert.Single(await player.Services.UgMission.All(), log => log.mg_mission_id == "61").status);
    });

    [Fact]
    public void An_invasion_counts_once_and_only_against_an_offered_opponent() => _server.Loop.Run(async () =>
    {
        var player = await _server.Player("武蔵");
        var other = await _server.Player("小次郎");
        var (matching, save) = (player.Services.Matching, player.Services.SaveData);

        var opponents = await matching.Invasion(save.Account.id);
        Assert.Equal(["乱波", "小次郎"], opponents.Select(opponent => opponent.up_root.name).Order());
        var rival = opponents.First(opponent => opponent.up_root.name == "小次郎");
        Assert.Equal(30, rival.ug_root.ug_deck!.CardNumbers().Length);
        var secrets = other.Services.SaveData.Account;
        // What is sent about a rival must not give away the account id or user id behind it; the
        // rival is addressed by the id of its ug_root instead.
        Assert.DoesNotContain(secrets.id, JsonHelper.ToJson(opponents));
        Assert.DoesNotContain(other.Services.SaveData.UserID, JsonHelper.ToJson(opponents));

        var after = await matching.InvasionBattleResult(save.Account.ug_root_id, rival.ug_root.id, Config.BattleResult.WIN);
        Assert.True(after.class_point > 0);
        // The same win reported again leaves the points as they were, as the first report used up
        // the offer. Only after Invasion has been called anew does another win count, and that one
        // lifts the player from class 10 to 11.
        Assert.Equal(after.class_point, (await matching.InvasionBattleResult(save.Account.ug_root_id, rival.ug_root.id, Config.BattleResult.WIN)).class_point);
        await matching.Invasion(save.Account.id);
        var top = await matching.InvasionBattleResult(save.Account.ug_root_id, rival.ug_root.id, Config.BattleResult.WIN);
        Assert.Equal(("10", "11"), (after.mg_class_id, top.mg_class_id));
    });

    [Fact]
    public void One_of_the_computers_offered_is_always_of_the_players_own_class() => _server.Loop.Run(async () =>
    {
        var weak = _server.Master.ComputerPlayers[0].ug_root;
        // Adds nine computer players of class 11 with ids made unique by a digit at the end, so
        // that those of the player's class 10 are outnumbered.
        _server.Master.ComputerPlayers.AddRange(Enumerable.Range(1, 9).Select(i => new InvasionResult
        {
            ug_root = new() { id = $"{weak.id}{i}", ug_deck = weak.ug_deck, ug_battle_invasion = new() { mg_class_id = "11", class_point = 300 } },
        }));
        var player = await _server.Player();
        // Repeated so that a lucky choice is unlikely to pass. The order is checked too: the
        // opponent of the player's own class comes first.
        for (var i = 0; i < 9; i++)
            Assert.Equal(["10", "11", "11"], (await player.Services.Matching.Invasion(player.Services.SaveData.Account.id)).Select(opponent => opponent.ug_root.ug_battle_invasion.mg_class_id));
    });

    /// <summary>
    /// The columns are the starting class, the wins booked, the class afterwards and the wins
    /// counted towards the next one. From 20, the second win leads to 21 and sets the count to 0;
    /// in 21 the count reaches 8, and the ninth win clears it without a change of class. The total
    /// keeps all wins.
    /// </summary>
    [Theory]
    [InlineData("20", 2, "21", 0)]
    [InlineData("21", 8, "21", 8)]
    [InlineData("21", 9, "21", 0)] // the top: there always are wins left to win
    public void Enough_wins_lead_up_and_are_counted_anew(string rank, int wins, string after, int counted)
    {
        using var database = new Database(":memory:");
        var player = new Player { Id = 1, AccountId = 2, ViewId = 3, OnlineClassId = rank, InvasionClassId = "10" };
        database.Transact(db =>
        {
            Players.Add(db, player);
            for (var i = 0; i < wins; i++) Outcome.Book(db, _server.Master, new(player, Config.BattleResult.WIN, Online: true, null, null), _server.Time.GetLocalNow().DateTime);
            return true;
        });
        // Reads the same object that was handed to Outcome.Book, which updates it in place, so
        // nothing is loaded back from the database.
        Assert.Equal((after, counted, wins), (player.OnlineClassId, player.OnlineWin, player.OnlineWinTotal));
    }

    [Fact]
    public void The_event_opens_its_stages_one_after_the_other() => _server.Loop.Run(async () =>
    {
        var player = await _server.Player();
        var campaign = player.Services.UgCampaign;
        await campaign.Get(TinyMaster.Campaign);
        Assert.Equal([0, 0], campaign.ugCampaignProgress!.Select(stage => stage.win_count));

        await Fight(TinyMaster.SecondStage, 3); // still closed
        await player.Services.Matching.Invasion(player.Services.SaveData.Account.id);
        await Fight(TinyMaster.SecondStage, 1); // also for who was offered the same opponent elsewhere
        await campaign.Get(TinyMaster.Campaign);
        await Fight(TinyMaster.FirstStage, 2);
        // No campaign.Get comes between the two reports, so the second finds no new offer and must
        // not add a win.
        await Fight(TinyMaster.FirstStage, 2); // the answer got lost, and it is told again
        await campaign.Get(TinyMaster.Campaign);
        await Fight(TinyMaster.SecondStage, 3);

        // Of all the reports so far only two count, one for each stage, and together they make 20
        // points.
        Assert.Equal(20, (await campaign.Get(TinyMaster.Campaign)).point);
        Assert.Equal([1, 1], campaign.ugCampaignProgress!.Select(stage => stage.win_count));
        Assert.Equal(UgMissionLog.Achieved, (await player.Services.UgMission.All()).First(log => log.mg_mission_id == "63").status);

        var koku = (await player.Services.SaveData.UpdateUser()).ug_root.ug_battle_invasion.class_point;
        await Fight(TinyMaster.FirstStage, 2, campaign: "799"); // it has ended during the battle
        // A win reported for a campaign that is not running still earns 100 class points, as an
        // invasion would, while the points of the event stay at 20.
        Assert.Equal(koku + 100, (await player.Services.SaveData.UpdateUser()).ug_root.ug_battle_invasion.class_point);
        Assert.Equal(20, (await campaign.Get(TinyMaster.Campaign)).point);

        // Puts in place the handover that a battle would have left, with deck, campaign and stage,
        // then reports a win. It must be set before the report, which is not told the stage
        // itself. Within this function campaign is an id, not the service of the same name
        // outside.
        async Task Fight(string stage, int deck, string campaign = TinyMaster.Campaign)
        {
            player.Handover.Battle = new(new(), new(DeckNumber: deck)) { CampaignId = campaign, CampaignProgressId = stage };
            await player.Services.Matching.CampaignBattleResult(player.Services.SaveData.Account.ug_root_id, TinyMaster.Invader, Config.BattleResult.WIN);
        }
    });

    [Fact]
    public void Notices_are_new_until_they_are_read() => _server.Loop.Run(async () =>
    {
        var news = (await _server.Player()).Services.MpInfo;
        // The order of the calls is the point: fetching the notices with All is what marks them as
        // read.
        Assert.True(await news.Unread());
        Assert.Equal("開戦", Assert.Single(await news.All()).subject);
        Assert.False(await news.Unread());
    });

    /// <summary>
    /// Fetches new opponents before each report, so that calling it repeatedly makes every result
    /// count, and picks the first one offered.
    /// </summary>
    private static async Task Invade(Session player, Config.BattleResult result)
    {
        var account = player.Services.SaveData.Account;
        var opponents = await player.Services.Matching.Invasion(account.id);
        await player.Services.Matching.InvasionBattleResult(account.ug_root_id, opponents[0].ug_root.id, result);
    }
}
