/*
 * Shows the lessons as rows to tap, with one summary below them. Shown lets LessonList finish the
 * last battle, and ShowMenu then builds the list unless another battle follows at once. A tap
 * plays a lesson, while holding a row puts its summary on the paper. A story clears the menu
 * before it is told.
 */
using Story;

namespace Screens.Lessons;

[Scene(SceneName.TUTORIAL)]
public sealed class TutorialSP : Screen
{
    /// <summary>
    /// The middle of the row for lesson Number - 1, from top to bottom; a further lesson needs a
    /// further entry.
    /// </summary>
    private static readonly float[] Rows = [215, 322, 434, 542, 655, 767];

    private readonly LessonList _lessons;
    private readonly Node _menu = new();
    private Node _summary = new();

    public TutorialSP() => _lessons = new(this, Tell);

    public override Task Load()
    {
        Add(new Sprite("evening"));
        Add(_menu);
        return Task.CompletedTask;
    }

    public override void Shown()
    {
        base.Shown();
        Start(async () =>
        {
            if (await _lessons.Begin()) ShowMenu();
        });
    }

    private async Task Tell(string story)
    {
        _menu.Clear();
        await Scenes.TellStory(story);
    }

    private void ShowMenu()
    {
        _menu.Clear();
        _ = Sound.PlayBGM("M06");
        _menu.Add(new Curtain("指南", "天下への道を歩み\n戦い方を学ぶ"));
        // The list is made at once because Select is lazy: the rows must be added before the arrow
        // that lies over them, and not a second time when they are used below.
        var rows = Lesson.All.Select(AddRow).ToList();
        if (_lessons.Next is { } next) AddArrow(Rows[next.Number - 1]);
        _summary = _menu.Add(new Node());
        ShowSummary();
        // Until the player may leave, going back means quitting the game, and the bar for it at
        // the foot is left out.
        Back = () => Start(_lessons.CanLeave ? _lessons.Leave : Quit);
        if (_lessons.CanLeave) _menu.Add(new Sill(Back)).At(0, 1168);
        if (Stage!.Input.HasKeys) Stage.Input.Selected = rows[_lessons.Selected.Number - 1];
        rows.Rise();
    }

    private LessonRow AddRow(Lesson lesson) =>
        _menu.Add(new LessonRow(lesson, _lessons)).Centre(360, Rows[lesson.Number - 1]).OnHold(() =>
        {
            // Explain ignores a closed lesson, so the summary is then redrawn as it was.
            _lessons.Explain(lesson);
            ShowSummary();
        });

    private void AddArrow(float y)
    {
        var arrow = _menu.Add(new Sprite("lesson_arrow")).Centre(646, y);
        arrow.Swing(nameof(AddArrow), 0.5, t => arrow.Position = new(646 - 20 * t, y));
    }

    private void ShowSummary()
    {
        _summary.Clear();
        _summary.Add(new LessonSummary(_lessons.Told)).At(24, 838);
    }
}
