namespace Ui;

/// <summary>The camp's curtain across the top of a menu screen, with the screen's title and a note of at most two lines.</summary>
public sealed class Curtain : Node
{
    private const float Margin = 24, Middle = 42, CaptionRoom = 440;

    private readonly Text _title, _caption;

    public Curtain(string title, string caption = "", float width = Config.SCREEN_WIDTH, float size = 56)
    {
        Size = new(width, 128);
        Add(new Sprite("curtain", width, 128));
        _title = Add(new Text(title, size) { Face = Face.Brush, StrokeWidth = 2, Fit = CaptionRoom }).At(Margin, Middle, 0, 0.5f);
        _caption = Add(new Text(caption, 22)).At(0, Middle, 0, 0.5f);
    }

    public string Caption
    {
        set
        {
            _caption.Value = value;
            Place();
        }
    }

    protected override void Entered() => Place();

    private void Place()
    {
        _caption.Position = new(Margin + _title.Width + 20, Middle);
        _caption.Fit = Math.Max(60, CaptionRoom - _title.Width);
    }
}

/// <summary>What the player owns. A new amount is counted to.</summary>
public sealed class Purse : Node
{
    private const double CountTime = 0.5;

    private readonly Text _amount;

    public Purse(int koban = 0, float width = 208, float height = 56, float size = 34)
    {
        Size = new(width, height);
        _amount = new("", size, Palette.PaleGold) { StrokeWidth = 1, StrokeColor = Palette.PaleGold, Fit = width - 72 };
        Add(new Sprite("purse", width, height));
        Add(new Sprite("koban")).Centre(height / 2 + 4, height / 2 - 1);
        Add(_amount).At(width - 18, height / 2 - 2, 1, 0.5f);
        Koban = koban;
    }

    /// <summary>As it hangs in the corner of a wide screen.</summary>
    public static Purse Wide(int koban = 0) => new Purse(koban, 405, 72, 52).At(1485, 40);

    public int Koban
    {
        get;
        set
        {
            _amount.StopMotions();
            _amount.Value = Commons.ToCommaNumber(field = value);
        }
    }

    public Task CountTo(int koban)
    {
        var from = Koban;
        Koban = koban;
        return _amount.CountTo(from, koban, CountTime);
    }
}

/// <summary>The lacquer board at the foot of a menu screen: back at the left, at most one more action at the right.</summary>
public sealed class Sill : Node
{
    private const float Margin = 24, ButtonTop = 28, ButtonHeight = 72;

    public Sill(Action back, float width = Config.SCREEN_WIDTH)
    {
        Size = new(width, 112);
        Add(new Sprite("sill", width, 112));
        Back = Add(new CustomButton("戻る", back, "button", 184, ButtonHeight)).At(Margin, ButtonTop);
    }

    public CustomButton Back { get; }

    public CustomButton Second(string text, Func<Task> tap, string face = "button") =>
        Add(new CustomButton(text, tap, face, 240, ButtonHeight)).At(Width - Margin, ButtonTop, 1, 0);
}
