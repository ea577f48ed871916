using Core.Tests;
using Model;
using Screens.Market;

namespace Client.Tests.Screens;

public sealed class MarketTests : IDisposable
{
    private static readonly MgCard[] Cards =
    [
        .. Enumerable.Range(1, 4).Select(i => new MgCard { id = $"{i}", card_number = $"GR-0{i}", mg_card_rarity_id = i == 1 ? Config.RARITY_RARE : Config.RARITY_COMMON }),
        new() { id = "9", card_number = "MR-01", type = Config.CardType.DENREI, mg_card_rarity_id = Config.RARITY_COMMON },
    ];

    private readonly FakeScreen _screen = new(FakeServer.WithMasterData(Cards));

    public MarketTests()
    {
        _screen.Server["app/mg_card/rarity"] = $$$"""
            [{"id":"{{{Config.RARITY_COMMON}}}","name":"コモン","card_buy_ms_purchase_item":{"point":55},"card_sell_ms_purchase_item":{"point":5}},
             {"id":"{{{Config.RARITY_RARE}}}","name":"レア","card_buy_ms_purchase_item":{"point":100},"card_sell_ms_purchase_item":{"point":20}},
             {"id":"{{{Config.RARITY_UNCOMMON}}}","name":"アンコモン"},{"id":"{{{Config.RARITY_LEGEND}}}","name":"レジェンド"}]
            """;
        _screen.Server["app/mg_ability_rank/all"] = """[{"type":1,"value":10},{"type":2},{"type":3}]""";
        _screen.Server["app/ug_ability_rank/get/root"] = "{}";
        _screen.Server["app/mg_pack/all"] = JsonHelper.ToJson(new List<MgPack> { Pack("1", "2", "3"), Pack("2", "4") });
    }

    public void Dispose() => _screen.Dispose();

    private static MgPack Pack(params string[] cards) => new() { name = $"包{cards[0]}", mg_pack_card = [.. cards.Select(id => new MgPackCard { mg_card_id = id })] };

    /// <summary>The player owns the cards of these ids.</summary>
    private void Play(string cards, int koban, Func<Task> test) => _screen.Play(async () =>
    {
        _screen.Server["app/up_root/get_mobile/"] = $$"""{"id":"account","ug_root_id":"root","free_point":{{koban}},"ug_root":{"id":"root"} }""";
        Own(cards);
        await _screen.Session.Services.SaveData.UpdateUser();
        await _screen.Session.Services.UgCard.All();
        await test();
    });

    private void Own(string cards)
    {
        var owned = JsonHelper.ToJson(cards.Select((id, i) => new UgCard { id = $"copy{i}", mg_card_id = $"{id}" }).ToList());
        _screen.Server["app/ug_card/all/root/"] = _screen.Server["app/ug_card/buy/"] = _screen.Server["app/ug_card/sell/"] = owned;
    }

    private static MgCard Card(int number) => Cards[number - 1];

    [Fact]
    public void A_player_recruits_until_he_has_two_of_a_card_whatever_pack_it_comes_from() => Play("223", 500, async () =>
    {
        var model = new RecruitModel(_screen);
        await model.Load();
        var lists = model.Basket.Lists;
        Assert.Equal([true, false, true, false], new[] { 1, 2, 3, 3 }.Select(card => lists.AddPickList(Card(card))));
        Assert.Equal((155, 140), (model.Basket.FullPrice, model.Basket.PointTotal));

        model.OnSelectPack(model.Packs[1]);
        Assert.Equal([false, true, true, false], new[] { 2, 4, 4, 4 }.Select(card => lists.AddPickList(Card(card))));
        Assert.Equal(["GR-01", "GR-03", "GR-04", "GR-04"], model.Basket.Cards.Select(card => card.card_number));

        Own("1223344");
        await model.Basket.OnTapExecute();
        Assert.Contains("mg_card_ids=[\"1\",\"3\",\"4\",\"4\"]", _screen.Server.Requests.Single(request => request.Path == "app/ug_card/buy/").Form);
        Assert.Equal(("包2", 0), (model.Pack!.name, model.Basket.PointTotal));
        Assert.All(lists.Pool.ListCards, entry => Assert.True(lists.Mark(entry, false).IsCovered));
    });

    [Fact]
    public void Nothing_is_asked_or_bought_without_koban_or_cards() => Play("", 99, async () =>
    {
        var model = new RecruitModel(_screen);
        await model.Load();
        await model.Basket.OnTapExecute();
        model.Basket.Lists.AddPickList(Card(1), Card(2));
        await model.Basket.OnTapExecute();
        Assert.Equal(["登用タブにカードがありません\n登用タブにカードを移動してから登用実行を選んでください\n", "所持小判が不足しています"], _screen.Told);
        Assert.Empty(_screen.Asked);
        Assert.Equal([Config.SE.BEEP, Config.SE.ADD, Config.SE.BEEP], _screen.Sound.Heard);
    });

    [Fact]
    public void What_a_deck_needs_is_never_sold() => Play("111222223399999", 0, async () =>
    {
        static UgDeck Deck(params string[] cards) => new() { mg_card_ids = JsonHelper.ToJsonArray(cards) };
        _screen.Server["app/ug_deck/get/root"] = JsonHelper.ToJson(new List<UgDeck> { Deck("GR-01", "GR-01"), Deck("GR-01", "GR-03") });
        var model = new SellModel(_screen);
        await model.Load();
        var lists = model.Basket.Lists;
        Assert.Equal([true, false, true, false], new[] { 1, 1, 3, 3 }.Select(card => lists.AddPickList(Card(card))));
        lists.SubPickList(Card(3));

        // All but two of each general; the messengers are on another page.
        model.OnTapBulk();
        Assert.Equal((35, "GR-01 GR-02 GR-02 GR-02"), (model.Basket.PointTotal, string.Join(' ', model.Basket.Cards.Select(card => card.card_number))));
        Assert.True(lists.AddPickList(Card(2)));
        await model.Basket.OnTapExecute();
        Assert.Contains("ug_card_ids=[\"copy0\",\"copy3\",\"copy4\",\"copy5\",\"copy6\"]", _screen.Server.Requests.Single(request => request.Path == "app/ug_card/sell/").Form);
        Assert.Empty(model.Basket.Cards);
    });

    [Fact]
    public void Whoever_is_called_away_from_a_full_basket_is_asked_first() => Play("111", 500, async () =>
    {
        var basket = new SellModel(_screen).Basket;
        basket.Lists.SetPoolList(_screen.Session.Services.UgCard.GetAllCard());
        Assert.True(await basket.MayLeave());
        Assert.Empty(_screen.Asked);
        basket.Lists.AddPickList(Card(1));
        _screen.Answer = _ => Task.FromResult(false);
        Assert.False(await basket.MayLeave());
        Assert.Equal(["カード売却は実行されていません\nカード売却を終了しますか？"], _screen.Asked);
    });

    [Fact]
    public void A_long_list_of_cards_is_sold_in_parts() => Play(new string('1', 2500), 0, async () =>
    {
        await _screen.Session.Services.UgCard.Sell(Enumerable.Repeat("GR-01", 2498));
        Assert.Equal([1000, 1000, 498], _screen.Server.Requests.Where(request => request.Path == "app/ug_card/sell/").Select(request => request.Form.Split("copy").Length - 1));
    });

    [Fact]
    public void While_a_trade_is_on_its_way_the_player_can_do_nothing_else() => Play("", 500, async () =>
    {
        var model = new RecruitModel(_screen);
        await model.Load();
        model.Basket.Lists.AddPickList(Card(1));
        _screen.Server.Replies["app/ug_card/buy/"] = _ =>
        {
            Assert.True(_screen.IsLocked);
            return (500, "");
        };
        await model.Basket.OnTapExecute();
        Assert.Equal((true, false, 1), (_screen.IsDisconnected, _screen.IsLocked, model.Basket.Cards.Count()));
    });

    [Fact]
    public void With_keys_all_packs_lie_open_but_for_cards_that_the_player_has_twice() => Play("223", 500, async () =>
    {
        var model = new RecruitModel(_screen, RecruitRules.Pad);
        await model.Load();
        var lists = model.Basket.Lists;
        Assert.Equal(["GR-01", "GR-03", "GR-04"], lists.Pool.ListCards.Select(entry => entry.Card.card_number).Order());
        Assert.Equal([true, false], new[] { 3, 3 }.Select(card => lists.AddPickList(Card(card))));
        Own("2233");
        await model.Basket.OnTapExecute();
        Assert.Equal(["GR-01", "GR-04"], lists.Pool.ListCards.Select(entry => entry.Card.card_number).Order());
    });

    [Theory]
    [InlineData("1111133399", 4, "カードを売却しました\nコモン：1枚\nアンコモン：0枚\nレア：3枚\nレジェンド：0枚")]
    [InlineData("112299", 0, "売却できるカードがありません")]
    public void With_keys_all_surplus_is_sold_at_once_and_told(string owned, int sold, string report) => Play(owned, 0, async () =>
    {
        _screen.Server["app/ug_deck/get/root"] = "[]";
        var model = new SellModel(_screen, SellRules.Pad);
        await model.Load();
        await model.Basket.OnTapExecute();
        model.Basket.Lists.AddPickList(Card(1));
        await model.SellSurplus();
        Assert.Equal(["売却するカードが選択されていません", report], _screen.Told);
        Assert.Equal(["選択したカードを売却します。\nよろしいですか？", .. sold > 0 ? ["余剰カードを一括で売却します。\n4枚・65小判\nよろしいですか？"] : Array.Empty<string>()], _screen.Asked);
        var form = _screen.Server.Requests.LastOrDefault(request => request.Path == "app/ug_card/sell/")?.Form ?? "";
        Assert.Equal(sold, form.Split("copy").Length - 1);
    });
}
