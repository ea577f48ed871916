using System.Net;
using Kiban;
using Service;

namespace Server.Tests;

public sealed class AccountTests : IDisposable
{
    private readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public void An_account_outlives_the_game_and_the_server() => _server.Loop.Run(async () =>
    {
        var player = await _server.Player("武蔵");
        var save = player.Services.SaveData;
        await save.PutUser("小次郎");
        await save.PutFavorite("GU-02");
        await save.UpdateTutorial(3);
        var (id, viewId) = (save.Account.id, save.UserID);

        _server.Restart();
        await save.Login();
        var account = await save.UpdateUser();

        Assert.Equal((id, viewId, "小次郎", 1000), (account.id, save.UserID, account.name, save.Point));
        Assert.Equal(("GU-02", 3), (account.ug_root.favorite, account.up_root_ex!.tutorial));
        Assert.Equal(30, (await player.Services.UgCard.All()).Count);
        Assert.Single(await player.Services.UgDeck.GetUgDeck());
        Assert.Equal(3, new[] { account.id, account.ug_root_id, viewId }.Distinct().Count());
        Assert.Equal(9, viewId.Length); // friends type it into a field for whole numbers
    });

    [Fact]
    public void A_favourite_may_stay_after_it_was_sold() => _server.Loop.Run(async () =>
    {
        var player = await _server.Player();
        await player.Services.UgDeck.DeleteDeck((await player.Services.UgDeck.GetUgDeck())[0].id);
        await player.Services.UgCard.Sell(["GU-01", "GU-01"]);
        await player.Services.SaveData.PutFavorite("GU-01");
        await player.Services.SaveData.PutFavorite("GU-02");
        await Expect.Refused(() => player.Services.SaveData.PutFavorite("GU-01"));
    });

    [Fact]
    public void Nobody_acts_for_another() => _server.Loop.Run(async () =>
    {
        var (thief, victim) = (await _server.Player(), await _server.Player());
        var (http, other) = (thief.Services.Http, victim.Services.SaveData.Account);

        await Expect.Refused(HttpStatusCode.Unauthorized, () => thief.Services.SaveData.UpdateUser(other.id));
        await Expect.Refused(HttpStatusCode.Unauthorized, () => http.GetText($"ug_card/all/{other.ug_root_id}/"));
        await Expect.Refused(HttpStatusCode.Unauthorized, () => http.Post($"ug_card/sell/", ("ug_root_id", other.ug_root_id), ("ug_card_ids", "[]")));
        var deck = (await victim.Services.UgDeck.GetUgDeck())[0];
        await Expect.Refused(HttpStatusCode.NotFound, () => thief.Services.UgDeck.DeleteDeck(deck.id));
        await Expect.Refused(HttpStatusCode.NotFound, () => thief.Services.UgDeck.UpsertDeckName(deck.id, "盗"));

        await victim.Services.SaveData.Login(); // a login elsewhere ends the older one
        Assert.Equal(other.id, (await victim.Services.SaveData.UpdateUser()).id);
    });

    [Fact]
    public void Each_failure_has_its_status() => _server.Loop.Run(async () =>
    {
        var player = await _server.Player();
        await Expect.Refused(HttpStatusCode.NotFound, () => player.Services.Http.Post($"up_root/login_mobile/", ("id", 123)));
        await Expect.Refused(HttpStatusCode.BadRequest, () => player.Services.Http.Post($"up_root/login_mobile/", ("id", "1 OR 1=1")));
        await Expect.Refused(HttpStatusCode.BadRequest, () => player.Services.SaveData.PutUser(new string('長', 21)));

        using var client = new HttpClient();
        async Task<HttpStatusCode> Ask(string key, string version)
        {
            var request = new HttpRequestMessage(HttpMethod.Get, _server.Settings.HttpHost + "mg_class/all");
            request.Headers.Add("authtoken", key);
            request.Headers.Add("appver", version);
            return await _server.Loop.Outside(async () => (await client.SendAsync(request)).StatusCode);
        }
        Assert.Equal(HttpStatusCode.OK, await Ask(_server.Settings.AccessToken, Config.APP_VER));
        Assert.Equal(HttpStatusCode.Unauthorized, await Ask("guess", Config.APP_VER));
        Assert.Equal(HttpStatusCode.Forbidden, await Ask(_server.Settings.AccessToken, "4.0.1"));
    });

    [Fact]
    public void A_linked_account_moves_to_a_new_device() => _server.Loop.Run(async () =>
    {
        var old = await _server.Player("武蔵");
        var save = old.Services.SaveData;
        Assert.Contains("連携しました", await LogIn(await save.InheritToken(), "prepare", "musashi", "gorin-no-sho"));
        Assert.True((await save.UpdateUser()).up_root_ex!.twitter_flag);

        var device = await _server.Player("小次郎");
        await device.Services.SaveData.SetPhase(6);
        (device.Handover.IsAccountUnknown, device.Handover.CreateUser) = (true, true);
        var token = await device.Services.SaveData.InheritToken();
        Assert.Contains("違います", await LogIn(token, "inherit", "musashi", "wrong-password"));
        await Assert.ThrowsAsync<WebFailure>(() => device.Services.SaveData.InheritSP(token.token));
        Assert.Contains("見つかりました", await LogIn(token, "inherit", "musashi", "gorin-no-sho"));
        await device.Services.SaveData.InheritSP(token.token);

        Assert.Equal((save.Account.ug_root_id, "武蔵"), (device.Services.SaveData.Account.ug_root_id, device.Services.SaveData.Account.name));
        Assert.True(device.Handover is { IsAccountUnknown: false, CreateUser: false });
        Assert.Equal(1, device.Services.SaveData.TutorialParam.phase); // the lessons were the other account's
        Assert.Equal(30, device.Services.UgCard.cardList.Count);
        await Expect.Refused(HttpStatusCode.NotFound, save.Login); // the old device is out

        await device.Services.SaveData.ReleaseInherit(InheritType.TWITTER);
        Assert.False(device.Services.SaveData.Account.up_root_ex!.twitter_flag);
    });

    [Fact]
    public void Who_tries_a_login_that_is_taken_keeps_his_own() => _server.Loop.Run(async () =>
    {
        var (musashi, kojiro) = ((await _server.Player("武蔵")).Services.SaveData, (await _server.Player("小次郎")).Services.SaveData);
        await LogIn(await musashi.InheritToken(), "prepare", "musashi", "gorin-no-sho");
        await LogIn(await kojiro.InheritToken(), "prepare", "kojiro", "tsubame-gaeshi");
        Assert.Contains("使われています", await LogIn(await kojiro.InheritToken(), "prepare", "musashi", "tsubame-gaeshi"));
        Assert.Contains("見つかりました", await LogIn(await _server.Game().Services.SaveData.InheritToken(), "inherit", "kojiro", "tsubame-gaeshi"));
        await LogIn(await kojiro.InheritToken(), "prepare", "ganryu", "tsubame-gaeshi"); // another name takes the place of the first
        Assert.Contains("違います", await LogIn(await _server.Game().Services.SaveData.InheritToken(), "inherit", "kojiro", "tsubame-gaeshi"));
    });

    [Fact]
    public void A_password_can_t_be_guessed_for_long() => _server.Loop.Run(async () =>
    {
        var save = (await _server.Player("武蔵")).Services.SaveData;
        await LogIn(await save.InheritToken(), "prepare", "musashi", "gorin-no-sho");
        var visit = await _server.Game().Services.SaveData.InheritToken();
        var guesses = await Task.WhenAll(Enumerable.Range(0, 20).Select(guess => LogIn(visit, "inherit", "musashi", $"password{guess}")));
        Assert.DoesNotContain(guesses, page => page.Contains("見つかりました"));
        Assert.Contains("期限が切れました", await LogIn(visit, "inherit", "musashi", "gorin-no-sho"));
    });

    [Theory]
    [InlineData("app/up_root/init", "multipart/form-data")]
    [InlineData("auth/twitter/inherit/x", "multipart/form-data")]
    [InlineData("auth/twitter/inherit/x", "multipart/form-data; boundary=missing")]
    [InlineData("auth/twitter/inherit/x", "application/x-www-form-urlencoded; charset=utf-7")]
    [InlineData("auth/twitter/inherit/x", "text/plain")]
    public void A_form_without_sense_is_its_sender_s_fault(string path, string type) => _server.Loop.Run(async () =>
    {
        using var client = new HttpClient();
        var form = new ByteArrayContent([1, 2, 3]);
        form.Headers.TryAddWithoutValidation("Content-Type", type);
        Assert.Equal(HttpStatusCode.BadRequest, (await _server.Loop.Outside(() => client.PostAsync(_server.Settings.HttpRoot + path, form))).StatusCode);
    });

    private Task<string> LogIn(Model.InheritToken visit, string step, string login, string password) => _server.Loop.Outside(async () =>
    {
        using var browser = new HttpClient();
        var form = new FormUrlEncodedContent(new Dictionary<string, string> { ["login"] = login, ["password"] = password });
        return await (await browser.PostAsync($"{visit.end_point}auth/twitter/{step}/{visit.token}", form)).Content.ReadAsStringAsync();
    });
}
