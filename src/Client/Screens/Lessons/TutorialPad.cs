/*
 * Shows the lessons as a list that is moved through with keys, with the opponent and the summary
 * of the selected one beside it. LessonList holds the state: which lessons are open, which is
 * selected and whether a story is running. Shown lets it finish the last battle first and builds
 * the menu only afterwards. Keys go to LessonList, and Point then redraws what depends on the
 * selection. Telling a story clears the menu away.
 */
using Story;

namespace Screens.Lessons;

/// <summary>The lessons on a wide screen: the list at the left, and what the chosen one is about.</summary>
[Scene(SceneName.TUTORIAL, IsPad = true)]
public sealed class TutorialPad : WideScreen
{
    private const float Step = 128;

    private readonly LessonList _lessons;
    private readonly Sprite _focus = new("focus", LessonRow.RowWidth + 22, 126);
    private readonly Node _menu = new(), _told = new();
    private RowWindow _rows = null!;

    /// <summary>
    /// Not binding, so CanLeave is always true here and the cancel key works even before the first
    /// victory.
    /// </summary>
    public TutorialPad() => _lessons = new(this, Tell, isBinding: false);

    public override Task Load()
    {
        Lay("指南", "wide_evening");
        Add(_menu);
        return Task.CompletedTask;
    }

    public override void Shown()
    {
        base.Shown();
        Start(async () =>
        {
            // False means that the next battle follows at once, so no menu is built that would
            // flash up before it.
            if (await _lessons.Begin()) ShowMenu();
        });
    }

    public override bool TakeKey(Key key)
    {
        // Keys are swallowed while a story is told or the screen is being left. The rows don't
        // exist before ShowMenu, so Point must not be reached by then.
        if (_lessons.IsBusy) return true;
        if (key is Key.Up or Key.Down)
        {
            _lessons.Move(key == Key.Up ? -1 : 1);
            Point();
        }
        else if (key.IsOk) Start(() => _lessons.Choose(_lessons.Selected));
        else if (key.IsCancel) Start(_lessons.Leave);
        return true;
    }

    private async Task Tell(string story)
    {
        // Takes the pointer off the list before its rows are cleared away.
        Guide.Point(null);
        _menu.Clear();
        await Scenes.TellStory(story);
    }

    private void ShowMenu()
    {
        _ = Sound.PlayBGM("M06");
        _rows = _menu.Add(new RowWindow([.. Lesson.All.Select(lesson => new LessonRow(lesson, _lessons))], LessonRow.RowWidth, Step, Lesson.All.Count)).At(152, 166);
        // The same node is added again after a clearing; Point fills it with new content.
        _menu.Add(_told);
        Guide.Keys(Hint.ChooseDown, new("始める", Key.A), Hint.Back);
        Point();
    }

    private void Point()
    {
        var lesson = _lessons.Selected;
        // Lesson numbers begin at 1 and rows at 0, so lesson 3 is row 2.
        _rows.Show(lesson.Number - 1, _focus);
        _told.Clear();
        var opponent = _told.Add(new Sprite("panel_dark", 940, 440)).At(900, 130);
        opponent.Add(new Text("相手", 32, Palette.PaleGold)).At(52, 76, 0, 0.5f);
        opponent.Add(new Text(_lessons.IsOpen(lesson) ? lesson.Opponent : "？", 100) { Face = Face.Brush, Fit = 500 }).At(48, 176, 0, 0.5f);
        opponent.Add(new Text(lesson.Note, 36, Palette.Paper)).At(52, 290, 0, 0.5f);
        // The opponent of a closed lesson is tinted nearly black, to go with the question mark in
        // place of his name.
        var picture = opponent.Add(new Sprite(340, 400) { Cover = true, Keep = new(0.5f, 0.3f), Color = _lessons.IsOpen(lesson) ? Color.White : new(30, 26, 24) }).At(580, 20);
        if (Session.Services.MgCard.GetMgCard(lesson.Card) is { } card) _ = picture.Show(card.GetViewerTexture(Stage!.Textures));
        _told.Add(new LessonSummary(lesson).Scaled(1.4f)).At(900, 586);
    }
}
