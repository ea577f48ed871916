/*
 * Lays out one lesson's title, summary text and speaker on a paper panel; the texts are set when
 * it is built, the speaker's picture when it enters the stage.
 */
namespace Screens.Lessons;

/// <summary>What a lesson is about, and who tells it.</summary>
public sealed class LessonSummary : Node
{
    private readonly Lesson _lesson;
    private readonly Sprite _speaker = new(200, 225);

    public LessonSummary(Lesson lesson)
    {
        _lesson = lesson;
        (Size, Pivot) = (new(672, 316), default);
        Add(new Sprite("panel_paper", Width, Height));
        Add(_speaker).At(446, 80);
        Add(new Text($"第{lesson.Numeral}話　{lesson.Title}", 40, Palette.Ink) { Face = Face.Brush }).At(38, 58, 0, 0.5f);
        Add(new Text(lesson.Summary, 22, Palette.Ink) { Wrap = 434 }).At(38, 98);
    }

    protected override void Entered()
    {
        // The picture needs the stage's textures, so it can't be fetched in the constructor. When
        // the card isn't found, the panel keeps its text without a speaker.
        if (Stage!.Session.Services.MgCard.GetMgCard(_lesson.Speaker) is { } speaker) _ = _speaker.Show(speaker.GetFanTexture(Stage.Textures));
    }
}
