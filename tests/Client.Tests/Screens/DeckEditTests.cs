using Core.Tests;
using Model;
using Screens.Decks;
using static Screens.Decks.DeckEditModel.Status;

namespace Client.Tests.Screens;

public sealed class DeckEditTests : IDisposable
{
    private const string Red = Config.COLOR_RED, Common = Config.RARITY_COMMON;

    /// <summary>Twenty generals, of whom one has a second level, and some of other kinds and colours. The player has two of each.</summary>
    private static readonly MgCard[] Cards =
    [
        .. Enumerable.Range(1, 20).Select(i => Card($"GR-{i:00}")),
        Card("GR-01-2", level: 2), Card("GW-01", color: Config.COLOR_WHITE), Card("GU-01", color: Config.COLOR_BLUE), Card("SR-01", Config.CardType.KEIRYAKU),
    ];

    private readonly FakeScreen _screen = new(FakeServer.WithMasterData(Cards));
    private readonly DeckEditModel _model;

    public DeckEditTests()
    {
        _screen.Server["app/ug_card/all/root/"] = JsonHelper.ToJson(Cards.Concat(Cards).Select((card, i) => new UgCard { id = $"{i}", mg_card_id = card.id }).ToList());
        _screen.Server["app/ug_deck/upsert/"] = "{}";
        _model = new(_screen);
    }

    public void Dispose() => _screen.Dispose();

    private static MgCard Card(string number, int type = Config.CardType.BUSYO, int level = 1, string color = Red, string rarity = Common) =>
        new() { id = number, card_number = number, type = type, card_level = level, mg_card_color_id = color, mg_card_rarity_id = rarity };

    private static MgCard Find(string number) => Cards.First(card => card.card_number == number);

    private void Play(Func<Task> test) => _screen.Play(async () =>
    {
        await _screen.Session.Services.UgCard.All();
        await test();
    });

    /// <summary>The deck lies in the third place.</summary>
    private Task Open(string general, params IEnumerable<string> cards)
    {
        var deck = new UgDeck { id = "9", name = "赤備え", number = 3, mg_card_color_id = Red, mg_card_id_general = general, mg_card_ids = JsonHelper.ToJsonArray(cards) };
        _screen.Session.Handover.EditDeckNumber = 3;
        _screen.Server["app/ug_deck/deck/root/3"] = JsonHelper.ToJson(deck);
        return _model.Load();
    }

    private int Copies(string number) => _model.Deck.Count(card => card.card_number == number);

    /// <summary>Whatever happens, each card is in the deck or still to be had.</summary>
    private void AssertNoCardIsLostOrWon()
    {
        foreach (var card in Cards.Where(card => card.mg_card_color_id != Config.COLOR_BLUE))
            Assert.Equal(2, _model.Lists.GetPoolList(card).FindEntry(card.card_number)!.Number + Copies(card.card_number));
    }

    [Theory]
    [InlineData(30, "GR-90", Common, 1, "デッキの上限数に達しています")]
    [InlineData(29, "GR-90", Config.RARITY_UNCOMMON, 1, "このレアリティのカードは\n8枚まで入れることができます")]
    [InlineData(29, "GR-99-2", Common, 1, "大将と同じ種類のカードは入れることができません")]
    [InlineData(29, "GR-90", Common, 0, "所持カードが不足しています")]
    [InlineData(29, "GR-02-2", Common, 1, "同じカードは2枚まで入れることができます")]
    [InlineData(29, "GR-90", Common, 1, null)]
    public void A_refused_card_is_told_why(int size, string number, string rarity, int free, string? refusal)
    {
        MgCard[] deck =
        [
            Card("GR-99"), Card("GR-02"), Card("GR-02"),
            .. Enumerable.Range(10, size - 3).Select(i => Card($"GR-{i}", rarity: i < 18 ? Config.RARITY_UNCOMMON : Common)),
        ];
        Assert.Equal(refusal, DeckRules.ValidAddDeck(Card(number, rarity: rarity), free, deck, deck[0]));
    }

    [Fact]
    public void A_new_deck_gets_a_colour_then_a_leader_then_its_cards_and_is_saved() => Play(async () =>
    {
        (_screen.Session.Handover.CreateDeck, _screen.Session.Handover.EditDeckNumber) = (true, 4);
        await _model.Load();
        await _model.OnTapColorSubmit(null);
        Assert.Equal((SELECT_COLOR, "デッキ4"), (_model.State, _model.DeckName));

        await _model.OnTapColorSubmit(Red);
        Assert.Equal(21, _model.Lists.Pool.ListCards.Count);
        Assert.Equal(["大将カードを選択してください"], _screen.Told);
        _model.Lists.ApplySort();
        Assert.Equal(SELECT_TAISYO, _model.State);

        Assert.True(_model.Lists.AddPickList(Find("GR-05")));
        Assert.Equal((ACTIVE, "GR-05"), (_model.State, _model.General!.card_number));
        AssertNoCardIsLostOrWon();
        Assert.False(_model.Lists.AddPickList(Find("GR-05")));
        Assert.False(_model.Lists.SubPickList(Find("GR-05")));

        foreach (var card in Cards.Where(card => card.card_number != "GR-05").Take(15)) Assert.True(_model.Lists.AddPickList([card, card]));
        Assert.Equal((31, false), (_model.Deck.Count, _model.CanSave));
        _model.Lists.SubPickList(Find("GR-01"));
        Assert.True(_model.CanSave);
        await _model.OnTapSubmit();
        Assert.Equal([SceneName.DECK_LIST], _screen.Went);
        var form = _screen.Server.Requests.Last(request => request.Path == "app/ug_deck/upsert/").Form;
        Assert.StartsWith("mg_card_id_general=GR-05&mg_card_ids=[\"GR-05\",\"GR-01\",", form);
        Assert.Contains("name=デッキ4&number=4", form);
    });

    [Fact]
    public void A_colour_without_a_general_is_refused_and_another_can_be_chosen()
    {
        _screen.Server["app/ug_card/all/root/"] = JsonHelper.ToJson(new List<UgCard> { new() { id = "1", mg_card_id = "GR-01" }, new() { id = "2", mg_card_id = "SR-01" } });
        Play(async () =>
        {
            _screen.Session.Handover.CreateDeck = true;
            await _model.Load();
            await _model.OnTapColorSubmit(Config.COLOR_BLUE);
            Assert.Equal((SELECT_COLOR, "この色の武将を\nまだ持っていません"), (_model.State, Assert.Single(_screen.Told)));
            await _model.OnTapColorSubmit(Red);
            Assert.Equal(SELECT_TAISYO, _model.State);
        });
    }

    [Fact]
    public void The_leader_is_told_of_as_he_will_be_in_battle() => Play(async () =>
    {
        await Open("GR-01", "GR-01", "GR-02");
        foreach (var (number, isPicked, life) in new[] { ("GR-01", true, 4), ("GR-01", false, 0), ("GR-02", true, 0) })
        {
            var info = _model.Lists.InfoOf(Find(number), isPicked);
            Assert.Equal((life > 0, life), (info.IsTaisyo, info.Life));
        }
    });

    [Theory]
    [InlineData("GR-02", 5, 1)]
    [InlineData("GR-03", 6, 1)]
    [InlineData("GR-04", 6, 0)] // from outside, he takes the old one's place
    [InlineData("GR-01", 6, 1, false)]
    [InlineData("GR-01-2", 6, 1, false)]
    [InlineData("SR-01", 6, 1, false)]
    public void Another_general_takes_the_lead(string number, int size, int oldLeaders, bool isTaken = true) => Play(async () =>
    {
        await Open("GR-01", "GR-01", "GR-02", "GR-02", "GR-03", "GR-05", "GR-06");
        _model.OnTapTaisyo();
        Assert.False(_model.Lists.AddPickList(Find("GR-07")));
        _model.Lists.Choose!(Find(number));
        Assert.Equal(isTaken ? (ACTIVE, number) : (CHANGE_TAISYO, "GR-01"), (_model.State, _model.General!.card_number));
        Assert.Equal((1, size, oldLeaders), (Copies(_model.General.card_number), _model.Deck.Count, Copies("GR-01")));
        AssertNoCardIsLostOrWon();
        Assert.Equal(isTaken || number == "GR-01" ? 0 : 1, _screen.Told.Count); // who leads already is marked
        if (isTaken) Assert.True(_model.Lists.AddPickList(Find("GR-01")));
    });

    [Theory]
    [InlineData(true, false, true)]
    [InlineData(false, false, false)]
    [InlineData(false, true, true)]
    public void The_choice_of_a_colour_can_be_left(bool isNew, bool isChosen, bool isGone) => Play(async () =>
    {
        if (isNew) _screen.Session.Handover.CreateDeck = true;
        await Open("GR-01", "GR-01", "GR-02");
        await _model.OnTapColor();
        if (isChosen)
        {
            await _model.OnTapColorSubmit(Red);
            _model.OnTapLeaderCancel();
        }
        _model.OnTapColorCancel();
        Assert.Equal(isGone ? [SceneName.DECK_LIST] : [], _screen.Went);
        if (!isGone) Assert.Equal((ACTIVE, 2), (_model.State, _model.Deck.Count));
        Assert.Empty(_screen.Asked);
    });

    [Theory]
    [InlineData("GR-02", "GR-02", false)]
    [InlineData("GR-02", "GR-03", true)]
    public void Only_a_changed_deck_is_asked_about_before_it_is_left_or_gets_another_colour(string taken, string put, bool isAsked) => Play(async () =>
    {
        await Open("GR-01", "GR-01", "GR-02");
        _model.Lists.SubPickList(Find(taken));
        _model.Lists.AddPickList(Find(put));
        await _model.OnTapColor();
        _model.OnTapColorCancel();
        await _model.OnTapCancel();
        Assert.Equal((isAsked ? 2 : 0, 1), (_screen.Asked.Count, _screen.Went.Count));
    });

    [Theory]
    [InlineData(500, false)]
    [InlineData(409, true)] // the server is there, and the player stays with his deck
    public void While_a_deck_is_saved_nothing_else_happens_and_a_failure_is_told(int status, bool isRefusal) => Play(async () =>
    {
        await Open("GR-01", Cards.Take(15).SelectMany(card => new[] { card.card_number, card.card_number }));
        _screen.Server.Replies["app/ug_deck/upsert/"] = _ =>
        {
            Assert.True(_screen.IsLocked);
            return (status, "");
        };
        await _model.OnTapSubmit();
        Assert.Equal((isRefusal, !isRefusal, false), (_screen.Told.Count == 1, _screen.IsDisconnected, _screen.IsLocked));
        Assert.Empty(_screen.Went);
    });

    /// <summary>The same deck with keys.</summary>
    private sealed class Pad
    {
        private readonly CardDesk _desk;

        public Pad(FakeScreen screen)
        {
            Model = new(screen, DeckEditRules.Pad);
            Desk = new(screen, Model);
            _desk = Desk.Desk;
        }

        public DeckEditModel Model { get; }
        public DeckEditDesk Desk { get; }
        public string At => $"{(_desk.IsInMenu ? _desk.Menu[_desk.MenuItem].Name : "")}:{_desk.Open.Name}:{_desk.Current?.Card.card_number}";

        public async Task Press(string keys)
        {
            foreach (var key in keys.Split(' ')) await _desk.Press(Enum.Parse<Key>(key));
        }
    }

    [Fact]
    public void With_keys_a_new_deck_is_made_from_colour_to_saving() => Play(async () =>
    {
        (_screen.Session.Handover.CreateDeck, _screen.Session.Handover.EditDeckNumber) = (true, 2);
        var pad = new Pad(_screen);
        await pad.Model.Load();
        pad.Desk.Start();
        Assert.Equal(SELECT_COLOR, pad.Model.State);
        await pad.Model.OnTapColorSubmit(Red);
        Assert.Equal(["デッキの総大将を選択してください。"], _screen.Told);
        await pad.Press("Left R B");
        Assert.Equal(SELECT_COLOR, pad.Model.State);
        await pad.Model.OnTapColorSubmit(Red);

        await pad.Press("A");
        Assert.Equal((ACTIVE, ":武将:GR-01"), (pad.Model.State, pad.At));
        await pad.Press("PLUS A");
        Assert.Equal(("保存:武将:GR-01", Config.SE.BEEP), (pad.At, _screen.Sound.Heard[^1]));
        // Two of each along the upper row of all pages, then along the lower one. His own kind is refused.
        await pad.Press("Right");
        for (var i = 0; i < 12; i++) await pad.Press("A A Right");
        await pad.Press("ZL ZL Down");
        for (var i = 0; i < 9; i++) await pad.Press("A A Right");
        Assert.Equal(30, pad.Model.Deck.Count);
        await pad.Press("PLUS A");
        Assert.Equal([SceneName.DECK_LIST], _screen.Went);
        Assert.Contains("name=デッキ2&number=2", _screen.Server.Requests.Last(request => request.Path == "app/ug_deck/upsert/").Form);
    });

    [Theory]
    [InlineData("GR-03", true)]
    [InlineData("GR-02", false)] // there are two of him
    [InlineData("GR-01", true)]
    [InlineData("GR-04", false)] // he isn't in the deck
    public void With_keys_who_is_alone_of_his_kind_in_the_deck_may_lead(string number, bool isTaken) => Play(async () =>
    {
        var pad = new Pad(_screen);
        await Open("GR-01", "GR-01", "GR-02", "GR-02", "GR-03");
        await pad.Model.Load();
        pad.Desk.Start();
        await pad.Press("Down A");
        pad.Model.Lists.Choose!(Find(number));
        Assert.Equal(isTaken ? (number, ACTIVE) : ("GR-01", CHANGE_TAISYO), (pad.Model.General!.card_number, pad.Model.State));
        Assert.Equal(4, pad.Model.Deck.Count);
        if (!isTaken) await pad.Press("B");
        Assert.StartsWith("大将:デッキ", pad.At);
        Assert.Equal(ACTIVE, pad.Model.State);
    });

    [Fact]
    public void With_keys_another_colour_is_asked_for_and_may_be_left() => Play(async () =>
    {
        var pad = new Pad(_screen);
        await Open("GR-01", "GR-01", "GR-02");
        await pad.Model.Load();
        pad.Desk.Start();
        await pad.Press("Down Down A");
        Assert.Equal(SELECT_COLOR, pad.Model.State);
        pad.Model.OnTapColorCancel();
        Assert.Equal((ACTIVE, "旗色:デッキ:GR-01", 2), (pad.Model.State, pad.At, pad.Model.Deck.Count));
        // The leader stays, whatever lies open.
        await pad.Press("Right B");
        Assert.Equal((Config.SE.BEEP, 2), (_screen.Sound.Heard[^1], pad.Model.Deck.Count));
    });
}
