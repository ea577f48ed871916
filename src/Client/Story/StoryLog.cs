namespace Story;

/// <summary>All that has been said so far, the latest at the bottom.</summary>
public sealed class StoryLog : Popup<bool>
{
    private const float Room = 1060, Edge = 44, Step = 240;

    private readonly ScrollView _list = new(680, Room);
    private readonly IEnumerable<(string Speaker, string Text)> _said;

    public StoryLog(IEnumerable<(string Speaker, string Text)> said) => (_said, Shade) = (said, 0.92f);

    protected override IReadOnlyList<Hint> Hints => [new("読む", Key.Up, Key.Down), new("閉じる", Key.B)];

    protected override void Build()
    {
        Add(new Sprite("panel", 704, Room + 40)).At(8, 40);
        Add(_list).At(20, 60);
        Add(new CustomButton("閉じる", Close, height: 76)).Centre(360, 1222);
        var y = 20f;
        foreach (var (speaker, text) in _said)
        {
            if (speaker != "") y += _list.Content.Add(new Text(speaker, 26, Palette.Vermilion)).At(Edge, y).Height;
            y += _list.Content.Add(new Text(text, 32, Palette.Ink) { Wrap = 590 }).At(Edge, y).Height + 26;
        }
        _list.ContentHeight = y;
        _list.Offset = Math.Max(0, y - Room);
    }

    protected override bool Press(Key key)
    {
        if (key.IsOk || key.IsCancel) Close();
        else if (key is Key.Up or Key.Down) _list.ScrollTo(_list.Offset + (key == Key.Up ? -Step : Step));
        return true;
    }

    private void Close() => Answer(true, Config.SE.CANCEL);
}
