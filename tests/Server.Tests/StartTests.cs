using Kiban;
using Microsoft.Data.Sqlite;
using Server.Accounts;
using Server.Storage;
using Service;

namespace Server.Tests;

/// <summary>Games from their very start, as players meet them.</summary>
public sealed class StartTests : IDisposable
{
    private readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    private async Task<Session> Start(Session? before = null)
    {
        var game = _server.Game(before);
        await new Boot(game).Run();
        return game;
    }

    [Fact]
    public void A_player_finds_everything_as_it_was_left() => _server.Loop.Run(async () =>
    {
        var game = await Start();
        Assert.True(game.Handover is { IsBootError: false, CreateUser: true });
        var services = game.Services;
        await services.SaveData.Create("武蔵", Config.COLOR_BLUE, "sp");
        await services.UgCard.All();
        await services.UgAbilityRank.Get();
        Assert.Equal(StoreListener.Status.ACTIVE, services.Store.status);

        Assert.Equal(PurchaseResult.Success, await services.Store.Purchase(services.Store.products[2]));
        await services.UgCard.Buy(["GU-16"]);
        await services.UgAbilityRank.RankUp(Config.AbilityType.CITY);
        await services.UgPack.Purchase((await services.MgPack.All())[0]);
        var deck = (await services.UgDeck.GetUgDeck())[0];
        var cards = services.UgDeck.DeckCardParse(deck);
        cards[^1] = services.MgCard.GetMgCard("GU-16")!;
        await services.UgDeck.UpsertDeck(null, "二番手", 2, Config.COLOR_BLUE, "GU-01", cards);
        await services.UgDeck.UpsertDeckName(deck.id, "一番槍");
        services.SaveData.SettingParam.bgm = 1;
        await services.SaveData.SaveSetting();
        await services.SaveData.SetPhase(2);
        var left = await WhatIsThere(game);

        _server.Restart();
        var next = await Start(game);
        Assert.True(next.Handover is { IsBootError: false, CreateUser: false, IsAccountUnknown: false });
        await next.Services.UgAbilityRank.Get();
        Assert.Equal(left, await WhatIsThere(next));
        Assert.Equal((1f, 2), (next.Services.SaveData.SettingParam.bgm, next.Services.SaveData.TutorialParam.phase));
        Assert.Equal("二番手", (await next.Services.UgDeck.PlayerDeck(next.Services.SaveData.Account.ug_root_id, 2)).name);
    });

    private static async Task<string> WhatIsThere(Session game)
    {
        var (services, save) = (game.Services, game.Services.SaveData);
        var decks = (await services.UgDeck.GetUgDeck()).Select(deck => $"{deck.number} {deck.name} {deck.mg_card_ids}");
        var cards = services.UgCard.cardList.Select(card => card.id).Order();
        return $"{save.Account.id} {save.UserID} {save.Account.name} {save.Point} {services.UgAbilityRank.city!.rank} {string.Join(' ', decks)} {string.Join(' ', cards)}";
    }

    [Fact]
    public void A_server_that_is_down_is_found_again_by_the_next_try() => _server.Loop.Run(async () =>
    {
        _server.Stop();
        var game = await Start();
        Assert.True(game.Handover is { IsBootError: true, IsMaintenance: false });
        _server.Restart();
        await new Boot(game).Run();
        Assert.False(game.Handover.IsBootError);

        _server.Stop(); // while the player is in the menus
        await Assert.ThrowsAsync<WebFailure>(game.Services.MgPack.All);
        Assert.True(game.Handover.IsBootError); // the title looks for the server again
    });

    [Fact]
    public void A_lesson_finished_without_the_server_is_told_at_the_next_start() => _server.Loop.Run(async () =>
    {
        var game = await Start();
        await game.Services.SaveData.Create("武蔵", Config.COLOR_BLUE, "sp");
        _server.Stop();
        await game.Services.SaveData.SetPhase(2);
        while (!game.Handover.IsBootError) await _server.Loop.NextFrame();
        _server.Restart();
        var next = await Start(game);
        await next.Services.UgMission.Complete((await next.Services.UgMission.All()).First(log => log.mg_mission_id == "60").id);
    });

    [Fact]
    public void A_castle_taken_without_the_server_counts_once_from_the_next_start_on() => _server.Loop.Run(async () =>
    {
        var game = await Start();
        await game.Services.SaveData.Create("武蔵", Config.COLOR_BLUE, "sp");
        var castle = (await game.Services.Matching.Invasion(game.Services.SaveData.Account.id))[0].ug_root.id;
        _server.Stop();
        await Assert.ThrowsAsync<WebFailure>(() => game.Services.Matching.InvasionBattleResult(game.Services.SaveData.Account.ug_root_id, castle, Config.BattleResult.WIN));
        _server.Restart();
        for (var start = 0; start < 2; start++)
            Assert.Equal(100, (await Start(game)).Services.SaveData.Account.ug_root.ug_battle_invasion.class_point);
    });

    [Fact]
    public void A_lesson_that_the_server_has_missed_is_told_before_its_reward_is_claimed() => _server.Loop.Run(async () =>
    {
        var game = await _server.Player();
        await game.Services.SaveData.SetPhase(2);
        while (game.Services.Http.isConnect) await _server.Loop.NextFrame();
        _server.Sql("UPDATE player SET tutorial = 1");
        await game.Services.UgMission.Complete((await game.Services.UgMission.All()).First(log => log.mg_mission_id == "60").id);
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_server_stays_for_who_does_nothing_and_ends_a_while_after_the_last_has_left(bool isReplaced) => _server.Loop.Run(async () =>
    {
        var silence = TimeSpan.FromMinutes(1);
        var game = await Start();
        await _server.Loop.Delay(1); // stands still until the broker has answered
        Assert.True(await game.Mqtt.TestConnection()); // it lets him in first, and counts him then
        await game.Services.MgPack.All();
        var end = _server.Guests.AllGone(silence, isReplaced ? Task.CompletedTask : new TaskCompletionSource().Task);
        for (var i = 0; i < 5; i++) await _server.Pass(silence);
        Assert.False(end.IsCompleted);
        game.Dispose();
        while (!end.IsCompleted) await _server.Pass(isReplaced ? TimeSpan.FromMilliseconds(10) : silence / 10);
    });

    [Fact]
    public void The_broker_knows_a_player_by_the_latest_login_alone() => _server.Loop.Run(async () =>
    {
        var game = await Start();
        while (!game.Mqtt.IsConnect) await _server.Loop.NextFrame(); // as nobody yet
        await game.Services.SaveData.Create("武蔵", Config.COLOR_BLUE, "sp");
        await Hears(game);
        await game.Services.SaveData.Login(); // after an error the title starts anew
        await Hears(game);

        var elsewhere = await Start(game);
        await Hears(elsewhere);
        while (game.Mqtt.IsConnect) await _server.Loop.NextFrame();
        await _server.Loop.Delay(5);
        Assert.False(game.Mqtt.IsConnect);
        await game.Services.SaveData.Login();
        await Hears(game);

        async Task Hears(Session game)
        {
            var (category, letter) = (MqttTopic.FriendBattle, $"{game.Services.SaveData.Account.ug_root_id}/cancel");
            await game.Mqtt.Publish(category, letter, "cancel");
            using var time = _server.Loop.HoldClock();
            Assert.Equal("cancel"u8.ToArray(), await game.Mqtt.Receive(category, letter));
        }
    });

    [Fact]
    public void A_server_without_the_account_lets_the_player_begin_anew() => _server.Loop.Run(async () =>
    {
        var before = _server.Game(till: StoreAnswer.PayLater);
        await new Boot(before).Run();
        await before.Services.SaveData.Create("武蔵", Config.COLOR_BLUE, "sp");
        await before.Services.Store.Purchase(before.Services.Store.products[0]);
        _server.Reset();
        var game = await Start(before);
        Assert.True(game.Handover is { IsBootError: false, IsAccountUnknown: true });
        await game.Services.SaveData.Abandon();
        await game.Services.SaveData.Create("小次郎", Config.COLOR_BLUE, "sp");

        var next = await Start(game);
        Assert.True(next.Handover is { CreateUser: false, IsAccountUnknown: false });
        Assert.Equal(("小次郎", 800), (next.Services.SaveData.Account.name, next.Services.SaveData.Account.purchase_point)); // paid is paid
        Assert.True(File.Exists(Path.Combine(next.Files.GetDataPath(), "user_data.old")));
    });

    [Theory]
    [InlineData(0, 8192)]
    [InlineData(8192, int.MaxValue)] // it opens, and fails later
    [InlineData(0, 0)] // emptied
    public void A_damaged_database_gives_way_to_its_copy(int from, int to) => _server.Loop.Run(async () =>
    {
        var copy = _server.File + ".copy";
        var player = await _server.Player();
        Assert.False(File.Exists(copy)); // nobody was there yet
        await _server.Pass(TimeSpan.FromMinutes(1));
        Assert.True(File.Exists(copy));
        await player.Services.MpInfo.All();

        _server.Stop();
        var bytes = File.ReadAllBytes(_server.File);
        for (var i = from; i < Math.Min(to, bytes.Length); i++) bytes[i] = (byte)(i * 7);
        File.WriteAllBytes(_server.File, to == 0 ? [] : bytes);
        _server.Restart();

        var next = await Start(player);
        Assert.True(next.Handover is { IsBootError: false, IsAccountUnknown: false });
        Assert.True(File.Exists(_server.File + ".bad"));
        Assert.True(await next.Services.MpInfo.Unread());
        Assert.Contains("控え", (await next.Services.MpInfo.All())[0].subject);

        _server.Restart(); // whoever comes tomorrow reads it, too
        Assert.Contains("控え", (await next.Services.MpInfo.All())[0].subject);
        _server.Stop();
        _server.Time.Advance(TimeSpan.FromDays(15));
        _server.Restart();
        Assert.DoesNotContain(await next.Services.MpInfo.All(), notice => notice.subject.Contains("控え"));
    });

    [Theory]
    [InlineData("UPDATE player SET last_login = replace(last_login, ':', '?'), created = ''")]
    [InlineData("UPDATE player SET name = CAST(name AS BLOB), city = ''")]
    [InlineData("UPDATE player SET online_class_id = '?', invasion_class_id = '?'")]
    [InlineData("PRAGMA user_version = 0")]
    [InlineData("PRAGMA writable_schema = ON; UPDATE sqlite_schema SET rootpage = 2 WHERE name = 'player_by_invasion_class'")] // an index that leads elsewhere
    public void What_can_still_be_read_of_a_damaged_database_is_never_taken_from_its_copy(string damage) => _server.Loop.Run(async () =>
    {
        var first = await _server.Player();
        await _server.Pass(TimeSpan.FromMinutes(1)); // the copy is made
        await first.Services.UgCard.Buy(["GU-16"]);
        var second = await _server.Player("小次郎");
        _server.Stop();
        _server.Sql(damage);
        _server.Restart();
        foreach (var (before, name) in new[] { (first, "武蔵"), (second, "小次郎") })
        {
            var next = await Start(before);
            Assert.Equal((name, before.Services.UgCard.cardList.Count), (next.Services.SaveData.Account.name, next.Services.UgCard.cardList.Count));
            Assert.NotEmpty(await next.Services.UgMission.All());
            Assert.NotEmpty(await next.Services.Matching.Invasion(next.Services.SaveData.Account.id));
        }
    });

    [Fact]
    public void The_first_players_go_on_with_the_tables_of_today_and_only_with_those()
    {
        _server.Stop();
        File.Delete(_server.File);
        _server.Sql(File.ReadAllText("first.sql"));
        using (var database = new Database(_server.File))
        {
            Assert.Null(database.Repair);
            Assert.Equal(("武蔵", 800), database.Transact(db => Players.OfRoot(db, 1)) is { } player ? (player.Name, player.FreePoint) : default);
        }
        _server.Sql("PRAGMA user_version = 1000"); // as a newer server leaves it
        Assert.Throws<InvalidDataException>(() => new Database(_server.File));
        Assert.False(File.Exists(_server.File + ".bad"));
    }

    [Theory]
    [InlineData("player", "invasion_point")]
    [InlineData("ug_deck", "mg_card_color_id")]
    public void A_column_that_the_file_lacks_costs_nobody_his_account(string table, string column) => _server.Loop.Run(async () =>
    {
        var player = await _server.Player();
        _server.Stop();
        _server.Sql($"ALTER TABLE {table} DROP COLUMN {column}");
        _server.Restart();
        var next = await Start(player);
        Assert.Equal(player.Services.SaveData.Account.name, next.Services.SaveData.Account.name);
        Assert.NotEmpty(await next.Services.UgDeck.GetUgDeck());
    });

    [Theory]
    [InlineData("player", "city")]
    [InlineData("ug_card", "mg_card_id")]
    public void What_the_file_lacks_comes_from_its_copy(string table, string column) => _server.Loop.Run(async () =>
    {
        var player = await _server.Player();
        await player.Services.UgAbilityRank.RankUp(Config.AbilityType.CITY);
        await player.Services.SaveData.UpdateUser();
        var left = await WhatIsThere(player);
        await _server.Pass(TimeSpan.FromMinutes(1)); // the copy is made
        var later = await _server.Player("小次郎");
        _server.Stop();
        _server.Sql($"ALTER TABLE {table} DROP COLUMN {column}");
        _server.Restart();
        var next = await Start(player);
        await next.Services.UgAbilityRank.Get();
        Assert.Equal(left, await WhatIsThere(next));
        Assert.Equal("小次郎", (await Start(later)).Services.SaveData.Account.name);
    });

    [Theory]
    [InlineData("")] // all
    [InlineData("WHERE name = '武蔵'")]
    public void Players_who_have_vanished_from_the_database_come_back_from_its_copy(string which) => _server.Loop.Run(async () =>
    {
        var players = new[] { await _server.Player(), await _server.Player("小次郎") };
        await _server.Pass(TimeSpan.FromMinutes(1)); // the copy is made
        _server.Stop();
        _server.Sql($"PRAGMA foreign_keys = OFF; DELETE FROM player {which}; UPDATE player SET name = '昔'"); // as a file that lacks the last hours
        _server.Restart();
        foreach (var player in players) Assert.Equal(player.Services.SaveData.Account.name, (await Start(player)).Services.SaveData.Account.name);
    });

    [Fact]
    public void Without_its_journal_the_database_still_has_all_that_its_copy_has() => _server.Loop.Run(async () =>
    {
        var player = await _server.Player();
        _server.Restart();
        File.Delete(_server.File + ".copy");
        player = await Start(player);
        await player.Services.UgCard.Buy(["GU-16"]);
        await _server.Pass(TimeSpan.FromMinutes(1)); // the copy is made
        var file = File.ReadAllBytes(_server.File);
        _server.Stop();
        File.WriteAllBytes(_server.File, file);
        _server.Restart();
        Assert.Equal(player.Services.UgCard.cardList.Count, (await Start(player)).Services.UgCard.cardList.Count);
    });

    [Fact]
    public void A_repair_that_is_stopped_before_its_end_loses_nothing() => _server.Loop.Run(async () =>
    {
        var first = await _server.Player();
        await _server.Pass(TimeSpan.FromMinutes(1)); // the copy is made
        await first.Services.UgCard.Buy(["GU-16"]);
        var second = await _server.Player("小次郎");
        _server.Stop();
        _server.Sql("UPDATE player SET city = ''");
        var obstacle = Directory.CreateDirectory(_server.File + "-wal.bad"); // the damaged file is put aside already, and the new one not in its place yet
        Assert.ThrowsAny<IOException>(() => new Database(_server.File));
        Assert.False(File.Exists(_server.File));
        obstacle.Delete();
        _server.Restart();
        foreach (var before in new[] { first, second })
            Assert.Equal(before.Services.UgCard.cardList.Count, (await Start(before)).Services.UgCard.cardList.Count);
    });

    [Fact]
    public void A_read_that_fails_for_a_moment_is_no_damage()
    {
        var failures = 2;
        Assert.True(Damage.Exclude(() => failures-- == 0 ? true : throw Damage.Found("")));
        Assert.Throws<SqliteException>(() => Damage.Exclude<bool>(() => throw Damage.Found("")));
    }

    [Fact]
    public void With_its_copy_damaged_as_well_the_database_begins_anew() => _server.Loop.Run(async () =>
    {
        var player = await _server.Player();
        _server.Stop();
        File.WriteAllText(_server.File, "noise");
        File.WriteAllText(_server.File + ".copy", "more noise");
        _server.Restart();
        Assert.True((await Start(player)).Handover is { IsBootError: false, IsAccountUnknown: true });
    });
}
