using System.Net;
using System.Text.RegularExpressions;

namespace Ui;

/// <summary>A piece of a page: a heading, a paragraph, an entry of a list, or a picture.</summary>
/// <param name="Tag">What the site calls it: h1, p, li, img …</param>
/// <param name="Text">A picture has none.</param>
/// <param name="Kind">The site's own class for it.</param>
/// <param name="Link">Where a tap leads, or a picture's address.</param>
public sealed record PageBlock(string Tag, string Text, string Kind = "", string? Link = null);

/// <summary>Reads the plain pages of the game's site, and of others as much as it knows.</summary>
public static partial class PageReader
{
    public static IEnumerable<PageBlock> Read(string html)
    {
        foreach (Match block in Block().Matches(Hidden().Replace(html, "")))
        {
            if (block.Groups["picture"] is { Success: true } picture)
            {
                yield return new("img", "", Link: WebUtility.HtmlDecode(picture.Value));
                continue;
            }
            var inner = block.Groups["inner"].Value;
            var text = WebUtility.HtmlDecode(Tag().Replace(LineBreak().Replace(Space().Replace(inner, " "), "\n"), ""));
            text = string.Join('\n', text.Split('\n').Select(line => line.Trim())).Trim();
            var link = Link().Match(inner) is { Success: true } match ? WebUtility.HtmlDecode(match.Groups[1].Value) : null;
            if (text != "") yield return new(block.Groups["tag"].Value.ToLowerInvariant(), text, block.Groups["kind"].Value, link);
        }
    }

    [GeneratedRegex("<(script|style|head)\\b.*?</\\1>|<!--.*?-->", RegexOptions.Singleline | RegexOptions.IgnoreCase)]
    private static partial Regex Hidden();

    [GeneratedRegex("<(?<tag>h[1-3]|p|li|td|th)\\b(?:\\s+class=\"(?<kind>[^\"]*)\")?[^>]*>(?<inner>.*?)</\\k<tag>>|<img\\b[^>]*?src=\"(?<picture>[^\"]*)\"", RegexOptions.Singleline | RegexOptions.IgnoreCase)]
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
