using Model;
using Screens.Decks;

namespace Client.Tests;

public sealed class CardTests : IDisposable
{
    private readonly Game _game = new(typeof(Lists));

    public void Dispose() => _game.Dispose();

    private static MgCard General(string number = "GR-01", int level = 1, string rarity = "レア", int sex = 0) => new()
    {
        id = number, card_number = number, name = number, type = Config.CardType.BUSYO, card_level = level, sex = sex, warload_action = 4, warload_power = 5, warload_life = 6,
        mg_card_color = new() { name = "赤" }, mg_card_rarity = new() { name = rarity },
        mg_card_warload1 = new() { name = "突撃", description = "長い説明", description_simple = "説明" },
    };

    private static MgCard Messenger => new()
    {
        card_number = "MU-01", type = Config.CardType.DENREI, mg_card_color = new() { name = "青" }, mg_card_rarity = new() { name = "コモン" },
        mg_card_orderly1 = new() { action_cost = 3 },
    };

    private static MgCard Stratagem(int order) => new()
    {
        card_number = "SY-01", type = Config.CardType.KEIRYAKU, mg_card_color = new() { name = "黄" }, mg_card_rarity = new() { name = "レジェンド" },
        mg_card_tactics1 = new() { action_order = order },
    };

    [Fact]
    public void A_card_wears_the_pieces_of_its_kind_colour_and_rarity()
    {
        static (string?, string?, string?, int) Pieces(MgCard card, bool leads = false) =>
            new CardInfoItems(card, leads) is var items ? (items.FrameSprite, items.NamePlateSprite, items.Icon, items.Stars) : default;

        Assert.Equal(("card-color_Red", "card-rare", "soldier_feudalluck", 3), Pieces(General()));
        Assert.Equal("soldier_general", Pieces(General(), true).Item3);
        Assert.Equal("soldier_principal", Pieces(General(sex: 1), true).Item3);
        Assert.Equal(("card_color_Blue_3", "card-common", null, 1), Pieces(Messenger));
        Assert.Equal(("card_color_Yellow_2", "card-legend", "card-icon_keiryaku", 4), Pieces(Stratagem(2)));
        Assert.Equal("card-icon_hankei", Pieces(Stratagem(0)).Item3);
        Assert.Equal((null, null, null, 0), Pieces(new() { warload_type = Config.CharacterType.TAISYO }));
    }

    [Fact]
    public void Changed_values_are_green_above_and_red_below_the_printed_ones() => _game.Play(async () =>
    {
        var view = (await _game.Open()).Add(new CardInfo(400));
        var items = new CardInfoItems(General());
        items.SetParams(4, 7, -1);
        view.SetCard(items);
        Assert.Equal([("4", BitmapFont.COLOR_WHITE), ("7", BitmapFont.COLOR_GREEN), ("0", BitmapFont.COLOR_RED)], Numbers(view));

        view.SetCard(new(Messenger));
        Assert.Equal([("3", BitmapFont.COLOR_WHITE)], Numbers(view));
        view.SetCard(new(Stratagem(0)));
        Assert.Empty(Numbers(view));
    });

    private static IEnumerable<(string, Microsoft.Xna.Framework.Color)> Numbers(Node node) => !node.Visible ? []
        : node is BitmapFont { Value: not "" } number ? [(number.Value, number.Color)]
        : node.Children.SelectMany(Numbers);

    /// <summary>A screen whose cards the player may move.</summary>
    [Scene("Lists")]
    private sealed class Lists : Screen
    {
        private readonly DeckTray _tray = new();

        public Lists() => Cards = new(this) { ValidAddPick = card => card.card_number == Refused ? "いけません" : null };

        public CardLists Cards { get; }
        public string Refused { get; set; } = "";
        public Game Game { get; private set; } = null!;

        public string Pick => string.Join(' ', Cards.Pick.ListCards.Select(entry => $"{entry.Card.card_number}x{entry.Number}"));

        public static async Task<Lists> Open(Game game, IEnumerable<MgCard> pool, params IEnumerable<MgCard> pick)
        {
            var lists = (Lists)await game.Open("Lists");
            lists.Game = game;
            lists.Cards.SetPickList(pick);
            lists.Cards.SetPoolList(pool);
            await game.Loop.Delay(0.5);
            return lists;
        }

        public override Task Load()
        {
            Add(_tray).At(16, 112);
            Add(new CardListUI(Cards, _tray)).At(24, 600);
            return Task.CompletedTask;
        }

        public Vector2 Place(string number, bool inPick = false) =>
            All<CardSlot>(this).Where(slot => slot is { Visible: true, Entry: not null } && slot.Entry.Card.card_number == number)
                .Select(slot => slot.Area.Centre).Single(at => at.Y < 600 == inPick);

        public Task Tap(string number, bool inPick = false) => Place(number, inPick) is var at ? Game.Tap(at.X, at.Y) : null!;

        public async Task DoubleTap(string number, bool inPick = false)
        {
            await Game.Loop.Delay(0.6);
            await Tap(number, inPick);
            await Tap(number, inPick);
            await Game.Loop.Delay(0.3);
        }
    }

    private static IEnumerable<T> All<T>(Node node) where T : Node => node.Children.SelectMany(All<T>).Concat(node is T it ? [it] : []);

    private static IEnumerable<MgCard> Cards(int count) => Enumerable.Range(1, count).Select(i => General($"GR-{i:00}"));

    [Fact]
    public void Cards_move_by_double_taps_and_drags_if_the_screen_agrees() => _game.Play(async () =>
    {
        var lists = await Lists.Open(_game, Cards(12).Concat(Cards(2)), General("GR-02"));
        Assert.Equal("GR-02x1", lists.Pick);

        await lists.Tap("GR-01");
        await lists.Tap("GR-02");
        await _game.Loop.Delay(0.6);
        await lists.Tap("GR-02");
        Assert.Equal("GR-02x1", lists.Pick);

        // Three taps in a row are one double tap.
        await lists.DoubleTap("GR-01");
        await lists.Tap("GR-01");
        await lists.DoubleTap("GR-02");
        Assert.Equal("GR-01x1 GR-02x2", lists.Pick);
        Assert.Equal([1, 0, 1], lists.Cards.Pool.ListCards.Take(3).Select(entry => entry.Number));

        await _game.Drag(lists.Place("GR-03"), new(360, 300));
        await _game.Drag(lists.Place("GR-04"), new(360, 640));
        await _game.Drag(lists.Place("GR-02", inPick: true), new(300, 300));
        await _game.Loop.Delay(0.3);
        Assert.Equal("GR-01x1 GR-02x2 GR-03x1", lists.Pick);
        await _game.Drag(lists.Place("GR-02", inPick: true), new(360, 900));
        await _game.Loop.Delay(0.3);
        await lists.DoubleTap("GR-03", inPick: true);
        Assert.Equal("GR-01x1 GR-02x1", lists.Pick);

        lists.Refused = "GR-05";
        _game.Sound.Heard.Clear();
        await lists.DoubleTap("GR-05");
        _game.Input.Press(Key.A);
        await _game.Loop.Delay(0.3);
        lists.Cards.AddPickList(General("GR-06"), General("GR-05"));
        await _game.Loop.Delay(0.3);
        _game.Input.Press(Key.A);
        await _game.Loop.Delay(0.3);
        Assert.Equal("GR-01x1 GR-02x1", lists.Pick);
        Assert.Equal([Config.SE.BEEP, Config.SE.OK, Config.SE.BEEP, Config.SE.OK], _game.Sound.Heard);

        // While a touch is to choose, nothing moves.
        var chosen = "";
        lists.Cards.Choose = card => chosen += card.card_number;
        await lists.DoubleTap("GR-06");
        await _game.Drag(lists.Place("GR-07"), new(360, 300));
        Assert.Equal(("GR-01x1 GR-02x1", "GR-06GR-06"), (lists.Pick, chosen));
    });

    [Fact]
    public void With_keys_a_card_moves_when_it_is_pressed_again_however_late() => _game.Play(async () =>
    {
        var lists = await Lists.Open(_game, Cards(20));
        await Press("GR-01");
        // Another card in the same slot is another card.
        lists.Cards.Turn(lists.Cards.Pool, 1);
        foreach (var card in Cards(20).Skip(10)) await Press(card.card_number);
        Assert.Equal("", lists.Pick);
        await Press("GR-20");
        Assert.Equal("GR-20x1", lists.Pick);

        async Task Press(string number)
        {
            await _game.Loop.Delay(3);
            _game.Input.Selected = All<CardSlot>(lists).Single(slot => slot is { Visible: true, Entry: not null } && slot.Entry.Card.card_number == number);
            _game.Input.Press(Key.A);
        }
    });

    [Fact]
    public void A_held_card_is_shown_whole_and_leads_on_through_its_list() => _game.Play(async () =>
    {
        var lists = await Lists.Open(_game, Cards(12));
        _game.Input.Down(lists.Place("GR-01"));
        await _game.Loop.Delay(1.3);
        _game.Input.Up(lists.Place("GR-01"));
        _game.Input.Press(Key.Left);
        await _game.Loop.Delay(0.3);
        Assert.Equal(2, lists.Cards.Pool.Page);
        Assert.Equal("GR-12", All<CardDetail>(lists).SelectMany(All<CardInfo>).Single().Card!.card_number);
        _game.Input.Press(Key.B);
        await _game.Loop.Delay(0.3);
        Assert.Empty(All<CardDetail>(lists));
    });

    [Fact]
    public void Pages_end_at_the_last_card_and_begin_anew_when_the_order_changes() => _game.Play(async () =>
    {
        var lists = (await Lists.Open(_game, Cards(25))).Cards;
        _game.Sound.Heard.Clear();
        Assert.Equal([false, true, true, false], new[] { -1, 1, 1, 1 }.Select(by => lists.Turn(lists.Pool, by)));
        Assert.Equal([Config.SE.BEEP, Config.SE.PAGE, Config.SE.PAGE, Config.SE.BEEP], _game.Sound.Heard);
        _game.Stage.Session.Handover.SortOrder = 1;
        lists.ApplySort();
        Assert.Equal(["GR-05", "GR-04", "GR-03", "GR-02", "GR-01"], lists.Pool.Shown.Select(entry => entry.Card.card_number));
        Assert.Equal("GR-25", lists.Neighbour(lists.Pool, General("GR-01"), 1).card_number);
        lists.Sort();
        Assert.Equal("GR-25", lists.Pool.Shown.First().Card.card_number);
    });

    [Fact]
    public void A_page_that_loses_its_last_card_gives_way_to_the_one_before()
    {
        var list = new CardList(30);
        foreach (var card in Cards(31)) list.Add(card);
        list.SetPage("GR-31");
        Assert.Equal((2, 2), (list.Page, list.MaxPage));
        list.Remove(list.ListCards[30]);
        Assert.Equal((1, 1, 30), (list.Page, list.MaxPage, list.Shown.Count()));
        Assert.Equal(10, new CardList(12).PageSize);
    }
}
