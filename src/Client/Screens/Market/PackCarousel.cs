using Model;

namespace Screens.Market;

/// <summary>The packs on their strip: one stands in the middle, its neighbours wait in the shade. A swipe brings the next one.</summary>
public sealed class PackCarousel : Node
{
    public const float PackWidth = 256, PackHeight = 376, Pitch = 360;

    private const float SwipeWay = 50;
    private const double SlideTime = 0.3;
    private static readonly Color Shade = new(120, 110, 115);

    private readonly PackShelf _shelf;
    private readonly Func<MgPack, Task> _tapped;
    private readonly Node _strip = new(), _marks = new();
    private readonly Sprite _new = new("new");
    private bool _isSliding, _isSpent;

    /// <param name="tapped">The player has tapped the pack in the middle.</param>
    /// <param name="marksTop">Where a small diamond for each pack stands.</param>
    public PackCarousel(PackShelf shelf, Func<MgPack, Task> tapped, float width = 720, float marksTop = PackHeight + 46)
    {
        (_shelf, _tapped) = (shelf, tapped);
        Size = new(width, PackHeight);
        Add(_strip);
        Add(_new).Centre((width - PackWidth) / 2 + 12, 14);
        Add(_marks).At(width / 2, marksTop);
        Touch = new()
        {
            DragStart = drag =>
            {
                _isSpent = false;
                return Math.Abs(drag.Way.X) > Math.Abs(drag.Way.Y);
            },
            Drag = drag =>
            {
                if (_isSpent || Math.Abs(drag.Way.X) <= SwipeWay) return;
                _isSpent = true;
                Turn(-Math.Sign(drag.Way.X));
            },
            Wheel = turns =>
            {
                Turn(-Math.Sign(turns));
                return true;
            },
        };
    }

    /// <summary>Off, it takes neither swipes nor taps.</summary>
    public bool IsActive { get; set; } = true;

    /// <summary>Another pack stands in the middle now.</summary>
    public event Action? Turned;

    /// <summary>Puts the packs of the shelf on the strip.</summary>
    public void Fill()
    {
        _strip.Clear();
        _marks.Clear();
        foreach (var (i, pack) in _shelf.Packs.Index())
        {
            var picture = _strip.Add(new PackPicture(pack, PackWidth, PackHeight)).At((Width - PackWidth) / 2 + i * Pitch, 0);
            picture.OnTap(() => Tap(i));
            _marks.Add(new Box(10, 10, Color.White) { Rotation = 45 }).Centre((i - (_shelf.Packs.Count - 1) / 2f) * 24, 0);
        }
        _strip.Position = new(-_shelf.Index * Pitch, 0);
        Mark();
    }

    public void Turn(int by)
    {
        if (!IsActive || _isSliding || !_shelf.Turn(by)) return;
        _ = Stage!.Run(Slide);
    }

    private async Task Slide()
    {
        _isSliding = true;
        _new.Visible = false;
        foreach (var (i, pack) in _strip.Children.Index()) _ = pack.TintTo(i == _shelf.Index ? Color.White : Shade, SlideTime);
        await _strip.MoveTo(-_shelf.Index * Pitch, 0, SlideTime);
        _isSliding = false;
        Mark();
        Turned?.Invoke();
    }

    private Task Tap(int index) => IsActive && !_isSliding && index == _shelf.Index ? _tapped(_shelf.Current!) : Task.CompletedTask;

    private void Mark()
    {
        foreach (var (i, pack) in _strip.Children.Index()) pack.Color = i == _shelf.Index ? Color.White : Shade;
        foreach (var (i, mark) in _marks.Children.Index()) mark.Color = i == _shelf.Index ? Palette.PaleGold : Palette.Note;
        _new.Visible = _shelf.Current is { new_flag: not 0 };
    }
}

/// <summary>The wrapper of a pack.</summary>
public sealed class PackPicture(MgPack pack, float width, float height) : Sprite(width, height)
{
    /// <summary>The picture, or what stands for one that isn't there.</summary>
    public Task Coming { get; private set; } = Task.CompletedTask;

    protected override void Entered() => Coming = Show(Stage!.Textures.LoadTexture2D("resources", pack.pack_ms_asset_manager.filename));
}
