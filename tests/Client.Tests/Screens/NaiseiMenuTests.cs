using Model;
using Screens.Market;

namespace Client.Tests.Screens;

public sealed class NaiseiMenuTests : IDisposable, INaiseiView
{
    private readonly FakeScreen _screen = new();
    private readonly NaiseiMenu _menu;

    public NaiseiMenuTests()
    {
        _menu = new(_screen, this);
        _screen.Server["app/mg_pack/all"] = """[{"id":"7","name":"天下の武辺","ms_purchase_item":{"point":350}},{"id":"8","name":"遠矢","ms_purchase_item":{"point":10}}]""";
        _screen.Server["app/ug_card/all/root/"] = "[]";
        _screen.Server["app/ug_pack/purchase"] = "[]";
        _screen.Server["app/up_root/get_mobile/"] = """{"id":"account","ug_root_id":"root","ug_root":{"id":"root"},"free_point":100}""";
    }

    public void Dispose() => _screen.Dispose();

    void INaiseiView.Point() { }
    Task INaiseiView.ChangeMenu() => Task.CompletedTask;
    Task INaiseiView.ShowShelf() => Task.CompletedTask;
    Task INaiseiView.HideShelf() => Task.CompletedTask;
    Task INaiseiView.ShowInfomation() => Task.CompletedTask;
    Task IShopView.CountKoban() => Task.CompletedTask;
    Task IShopView.OpenPack(MgPack pack, IReadOnlyList<PackCard> cards) => Task.CompletedTask;

    private void Play(Func<Task> test) => _screen.Play(async () =>
    {
        await _screen.Session.Services.SaveData.UpdateUser();
        await _menu.Shop.Load();
        await _menu.Shop.Open();
        await test();
    });

    private async Task Press(params Key[] keys)
    {
        foreach (var key in keys) await _menu.Press(key);
    }

    [Theory]
    [InlineData(SceneName.DECK_LIST, Key.A)]
    [InlineData(SceneName.KAIHATSU, Key.Up, Key.A)]
    [InlineData(SceneName.BUY, Key.Down, Key.Down, Key.A)]
    [InlineData(SceneName.SELL, Key.Down, Key.A, Key.Down, Key.A)]
    [InlineData(SceneName.MAIN_MENU, Key.Down, Key.A, Key.B, Key.B)]
    public void Every_road_leads_on(string scene, params Key[] keys) => Play(async () =>
    {
        await Press(keys);
        await Press(Key.A, Key.B);
        Assert.Equal([scene], _screen.Went);
    });

    [Fact]
    public void A_pack_is_bought_from_the_shelf_if_the_koban_suffice() => Play(async () =>
    {
        await Press(Key.Down, Key.A, Key.A, Key.Up, Key.A);
        Assert.Equal(Config.SE.BEEP, _screen.Sound.Heard[^1]);
        await Press(Key.Down, Key.Down, Key.A);
        Assert.Equal(["『遠矢』を購入します。"], _screen.Asked);
        Assert.Equal((NaiseiPhase.SHOP, 1), (_menu.Phase, _menu.SelectedGood));
        await Press(Key.B, Key.B);
        Assert.Equal((NaiseiPhase.MAIN, 0), (_menu.Phase, _menu.Selected));
    });
}
