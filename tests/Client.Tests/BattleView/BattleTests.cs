using Battle;
using Battle.View;

namespace Client.Tests;

/// <summary>Battles that a player leads by touching the screen, or by keys.</summary>
public sealed class BattleTests : IDisposable
{
    private readonly Game _game = new();
    private TestBattle _scene = null!;

    public void Dispose() => _game.Dispose();

    private Table Table => _scene.Table;
    private Person Person => _scene.Person;

    [Fact]
    public void A_player_leads_the_first_turn_with_the_pointer() => _game.Play(async () =>
    {
        await Open(new(1));
        var leader = await Asked<PlaceLeader>();
        await _game.Tap(520, 400); // Open: the castle has one rank.
        await Until(() => leader.Formation != null);
        await Tap(new(3, 5));
        Assert.Equal((JinkeiType.POWER, new CellPosition(3, 5)), (Side.JinkeiType, Side.Taisyo!.Pos));

        var hand = await Asked<UseHand>();
        var card = Side.Hand.Cards.First(one => one.Card.type == Config.CardType.BUSYO && !hand.IsBanned(one));
        await Drag(card, Table.Board.Centre(new(1, 1)) + Table.Board.Position);
        Assert.False(card.IsReserve);
        Person.Select(card);
        var cell = hand.Cells.First;
        await Drag(card, Table.Board.Centre(cell) + Table.Board.Position);
        Assert.Equal((true, cell), (card.IsUseReserve, card.ReservePos));
        await TapCard(card);
        Assert.False(card.IsReserve);
        await Drag(card, new(700, 1250)); // The whole edge is the tray.
        Assert.True(card.IsDiscardReserve);
        await TapCard(card);
        await Drag(card, Table.Board.Centre(cell) + Table.Board.Position);
        await _game.Tap(580, 1240);
        await Until(() => Side.CharacterList.Exists(unit => unit.Card == card.Card));

        var move = await Asked<MoveUnit>();
        var to = (move.Cells - move.Unit.Pos).First;
        await Tap(to);
        Assert.Equal(move, Person.Question);
        await Tap(to);
        await Until(() => move.Unit.Pos == to || _scene.Battle.CurrentPhase == BattlePhase.COMBAT);
    });

    [Fact]
    public void The_window_asks_before_it_ends_a_battle_but_tells_how_a_decided_one_has_ended() => _game.Play(async () =>
    {
        await Open(new(1));
        await Asked<PlaceLeader>();
        var isOver = false;
        _game.Stage.Leaving += () => isOver = true;
        var closing = _game.Stage.Close();
        await _game.Loop.Delay(1);
        _game.Input.Press(Key.B);
        await closing;
        Assert.False(isOver || _scene.IsOver);
        _scene.Battle.Outcome.Concede();
        await _game.Stage.Close();
        Assert.True(isOver && _scene.IsOver);
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // he was asked before, and says yes only now
    public void Who_closes_the_window_as_a_leader_falls_has_the_battle_told(bool isAsked) => _game.Play(async () =>
    {
        await Open(new(2, _ => new Computer()));
        var isOver = false;
        _game.Stage.Leaving += () => isOver = true;
        while (!_scene.Battle.Sides.Any(side => side.Taisyo is { Life: < 4 })) await Hurry();
        var closing = isAsked ? _game.Stage.Close() : Task.CompletedTask;
        while (!_scene.Battle.Sides.Any(side => side.Taisyo is { IsDead: true })) await _game.Loop.NextFrame();
        Assert.False(_scene.Battle.Outcome.IsFinished);
        if (isAsked) _game.Input.Press(Key.Left);
        if (isAsked) _game.Input.Press(Key.A);
        else closing = _game.Stage.Close();
        var start = _game.Loop.Now;
        await closing;
        Assert.True(isOver && _scene.IsOver);
        Assert.True(_game.Loop.Now - start < TimeSpan.FromSeconds(0.5));
    });

    [Fact]
    public void What_the_castle_does_not_offer_yet_is_refused_by_name() => _game.Play(async () =>
    {
        await Open(new(1));
        var leader = await Asked<PlaceLeader>();
        await _game.Tap(200, 720);
        Assert.Equal("雁行の陣はまだ取得していません", Person.Refusal);
        Assert.Null(leader.Formation);
        Assert.Contains(Config.SE.BEEP, _game.Sound.Heard);
        await _game.Tap(200, 400);
        Assert.Equal("", Person.Refusal);
    });

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Music_plays_from_the_beginning_also_while_a_lesson_explains(int lesson) => _game.Play(async () =>
    {
        using var pages = new Bundles(("tutorialbattle", [("tutorial_c1_op01.dds", Bundles.Png)]));
        _game.Stage.Textures.Bundles = pages;
        await Open(new(1, lesson: lesson));
        await _game.Loop.Delay(2);
        Assert.Equal((lesson > 0, "M12"), (Table.Haste.IsAwaited, _game.Sound.Music));
    });

    [Fact]
    public void Each_kind_of_ground_has_a_name() => Assert.All(Enum.GetValues<TerrainType>(), ground => Assert.NotEqual("", TerrainNames.Of(ground)));

    [Fact]
    public void The_rehearsal_reaches_the_end_of_a_battle() => Rehearsal.TrialBattle.Play();

    /// <summary>An evening has many battles.</summary>
    [Fact]
    public void A_battle_leaves_nothing_behind() => _game.Play(async () =>
    {
        var battle = await PlayAndForget();
        await _game.Loop.Delay(10);
        GC.Collect();
        Assert.False(battle.IsAlive);
    });

    private async Task<WeakReference> PlayAndForget()
    {
        await Open(new(1, _ => new Computer()));
        while (!_scene.IsOver) await Hurry();
        _game.Stage.Remove(_scene);
        var battle = new WeakReference(_scene.Battle);
        _scene = null!;
        return battle;
    }

    [Fact]
    public void In_a_new_turn_nobody_has_acted_yet() => _game.Play(async () =>
    {
        await Open(new(1, _ => new Computer()));
        await Until(() => _scene.Battle is { CurrentTurn: 2, CurrentPhase: BattlePhase.USE_HAND }, 600);
        Assert.DoesNotContain(Table.Hud.Order.Units, turn => turn.IsDone);
        var first = _scene.Battle.BusyoOrder.MoveOrder[0];
        await Until(() => _scene.Battle.CurrentChara == first, 60);
        await _game.Loop.Delay(0.1);
        Assert.DoesNotContain(Table.Hud.Order.Units, turn => turn.IsDone);
    });

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void A_whole_battle_can_be_played(int seed, bool byKeys) => _game.Play(async () =>
    {
        await Open(new(seed));
        var random = new Random(seed);
        for (var i = 0; !_scene.IsOver; i++)
        {
            Assert.True(i < 20_000, $"turn {_scene.Battle.CurrentTurn}, {_scene.Battle.CurrentPhase}, {Person.Question}");
            if (Person.Question is not { } question) await Hurry();
            else if (!KeepsSecrets()) Assert.Fail($"turn {_scene.Battle.CurrentTurn}: the screen shows whom the player can't see");
            else if (byKeys) _game.Input.Press(random.Next(10) == 0 ? Key.PLUS : (Key)random.Next((int)Key.MINUS));
            else await Touch(question, random);
            await _game.Loop.NextFrame();
        }
        Assert.DoesNotContain(_scene.Lines, line => line.Contains("Exception"));
    });

    [Fact]
    public void The_window_changes_nothing_in_a_battle() => _game.Play(async () =>
    {
        await Open(new(7, _ => new Computer()));
        while (!_scene.IsOver) await Hurry();
        List<string> alone = [];
        var battle = new Battle.Battle(TestBattle.Settings(7, new Computer(), alone.Add));
        await new BattleFlow(battle).Play();
        Assert.Equal(BattleState.Lines(battle), BattleState.Lines(_scene.Battle));
        Assert.Equal(alone, _scene.Lines);
    });

    [Fact]
    public void Leaving_the_screen_ends_the_battle_with_all_that_it_shows() => _game.Play(async () =>
    {
        await Open(new(1));
        await Asked<PlaceLeader>();
        _game.Stage.Remove(_scene);
        await _game.Loop.Delay(1);
        Assert.Null(Person.Question);
        Assert.True(_scene.Battle.Outcome.IsFinished);
        Assert.False(_scene.IsOver);
    });

    private bool KeepsSecrets() => Table.Board.Pieces.Children.OfType<Piece>().All(piece => !piece.Visible || Side.Sees(piece.Unit) || piece.Unit.IsDead);

    private BattlePlayer Side => _scene.Battle.Player;

    private Task Open(TestBattle scene) => (_scene = scene).Open(_game);

    private async Task<T> Asked<T>() where T : Question
    {
        await Until(() => Person.Question is T, 60);
        await _game.Loop.Delay(0.4); // Until the hand lies still.
        return (T)Person.Question!;
    }

    private async Task Until(Func<bool> test, double seconds = 20)
    {
        var start = _game.Loop.Now;
        while (!test())
        {
            Assert.True((_game.Loop.Now - start).TotalSeconds < seconds, $"{_scene.Battle.CurrentPhase}, {Person.Question}");
            await _game.Loop.NextFrame();
        }
    }

    /// <summary>Has seen it all before.</summary>
    private async Task Hurry()
    {
        await _game.Loop.Delay(0.1);
        await _game.Tap(360, 225);
    }

    private Task Tap(CellPosition cell)
    {
        var at = Table.Board.Centre(cell) + Table.Board.Position;
        return _game.Tap(at.X, at.Y);
    }

    private Vector2 At(HandCard card) => Table.Hud.Hand.Place(card) is var place ? new(place.X + 20, place.Y + 80) : default;

    private Task TapCard(HandCard card) => _game.Tap(At(card).X, At(card).Y);

    private async Task Drag(HandCard card, Vector2 to)
    {
        await _game.Drag(At(card), to);
        await _game.Loop.Delay(0.4);
    }

    /// <summary>Does something that a person could do, mostly of use.</summary>
    private async Task Touch(Question question, Random random)
    {
        if (question is PlaceLeader { Formation: null }) await _game.Tap(200, 400);
        else if (!question.Cells.IsEmpty && random.Next(4) > 0)
        {
            var cells = new List<CellPosition>();
            foreach (var cell in question.Cells) cells.Add(cell);
            await Tap(question.Chosen.IsOnBoard && random.Next(3) > 0 ? question.Chosen : cells[random.Next(cells.Count)]);
        }
        else if (question.TakesCards && random.Next(5) > 0 && Side.Hand.Count > 0)
        {
            var card = Side.Hand.Cards[random.Next(Side.Hand.Count)];
            await Drag(card, new(random.Next(720), random.Next(260, 1270)));
        }
        else await _game.Tap(580, 1240);
        if (_game.Stage.Scenes[^1].Children.OfType<Confirm>().FirstOrDefault() != null)
        {
            await _game.Loop.Delay(0.3);
            _game.Input.Press(Key.Left);
            _game.Input.Press(Key.A);
        }
    }
}
