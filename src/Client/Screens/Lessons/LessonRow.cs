using Model;

namespace Screens.Lessons;

/// <summary>A lesson in the list: its number on cloth, what it is about, and whom it is fought against.</summary>
public sealed class LessonRow : CustomButton
{
    private const float MarkX = 618;
    public LessonRow(Lesson lesson, bool isNext, Func<Task> tap) : base(isNext ? "lesson_row_next" : "lesson_row", tap, 672, 104)
    {
        Add(new Text(lesson.Numeral, 40) { Face = Engine.Face.Brush }).Centre(22, 49);
        Add(new Text(lesson.Title, 44, Palette.Ink) { Face = Engine.Face.Brush }).At(60, 37, 0, 0.5f);
        Add(new Text(lesson.Note, 22, Palette.Note)).At(60, 76, 0, 0.5f);
        if (isNext) Add(new Sprite("row_ready", 672, 104));
    }

    /// <summary>The opponent's head and shoulders; nobody knows yet who waits in a lesson that is still closed.</summary>
    public void ShowOpponent(MgCard card, bool isKnown)
    {
        var window = Add(new Node { Clip = true }).Sized(130, 96).At(370, 3);
        var bust = window.Add(new Sprite(124, 139) { Color = isKnown ? Color.White : Palette.Ink }).At(3, 4);
        _ = bust.Show(card.GetFanTexture(Stage!.Textures));
    }

    public void MarkWon() => Add(new Sprite("stamp_done")).Centre(MarkX, 49);

    /// <summary>Closed until the lesson before it is won.</summary>
    public void Close()
    {
        Add(new Sprite("row_cover", 672, 104));
        Add(new Sprite("lock")).Centre(MarkX, 49);
    }
}
