namespace Ui;

/// <summary>
/// One entry of any list: cloth with a picture at the left, paper with text at the right.
/// Whoever makes it adds what else belongs on it; <see cref="PaperLeft"/> is where text begins.
/// </summary>
public class Row : CustomButton
{
    public const float ClothWidth = 112, PaperLeft = 136, StandardWidth = 672, StandardHeight = 128;

    private Sprite? _mark, _new, _stamp;

    /// <param name="tap">Nothing, if the row only shows something.</param>
    public Row(string face = "row_menu", Func<Task>? tap = null, float width = StandardWidth, float height = StandardHeight)
        : base(face, tap ?? (() => Task.CompletedTask), width, height)
    {
        if (tap == null) Touch = null;
    }

    /// <summary>Puts a picture on the middle of the cloth.</summary>
    public T Show<T>(T picture) where T : Node => Add(picture).Centre(ClothWidth / 2 + 1, Height / 2 - 2);

    /// <summary>The usual two lines: a name and a note below it.</summary>
    public Row Write(string name, string note = "", Face hand = Engine.Face.Text)
    {
        var room = Width - PaperLeft - 12;
        var size = hand == Engine.Face.Brush ? 46 : 30;
        var middle = Height / 2 - 2;
        Add(new Text(name, size, Palette.Ink) { Face = hand, Fit = room }).At(PaperLeft, note == "" ? middle : middle - 20, 0, 0.5f);
        if (note != "") Add(new Text(note, 22, Palette.Note) { Fit = room }).At(PaperLeft, middle + 24, 0, 0.5f);
        return this;
    }

    /// <summary>Waiting for the player's tap, an ordinary entry, or done with and stamped.</summary>
    public RowState State
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            _mark?.Remove();
            _mark = value switch
            {
                RowState.Ready => Add(new Sprite("row_ready", Width, Height)),
                RowState.Done => Add(new Sprite("row_cover", Width, Height) { Layer = 1 }),
                _ => null,
            };
            _stamp = value == RowState.Done ? _mark!.Add(new Sprite("stamp_done")).Centre(ClothWidth / 2 + 1, Height / 2 - 2) : null;
        }
    }

    /// <summary>Lets the stamp of a row that is done with come down on it.</summary>
    public Task Stamp() => _stamp?.Scaled(1.6f).ScaleTo(1, 0.15, Eases.In) ?? Task.CompletedTask;

    public bool IsNew
    {
        set
        {
            _new?.Remove();
            _new = value ? Add(new Sprite("new", 48, 48) { Layer = 2 }).At(-14, -10) : null;
        }
    }
}

public enum RowState { Plain, Ready, Done }
