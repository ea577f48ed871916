namespace Screens.Title;

/// <summary>A board over the title with a heading and entries below each other.</summary>
public abstract class TitleWindow(string title) : Popup<bool>
{
    private const float BoardWidth = 704, Top = 112, Gap = 8;

    protected override IReadOnlyList<Hint> Hints => [Hint.ChooseDown, Hint.Ok, Hint.Back];

    protected override Node? First => FirstButton;

    protected override void Build()
    {
        var board = Add(new Sprite("panel_dark", BoardWidth, 0));
        board.Add(new Text(title, 56) { Face = Face.Brush, StrokeWidth = 2 }).Centre(BoardWidth / 2, 60);
        var y = Top;
        foreach (var entry in Entries())
        {
            board.Add(entry).At((BoardWidth - entry.Width) / 2, y);
            y += entry.Height + Gap;
        }
        board.Add(new CustomButton("閉じる", Close, width: 264)).Centre(BoardWidth / 2, y + 64);
        board.Size = new(BoardWidth, y + 132);
        board.Centre(Width / 2, Height / 2);
    }

    protected abstract IEnumerable<Node> Entries();

    protected override bool Press(Key key)
    {
        if (key.IsCancel) Close();
        return key.IsCancel;
    }

    protected void Close() => Answer(true, Config.SE.CANCEL);

    protected static Row Entry(string sign, string name, string note, Func<Task> tap)
    {
        var row = new Row("row_menu", tap, 640, 112).Write(name, note, Face.Brush);
        row.Show(new Sprite(sign));
        return row;
    }
}

/// <summary>The title's menu. It stays open behind what is chosen, but for the transfer, which has a window of its own.</summary>
public sealed class MenuWindow(TitleMenu menu) : TitleWindow("メニュー")
{
    /// <summary>The player wants to link or transfer his account.</summary>
    public bool IsTransfer { get; private set; }

    protected override IEnumerable<Node> Entries() =>
    [
        Entry("entry_title", "引継ぎ", "別の端末でも同じデータで遊ぶ", Transfer),
        Entry("entry_merchant", "購入の復元", "届かなかった小判を受け取る", menu.Restore),
        Entry("entry_develop", "データ再取得", "絵や音をダウンロードし直す", menu.ClearCache),
        Entry("entry_notice", "お問い合わせ", "困ったときはこちら", () => Scene!.OpenPage(WebViewURL.INQUIRY)),
        Entry("entry_manual", "利用規約", "はじめにお読みください", () => Scene!.OpenPage(WebViewURL.TERM)),
    ];

    private Task Transfer()
    {
        IsTransfer = true;
        Answer(true, Config.SE.OK);
        return Task.CompletedTask;
    }
}
