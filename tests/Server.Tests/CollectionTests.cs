using System.Net;
using System.Text;
using Kiban;
using Service;

namespace Server.Tests;

public sealed class CollectionTests : IDisposable
{
    private readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public void Recruiting_takes_the_price_once_and_knows_the_limits() => _server.Loop.Run(async () =>
    {
        var player = await _server.Player();
        var (cards, save) = (player.Services.UgCard, player.Services.SaveData);

        await Expect.Refused(() => cards.Buy(["GU-01"])); // a third copy
        await Expect.Refused(() => cards.Buy([TinyMaster.Legend, TinyMaster.Legend])); // 1600 koban
        Assert.Equal((30, 1000), ((await cards.All()).Count, (await save.UpdateUser()).free_point));

        await player.Services.UgAbilityRank.RankUp(Config.AbilityType.CITY); // 300 koban, 10 % off from now on
        await cards.Sell(["GU-16"]); // there is none: nothing happens
        Assert.Equal(700, save.Point);
        await Expect.Refused(() => cards.Buy([TinyMaster.Legend])); // 720 koban
        await Expect.Refused(() => player.Services.UgAbilityRank.RankUp(Config.AbilityType.CITY)); // the top
        Assert.Equal(700, (await save.UpdateUser()).free_point);
    });

    [Fact]
    public void Only_spare_cards_are_sold() => _server.Loop.Run(async () =>
    {
        var player = await _server.Player();
        var cards = player.Services.UgCard;
        await Expect.Refused(() => cards.Sell(["GU-01"])); // the deck needs both
        await player.Services.UgDeck.DeleteDeck((await player.Services.UgDeck.GetUgDeck())[0].id);
        await cards.Sell(["GU-01", "GU-01", "GU-02"]);
        Assert.Equal((27, 1030), (cards.cardList.Count, player.Services.SaveData.Point));
        await cards.Buy(["GU-01"]);
        Assert.Equal((28, 1030 - 155), (cards.cardList.Count, player.Services.SaveData.Point));
        await Expect.Refused(HttpStatusCode.NotFound, () => player.Services.Http.Post(
            $"ug_card/sell/", ("ug_root_id", player.Services.SaveData.Account.ug_root_id), ("ug_card_ids", "[\"77\"]")));
    });

    [Fact]
    public void A_pack_brings_five_cards_for_its_price() => _server.Loop.Run(async () =>
    {
        var player = await _server.Player();
        var packs = await player.Services.MgPack.All();
        Assert.Equal(5, (await player.Services.UgPack.Purchase(packs[0])).Count);
        Assert.Equal((35, 800), (player.Services.UgCard.cardList.Count, player.Services.SaveData.Point));
        Assert.Equal(35, (await player.Services.UgCard.All()).Count);
        await Expect.Refused(() => player.Services.UgPack.Purchase(packs[1])); // not on sale
    });

    [Fact]
    public void A_pack_is_bought_once_however_often_the_game_has_to_ask() => _server.Loop.Run(async () =>
    {
        Session[] players = [await _server.Player(), await _server.Player()];
        var pack = (await players[0].Services.MgPack.All())[0];

        var replies = await Task.WhenAll(Enumerable.Range(0, 20).Select(i => Ask(players[i % 2])));
        _server.Stop();
        var file = Encoding.UTF8.GetString(File.ReadAllBytes(_server.File));
        Assert.All(players, player => Assert.DoesNotContain(player.Services.SaveData.AuthToken, file));
        _server.Restart();
        Assert.Equal([await Ask(players[0]), await Ask(players[1])], replies.Distinct());
        foreach (var player in players) Assert.Equal((35, 800), ((await player.Services.UgCard.All()).Count, (await player.Services.SaveData.UpdateUser()).free_point));

        await _server.Pass(TimeSpan.FromMinutes(2)); // nobody asks again after so long a time
        await players[0].Services.UgPack.Purchase(pack);
        Assert.DoesNotContain(await Ask(players[0]), replies);

        // The same number from both.
        Task<string> Ask(Session player) => _server.Loop.Outside(async () =>
        {
            using var client = new HttpClient();
            using var request = new HttpRequestMessage(HttpMethod.Post, _server.Settings.HttpHost + "ug_pack/purchase");
            foreach (var (name, value) in player.Services.Http.Header.Append(("number", "1"))) request.Headers.Add(name, value);
            request.Content = new FormUrlEncodedContent([new("up_root_id", player.Services.SaveData.Account.id), new("mg_pack_id", pack.id)]);
            return await (await client.SendAsync(request)).Content.ReadAsStringAsync();
        });
    });

    [Fact]
    public void A_receipt_is_credited_once() => _server.Loop.Run(async () =>
    {
        var player = await _server.Player();
        var (id, settings) = (player.Services.SaveData.Account.id, _server.Settings);
        var receipt = StoreReceipt.Write(settings, StoreReceipt.Product(settings, 800), "purchase-1");
        async Task<int> Send(string text) => (await player.Services.Http.Post<Model.ChargeResult>($"charge/android", ("up_root_id", id), ("receipt", text))).result;

        Assert.True(await Send(receipt) <= 0);
        Assert.True(await Send(receipt) <= 0);
        Assert.True(await Send(receipt.Replace(".800", ".3200")) > 0);
        Assert.Equal((1000, 800), ((await player.Services.SaveData.UpdateUser()).free_point, player.Services.SaveData.Account.purchase_point));
    });

    [Fact]
    public void Decks_are_kept_when_they_follow_the_rules() => _server.Loop.Run(async () =>
    {
        var player = await _server.Player();
        var decks = player.Services.UgDeck;
        var first = (await decks.GetUgDeck())[0];
        var cards = first.CardNumbers().Select(number => player.Services.MgCard.GetMgCard(number)!).ToList();

        var copy = await decks.UpsertDeck(null, "写し", 2, first.mg_card_color_id, "GU-02", cards);
        Assert.Equal((2, "写し", "GU-02"), (copy.number, copy.name, copy.mg_card_id_general));
        await decks.UpsertDeckName(copy.id, "改め");
        cards.Reverse();
        await decks.UpsertDeck(copy.id, "改め", 2, first.mg_card_color_id, "GU-03", cards);
        var kept = await decks.PlayerDeck(player.Services.SaveData.Account.ug_root_id, 2);
        Assert.Equal((copy.id, "改め", "GU-03", "GU-15"), (kept.id, kept.name, kept.mg_card_id_general, kept.CardNumbers()[0]));

        await Expect.Refused(() => decks.UpsertDeck(null, "三", 3, first.mg_card_color_id, "GU-01", cards)); // the slot is locked
        await Expect.Refused(() => decks.UpsertDeck(copy.id, "", 2, first.mg_card_color_id, "GU-01", cards.Skip(1)));
        await Expect.Refused(() => decks.UpsertDeck(copy.id, "", 2, Config.COLOR_RED, "GU-01", cards));
        await Expect.Refused(() => decks.UpsertDeck(copy.id, "", 2, first.mg_card_color_id, TinyMaster.Legend, cards));
        var stolen = cards.Skip(1).Append(player.Services.MgCard.GetMgCard(TinyMaster.Legend)!);
        await Expect.Refused(() => decks.UpsertDeck(copy.id, "", 2, first.mg_card_color_id, "GU-01", stolen)); // not owned

        await decks.DeleteDeck(copy.id);
        Assert.Equal([first.id], (await decks.GetUgDeck()).Select(deck => deck.id));
        Assert.Equal(30, (await decks.PlayerDeck(TinyMaster.Invader, 1)).CardNumbers().Length);
        await Expect.Refused(HttpStatusCode.NotFound, () => decks.PlayerDeck(TinyMaster.Invader, 9));
    });
}
