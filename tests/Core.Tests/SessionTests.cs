using Kiban;
using Model;
using Service;

namespace Core.Tests;

public sealed class SessionTests : IDisposable
{
    private const int NoPort = 1;

    private readonly string _folder = Directory.CreateTempSubdirectory("gojin").FullName;
    private readonly MainLoop _loop = new(new JumpClock());
    private readonly List<Session> _games = [];

    public void Dispose()
    {
        _games.ForEach(game => game.Dispose());
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>A game that starts on this machine; a second one finds the files of the first.</summary>
    private Session Start(FakeServer server, Func<Platform, Platform>? with = null)
    {
        var platform = new Platform { Web = server };
        var game = new Session(_loop, new() { AccessToken = "key", MqttPort = NoPort }, _folder, with?.Invoke(platform) ?? platform);
        _games.Add(game);
        return game;
    }

    private async Task<Session> Boot(FakeServer server, Func<Platform, Platform>? with = null)
    {
        var game = Start(server, with);
        await new Boot(game).Run();
        return game;
    }

    private string[] FileNames => [.. Directory.GetFiles(_folder).Select(file => Path.GetFileName(file)).Order()];

    [Fact]
    public void A_new_player_gets_an_account_and_finds_it_again() => _loop.Run(async () =>
    {
        var server = FakeServer.WithMasterData();
        var first = await Boot(server);
        Assert.True(first.Handover is { IsBoot: false, IsBootError: false, CreateUser: true });
        Assert.Equal(["app/mqtt/host", "app/mg_card/all", "app/mg_stage/all", "app/mg_class/all", "app/mg_card/rarity", "app/mg_adjust/get"], server.Paths);
        Assert.Equal(("key", "4.0.2", "1", ""), Headers(server.Requests[0]));

        await first.Services.SaveData.Create("信長", Config.COLOR_RED, "sp");
        Assert.Equal($"name=信長&mg_card_color_id={Config.COLOR_RED}&device_id=sp&iss=", server.Requests[^1].Form);
        Assert.Equal("token1", first.Services.SaveData.AuthToken);
        await first.Services.SaveData.SetPhase(3);

        var second = await Boot(server);
        Assert.False(second.Handover.CreateUser);
        Assert.Equal(("信長", "view", 3), (second.Services.SaveData.Account.name, second.Services.SaveData.UserID, second.Services.SaveData.TutorialParam.phase));
        Assert.Equal("token2", Headers(server.Requests[^1]).Login);
    });

    private static (string Key, string Version, string Android, string Login) Headers(FakeServer.Request request) =>
        (request.Headers["authtoken"], request.Headers["appver"], request.Headers["android"], request.Headers["sptoken"]);

    [Fact]
    public void A_damaged_account_file_is_kept_before_a_new_one_is_written() => _loop.Run(async () =>
    {
        foreach (var name in new[] { Config.USER_FILE, Config.SETTING_FILE }) File.WriteAllBytes(Path.Combine(_folder, name), [1, 2, 3]);
        var game = await Boot(FakeServer.WithMasterData());
        Assert.True(game.Handover is { IsBootError: false, CreateUser: true });
        Assert.Equal(0.3f, game.Services.SaveData.SettingParam.bgm);
        await game.Services.SaveData.Create("信長", Config.COLOR_RED, "sp");
        Assert.Equal(["setting_data.bad", "user_data", "user_data.bad", "user_data.copy"], FileNames);
    });

    [Fact]
    public void An_account_that_the_server_forgot_makes_room_for_a_new_one() => _loop.Run(async () =>
    {
        var server = FakeServer.WithMasterData();
        await (await Boot(server)).Services.SaveData.Create("信長", Config.COLOR_RED, "sp");
        server.Replies["app/up_root/login_mobile/"] = _ => (404, "");
        var game = await Boot(server);
        Assert.True(game.Handover is { IsBootError: false, IsAccountUnknown: true, CreateUser: false });
        Assert.Equal(["user_data", "user_data.copy"], FileNames);
        await game.Services.SaveData.Abandon();
        Assert.True(game.Handover is { IsAccountUnknown: false, CreateUser: true });
        Assert.Equal(["user_data.copy.old", "user_data.old"], FileNames);
        server.Replies["app/up_root/login_mobile/"] = _ => (200, "token2"); // he has begun none, and is back at his own server
        Assert.True((await Boot(server)).Handover is { IsAccountUnknown: false, CreateUser: false });
    });

    [Fact]
    public void Who_plays_at_two_servers_by_turns_finds_his_account_at_each() => _loop.Run(async () =>
    {
        FakeServer[] servers = [Server("home", lessons: 4), Server("away", lessons: 2)];
        await (await Boot(servers[0])).Services.SaveData.Create("信長", Config.COLOR_RED, "sp");
        var guest = (await Boot(servers[1])).Services.SaveData;
        await guest.Abandon();
        await guest.Create("信長", Config.COLOR_RED, "sp");
        for (var evening = 0; evening < 5; evening++)
        {
            var game = await Boot(servers[evening % 2]);
            Assert.True(game.Handover is { IsBootError: false, IsAccountUnknown: false, CreateUser: false });
            Assert.Equal(evening % 2 == 0 ? ("home", 4) : ("away", 2), (game.Services.SaveData.Account.id, game.Services.SaveData.TutorialParam.phase));
        }
        Assert.Equal(2, FileNames.Count(name => name.StartsWith("user_data.old", StringComparison.Ordinal))); // no more with each evening

        static FakeServer Server(string account, int lessons)
        {
            var server = FakeServer.WithMasterData();
            server["app/up_root/init/"] = server["app/up_root/get_mobile/"] = FakeServer.Account.Replace("\"account\"", $"\"{account}\"").Replace("\"tutorial\":1", $"\"tutorial\":{lessons}");
            server.Replies["app/up_root/login_mobile/"] = form => form == $"id={account}" ? (200, "token2") : (404, "");
            return server;
        }
    });

    [Fact]
    public void Who_fetches_his_account_to_one_server_keeps_the_one_at_another_and_gets_no_older_one_back() => _loop.Run(async () =>
    {
        var (home, away) = (new Realm("home"), new Realm("away"));
        await (await Boot(home.Server)).Services.SaveData.Create("信長", Config.COLOR_RED, "sp");
        var guest = await Boot(away.Server);
        Assert.True(guest.Handover.IsAccountUnknown);
        await guest.Services.SaveData.InheritSP("token");
        var files = 0;
        for (var month = 0; month < 5; month++)
        {
            Assert.Equal(month == 0 ? "home guest" : "home main", await Enters(home));
            await (await Boot(home.Server)).Services.SaveData.InheritSP("token");
            Assert.Equal("away main", await Enters(away));
            Assert.Equal("home main", await Enters(home));
            home.FetchElsewhere();
            Assert.Equal("nobody", await Enters(home));
            await (await Boot(home.Server)).Services.SaveData.InheritSP("token");
            if (month == 1) files = FileNames.Length;
        }
        Assert.Equal(files, FileNames.Length);

        async Task<string> Enters(Realm realm) => await Boot(realm.Server) is { Handover.IsAccountUnknown: false, Services.SaveData.Account: var account } ? account.ug_root_id : "nobody";
    });

    [Fact]
    public void Who_fetches_his_account_after_a_failed_start_keeps_the_one_at_another_server() => _loop.Run(async () =>
    {
        var (home, away) = (new Realm("home"), new Realm("away"));
        await (await Boot(home.Server)).Services.SaveData.Create("信長", Config.COLOR_RED, "sp");
        var game = await Boot(away.Server, platform => platform with { WakeServer = _ => throw new IOException("It starts later.") });
        Assert.True(game.Handover.IsBootError);
        await game.Services.SaveData.InheritSP("token");
        Assert.Equal("away main", (await Boot(away.Server)).Services.SaveData.Account.ug_root_id);
        Assert.False((await Boot(home.Server)).Handover.IsAccountUnknown);
    });

    /// <summary>A server with a guest's account and one that moves between devices: each move gives it a new key.</summary>
    private sealed class Realm
    {
        private readonly string _name;
        private int _moves;

        public Realm(string name)
        {
            _name = name;
            Server["app/up_root/init/"] = Account("guest");
            Server.Replies["app/up_root/login_mobile/"] = form => form == $"id={name} guest" || form == $"id={Main}" ? (200, "token2") : (404, "");
            Server.Replies["app/up_root/get_mobile/"] = form => (200, Account(form.Contains("guest") ? "guest" : "main"));
            Server.Replies["app/inherit/inherit/"] = _ =>
            {
                FetchElsewhere();
                return (200, Account("main"));
            };
            foreach (var player in new[] { "guest", "main" }) Server[$"app/ug_card/all/{Uri.EscapeDataString($"{name} {player}")}/"] = "[]";
        }

        public FakeServer Server { get; } = FakeServer.WithMasterData();

        private string Main => $"{_name} main {_moves}";

        public void FetchElsewhere() => _moves++;

        private string Account(string player) =>
            FakeServer.Account.Replace("\"account\"", $"\"{(player == "main" ? Main : $"{_name} guest")}\"").Replace("\"root\"", $"\"{_name} {player}\"");
    }

    [Theory]
    [InlineData(0)] // the file can't be read
    [InlineData(1)] // it names another account
    public void One_changed_bit_costs_no_account(int place) => _loop.Run(async () =>
    {
        var server = FakeServer.WithMasterData();
        await (await Boot(server)).Services.SaveData.Create("信長", Config.COLOR_RED, "sp");
        server.Replies["app/up_root/login_mobile/"] = form => form == "id=account" ? (200, "token2") : (400, "");
        var file = Path.Combine(_folder, Config.USER_FILE);
        var bytes = File.ReadAllBytes(file);
        bytes[place == 0 ? 1 : bytes.AsSpan().IndexOf("account"u8)] ^= 64;
        File.WriteAllBytes(file, bytes);
        var game = await Boot(server);
        Assert.True(game.Handover is { IsBootError: false, IsAccountUnknown: false, CreateUser: false });
        Assert.Equal(("account", "token2"), (game.Services.SaveData.Account.id, game.Services.SaveData.AuthToken));
    });

    [Fact]
    public void On_a_full_disk_the_game_goes_on_but_no_new_account_is_lost() => _loop.Run(async () =>
    {
        var server = FakeServer.WithMasterData();
        server["app/charge/android"] = "{}";
        var game = await Boot(server);
        var (save, store) = (game.Services.SaveData, game.Services.Store);
        await save.Create("信長", Config.COLOR_RED, "sp");
        File.Delete(Path.Combine(_folder, Config.USER_FILE));
        foreach (var file in new[] { Config.USER_FILE, Config.SETTING_FILE }) Directory.CreateDirectory(Path.Combine(_folder, file)); // nothing can take their places
        Assert.Equal(PurchaseResult.Success, await store.Purchase(store.products[0]));
        await save.SaveSetting();
        await Assert.ThrowsAsync<WebFailure>(() => save.Create("信長", Config.COLOR_RED, "sp"));
    });

    [Fact]
    public void A_damaged_list_of_purchases_closes_no_shop() => _loop.Run(async () =>
    {
        File.WriteAllText(Path.Combine(_folder, "store_data"), "[");
        var server = FakeServer.WithMasterData();
        var game = await Boot(server);
        await game.Services.SaveData.Create("信長", Config.COLOR_RED, "sp");
        await game.Services.Store.Init();
        Assert.Equal(StoreListener.Status.ACTIVE, game.Services.Store.status);
        Assert.Contains("store_data.bad", FileNames);
    });

    [Theory]
    [InlineData(502, true, false)]
    [InlineData(403, false, true)]
    [InlineData(401, false, false)]
    [InlineData(503, false, false)]
    [InlineData(0, false, false)]
    public void A_server_that_refuses_ends_the_boot_with_an_error_and_the_next_try_may_work(int status, bool maintenance, bool outdated) => _loop.Run(async () =>
    {
        var server = FakeServer.WithMasterData();
        var good = server.Replies["app/mg_stage/all"];
        server.Replies["app/mg_stage/all"] = _ => (status, "");
        var game = await Boot(server, platform => platform with { Patience = TimeSpan.FromMilliseconds(status == 0 ? 20 : 10_000) });
        Assert.Equal((true, maintenance, outdated), (game.Handover.IsBootError, game.Handover.IsMaintenance, game.Handover.IsOutdated));
        server.Replies["app/mg_stage/all"] = good;
        await new Boot(game).Run();
        Assert.Equal((false, false), (game.Handover.IsBootError, game.Handover.IsMaintenance));
    });

    [Fact]
    public void A_server_of_this_machine_that_does_not_start_is_named_until_it_does() => _loop.Run(async () =>
    {
        var isBroken = true;
        var game = await Boot(FakeServer.WithMasterData(), platform => platform with { WakeServer = _ => isBroken ? throw new IOException("Its port is taken.") : Task.CompletedTask });
        Assert.Equal((true, true), (game.Handover.IsBootError, game.Handover.HasNoServer));
        isBroken = false;
        await new Boot(game).Run();
        Assert.Equal((false, false), (game.Handover.IsBootError, game.Handover.HasNoServer));
    });

    [Theory]
    [InlineData("app/mqtt/host", """{"host":""}""")]
    [InlineData("app/mg_card/all", "")]
    [InlineData("app/mg_card/all", "<html>")]
    [InlineData("app/mg_card/all", """[{"mg_card_color":null}]""")]
    public void A_reply_without_sense_ends_the_boot(string path, string body) => _loop.Run(async () =>
    {
        var server = FakeServer.WithMasterData();
        server[path] = body;
        Assert.True((await Boot(server)).Handover.IsBootError);
    });

    [Fact]
    public void Without_a_network_nothing_is_asked() => _loop.Run(async () =>
    {
        var server = new FakeServer();
        using var game = new Session(_loop, new() { HttpHost = "https://example.org/app/" }, _folder, new() { Web = server, HasNetwork = () => false });
        await new Boot(game).Run();
        Assert.True(game.Handover.IsBootError);
        Assert.Empty(server.Requests);
    });

    /// <summary>A server that is back within ten seconds has not been missed, and can tell by its number what it is asked again.</summary>
    [Theory]
    [InlineData(HttpRequestError.ConnectionError)]
    [InlineData(HttpRequestError.ResponseEnded)]
    public void A_request_outlives_a_server_that_is_gone_for_a_moment(HttpRequestError loss) => _loop.Run(async () =>
    {
        var server = FakeServer.WithMasterData();
        var game = await Boot(server);
        var back = _loop.Now + TimeSpan.FromSeconds(9);
        server.Replies["app/thing"] = _ => _loop.Now < back ? throw new HttpRequestException(loss) : (200, "[]");
        await game.Services.Http.GetText($"thing");
        back = _loop.Now + TimeSpan.FromSeconds(9);
        await game.Services.Http.Post($"thing");
        await game.Services.Http.Post($"thing");
        var requests = server.Requests.Where(request => request.Path == "app/thing").CountBy(request => request.Headers["number"]);
        Assert.Equal([true, true, false], requests.Select(request => request.Value > 1));
        Assert.False(game.Handover.IsBootError);
    });

    [Fact]
    public void A_value_stays_within_its_part_of_a_path_and_a_refusal_says_why() => _loop.Run(async () =>
    {
        var server = new FakeServer { ["tmp/a%2F..%2Fb%3F"] = "picture" };
        var services = Start(server).Services;
        Assert.Equal("picture"u8.ToArray(), await services.MgCampaign.LoadBanner("a/../b?"));
        await Assert.ThrowsAsync<WebFailure>(() => services.MgCampaign.LoadBanner(".."));
        server.Replies["app/up_friend/user_data/"] = _ => (400, """{"message":"-1001,"}""");
        Assert.Equal("-1001,", (await Assert.ThrowsAsync<WebFailure>(() => services.UpFriend.GetUserData("7"))).Reason);
        Assert.Equal(2, server.Requests.Count);
    });

    [Fact]
    public void A_name_changes_when_the_server_took_it() => _loop.Run(async () =>
    {
        var server = FakeServer.WithMasterData();
        var player = Start(server).Services.SaveData;
        await player.Create("信長", Config.COLOR_RED, "sp");
        await Assert.ThrowsAsync<WebFailure>(() => player.PutUser("秀吉"));
        Assert.Equal("信長", player.Account.name);
        server["app/up_root/update/"] = "";
        await player.PutUser("秀吉");
        Assert.Equal("秀吉", player.Account.name);
    });

    [Fact]
    public void Lessons_open_one_way_and_show_in_the_missions() => _loop.Run(async () =>
    {
        var server = FakeServer.WithMasterData();
        server["app/up_root/update_tutorial/"] = "";
        server["app/ug_mission/all/root/"] = """[{"mg_mission":{"number":3}},{"mg_mission":{"number":4}},{"mg_mission":{"number":3,"mission_number":1}}]""";
        var game = Start(server);
        await game.Services.SaveData.Create("信長", Config.COLOR_RED, "sp");
        await game.Services.SaveData.SetPhase(4);
        await game.Services.SaveData.SetPhase(2);
        // Nobody waits for the server to hear of them.
        await _loop.Delay(0.1);
        Assert.Equal(["id=account&status=4"], server.Requests.Where(request => request.Path.Contains("tutorial")).Select(request => request.Form));
        Assert.Equal([1, 0, 0], (await game.Services.UgMission.All()).Select(mission => mission.status));
    });

    [Fact]
    public void Small_files_have_their_agreed_bytes()
    {
        Assert.Equal("20000000" + "02000000" + "14000000" + "18000000" + "1C000000" + "9A99993E" + "0000003F" + "0000003F", Convert.ToHexString(IndexedRecord.Serialize(new Setting())));
        Assert.Equal("15000000" + "01000000" + "10000000" + "14000000" + "01000000" + "00", Convert.ToHexString(IndexedRecord.Serialize(new TutorialPhase())));
    }

    [Fact]
    public void Copies_are_bought_and_sold_one_by_one() => _loop.Run(async () =>
    {
        var server = FakeServer.WithMasterData(new MgCard { id = "1", card_number = "GR-01" }, new MgCard { id = "2", card_number = "GR-02" });
        server["app/ug_card/buy/"] = """[{"id":"a","mg_card_id":"1"},{"id":"b","mg_card_id":"1"},{"id":"c","mg_card_id":"2"},{"id":"d","mg_card_id":"unknown"}]""";
        server["app/ug_card/sell/"] = "[]";
        var game = await Boot(server);
        await game.Services.SaveData.Create("信長", Config.COLOR_RED, "sp");
        var cards = game.Services.UgCard;

        await cards.Buy(["GR-01", "GR-01", "XX-99"]);
        Assert.Equal("""ug_root_id=root&mg_card_ids=["1","1"]""", server.Requests[^2].Form);
        Assert.Equal(["GR-01", "GR-01", "GR-02"], cards.GetAllCard().Select(card => card.card_number));

        await cards.Sell(["GR-01", "GR-01", "GR-01"]);
        Assert.Equal("""ug_root_id=root&ug_card_ids=["a","b"]""", server.Requests[^2].Form);
        Assert.Empty(cards.cardList);
    });

    [Fact]
    public void A_deck_is_saved_with_every_copy_and_an_id_only_when_it_has_one() => _loop.Run(async () =>
    {
        var card = new MgCard { id = "1", card_number = "GR-01" };
        var server = FakeServer.WithMasterData(card);
        server["app/ug_deck/upsert/"] = """{"id":"5","mg_card_ids":"[\"GR-01\",\"XX-99\",\"GR-01\"]"}""";
        var game = await Boot(server);
        await game.Services.SaveData.Create("信長", Config.COLOR_RED, "sp");
        var deck = await game.Services.UgDeck.UpsertDeck(null, "赤備え", 2, Config.COLOR_RED, "GR-01", [card, card]);
        Assert.Equal($"""mg_card_id_general=GR-01&mg_card_ids=["GR-01","GR-01"]&name=赤備え&number=2&ug_root_id=root&mg_card_color_id={Config.COLOR_RED}""", server.Requests[^1].Form);
        Assert.Equal([card, card], game.Services.UgDeck.DeckCardParse(deck));
        await game.Services.UgDeck.UpsertDeck("5", "", 2, "", "", []);
        Assert.StartsWith("id=5&mg_card_id_general=", server.Requests[^1].Form);
    });

    [Fact]
    public void Koban_count_when_the_server_has_credited_them() => _loop.Run(async () =>
    {
        var (answer, credited, serverIsUp) = (StoreAnswer.Pay, new List<int>(), true);
        var server = FakeServer.WithMasterData();
        var game = await Boot(server, platform => platform with { AtTheTill = _ => Task.FromResult(answer) });
        server.Replies["app/charge/android"] = form =>
        {
            if (!serverIsUp) return (502, "");
            var isGenuine = StoreReceipt.TryRead(game.Settings, form[(form.IndexOf("receipt=") + 8)..], out var koban, out _);
            if (isGenuine) credited.Add(koban);
            return (200, isGenuine ? """{"result":0}""" : """{"result":1}""");
        };
        await game.Services.SaveData.Create("信長", Config.COLOR_RED, "sp");
        var store = game.Services.Store;
        Task<PurchaseResult> Buy(int product, StoreAnswer how)
        {
            answer = how;
            return store.Purchase(store.products[product]);
        }

        Assert.Equal(PurchaseResult.Success, await Buy(0, StoreAnswer.Pay));
        Assert.Equal(PurchaseResult.Canceled, await Buy(1, StoreAnswer.Cancel));
        Assert.Empty(await store.Init());
        Assert.Equal(PurchaseResult.Canceled, await Buy(1, StoreAnswer.PayLater));
        serverIsUp = false;
        Assert.Equal(PurchaseResult.Failed, await Buy(2, StoreAnswer.Pay));
        serverIsUp = true;
        Assert.Equal([800], credited);
        Assert.Equal([PurchaseResult.Success, PurchaseResult.Success], await store.Init());
        Assert.Equal([800, 2000, 3200], credited);
        Assert.Equal(PurchaseResult.Failed, await Buy(0, StoreAnswer.PayFalsely));
        Assert.Equal(StoreListener.Status.ACTIVE, store.status);
    });
}
