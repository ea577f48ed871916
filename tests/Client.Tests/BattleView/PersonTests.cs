using Battle;
using Battle.View;
using Model;

namespace Client.Tests;

/// <summary>What the local person may mark, and what becomes of it when the time runs out.</summary>
public sealed class PersonTests : IDisposable
{
    private readonly Game _game = new();
    private TestBattle _scene = null!;

    public void Dispose() => _game.Dispose();

    private Person Person => _scene.Person;
    private BattlePlayer Side => _scene.Battle.Player;
    private KeyCursor Keys => _scene.Table.Keys;

    [Fact]
    public void The_count_warns_in_the_last_seconds_and_starts_anew_with_the_next_question() => _game.Play(async () =>
    {
        var count = new Countdown(_game.Loop, _game.Sound);
        count.Start(30);
        await _game.Loop.Delay(24.9);
        Assert.Equal(6, count.Seconds);
        Assert.Empty(_game.Sound.Heard);
        count.Start(30);
        await _game.Loop.Delay(10.1);
        Assert.Equal(20, count.Seconds);
        await _game.Loop.Delay(20);
        Assert.Equal(0, count.Seconds);
        Assert.Equal(6, _game.Sound.Heard.Count(cue => cue == "se_219"));
        count.Stop();
        await _game.Loop.Delay(5);
        Assert.Null(count.Seconds);
        Assert.Equal(6, _game.Sound.Heard.Count);
    });

    [Fact]
    public void Whoever_lets_the_time_pass_keeps_the_formation_chosen_last() => _game.Play(async () =>
    {
        await Open();
        var leader = (PlaceLeader)Person.Question!;
        leader.Settle(JinkeiType.POWER);
        leader.Back();
        Person.TimeUp();
        var (pos, formation) = await leader.Answer;
        Assert.Equal(JinkeiType.POWER, formation);
        Assert.True(Side.HomeRows[pos]);
    });

    [Fact]
    public void A_card_that_is_carried_when_the_time_ends_goes_back_without_a_tap() => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        var card = Side.Hand.Cards.First(one => !Person.Question!.IsBanned(one));
        var place = _scene.Table.Hud.Hand.Place(card);
        _game.Input.Down(place.Centre);
        foreach (var y in new[] { 900, 800, 640 })
        {
            _game.Input.Move(new(360, y));
            await _game.Loop.NextFrame();
        }
        Assert.NotEmpty(_scene.Table.Front.Children);
        Person.TimeUp();
        Assert.Empty(_scene.Table.Front.Children);
        _game.Input.Up(new(360, 640));
        Assert.False(card.IsReserve);
    });

    [Theory]
    [InlineData(-25)]
    [InlineData(25)]
    public void A_card_carried_aslant_over_its_neighbour_is_still_the_one_that_was_taken(int down) => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        var card = Side.Hand.Cards[^1];
        var at = _scene.Table.Hud.Hand.Place(card).Centre;
        _game.Input.Down(at);
        for (var step = 1; step < 6; step++)
        {
            _game.Input.Move(at + new Vector2(-50, down) * step);
            await _game.Loop.NextFrame();
        }
        Assert.Same(card, Person.Selected);
        _game.Input.Up(at);
    });

    [Fact]
    public void An_enemy_in_reach_is_attacked_from_where_the_unit_stands() => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        var (map, unit, foe) = (_scene.Battle.BattleMap, Side.Taisyo!, Side.Foe.Taisyo!);
        map.MoveCharacter(foe.Pos, BoardGrid.Where(cell => cell.IsBeside(unit.Pos) && map.GetCharacter(cell) == null).First);
        var move = Person.Move(unit, map.GetMovableCell(unit));
        Person.Tap(foe.Pos);
        Assert.False(move.IsCompleted);
        Person.Tap(foe.Pos);
        Assert.Equal(unit.Pos, await move);
        Assert.Equal(foe.Pos, await Person.Attack(unit, BoardGrid.Of(foe.Pos)));
    });

    /// <summary>Who is held may not attack by himself, but he strikes back.</summary>
    [Theory]
    [InlineData(1, 0, true)]
    [InlineData(1, 2, true)]
    [InlineData(2, 0, false)]
    public void The_forecast_knows_who_will_strike_back(int distance, int held, bool strikes) => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        var (map, unit, foe) = (_scene.Battle.BattleMap, Side.Taisyo!, Side.Foe.Taisyo!);
        map.MoveCharacter(foe.Pos, BoardGrid.Where(cell => cell.Distance(unit.Pos) == distance && map.GetCharacter(cell) == null).First);
        foe.AttackRestriction = held;
        Assert.Equal(strikes, new Forecast(unit, foe).CanStrikeBack);
        _ = _scene.Battle.Combat.BattleStart(CombatType.NORMAL, unit, foe);
        Assert.Equal(strikes, _scene.Battle.Combat.GetCardInfo(foe.Player).CanAttack(out _));
    });

    [Fact]
    public void In_a_fight_colours_tell_who_is_wounded_and_who_stronger_than_his_card() => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        var (general, foe) = (Side.BusyoList[0], Side.Foe.BusyoList[0]);
        general.AddLife(1 - general.Life);
        general.AddBuffPower(9, 1, null);
        _ = _scene.Battle.Combat.BattleStart(CombatType.SURPRISE, general, foe);
        await _game.Loop.Delay(2);
        var rows = _scene.Table.Middle.Children.OfType<CombatPanel>().Single().Children.OfType<BlowRow>();
        Assert.Equal([BitmapFont.COLOR_WHITE, BitmapFont.COLOR_RED, BitmapFont.COLOR_GREEN, BitmapFont.COLOR_WHITE], rows.SelectMany(row => row.Children.OfType<BitmapFont>()).Select(number => number.Color));
    });

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_who_has_felled_the_leader_is_shown_in_his_leaders_place(bool falls) => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        var (general, leader, director) = (Side.BusyoList[0], Side.Foe.Taisyo!, new Director());
        director.Open(_scene.Table);
        if (falls) leader.AddLife(1 - leader.Life);
        await _scene.Battle.Combat.BattleStart(CombatType.SURPRISE, leader, general);
        Assert.Equal(falls, leader.IsDead);
        leader.AddLife(-leader.Life);
        await director.Show(new Result(BattlePhase.RESULT_PLAYER_WIN, "", "勝利_大将撃破"));
        Assert.Equal([falls ? general.Card : Side.TaisyoCard], _scene.Table.Overlay.Children.OfType<Battle.View.Ending>().Single().Victors);
    });

    [Fact]
    public void A_tap_beside_the_cards_plays_none_that_was_touched_before_the_question() => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        _ = _scene.Battle.Combat.BattleStart(CombatType.NORMAL, Side.Taisyo!, Side.Foe.Taisyo!);
        Person.Select(Side.Hand.Cards[0]);
        _ = Person.UseDenrei(Side);
        Person.Tap(new CellPosition(3, 3));
        Assert.Equal((false, ""), (Side.Hand.Cards[0].IsReserve, Person.Refusal));
        Assert.Null(Person.Selected); // it doesn't look chosen either
    });

    [Theory]
    [InlineData("MW-03", 0, true)]
    [InlineData("MW-03", 1, false)]
    [InlineData("MW-05", 0, false)]
    [InlineData("MR-10", 0, false)]
    public void A_cure_for_nobody_is_told_before_it_is_used_and_not_forbidden(string number, int wounds, bool isTold) => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        _ = _scene.Battle.Combat.BattleStart(CombatType.NORMAL, Side.Taisyo!, Side.Foe.Taisyo!);
        Side.Taisyo!.AddLife(-wounds);
        Side.Hand.Add([new() { id = number, card_number = number, name = "薬", type = Config.CardType.DENREI, mg_card_orderly1 = new() { action_cost = 1 } }]);
        _ = Person.UseDenrei(Side);
        var card = Side.Hand.Cards[^1];
        Person.Select(card);
        Assert.Equal(isTold, Person.Question!.Guide[0].StartsWith("兵力は減っていません", StringComparison.Ordinal));
        Person.Tap(card);
        Person.Select(card);
        Person.Tap(card);
        Assert.True(card.IsUseReserve);
    });

    [Fact]
    public void A_messenger_bears_what_he_costs_in_this_combat() => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        Side.Hand.Add([new() { id = "MX-9", card_number = "MX-9", name = "伝令", type = Config.CardType.DENREI, mg_card_orderly1 = new() { action_cost = 4 } }]);
        _ = _scene.Battle.Combat.BattleStart(CombatType.NORMAL, Side.Taisyo!, Side.Foe.Taisyo!);
        _scene.Battle.Combat.GetCardInfo(Side).FixDenreiCost = 1;
        _ = Person.UseDenrei(Side);
        Assert.Equal(1, _scene.Table.Hud.Hand.View(Side.Hand.Cards[^1])!.Children.OfType<CardInfo>().Single().CardInfoItems!.DenreiCost);
    });

    [Fact]
    public void Why_a_card_can_not_be_played_stays_to_be_read_after_the_tap() => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        var master = new MgCard { id = "GX-100", card_number = "GX-100", name = "猛将", type = Config.CardType.BUSYO, card_level = 2, upgrade_card_number = 100, mg_card_warload1 = new() };
        Side.Hand.Add([master]);
        Person.Update();
        await _game.Loop.Delay(0.4);
        var at = _scene.Table.Hud.Hand.Place(Side.Hand.Cards[^1]).Centre;
        await _game.Tap(at.X, at.Y);
        Assert.Equal("昇格できる武将がいません", Person.Refusal);
    });

    [Fact]
    public void Who_has_too_many_cards_is_told_why_none_can_be_played() => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        Side.Hand.Add(Enumerable.Repeat(Side.Hand.Cards[0].Card, BattleAdjust.HandLimit));
        _ = Person.Discard(Side);
        Person.Drop(Side.Hand.Cards[0], new(3, 3));
        Assert.NotEqual("", Person.Refusal);
        Assert.False(Side.Hand.Cards[0].IsReserve);
    });

    [Fact]
    public void Who_plays_with_keys_sees_the_cursor_before_a_key_acts() => _game.Play(async () =>
    {
        _game.Input.Press(Key.A);
        await Open();
        var leader = (PlaceLeader)Person.Question!;
        Assert.True(Keys.Visible);
        leader.Settle(JinkeiType.POWER);
        // After a touch the next key only shows where the cursor is.
        await _game.Tap(5, 600);
        Assert.False(Keys.Visible);
        _game.Input.Press(Key.A);
        Assert.Equal((true, false), (Keys.Visible, leader.Answer.IsCompleted));
        _game.Input.Press(Key.A);
        Assert.True(leader.Answer.IsCompleted);
        // Who hurries on brings no other cursor to the buttons.
        await _game.Loop.NextFrame();
        Assert.Null(Person.Question);
        foreach (var key in new[] { Key.A, Key.Down, Key.A }) _game.Input.Press(key);
        Assert.Null(_game.Input.Selected);
    });

    [Fact]
    public void One_key_sends_a_messenger_and_the_next_one_takes_him_back() => _game.Play(async () =>
    {
        HandCard? messenger = null;
        await Open(BattlePhase.COMBAT);
        while (messenger == null)
        {
            if (Person.Question != null && Side.Hand.Cards.Find(card => card.Card.type == Config.CardType.DENREI) is { } found) messenger = found;
            else if (Person.Question != null) Person.Execute();
            await _game.Loop.Delay(0.1);
        }
        // It was touched before the question came.
        Person.Select(messenger);
        _ = Person.UseDenrei(Side);
        foreach (var isSent in new[] { true, false, true })
        {
            _game.Input.Press(Key.A);
            Assert.Equal(isSent, messenger.IsUseReserve);
            Assert.Equal($"←→：選ぶ　A：{(isSent ? "取り消す" : "使う")}　L：武将を読む　＋：実行", Assert.Single(Keys.Guide!));
        }
    });

    [Fact]
    public void With_keys_too_many_cards_are_said_to_be_thrown_away() => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        Side.Hand.Add(Enumerable.Repeat(Side.Hand.Cards[0].Card, BattleAdjust.HandLimit));
        _game.Input.Press(Key.Right);
        _ = Person.Discard(Side);
        Assert.Equal(["手札が5枚以下になるまで捨ててください", "←→：カードを選ぶ　A：捨てる　R：読む　B：実行ボタンへ"], Keys.Guide);
        Assert.Equal("選ぶ 決定 戻る カードを読む 武将を読む カードを捨てる 実行 小休止", string.Join(' ', ((IHintGiver)_scene).Hints.Select(hint => hint.Word)));
        Person.Refuse("まだです");
        _game.Input.Press(Key.A);
        Assert.Equal((true, ""), (Person.Selected!.IsDiscardReserve, Person.Refusal));
        Assert.Contains("A：取り消す", Keys.Guide![1]);
    });

    [Fact]
    public void A_key_does_its_work_on_the_board_too_and_says_when_it_must_be_pressed_again() => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        _game.Input.Press(Key.Right);
        Person.Select(Side.Hand.Cards.First(card => !Person.Question!.IsBanned(card)));
        foreach (var key in new[] { Key.Up, Key.X }) _game.Input.Press(key);
        Assert.True(Person.Selected!.IsDiscardReserve);
        var move = Person.Move(Side.Taisyo!, BoardGrid.All);
        foreach (var isLast in new[] { false, true })
        {
            _game.Input.Press(Key.PLUS);
            if (!isLast) Assert.StartsWith("もう一度押すと動かずに", Assert.Single(Keys.Guide!));
            Assert.Equal(isLast, move.IsCompleted);
        }
    });

    [Fact]
    public void A_stratagem_for_one_cell_of_the_whole_board_lets_the_player_choose_it() => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        _game.Input.Press(Key.Right);
        Side.Hand.Add([new() { id = "SG-06", card_number = "SG-06", name = "土塁", type = Config.CardType.KEIRYAKU, mg_card_tactics1 = new() { action_order = 1 } }]);
        var card = Side.Hand.Cards[^1];
        Person.Select(card);
        Assert.Equal(BoardGrid.All, Person.Question!.Cells);
        await _game.Loop.Delay(0.4);
        await _game.Drag(_scene.Table.Hud.Hand.Place(card).Centre, new(360, 60)); // beside the board
        Assert.False(card.IsReserve);
        _game.Input.Press(Key.Right);
        Person.Select(card);
        _game.Input.Press(Key.A);
        Assert.False(card.IsReserve);
        _game.Input.Press(Key.A);
        Assert.True(card.IsUseReserve);
    });

    [Fact]
    public void The_arrows_reach_every_cell_that_answers() => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        var random = new Random(1);
        for (var i = 0; i < 2000; i++)
        {
            var cells = BoardGrid.Where(_ => random.Next(3) == 0);
            if (cells.IsEmpty) continue;
            var reached = BoardGrid.Of(cells.First);
            for (var before = BoardGrid.Empty; before != reached;)
            {
                before = reached;
                foreach (var from in before)
                    foreach (var key in new[] { Key.Left, Key.Right, Key.Up, Key.Down }) reached |= Cells.Next(_scene.Table.Board, cells, from, key)!.Value;
            }
            Assert.Equal(cells, reached);
        }
    });

    [Fact]
    public void No_lesson_speaks_of_formations() => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND, lesson: 1);
        _game.Input.Press(Key.Right);
        Assert.DoesNotContain("陣形", Keys.Guide![1]);
        Person.SwitchFormation();
        Assert.Equal("指南では陣形を使いません", Person.Refusal);
    });

    [Fact]
    public void Who_is_back_in_the_hand_has_no_turn_to_come() => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        var order = _scene.Table.Hud.Order;
        order.Set(Side.CharacterList);
        await _scene.Battle.Effects.ExecuteKeiryaku(new(Side, new() { card_number = "SY-04", type = Config.CardType.KEIRYAKU }));
        _scene.Battle.UpdateVision();
        Assert.Equal([Side.Taisyo!], order.Units.Where(turn => !turn.IsDone).Select(turn => turn.Unit));
    });

    [Fact]
    public void What_battles_have_told_is_known_the_next_evening() => _game.Play(async () =>
    {
        var session = _game.Stage.Session;
        var known = session.Handover.KnownShows;
        known.UnionWith(["SW-01", "決着"]);
        await KnownShows.Save(session);
        known.Clear();
        await KnownShows.Load(session);
        Assert.Equal(["SW-01", "決着"], known.Order());
    });

    [Fact]
    public void Holding_a_card_opens_it_and_is_no_tap() => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        var card = Side.Hand.Cards.First(one => !Person.Question!.IsBanned(one));
        var at = _scene.Table.Hud.Hand.Place(card).Centre;
        Person.Discard(card);
        _game.Input.Down(at);
        await _game.Loop.Delay(1.3);
        Assert.Single(_scene.Children.OfType<CardDetail>());
        _game.Input.Up(at);
        Assert.True(card.IsDiscardReserve);
    });

    [Fact]
    public void The_guide_shows_its_newest_lines_only() => _game.Play(async () =>
    {
        var screen = await _game.Open();
        var guide = screen.Add(new GuideLine("関ヶ原"));
        var text = guide.Children.OfType<Text>().Single();
        guide.Show(["一", "二"]);
        await _game.Loop.Delay(1);
        Assert.Equal("一", text.Value);
        await _game.Loop.Delay(2.5);
        Assert.Equal("二", text.Value);
        guide.Show(["三"]);
        await _game.Loop.Delay(9);
        Assert.Equal(("三", 1), (text.Value, text.Alpha));
        guide.Show([]);
        Assert.Equal("関ヶ原", text.Value);
    });

    [Fact]
    public void A_question_that_follows_upon_a_touch_is_seen_at_once() => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        Person.TimeUp();
        _ = Next();
        await _game.Loop.Delay(0.1);
        Person.Update(); // What any tap does: the cards that burn are gone at once.
        Assert.NotNull(Person.Question);
        Assert.True(_scene.Table.Hud.Bottom.Children.OfType<ExecuteButton>().Single().IsOn);

        async Task Next()
        {
            await Side.DiscardHand([Side.Hand.Cards[0]]);
            await Person.UseHand(Side);
        }
    });

    /// <summary>Or chance would take another card of whoever has confirmed in the last moment.</summary>
    [Fact]
    public void What_is_thrown_away_has_left_the_hand_before_it_has_burned() => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        var cards = Side.Hand.Cards.ToList();
        var burning = Side.DiscardHand(cards[..2]);
        Assert.False(burning.IsCompleted);
        Assert.Equal(cards[2..], Side.Hand.Cards);
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_closes_the_window_keeps_the_rules_waiting_for_nothing(bool isAsked) => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        await Side.DrawCard(3);
        var asked = isAsked ? Person.Discard(Side) : null;
        Person.Leave();
        asked ??= Person.Discard(Side);
        await _game.Loop.NextFrame();
        Assert.True(asked.IsCompletedSuccessfully);
    });

    [Fact]
    public void With_keys_every_unit_can_be_read_that_is_seen() => _game.Play(async () =>
    {
        await Open(BattlePhase.USE_HAND);
        HashSet<string> read = [];
        foreach (var key in Enumerable.Repeat(Key.Right, _scene.Table.SeenUnits.Count).Prepend(Key.L))
        {
            _game.Input.Press(key);
            await _game.Loop.Delay(0.4);
            read.Add(Assert.Single(_scene.Children.OfType<CardDetail>()).Children.OfType<CardInfo>().Single().Card!.card_number);
        }
        Assert.Equal(_scene.Table.SeenUnits.Select(unit => unit.CardNumber).Distinct().Order(), read.Order());
    });

    [Fact]
    public void Whoever_changes_his_mind_at_once_sees_the_formations_again() => _game.Play(async () =>
    {
        await Open();
        var leader = (PlaceLeader)Person.Question!;
        leader.Settle(JinkeiType.POWER);
        await _game.Loop.Delay(0.1);
        leader.Back();
        await _game.Loop.Delay(1);
        Assert.Equal((true, 1f), (_scene.Table.Formations.Visible, _scene.Table.Formations.Alpha));
    });

    private async Task Open(BattlePhase phase = BattlePhase.INIT_SET_TAISYO, int lesson = 0)
    {
        _scene = new(1, phase == BattlePhase.INIT_SET_TAISYO ? null : person => new Partly(person, phase), lesson);
        await _scene.Open(_game);
        while (Person.Question == null) await _game.Loop.NextFrame();
        await _game.Loop.Delay(0.4);
    }

    /// <summary>Is asked for the cards to play, or for the messengers; the computer decides the rest.</summary>
    private sealed class Partly(ICommander person, BattlePhase phase) : ICommander
    {
        private readonly Computer _computer = new();

        public Task<InitTaisyoData> PlaceTaisyo(BattlePlayer side, BoardGrid cells) => _computer.PlaceTaisyo(side, cells);
        public Task Discard(BattlePlayer side) => _computer.Discard(side);
        public Task UseHand(BattlePlayer side) => (phase == BattlePhase.USE_HAND ? person : _computer).UseHand(side);
        public Task UseHankei(BattlePlayer side) => _computer.UseHankei(side);
        public Task UseDenrei(BattlePlayer side) => (phase == BattlePhase.COMBAT ? person : _computer).UseDenrei(side);
        public Task<CellPosition> Move(BattleCharacter unit, BoardGrid cells) => _computer.Move(unit, cells);
        public Task<CellPosition> Attack(BattleCharacter unit, BoardGrid targets) => _computer.Attack(unit, targets);
    }
}
