namespace Story;

/// <summary>All that has been said so far, the latest at the bottom.</summary>
public sealed class StoryLog : Node
{
    private const float Room = 1060, Edge = 44;

    private readonly ScrollView _list;
    private readonly IEnumerable<(string Speaker, string Text)> _said;

    public StoryLog(IEnumerable<(string Speaker, string Text)> said, Action close)
    {
        Modal = true;
        Size = new(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT);
        Add(new Box(Width, Height, new(Palette.Ink, 235)));
        Add(new Sprite("panel", 704, Room + 40)).At(8, 40);
        _list = Add(new ScrollView(680, Room)).At(20, 60);
        _said = said;
        Add(new CustomButton("閉じる", close, height: 76)).Centre(360, 1222);
    }

    protected override void Entered()
    {
        var y = 20f;
        foreach (var (speaker, text) in _said)
        {
            if (speaker != "") y += _list.Content.Add(new Text(speaker, 26, Palette.Vermilion)).At(Edge, y).Height;
            y += _list.Content.Add(new Text(text, 32, Palette.Ink) { Wrap = 590 }).At(Edge, y).Height + 26;
        }
        _list.ContentHeight = y;
        _list.Offset = Math.Max(0, y - Room);
    }
}
