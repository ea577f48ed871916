using System.Diagnostics;
using System.Net;
using System.Text.RegularExpressions;

namespace Ui;

/// <summary>
/// Shows a plain page of the game's site, headings, paragraphs, lists and links, in a rectangle of the screen.
/// Links lead to the system's browser.
/// </summary>
public sealed partial class PageView(float width, float height) : ScrollView(width, height)
{
    private const float Edge = 24;

    private int _request;

    /// <summary>Fetches and shows a page. Of several requests the latest wins; a failure leaves a line that says so.</summary>
    public async Task Open(Func<Task<string>> fetch)
    {
        var request = ++_request;
        Clear("読み込み中です…");
        string page;
        try
        {
            page = await fetch();
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            Console.Error.WriteLine($"A page has not come: {e.Message}");
            page = "<p>ページを表示できませんでした。</p>";
        }
        if (request == _request && Stage != null) Show(page);
    }

    /// <summary>Opens an address in the system's browser. Only the web's own: any other might start a program.</summary>
    public static bool Browse(string address)
    {
        if (!IsWeb(address, out var uri)) return false;
        try
        {
            using var browser = Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true });
            return true;
        }
        catch (Exception e) when (e is System.ComponentModel.Win32Exception or InvalidOperationException)
        {
            Console.Error.WriteLine($"There is no browser: {e.Message}");
            return false;
        }
    }

    internal static bool IsWeb(string address, out Uri uri) =>
        Uri.TryCreate(address, UriKind.Absolute, out uri!) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    internal void Show(string html)
    {
        Clear("");
        var y = Edge / 2;
        foreach (var (kind, text, link) in Read(html))
        {
            var (size, color, indent, above) = kind switch
            {
                "h1" => (40f, Palette.Ink, 0f, 8f),
                "h2" or "h3" => (31f, Palette.Vermilion, 0f, 24f),
                "li" => (25f, Palette.Ink, 30f, 4f),
                _ => (25f, Palette.Ink, 0f, 8f),
            };
            y += above;
            if (kind == "li") Content.Add(new Text("・", size, Palette.Vermilion)).At(Edge, y);
            var line = Content.Add(new Text(text, size, link == null ? color : Palette.Indigo) { Wrap = Width - 2 * Edge - indent }).At(Edge + indent, y);
            if (link != null) line.OnTap(() => { Browse(link); });
            y += line.Height + 6;
            if (kind == "h1") Content.Add(new Box(Width - 2 * Edge, 2, Palette.Gold)).At(Edge, y);
        }
        ContentHeight = y + Edge;
        Offset = 0;
    }

    /// <summary>The page's blocks, each with its text and the first link in it.</summary>
    internal static IEnumerable<(string Kind, string Text, string? Link)> Read(string html)
    {
        var body = Hidden().Replace(html, "");
        foreach (Match block in Block().Matches(body))
        {
            var inner = block.Groups["inner"].Value;
            var text = WebUtility.HtmlDecode(Tag().Replace(LineBreak().Replace(Space().Replace(inner, " "), "\n"), ""));
            text = string.Join('\n', text.Split('\n').Select(line => line.Trim())).Trim();
            var link = Link().Match(inner) is { Success: true } match ? WebUtility.HtmlDecode(match.Groups[1].Value) : null;
            if (text != "") yield return (block.Groups["tag"].Value.ToLowerInvariant(), text, link);
        }
    }

    private void Clear(string notice)
    {
        Content.Clear();
        ContentHeight = 0;
        if (notice != "") Content.Add(new Text(notice, 25, Palette.Ink)).At(Edge, Edge);
    }

    [GeneratedRegex("<(script|style|head)\\b.*?</\\1>|<!--.*?-->", RegexOptions.Singleline | RegexOptions.IgnoreCase)]
    private static partial Regex Hidden();

    [GeneratedRegex("<(?<tag>h[1-3]|p|li|td|th)\\b[^>]*>(?<inner>.*?)</\\k<tag>>", RegexOptions.Singleline | RegexOptions.IgnoreCase)]
    private static partial Regex Block();

    [GeneratedRegex("<br\\s*/?>", RegexOptions.IgnoreCase)]
    private static partial Regex LineBreak();

    [GeneratedRegex("<a\\b[^>]*href=\"([^\"]*)\"", RegexOptions.IgnoreCase)]
    private static partial Regex Link();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag();

    [GeneratedRegex("\\s+")]
    private static partial Regex Space();
}
