using Screens.Menu;
using static Kiban.Config;

namespace Client.Tests.Screens;

public sealed class LandTests : IDisposable, ILandView
{
    private readonly FakeScreen _screen = new();
    private readonly Land _land;
    private readonly List<string> _grown = [];
    private LandOffer? _offer;

    public LandTests()
    {
        _land = new(_screen, this);
        _screen.Server["app/ug_ability_rank/get/root"] = Ranks(city: 0, village: 0, castle: 1);
        _screen.Server["app/mg_ability_rank/all"] = """
            [{"type":1,"rank":0,"value":0,"bg_number":1},{"type":1,"rank":1,"value":3,"bg_number":1,"ms_purchase_item":{"point":300}},{"type":1,"rank":2,"value":6,"bg_number":2,"ms_purchase_item":{"point":301}},
             {"type":2,"rank":0,"value":4,"bg_number":1},{"type":2,"rank":1,"value":5,"bg_number":2,"ms_purchase_item":{"point":200}},
             {"type":3,"rank":0,"bg_number":1},{"type":3,"rank":1,"bg_number":2}]
            """;
    }

    public void Dispose() => _screen.Dispose();

    private static string Ranks(int city, int village, int castle) =>
        $$"""{"mg_ability_rank_id_01":"{{city}}","mg_ability_rank_id_02":"{{village}}","mg_ability_rank_id_03":"{{castle}}"}""";

    Task<bool> ILandView.Ask(LandOffer offer)
    {
        _offer = offer;
        return Task.FromResult(offer.CanPay);
    }

    Task ILandView.Grow(AbilityType type, int picture, bool isNew)
    {
        _grown.Add($"{type} {picture} {isNew}");
        return _land.Develop(type);
    }

    private void Play(Func<Task> test) => _screen.Play(async () =>
    {
        _screen.Server["app/up_root/get_mobile/"] = """{"id":"account","ug_root_id":"root","ug_root":{"id":"root"},"free_point":300}""";
        await _screen.Session.Services.SaveData.UpdateUser();
        await _screen.Session.Services.UgAbilityRank.Get();
        await test();
    });

    [Theory]
    [InlineData(AbilityType.VILLAGE, 1, "開墾レベルが2になりました\nデッキ編成数 4 → 5", "VILLAGE 2 True")]
    [InlineData(AbilityType.CITY, 0, "町発展レベルが2になりました\n武将登用の費用が安くなりました", "CITY 1 False")]
    public void A_step_is_offered_paid_and_told(AbilityType type, int village, string result, string grown) => Play(async () =>
    {
        _screen.Server["app/ug_ability_rank/rank_up/"] = Ranks(city: 1 - village, village, castle: 1);
        await _land.Develop(type);
        Assert.Equal([result], _screen.Told);
        Assert.Equal([grown], _grown);
        Assert.Equal(2, _land.Level(type));
    });

    [Fact]
    public void What_the_player_cannot_pay_is_shown_but_not_bought() => Play(async () =>
    {
        _screen.Server["app/ug_ability_rank/get/root"] = Ranks(city: 1, village: 0, castle: 0);
        await _screen.Session.Services.UgAbilityRank.Get();
        await _land.Develop(AbilityType.CITY);
        Assert.Equal((false, 2, 3, "割引率 3 % → 6 %"), (_offer!.CanPay, _offer.Level, _offer.TopLevel, _offer.Effect));
        Assert.DoesNotContain("app/ug_ability_rank/rank_up/", _screen.Server.Paths);
        Assert.Equal(("「魚鱗の陣」が使用可能", "自軍の武力＋2"), (_land.Next(AbilityType.CASTLE)!.Effect, _land.Next(AbilityType.CASTLE)!.Detail));
    });

    [Fact]
    public void At_the_top_there_is_nothing_to_buy() => Play(async () =>
    {
        await _land.Develop(AbilityType.CASTLE);
        Assert.Equal(["築城は最高レベルまで行われています\nこれ以上築城を行うことはできません"], _screen.Told);
        Assert.Equal([SE.BEEP], _screen.Sound.Heard);
    });
}
