using System.Net;

namespace Server.Pages;

/// <summary>A plain page: headings, paragraphs and lists, nothing that needs a script.</summary>
internal static class Html
{
    private const string Style =
        "body{max-width:42em;margin:2em auto;padding:0 1em;background:#efe3c8;color:#1b1512;font-family:serif;line-height:1.8}" +
        "h1{border-bottom:2px solid #c9a14a}h2{color:#b3261e}input,button{font:inherit;padding:.3em .6em;margin:.2em 0}";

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

    public static string Safe(string text) => WebUtility.HtmlEncode(text);
}
