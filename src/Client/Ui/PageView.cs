using System.Text;

namespace Ui;

/// <summary>
/// Shows a plain page of the game's site, headings, paragraphs, lists, pictures and links, in a rectangle of the screen.
/// Links lead to the system's browser.
/// </summary>
public sealed class PageView(float width, float height) : ScrollView(width, height)
{
    private const float Edge = 24, PictureFrame = 6;

    /// <summary>How each kind of block is written, and how far it stands below the one before.</summary>
    private static readonly Dictionary<string, (float Size, float Indent, float Above)> Styles = new()
    {
        ["h1"] = (40, 0, 8), ["h2"] = (38, 0, 22), ["h3"] = (32, 0, 18), ["li"] = (28, 42, 6), ["img"] = (0, 0, 10),
    };

    private static readonly (float, float, float) Plain = (28, 0, 10);

    /// <summary>The kinds of notices, each with a tag of its own.</summary>
    private static readonly string[] Labels = ["news", "event", "guide"];

    private int _request;

    /// <summary>Free space above the page, for what hangs down over it.</summary>
    public float Top { get; init; } = 12;
    /// <summary>Off where something else tells what page it is.</summary>
    public bool HasTitle { get; init; } = true;

    /// <summary>Fetches and shows a page of <see cref="WebViewURL"/>. Of several requests the latest wins; a failure leaves a line that says so.</summary>
    public async Task Open(FormattableString path)
    {
        var request = ++_request;
        Show("<p>読み込み中です…</p>");
        string page;
        try
        {
            page = Encoding.UTF8.GetString(await Stage!.Session.Services.Http.GetFile(path));
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            Stage?.Session.Log.Error("Page", e);
            page = "<p>ページを表示できませんでした。</p>";
        }
        if (request == _request && Stage != null) Show(page);
    }

    internal void Show(string html) => Show(PageReader.Read(html));

    public void Show(IEnumerable<PageBlock> blocks)
    {
        Content.Clear();
        var y = Top;
        foreach (var block in blocks.Where(block => HasTitle || block.Tag != "h1"))
        {
            var (size, indent, above) = Styles.GetValueOrDefault(block.Tag, Plain);
            y += above;
            y += block switch
            {
                { Tag: "img" } => AddPicture(block.Link!, y),
                _ when Labels.Contains(block.Kind) => AddLabel(block, y),
                _ => AddText(block, size, indent, y),
            };
        }
        ContentHeight = y + Edge;
        Offset = 0;
    }

    private float AddText(PageBlock block, float size, float indent, float y)
    {
        var isHeading = block.Tag[0] == 'h';
        if (block.Tag == "li") Content.Add(new Sprite("dot_done")).Centre(Edge + 18, y + size * 0.66f);
        var color = block.Link == null ? Palette.Ink : Palette.Indigo;
        var line = Content.Add(new Text(block.Text, size, color) { Wrap = Width - 2 * Edge - indent, StrokeWidth = isHeading ? 1 : 0, StrokeColor = color }).At(Edge + indent, y);
        if (block.Link is { } link) line.OnTap(() => { Browser.Open(link); });
        if (!isHeading) return line.Height;
        Content.Add(new Box(Width - 2 * Edge, 3, Palette.Gold)).At(Edge, y + line.Height + 6);
        return line.Height + 12;
    }

    /// <summary>What a notice is about, on a tag, and what follows it.</summary>
    private float AddLabel(PageBlock block, float y)
    {
        var words = block.Text.Split(' ', 2);
        Content.Add(new Sprite($"tag_{block.Kind}") { new Text(words[0], 22) { Fit = 100 }.Centre(60, 19) }).At(Edge, y + 24);
        if (words.Length > 1) Content.Add(new Text(words[1], 24, Palette.Note)).At(Edge + 136, y + 43, 0, 0.5f);
        return 56;
    }

    /// <summary>Its place is kept while it is on its way.</summary>
    private float AddPicture(string address, float y)
    {
        const float shape = 0.42f;
        var size = new Vector2(Width - 2 * Edge, (Width - 2 * Edge) * shape);
        var picture = Content.Add(new Sprite(size.X - PictureFrame, size.Y - PictureFrame) { Cover = true }).At(Edge + PictureFrame / 2, y + PictureFrame / 2);
        Content.Add(new Sprite("window_line", size.X, size.Y)).At(Edge, y);
        _ = picture.Show(Fetch(address));
        return size.Y;
    }

    /// <summary>The site keeps its pictures in one folder.</summary>
    private async Task<Image> Fetch(string address)
    {
        var file = await Stage!.Session.Services.Http.GetFile($"tmp/{address[(address.LastIndexOf('/') + 1)..]}");
        return await Stage.Pictures.Read(() => file);
    }
}
