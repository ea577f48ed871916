using Model;
using Screens.Market;
using Service;

namespace Client.Tests.Screens;

public sealed class ShopTests : IDisposable, IShopView
{
    private static readonly MgPack Pack = new() { id = "7", name = "天下の武辺", ms_purchase_item = new() { point = 350 } };

    private readonly FakeScreen _screen = new(Core.Tests.FakeServer.WithMasterData(new MgCard { id = "1", card_number = "GR-01-1" }, new MgCard { id = "2", card_number = "GR-02-1" }));
    private readonly Shop _shop;
    private readonly List<PackCard> _opened = [];
    private Func<Task> _meanwhile = () => Task.CompletedTask;

    public ShopTests()
    {
        _shop = new(_screen, this, ShopRules.Touch);
        _screen.Server["app/mg_pack/all"] = "[]";
        _screen.Server["app/ug_card/all/root/"] = """[{"id":"10","mg_card_id":"1"}]""";
        _screen.Server["app/ug_pack/purchase"] = """[{"id":"11","mg_card_id":"1"},{"id":"12","mg_card_id":"2"},{"id":"13","mg_card_id":"2"}]""";
        _screen.Server["app/charge/android"] = """{"result":0}""";
    }

    public void Dispose() => _screen.Dispose();

    Task IShopView.CountKoban() => _meanwhile();

    Task IShopView.OpenPack(MgPack pack, IReadOnlyList<PackCard> cards)
    {
        _opened.AddRange(cards);
        return _meanwhile();
    }

    private void Has(int koban) => _screen.Server["app/up_root/get_mobile/"] = $$"""{"id":"account","ug_root_id":"root","ug_root":{"id":"root"},"free_point":{{koban}}}""";

    private void Play(int koban, Func<Task> test) => _screen.Play(async () =>
    {
        Has(koban);
        await _screen.Session.Services.SaveData.UpdateUser();
        await _screen.Session.Services.UgCard.All();
        await _screen.Session.Services.Store.Init();
        await _shop.Load();
        await _shop.Open();
        await test();
    });

    [Fact]
    public void A_pack_is_paid_once_whatever_is_tapped_meanwhile() => Play(350, async () =>
    {
        _meanwhile = async () =>
        {
            await _shop.BuyPack(Pack);
            await _shop.BuyKoban(0);
            await _shop.Restore();
            _shop.Leave();
            _shop.Sell();
        };
        await _shop.BuyPack(Pack);
        Assert.Single(_screen.Server.Paths, "app/ug_pack/purchase");
        Assert.Equal(["天下の武辺\nを購入します\nよろしいですか？"], _screen.Asked);
        Assert.Equal([("1", false), ("2", true), ("2", false)], _opened.Select(card => (card.Card.id, card.IsNew)));
        Assert.Empty(_screen.Went);
        Assert.True(_shop.IsActive);
    });

    [Fact]
    public void One_koban_short_is_not_even_asked() => Play(349, async () =>
    {
        await _shop.BuyPack(Pack);
        Assert.Empty(_screen.Asked);
        Assert.Equal([Config.SE.BEEP], _screen.Sound.Heard);
    });

    [Fact]
    public void A_purchase_that_fails_opens_nothing() => Play(1000, async () =>
    {
        _screen.Server.Replies["app/ug_pack/purchase"] = _ => (500, "");
        await _shop.BuyPack(Pack);
        Assert.True(_screen.IsDisconnected);
        Assert.Empty(_opened);
    });

    [Theory]
    [InlineData(StoreAnswer.Pay, 0, 800, "")]
    [InlineData(StoreAnswer.Pay, 1, 0, "購入に失敗しました")]
    [InlineData(StoreAnswer.Cancel, 0, 0, "")]
    public void Koban_are_bought_refused_or_left(StoreAnswer answer, int verdict, int koban, string told) => Play(0, async () =>
    {
        _screen.Session.Platform.AtTheTill = _ =>
        {
            Assert.False(_screen.IsLocked); // he couldn't answer
            return Task.FromResult(answer);
        };
        _screen.Server["app/charge/android"] = $$"""{"result":{{verdict}}}""";
        Has(800);
        await _shop.BuyKoban(0);
        Assert.Equal(koban, _shop.Koban);
        Assert.Equal(told, string.Concat(_screen.Told));
        Assert.True(_shop.IsActive);
    });

    [Fact]
    public void What_was_paid_for_but_never_came_is_restored() => Play(0, async () =>
    {
        await _shop.Restore();
        Assert.Equal(["復元可能な購入がありませんでした"], _screen.Told);

        _screen.Session.Platform.AtTheTill = _ => Task.FromResult(StoreAnswer.PayLater);
        await _shop.BuyKoban(1);
        Has(2000);
        await _shop.Restore();
        Assert.Equal(2000, _shop.Koban);
        Assert.Single(_screen.Told);
    });

    [Fact]
    public void Without_a_store_the_player_is_led_back_and_may_leave_before() => _screen.Play(async () =>
    {
        await _shop.Open();
        Assert.Equal(["アイテム情報の取得に失敗しました"], _screen.Told);
        Assert.Equal([SceneName.MAIN_MENU], _screen.Went);

        var other = new Shop(_screen, this, ShopRules.Touch);
        var opening = other.Open();
        other.Leave();
        await opening;
        Assert.Equal([SceneName.MAIN_MENU, SceneName.MAIN_MENU], _screen.Went);
        Assert.Single(_screen.Told);
    });
}
