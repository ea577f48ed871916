namespace Engine;

/// <summary>A picture of its natural size, or stretched to a given one; sheets' boxes keep their borders.</summary>
public class Sprite : Node
{
    private readonly bool _natural;
    private int _request;

    public Sprite(string name) : this(name, 0, 0) => _natural = true;

    public Sprite(string name, float width, float height)
    {
        Name = name;
        Size = new(width, height);
    }

    public Sprite(Image image)
    {
        Image = image;
        Size = image.Size;
    }

    /// <summary>A place for a picture that is still to come.</summary>
    public Sprite(float width, float height) => Size = new(width, height);

    /// <summary>One of the pictures that come with the program.</summary>
    public string? Name
    {
        get;
        set
        {
            _request++;
            Set(ref field, value);
            if (Stage != null) Entered();
        }
    }

    public Image? Image { get; set => Set(ref field, value); }

    /// <summary>Fills the place of a picture that is still on its way.</summary>
    public Color? Blank { get; init; }

    /// <summary>Fills the rectangle without distortion, cutting off what is too much.</summary>
    public bool Cover { get; set => Set(ref field, value); }

    /// <summary>The part of the picture that stays when it is cut off: (0.5, 0) is its upper edge.</summary>
    public Vector2 Keep { get; init; } = new(0.5f);

    /// <summary>Shines on what lies below, instead of covering it.</summary>
    public bool IsLight { get; set => Set(ref field, value); }

    /// <summary>How much of the picture is shown, from the left: a bar.</summary>
    public float Filled { get; set => Set(ref field, value); } = 1;

    /// <summary>Shows a picture when it has come. Of several requests the latest wins, and a failed one leaves a stand-in.</summary>
    public async Task Show(Task<Image> coming)
    {
        var request = ++_request;
        Image? image;
        try
        {
            image = await coming;
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            Stage?.Session.Log.Error("Picture", e);
            image = null;
        }
        if (request == _request) Image = image ?? Stage?.Pictures.Missing;
    }

    protected override void Entered()
    {
        if (Name == null) return;
        Image = Stage!.Pictures[Name];
        Image.Want();
        if (_natural) Size = Image.Size;
    }

    protected override void Draw(Canvas canvas)
    {
        var area = new Rect(default, Size);
        if (Blank is { } blank && Image is not { Texture: not null }) canvas.Fill(area, blank);
        if (Image is not { } image || Filled <= 0) return;
        canvas.IsLight = IsLight;
        if (Filled < 1)
        {
            // A bar with borders is drawn whole and cut, so that its frame doesn't shrink.
            var clip = canvas.Clip;
            canvas.Clip = clip.Intersect((area with { Width = Width * Filled }).Transform(canvas.Transform));
            canvas.Draw(image, area, Color);
            canvas.Clip = clip;
        }
        else if (Cover && image.Size is { X: > 0, Y: > 0 } size)
        {
            var seen = Size / Math.Max(Width / size.X, Height / size.Y);
            canvas.Draw(image, area, new(image.Area.Position + (size - seen) * Keep, seen), Color);
        }
        else canvas.Draw(image, area, Color);
        canvas.IsLight = false;
    }
}

/// <summary>A plain rectangle, of one colour or shaded from top to bottom.</summary>
public class Box : Node
{
    public Box(float width, float height, Color color) => (Size, Color) = (new(width, height), color);

    public Color? Bottom { get; set => Set(ref field, value); }

    protected override void Draw(Canvas canvas) => canvas.Fill(new(default, Size), Color, Bottom ?? Color);
}
