using Model;
using Screens.Lessons;

namespace Client.Tests.Screens;

public sealed class LessonTests : IDisposable
{
    private readonly FakeScreen _screen = new();
    private readonly List<string> _told = [];
    private readonly LessonList _lessons;

    public LessonTests()
    {
        _lessons = Enter();
        _screen.Server["app/mg_stage/all"] = JsonHelper.ToJson(Lesson.All.Select(lesson => new MgStage { id = lesson.Stage, name = lesson.Stage }).ToList());
    }

    public void Dispose() => _screen.Dispose();

    [Fact]
    public void Each_victory_opens_the_next_lesson_and_the_last_two_follow_each_other() => _screen.Play(async () =>
    {
        Assert.False(_lessons.CanLeave);
        for (var number = 1; number <= 4; number++)
        {
            await Fight(number, Config.BattleResult.WIN);
            Assert.Equal([$"sinan_0{number}.json", $"sinan_0{number}_end.json"], _told);
            Assert.Equal(number + 1, Save.phase);
        }
        await Fight(5, Config.BattleResult.WIN);
        Assert.Equal(["sinan_05.json", "sinan_06.json"], _told);
        Assert.Equal((5, 6, "徳川家康"), (Save.phase, Handover.Battle.Player.DeckNumber, Handover.Battle.Enemy.Name));
        Handover.BattleResult = Config.BattleResult.WIN;
        var lessons = Enter();
        await lessons.Begin();
        Assert.Equal("sinan_06_end.json", _told[^1]);
        Assert.Null(lessons.Next);
        Assert.Equal(1, Handover.Battle.Player.DeckNumber); // later battles begin with a deck of the player's own
        Assert.All(Lesson.All, lesson => Assert.True(lessons.IsWon(lesson)));
    });

    [Fact]
    public void Nothing_is_chosen_before_the_list_is_there() => _screen.Play(async () =>
    {
        var opening = _lessons.Begin();
        Assert.True(_lessons.IsBusy);
        await opening;
        Assert.False(_lessons.IsBusy);
    });

    [Fact]
    public void A_lost_lesson_is_not_won_by_another_battle() => _screen.Play(async () =>
    {
        await Fight(1, Config.BattleResult.LOSE);
        Handover.BattleResult = Config.BattleResult.WIN;
        await Enter().Begin();
        Assert.Equal(["sinan_01.json"], _told);
        Assert.Equal(1, Save.phase);
    });

    [Fact]
    public void Who_has_lost_the_last_battle_is_told_the_way_back_to_it() => _screen.Play(async () =>
    {
        await _screen.Session.Services.SaveData.SetPhase(5);
        await Fight(5, Config.BattleResult.WIN);
        Handover.BattleResult = Config.BattleResult.LOSE;
        var lessons = Enter();
        await lessons.Begin();
        Assert.Equal((5, 5), (lessons.Selected.Number, lessons.Told.Number));
        await lessons.Choose(Lesson.All[5]);
        Assert.Equal(["「軍師の謀」に勝つと、\n続けて戦います"], _screen.Told);
    });

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    [InlineData(6)]
    public void The_list_opens_on_the_last_open_lesson(int open) => _screen.Play(async () =>
    {
        await _screen.Session.Services.SaveData.SetPhase(open);
        await _lessons.Begin();
        Assert.Equal(open, _lessons.Selected.Number);
    });

    [Fact]
    public void A_closed_lesson_only_sounds_and_one_without_its_stage_is_not_begun() => _screen.Play(async () =>
    {
        await _lessons.Begin();
        await _lessons.Choose(Lesson.All[1]);
        Assert.Equal([Config.SE.BEEP], _screen.Sound.Heard);
        _screen.Server["app/mg_stage/all"] = "[]";
        await _lessons.Choose(Lesson.All[0]);
        Assert.True(_screen.IsDisconnected);
        Assert.Empty(_told);
        Assert.Empty(_screen.Went);
    });

    private Handover Handover => _screen.Session.Handover;
    private Service.TutorialPhase Save => _screen.Session.Services.SaveData.TutorialParam;

    private LessonList Enter() => new(_screen, story =>
    {
        _told.Add(story);
        return Task.CompletedTask;
    });

    /// <summary>Chooses a lesson, fights its battle and comes back.</summary>
    private async Task Fight(int number, Config.BattleResult result)
    {
        _told.Clear();
        var lessons = Enter();
        await lessons.Begin();
        await lessons.Choose(Lesson.All[number - 1]);
        Assert.Equal(SceneName.BATTLE, _screen.Went[^1]);
        Assert.Equal($"チュートリアル{number}", Handover.Battle.Stage?.name);
        Handover.BattleResult = result;
        await Enter().Begin();
    }
}
