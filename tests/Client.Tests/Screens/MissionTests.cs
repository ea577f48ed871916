using Model;
using Screens.Menu;

namespace Client.Tests.Screens;

public sealed class MissionTests : IDisposable
{
    private static readonly DateTime Today = new(2026, 5, 10, 12, 0, 0);

    private readonly FakeScreen _screen = new(calendar: new FixedDay(Today));

    public void Dispose() => _screen.Dispose();

    private static UgMissionLog Log(MissionCategory category, int type, int target, int status = UgMissionLog.Open, int count = 0, string card = "") => new()
    {
        id = $"{category}{type}{target}", status = status, progress_count = count, date = "2026-05-10", limit_date = "2026-05-11 00:00:00",
        mg_mission = new()
        {
            mission_number = type, number = target, misson_date_end = "2026-05-31 23:59:59", mg_mission_category_id = $"{(int)category}",
            mg_mission_category = new() { sort = (int)category }, mg_reward = new() { mg_card_id = card }, ms_purchase_item = new() { point = 1000 },
        },
    };

    [Fact]
    public void Rewards_come_first_and_a_ladder_shows_only_its_next_step()
    {
        var order = Missions.Order(
        [
            Log(MissionCategory.DAILY, 2, 1, UgMissionLog.Received), Log(MissionCategory.EVENT, 6, 9), Log(MissionCategory.EVENT, 6, 3),
            Log(MissionCategory.DAILY, 2, 3), Log(MissionCategory.DAILY, 2, 5), Log(MissionCategory.STANDING, 2, 5, UgMissionLog.Achieved), Log(MissionCategory.WEEKLY, 2, 5),
        ]);
        Assert.Equal(["STANDING25", "DAILY23", "WEEKLY25", "EVENT63", "EVENT69", "DAILY21"], order.Select(log => log.id));
    }

    [Theory]
    [InlineData(0, 1, 1, 1)] // the lesson has been won
    [InlineData(0, 2, 0, 1)]
    [InlineData(0, 6, 0, 1)]
    [InlineData(1, 4, 0, 1)]
    [InlineData(2, 3, 3, 3)]
    [InlineData(2, 9, 5, 9)]
    [InlineData(3, 9, 2, 9)]
    [InlineData(4, 9, 7, 9)]
    [InlineData(5, 500, 40, 500)]
    [InlineData(8, 9, 4, 9)]
    [InlineData(-1, 9, 4, 9)]
    public void Each_kind_counts_its_own(int type, int target, int count, int of) => _screen.Play(async () =>
    {
        _screen.Server["app/ug_mission/progress/root/"] = """[{"mg_mission_category_id":"1","online_win":5,"invasion_win":2,"invasion_rank":40}]""";
        await _screen.Session.Services.UgMission.UpdateProgress();
        await _screen.Session.Services.SaveData.SetPhase(2);
        var mission = new Mission(Log(MissionCategory.DAILY, type, target, count: 4), _screen.Session);
        Assert.Equal((count, of, count == of), (mission.Count, mission.Target, mission.IsComplete));
    });

    [Theory]
    [InlineData(MissionCategory.DAILY, UgMissionLog.Achieved, "2026-05-10 23:59:59", "受取期限：本日まで")]
    [InlineData(MissionCategory.DAILY, UgMissionLog.Achieved, "2026-05-11 00:00:00", "受取期限：残り1日")]
    [InlineData(MissionCategory.DAILY, UgMissionLog.Achieved, "2026-04-01 00:00:00", "受取期限：本日まで")]
    [InlineData(MissionCategory.DAILY, UgMissionLog.Achieved, "soon", "")]
    [InlineData(MissionCategory.STANDING, UgMissionLog.Achieved, "2026-05-11 00:00:00", "")]
    [InlineData(MissionCategory.DAILY, UgMissionLog.Open, "2026-05-11 00:00:00", "")]
    [InlineData(MissionCategory.EVENT, UgMissionLog.Open, "", "開催期間：残り21日")]
    [InlineData(MissionCategory.EVENT, UgMissionLog.Received, "", "")]
    public void Terms_are_told_in_days(MissionCategory category, int status, string limit, string term)
    {
        var log = Log(category, 8, 3, status);
        log.limit_date = limit;
        Assert.Equal(term, new Mission(log, _screen.Session).Term);
    }

    [Fact]
    public void The_list_opens_at_a_reward_and_is_new_only_once() => _screen.Play(async () =>
    {
        _screen.Server["app/ug_mission/progress/root/"] = "[]";
        _screen.Server["app/ug_mission/all/root/"] = """
            [{"id":"a","status":0,"date":"2026-05-10","mg_mission":{"number":3,"mission_number":8,"mg_mission_category":{"sort":1},"mg_reward":{}}},
             {"id":"b","status":1,"date":"2026-05-10","mg_mission":{"number":3,"mission_number":8,"mg_mission_category":{"sort":3},"mg_reward":{}}}]
            """;
        foreach (var isNew in new[] { true, false })
        {
            var missions = new Missions(_screen);
            await missions.Load();
            Assert.Equal(("b", isNew), (missions.Shown[0].Log.id, missions.Shown[0].IsNew));
            missions.Leave();
        }
    });

    [Fact]
    public void A_reward_is_claimed_once() => _screen.Play(async () =>
    {
        var missions = new Missions(_screen);
        var mission = new Mission(Log(MissionCategory.DAILY, 8, 3, count: 3), _screen.Session);
        _screen.Server["app/ug_mission/complete/"] = "";
        var shown = 0;
        Task Received()
        {
            shown++;
            return missions.Claim(mission, Received);
        }
        await missions.Claim(mission, Received);
        Assert.True(mission.IsReceived);
        await missions.Claim(mission, Received);
        Assert.Equal(1, shown);
        Assert.Single(_screen.Server.Paths, "app/ug_mission/complete/");
        Assert.Equal([Config.SE.OK, Config.SE.BEEP], _screen.Sound.Heard);
    });

    [Fact]
    public void A_claim_that_fails_leaves_the_reward_where_it_is() => _screen.Play(async () =>
    {
        var mission = new Mission(Log(MissionCategory.DAILY, 8, 3, UgMissionLog.Achieved), _screen.Session);
        _screen.Server.Replies["app/ug_mission/complete/"] = _ => (500, "");
        await new Missions(_screen).Claim(mission, () => throw new InvalidOperationException());
        Assert.True(mission.IsComplete);
        Assert.True(_screen.IsDisconnected);
    });

    private sealed class FixedDay(DateTime day) : TimeProvider
    {
        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
        public override DateTimeOffset GetUtcNow() => new(day, TimeSpan.Zero);
    }
}
