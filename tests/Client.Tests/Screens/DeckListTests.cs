using Model;
using Screens.Decks;

namespace Client.Tests.Screens;

public sealed class DeckListTests : IDisposable
{
    private readonly FakeScreen _screen = new();
    private readonly DeckListModel _model;

    /// <summary>The land feeds three decks. There are the first, the second and, from better days, the sixth.</summary>
    public DeckListTests()
    {
        _model = new(_screen);
        _screen.Server["app/mg_ability_rank/all"] = """[{"type":1},{"type":2,"value":3},{"type":3}]""";
        _screen.Server["app/ug_ability_rank/get/root"] = "{}";
        _screen.Server["app/ug_deck/get/root"] = JsonHelper.ToJson(new[] { 1, 2, 6, 13 }.Select(Deck).ToList());
        _screen.Server["app/ug_deck/delete/"] = "";
        _screen.Server["app/ug_deck/upsert/"] = JsonHelper.ToJson(Deck(3));
    }

    public void Dispose() => _screen.Dispose();

    private static UgDeck Deck(int number) => new() { id = $"id{number}", number = number, name = $"第{number}", mg_card_ids = "[]", mg_card_color_id = Config.COLOR_RED };

    private string Decks => string.Join(' ', _model.Items.Where(item => item.Deck is not null).Select(item => item.Number));

    private string LastForm => _screen.Server.Requests[^1].Form;

    private Task Tap(int number) => _model.OnTapItem(_model.Items[number - 1]);

    private void Play(Func<Task> test) => _screen.Play(async () =>
    {
        await _model.Load();
        Assert.Equal("1 2 6", Decks);
        _screen.Sound.Heard.Clear();
        await test();
    });

    [Theory]
    [InlineData(2, false, Config.SE.OK)]
    [InlineData(3, true, Config.SE.OK)]
    [InlineData(6, null, Config.SE.BEEP)]
    [InlineData(5, null, Config.SE.BEEP)]
    public void A_place_that_is_not_locked_opens(int number, bool? isNew, string sound) => Play(async () =>
    {
        await Tap(number);
        Assert.Equal([sound], _screen.Sound.Heard);
        Assert.Equal(number, _model.CurrentEdit);
        Assert.Equal(isNew is null ? [] : [SceneName.DECK_EDIT], _screen.Went);
        if (isNew is null) return;
        Assert.Equal((isNew, number), (_screen.Session.Handover.CreateDeck, _screen.Session.Handover.EditDeckNumber));
    });

    [Fact]
    public void A_deck_is_copied_into_an_open_place() => Play(async () =>
    {
        _model.OnTapCopy();
        foreach (var number in new[] { 3, 6, 6, 5 }) await Tap(number); // nothing there; the source; itself; locked
        Assert.Equal([Config.SE.OK, Config.SE.OK, Config.SE.BEEP, Config.SE.BEEP], _screen.Sound.Heard);

        _screen.Answer = _ => Task.FromResult(false);
        await Tap(1);
        Assert.Equal(["既に作成済みのデッキが存在します\n上書きしてよろしいですか？"], _screen.Asked);
        await Tap(3);
        Assert.Equal(("1 2 3 6", DeckListModel.Status.LIST, 0), (Decks, _model.State, _model.CurrentEdit));
        Assert.StartsWith("mg_card_id_general=", LastForm);
        Assert.Contains("name=第6&number=3", LastForm);
    });

    [Fact]
    public void All_but_the_first_deck_can_be_thrown_away() => Play(async () =>
    {
        _model.OnTapDelete();
        foreach (var number in new[] { 1, 3, 6 }) await Tap(number);
        Assert.Equal([Config.SE.OK, Config.SE.BEEP, Config.SE.BEEP, Config.SE.BEEP], _screen.Sound.Heard);
        _screen.Answer = _ => Task.FromResult(false);
        await Tap(2);
        Assert.Equal(("1 2 6", DeckListModel.Status.DELETE), (Decks, _model.State));
        _screen.Answer = _ => Task.FromResult(true);
        await Tap(2);
        Assert.Equal(("1 6", DeckListModel.Status.LIST, "id=id2"), (Decks, _model.State, LastForm));
    });

    [Fact]
    public void Names_are_changed_one_after_the_other() => Play(async () =>
    {
        _model.OnTapName();
        await Tap(3);
        Assert.Equal(0, _model.NamedNow);
        foreach (var number in new[] { 6, 1 })
        {
            await Tap(number);
            Assert.Equal(number, _model.NamedNow);
            await _model.Rename("川中島");
            Assert.Equal(("川中島", $"id=id{number}&name=川中島"), (_model.Items[number - 1].Deck!.name, LastForm));
        }
        var requests = _screen.Server.Requests.Count;
        await Tap(1);
        await _model.Rename("　 ");
        Assert.Equal(("川中島", requests), (_model.Items[0].Deck!.name, _screen.Server.Requests.Count));
        Assert.Equal(DeckListModel.Status.NAME, _model.State);
    });

    [Theory]
    [InlineData(200)]
    [InlineData(400)]
    public void A_deck_opens_when_the_server_has_heard_its_new_name(int status) => Play(async () =>
    {
        _screen.Server.Replies["app/ug_deck/upsert/"] = _ =>
        {
            Assert.Empty(_screen.Went);
            return (status, JsonHelper.ToJson(Deck(1)));
        };
        _model.OnTapName();
        await Tap(1);
        var naming = _model.Rename("川中島");
        _model.OnTapCancel();
        await Tap(1);
        Assert.Equal([SceneName.DECK_EDIT], _screen.Went);
        await naming;
        Assert.Equal(status == 200 ? 0 : 1, _screen.Told.Count);
    });
}
