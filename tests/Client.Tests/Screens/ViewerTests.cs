using Core.Tests;
using Model;
using Screens.Decks;

namespace Client.Tests.Screens;

public sealed class ViewerTests : IDisposable
{
    private const string Account = """{"id":"account","ug_root_id":"root","ug_root":{"id":"root","favorite":"GR-12"},"up_root_ex":{"token":"token1"}}""";

    private static readonly MgCard[] Cards =
    [
        .. Enumerable.Range(1, 12).Select(i => new MgCard { id = $"{i}", card_number = $"GR-{i:00}", card_level = 1 }),
        new() { id = "13", card_number = "GR-13", card_level = 2 }, new() { id = "14", card_number = "MR-01", type = Config.CardType.DENREI },
    ];

    private readonly FakeScreen _screen = new(FakeServer.WithMasterData(Cards));
    private readonly ViewerModel _model;

    public ViewerTests()
    {
        _model = new(_screen);
        _screen.Server["app/up_root/init/"] = _screen.Server["app/up_root/get_mobile/"] = Account;
        _screen.Server["app/up_root/favorite/"] = "";
        _screen.Server["app/ug_card/all/root/"] = JsonHelper.ToJson(Cards.Append(Cards[0]).Select(card => new UgCard { mg_card_id = card.id }).ToList());
    }

    public void Dispose() => _screen.Dispose();

    [Fact]
    public void It_opens_at_the_favourite_leads_round_and_keeps_another_one() => _screen.Play(async () =>
    {
        await _screen.Session.Services.UgCard.All();
        _model.Load();
        Assert.Equal((2, "GR-12", (13, 13)), (_model.Lists.Pool.Page, _model.SelectCard!.card_number, _model.Kinds));

        _model.ChangeCard(1);
        Assert.Equal((1, "GR-01"), (_model.Lists.Pool.Page, _model.SelectCard.card_number));
        _model.ChangeCard(-1);
        Assert.Equal((2, "GR-12"), (_model.Lists.Pool.Page, _model.SelectCard.card_number));

        // The shown card is none of this kind: the first of them follows.
        _model.Lists.OnTapTab(1);
        _model.ChangeCard(1);
        _model.OnTapFavorite();
        while (_screen.Session.Services.Http.isConnect) await _screen.Session.Loop.NextFrame();
        // Who closes the window now has chosen, too.
        Assert.Contains(_screen.Server.Requests, IsKept);
        _screen.Server.Requests.Clear();
        _model.Lists.OnTapTab(0);
        Assert.Equal(2, _model.Lists.Pool.Page);
        await _model.OnTapExit();
        Assert.Contains(_screen.Server.Requests, IsKept);
        Assert.Equal([SceneName.MAIN_MENU], _screen.Went);
    });

    [Fact]
    public void Of_two_favourites_chosen_quickly_the_server_keeps_the_last() => _screen.Play(async () =>
    {
        await _screen.Session.Services.UgCard.All();
        _model.Load();
        for (var i = 0; i < 3; i++)
        {
            _model.ChangeCard(1);
            _model.OnTapFavorite();
        }
        await _screen.Sent;
        var kept = _screen.Server.Requests.FindAll(request => request.Path == "app/up_root/favorite/");
        Assert.Equal($"id=root&favorite={_model.SelectCard!.card_number}", kept[^1].Form);
    });

    private static bool IsKept(FakeServer.Request request) => request is { Path: "app/up_root/favorite/", Form: "id=root&favorite=MR-01" };
}
