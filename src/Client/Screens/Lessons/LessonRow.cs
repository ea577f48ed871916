namespace Screens.Lessons;

/// <summary>A lesson in the list: its number on cloth, what it is about, whom it is fought against, and whether it is open or won.</summary>
public sealed class LessonRow : CustomButton
{
    public const float RowWidth = 672, RowHeight = 104;

    private const float MarkX = 618;

    private readonly string _opponent;
    private readonly Sprite _bust;

    public LessonRow(Lesson lesson, LessonList lessons) : base(lesson == lessons.Next ? "lesson_row_next" : "lesson_row", () => lessons.Choose(lesson), RowWidth, RowHeight)
    {
        var isOpen = lessons.IsOpen(lesson);
        _opponent = lesson.Card;
        Add(new Text(lesson.Numeral, 40) { Face = Engine.Face.Brush }).Centre(22, 49);
        Add(new Text(lesson.Title, 44, Palette.Ink) { Face = Engine.Face.Brush }).At(60, 37, 0, 0.5f);
        Add(new Text(lesson.Note, 22, Palette.Note)).At(60, 76, 0, 0.5f);
        // The opponent's head and shoulders; nobody knows yet who waits in a lesson that is still closed.
        var window = Add(new Node { Clip = true }).Sized(130, 96).At(370, 3);
        _bust = window.Add(new Sprite(112, 126) { Color = isOpen ? Color.White : Palette.Ink }).At(9, 3);
        if (lesson == lessons.Next) Add(new Sprite("row_ready", RowWidth, RowHeight));
        if (lessons.IsWon(lesson)) Add(new Sprite("stamp_done")).Centre(MarkX, 49);
        if (isOpen) return;
        Add(new Sprite("row_cover", RowWidth, RowHeight));
        Add(new Sprite("lock")).Centre(MarkX, 49);
    }

    protected override void Entered()
    {
        base.Entered();
        if (Stage!.Session.Services.MgCard.GetMgCard(_opponent) is { } card) _ = _bust.Show(card.GetFanTexture(Stage.Textures));
    }
}
