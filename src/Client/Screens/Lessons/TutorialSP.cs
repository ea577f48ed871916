using Story;

namespace Screens.Lessons;

[Scene(SceneName.TUTORIAL)]
public sealed class TutorialSP : Screen, IKeyTaker
{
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
            await _lessons.Begin();
            if (!_lessons.IsBusy) ShowMenu();
        });
    }

    public bool TakeKey(Key key)
    {
        if (key.IsCancel) Start(_lessons.Leave);
        return key.IsCancel;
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
        var rows = Lesson.All.Select(AddRow).ToList();
        if (_lessons.Next is { } next) AddArrow(Rows[next.Number - 1]);
        _summary = _menu.Add(new Node());
        ShowSummary();
        if (_lessons.CanLeave) _menu.Add(new Sill(() => Start(_lessons.Leave))).At(0, 1168);
        rows.Rise();
    }

    private LessonRow AddRow(Lesson lesson)
    {
        var row = _menu.Add(new LessonRow(lesson, lesson == _lessons.Next, () => _lessons.Choose(lesson))).Centre(360, Rows[lesson.Number - 1]);
        if (Session.Services.MgCard.GetMgCard(lesson.Card) is { } card) row.ShowOpponent(card, _lessons.IsOpen(lesson));
        if (_lessons.IsWon(lesson)) row.MarkWon();
        if (!_lessons.IsOpen(lesson)) row.Close();
        return row.OnHold(() =>
        {
            _lessons.Explain(lesson);
            ShowSummary();
        });
    }

    private void AddArrow(float y)
    {
        var arrow = _menu.Add(new Sprite("lesson_arrow")).Centre(646, y);
        arrow.Swing(nameof(AddArrow), 0.5, t => arrow.Position = new(646 - 20 * t, y));
    }

    private void ShowSummary()
    {
        var lesson = _lessons.Told;
        _summary.Clear();
        var paper = _summary.Add(new Sprite("panel_paper", 672, 316)).At(24, 838);
        if (Session.Services.MgCard.GetMgCard(lesson.Speaker) is { } speaker)
            _ = paper.Add(new Sprite(200, 225)).At(446, 80).Show(speaker.GetFanTexture(Stage!.Textures));
        paper.Add(new Text($"第{lesson.Numeral}話　{lesson.Title}", 40, Palette.Ink) { Face = Face.Brush }).At(38, 58, 0, 0.5f);
        paper.Add(new Text(lesson.Summary, 25, Palette.Ink) { Wrap = 434 }).At(38, 98);
    }
}
