using System.Net;

namespace Server.Pages;

/// <summary>A plain page: headings, paragraphs and lists, nothing that needs a script.</summary>
internal static class Html
{
    private const string Style =
        "body{max-width:42em;margin:2em auto;padding:0 1em;background:#efe3c8;color:#1b1512;font-family:serif;line-height:1.8}" +
        "h1{border-bottom:2px solid #c9a14a}h2{color:#b3261e}input,button{font:inherit;padding:.3em .6em;margin:.2em 0}" +
        "mark{color:#efe3c8;background:#1f3a5f;padding:.2em .8em}.event mark{background:#9a6f1c}.guide mark{background:#2f4a36}img{max-width:100%;border:3px solid #c9a14a}";

    public static IResult Page(string title, string body, int status = StatusCodes.Status200OK) => Results.Content($"""
        <!DOCTYPE html>
        <html lang="ja">
        <head><meta charset="utf-8"><title>{Safe(title)}</title><style>{Style}</style></head>
        <body>
        <h1>{Safe(title)}</h1>
        {body}
        </body>
        </html>
        """, "text/html; charset=utf-8", statusCode: status);

    public static string List(IEnumerable<string> items) => $"<ul>\n{string.Concat(items.Select(item => $"<li>{Safe(item)}</li>\n"))}</ul>";

    /// <summary>A written text as paragraphs; lines that begin with a dot make a list.</summary>
    public static string Lines(string text) => string.Concat(text.Split('\n').Select(line => line.StartsWith('・') ? $"<li>{Safe(line[1..])}</li>\n" : $"<p>{Safe(line)}</p>\n"));

    /// <summary>One of the pictures that lie beside the event's banner.</summary>
    public static string Picture(string file) => $"<img src=\"/{Art.Delivery.Studio.Banners}/{Safe(file)}\" alt=\"\">";

    public static string Safe(string text) => WebUtility.HtmlEncode(text);
}
