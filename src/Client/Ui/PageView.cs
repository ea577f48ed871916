using System.Diagnostics;
using System.Net;
using System.Text;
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

    /// <summary>Fetches and shows a page of <see cref="WebViewURL"/>. Of several requests the latest wins; a failure leaves a line that says so.</summary>
    public async Task Open(FormattableString path)
    {
        var request = ++_request;
        Clear("読み込み中です…");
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
            // The error's own message would tell the whole address, which may open an account.
            Console.Error.WriteLine($"There is no browser for {uri.Host}.");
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

/// <summary>The pages of the game's site.</summary>
public static class WebViewURL
{
    public static FormattableString TERM => $"webview/terms-of-service/";
    public static FormattableString MANUAL => $"webview/gamerule/";
    public static FormattableString CREDIT => $"webview/staff-credit/";
    public static FormattableString LAW => $"webview/law/";
    public static FormattableString INFORMATION => $"webview/";
    public static FormattableString INQUIRY => $"contact/service/";

    public static FormattableString CARD_LIST(string packId) => $"webview/cardlist/packid-{packId}/";
}
