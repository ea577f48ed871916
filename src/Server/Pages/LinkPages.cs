using Server.Accounts;

namespace Server.Pages;

/// <summary>The login pages that link an account, or fetch a linked one to this device.</summary>
internal sealed class LinkPages(Links links)
{
    private const int LongestLogin = 100;
    private const int ShortestPassword = 8;

    private static readonly Dictionary<string, string> Titles = new() { ["prepare"] = "データ連携", ["inherit"] = "データ引継" };

    public void Open(IEndpointRouteBuilder routes)
    {
        const string path = "auth/{service}/{step}/{token}";
        routes.MapGet(path, (string service, string step, string token) => Form(service, step, token, ""));
        routes.MapPost(path, async (string service, string step, string token, HttpRequest request) =>
        {
            var form = await request.ReadFormAsync();
            return await LogIn(service, step, token, form["login"].ToString().Trim(), form["password"].ToString());
        });
    }

    private IResult Form(string service, string step, string token, string problem)
    {
        if (!Links.Services.Contains(service) || !Titles.TryGetValue(step, out var title)) return Html.Page("ページが見つかりません", "", StatusCodes.Status404NotFound);
        if (!links.Knows(token)) return Html.Page(title, "<p>このページの期限が切れました。ゲームに戻って、もう一度お試しください。</p>", StatusCodes.Status404NotFound);
        var explanation = step == "prepare"
            ? "引継に使うログイン名と合言葉を決めてください。新しい端末では、同じものを入力します。"
            : "連携したときのログイン名と合言葉を入力してください。";
        return Html.Page(title, $"""
            <p>{explanation}</p>
            <p><strong>{Html.Safe(problem)}</strong></p>
            <form method="post">
            <p><label>ログイン名<br><input name="login" maxlength="{LongestLogin}" required></label></p>
            <p><label>合言葉（{ShortestPassword}文字以上）<br><input name="password" type="password" minlength="{ShortestPassword}" required></label></p>
            <p><button>{title}</button></p>
            </form>
            """);
    }

    private async Task<IResult> LogIn(string service, string step, string token, string login, string password)
    {
        if (!Links.Services.Contains(service) || !Titles.ContainsKey(step) || !links.Knows(token)) return Form(service, step, token, "");
        if (login.Length is 0 or > LongestLogin || password.Length < ShortestPassword) return Form(service, step, token, "入力を確かめてください。");
        if (step == "prepare")
            return await links.Link(token, service, login, password) ? Done("連携しました。") : Form(service, step, token, "このログイン名は使われています。");
        return await links.Fetch(token, service, login, password) ? Done("データが見つかりました。") : Form(service, step, token, "ログイン名か合言葉が違います。");
    }

    private static IResult Done(string result) => Html.Page(result, "<p>このページを閉じて、ゲームに戻ってください。</p>");
}
