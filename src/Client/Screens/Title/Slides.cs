namespace Screens.Title;

/// <summary>The game explained in twelve pictures, for as long as the others arrive.</summary>
public sealed class Slides : Node
{
    public const string Bundle = "tutorialbattle";
    private const double ComeTime = 0.5, TurnTime = 0.2;
    private const float FrameWidth = 628, FrameHeight = 940, Edge = 14;
    /// <summary>So much of a page is shown that its last line, which asks for a touch, is left out.</summary>
    private const float PageWidth = 562;

    private static readonly string[] Files =
    [
        .. new[] { "c1_op01", "c1_op02", "c1_str01", "c1_tac01", "c1_btl01", "c2_op01", "c2_op02", "c3_op01", "c3_op02", "c3_str01", "c3_str02", "c4_str01" }
            .Select(name => $"TutorialBattle/tutorial_{name}.dds"),
    ];

    private readonly Sprite _picture = new(PageWidth, FrameHeight - 2 * Edge) { Cover = true, Keep = new(0.5f, 0) };
    private readonly Sprite[] _dots = [.. Files.Select(_ => new Sprite("dot"))];
    private int _index;
    private bool _isTurning = true;

    public Slides()
    {
        Size = new(672, 1040);
        Add(new Sprite("dialog", FrameWidth, FrameHeight) { _picture.At((FrameWidth - PageWidth) / 2, Edge) }).At(22, 0);
        Add(Arrow("arrow_left", -1)).At(0, 950);
        Add(Arrow("arrow_right", 1)).At(Width - 144, 950);
        foreach (var (i, dot) in _dots.Index()) Add(dot).Centre(Width / 2 + (i - (Files.Length - 1) / 2f) * 24, 994);
        this.OnDrag(drag => Math.Abs(drag.Way.X) > Math.Abs(drag.Way.Y), _ => { }, (drag, speed) => _ = Stage!.Run(() => Turn(-Math.Sign(drag.Way.X))));
        Alpha = 0;
    }

    /// <summary>Comes as soon as the first picture is there.</summary>
    public async Task Show()
    {
        _picture.Image = await Load(0);
        Mark(0);
        await this.FadeTo(1, ComeTime);
        _isTurning = false;
    }

    /// <summary>Goes some pictures on or back, from the last to the first and round again.</summary>
    public async Task Turn(int by)
    {
        if (_isTurning) return;
        _isTurning = true;
        try
        {
            var next = (_index + by + Files.Length) % Files.Length;
            var image = await Load(next);
            Stage!.Sound.PlaySE(Config.SE.PAGE);
            Mark(next);
            await _picture.FadeTo(0, TurnTime);
            _picture.Image = image;
            await _picture.FadeTo(1, TurnTime);
        }
        catch (FileNotFoundException missing)
        {
            // The old one stays.
            Stage?.Session.Log.Error("Slides", missing);
        }
        finally
        {
            _isTurning = false;
        }
    }

    private Task<Image> Load(int index) => Stage!.Textures.LoadTexture2D(Bundle, Files[index]);

    private CustomButton Arrow(string picture, int by)
    {
        var button = CustomButton.Blank("button", () => Turn(by), 144, 88);
        button.Add(new Sprite(picture)).Centre(72, 42).Scaled(0.8f);
        return button;
    }

    private void Mark(int index)
    {
        _dots[_index].Name = "dot";
        _dots[_index = index].Name = "dot_on";
    }
}
