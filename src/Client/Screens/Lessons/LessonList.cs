using Model;
using Screens.Versus;
using Service;

namespace Screens.Lessons;

/// <summary>Which lessons are open, how one is played, and what follows its battle.</summary>
/// <param name="tell">Has a story told over the screen.</param>
/// <param name="isBinding">Nobody leaves before the first victory.</param>
public sealed class LessonList(IScreen screen, Func<string, Task> tell, bool isBinding = true)
{
    private const int Ambush = 5;

    private Handover Handover => screen.Session.Handover;
    private SaveData Save => screen.Session.Services.SaveData;

    /// <summary>A story is being told, or the screen is being left.</summary>
    public bool IsBusy { get; private set; }

    /// <summary>How many lessons are open; the last of them is the next to be won.</summary>
    public int Open => Save.TutorialParam.phase;

    /// <summary>The lesson that the next battle belongs to; none when all have been won.</summary>
    public Lesson? Next => Open < Lesson.All.Count ? Lesson.All[Open - 1] : null;

    public Lesson Selected { get; private set; } = Lesson.All[0];

    /// <summary>The lesson whose summary is on the paper.</summary>
    public Lesson Told { get; private set; } = Lesson.All[0];

    public bool CanLeave => !isBinding || !Save.IsTutorial;

    /// <summary>Tells the end of a lesson that has just been won. Its battle counts once, whatever battles follow.</summary>
    /// <returns>False when the next battle follows at once.</returns>
    public async Task<bool> Begin()
    {
        IsBusy = true;
        if (!Save.TutorialParam.firstOpen) await Save.UpdateFirstOpen();
        var (fought, won) = (Handover.Battle.Lesson, Handover.BattleResult == Config.BattleResult.WIN);
        if (fought > 0) Handover.Battle = new(new(), new()); // its end is told once, and its deck is none of the player's
        Selected = Lesson.All[(fought > 0 ? After(fought, won) : Open) - 1];
        if (fought > 0 && won)
        {
            await Save.WinLesson(fought);
            if (fought == Ambush)
            {
                await Play(Lesson.All[Ambush]);
                return false;
            }
            await tell(Lesson.All[fought - 1].Ending);
        }
        Told = Lesson.All[Math.Min(Open, Ambush) - 1];
        IsBusy = false;
        return true;
    }

    public bool IsOpen(Lesson lesson) => lesson.Number <= Open;

    public bool IsWon(Lesson lesson) => lesson.Number < Open || Open == Lesson.All.Count;

    /// <summary>Goes on by some lessons, from the last to the first and round again, and tells of the one it comes to.</summary>
    public void Move(int by)
    {
        if (IsBusy) return;
        screen.Sound.PlaySE(Config.SE.CURSOR);
        Selected = Told = Lesson.All[(Selected.Number - 1 + by + Lesson.All.Count) % Lesson.All.Count];
    }

    /// <summary>Puts a lesson's summary on the paper.</summary>
    public void Explain(Lesson lesson)
    {
        if (!IsBusy && IsOpen(lesson)) Selected = Told = lesson;
    }

    public async Task Choose(Lesson lesson)
    {
        if (IsBusy) return;
        Selected = lesson;
        if (!IsOpen(lesson))
        {
            await screen.Refuse(lesson.Number > Ambush ? $"「{Lesson.All[Ambush - 1].Title}」に勝つと、\n続けて戦います" : "一つ前の指南に勝つと\n受けられるようになります");
            return;
        }
        screen.Sound.PlaySE(Config.SE.OK);
        await Play(lesson);
    }

    /// <summary>Without its pictures the game begins anew.</summary>
    public async Task Leave()
    {
        if (IsBusy || !CanLeave) return;
        IsBusy = true;
        if (screen.Session.Archives.IsResourceDownloaded)
        {
            screen.Sound.PlaySE(Config.SE.CANCEL);
            screen.ChangeScene(SceneName.MAIN_MENU);
            return;
        }
        await screen.Session.Archives.Uninstall();
        screen.ChangeScene(SceneName.CREATE_USER);
    }

    /// <summary>The button that the cursor stands on after a battle.</summary>
    private static int After(int lesson, bool won) => lesson < Ambush ? lesson + (won ? 1 : 0) : won ? 1 : Ambush;

    /// <summary>The story, then the battle: this screen is done with.</summary>
    private async Task Play(Lesson lesson)
    {
        IsBusy = true;
        MgStage? stage = null;
        if (!await screen.Online(async () => stage = await screen.Session.Services.MgStage.GetName(lesson.Stage) ?? throw new WebFailure($"There is no stage {lesson.Stage}."))) return;
        await tell(lesson.Story);
        var (player, enemy) = (new BattlePlayerInfo(Config.TUTORIAL_PLAYER_ID, "殿", lesson.Number), new BattlePlayerInfo(Config.TUTORIAL_ENEMY_ID, lesson.Opponent, lesson.Number));
        screen.Begin(new(player, enemy, stage) { Lesson = lesson.Number, HasCarelessEnemy = true });
    }
}
