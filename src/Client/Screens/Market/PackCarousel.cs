using Model;

namespace Screens.Market;

/// <summary>
/// Packs on a shelf, one of them in the middle before the sun: its name and what it holds stand below. A swipe leads to the next one.
/// A pack whose picture can't be had is there all the same.
/// </summary>
public sealed class PackCarousel : Node
{
    private const float PackWidth = 256, PackHeight = 376, Pitch = 360, First = 232, SwipeWay = 50;
    private const double SlideTime = 0.3;

    private readonly IReadOnlyList<MgPack> _packs;
    private readonly Node _strip = new();
    private readonly Sprite[] _pictures;
    private readonly Box[] _marks;
    private readonly Sprite _new = new("new", 72, 72);
    private readonly Text _name = new("", 46) { Face = Face.Brush, StrokeWidth = 2, Fit = 640 };
    private readonly Text _description = new("", 26) { Wrap = 640, Align = 0.5f, StrokeWidth = 2 };
    private bool _isSliding, _isSpent;

    public PackCarousel(IReadOnlyList<MgPack> packs)
    {
        _packs = packs;
        Size = new(Config.SCREEN_WIDTH, 720);
        Add(new Sprite("hero_sun"));
        Add(_strip).At(0, 78);
        _pictures = [.. packs.Select((pack, i) => _strip.Add(new Sprite(PackWidth, PackHeight) { Blank = Palette.Ink }).At(First + i * Pitch, 0))];
        Add(new Sprite("shelf")).At(0, 442);
        _marks = [.. packs.Select((_, i) => Add(new Box(11, 11, Palette.Faded) { Rotation = 45 }).Centre(Width / 2 + (i - (packs.Count - 1) / 2f) * 30, 500))];
        Add(_new).Centre(First + 4, 88).Hidden();
        Add(_name).Centre(Width / 2, 574);
        Add(_description).At(Width / 2, 620, 0.5f, 0);
        this.OnDrag(drag => Math.Abs(drag.Way.X) > Math.Abs(drag.Way.Y), Swipe, (_, _) => _isSpent = false);
        Touch!.Wheel = turns => ChangeItem(-Math.Sign(turns));
        // What is touched is the place in the middle, whichever pack lies there: so the key cursor can stay.
        Add(new Node()).Sized(PackWidth, PackHeight).At(First, 78).OnTap(OnTap).Touch!.Key = Turn;
        CurrentPack = packs.Count > 0 ? packs[0] : null;
    }

    /// <summary>The pack in the middle; none when there is nothing for sale.</summary>
    public MgPack? CurrentPack { get; private set; }

    public int CurrentIndex { get; private set; }

    /// <summary>Another pack has come to the middle.</summary>
    public event Action? Changed;

    /// <summary>The pack in the middle was touched.</summary>
    public Action<MgPack>? OnTapPack { get; init; }

    protected override void Entered()
    {
        foreach (var (pack, picture) in _packs.Zip(_pictures)) _ = picture.Show(pack.GetTexture(Stage!.Textures));
        SetItem();
    }

    private void OnTap()
    {
        if (!_isSliding && CurrentPack is { } pack) OnTapPack?.Invoke(pack);
    }

    private bool Turn(Key key)
    {
        if (key is not (Key.Left or Key.Right)) return false;
        ChangeItem(key == Key.Right ? 1 : -1);
        return true;
    }

    /// <summary>One touch leads one pack on.</summary>
    private void Swipe(Drag drag)
    {
        if (_isSpent || Math.Abs(drag.Way.X) <= SwipeWay) return;
        _isSpent = true;
        ChangeItem(-Math.Sign(drag.Way.X));
    }

    private bool ChangeItem(int by)
    {
        if (_isSliding || CurrentIndex + by < 0 || CurrentIndex + by >= _packs.Count) return false;
        CurrentIndex += by;
        _ = Stage!.Run(Slide);
        return true;
    }

    private async Task Slide()
    {
        _isSliding = true;
        _new.Visible = false;
        Mark(SlideTime);
        await _strip.MoveTo(-Pitch * CurrentIndex, _strip.Position.Y, SlideTime);
        _isSliding = false;
        SetItem();
        Changed?.Invoke();
    }

    private void SetItem()
    {
        if (_packs.Count == 0) return;
        CurrentPack = _packs[CurrentIndex];
        (_name.Value, _new.Visible) = (CurrentPack.name, CurrentPack.new_flag != 0);
        _description.Value = CurrentPack.Description;
        Mark(0);
    }

    private void Mark(double seconds)
    {
        foreach (var (i, (picture, mark)) in _pictures.Zip(_marks).Index())
        {
            _ = picture.TintTo(i == CurrentIndex ? Color.White : Palette.Aside, seconds);
            mark.Color = i == CurrentIndex ? Palette.PaleGold : Palette.Note;
        }
    }
}
