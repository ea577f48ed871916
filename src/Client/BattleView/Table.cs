using Model;

namespace Battle.View;

/// <summary>All that lies on the screen of a battle, from below: the board, what stands around it, and room for what happens over both.</summary>
internal sealed class Table : Node
{
    private readonly ForecastPanel _forecast;
    private readonly CustomButton _back;
    private readonly MessageBar _refusal;
    private Question? _told;

    public Table(Battle battle, Person person, MgStage? field)
    {
        (Battle, Person, Field) = (battle, person, field);
        Size = new(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT);
        Haste = new(this);
        Curtain = new(this);
        Touch = new() { Catch = Touched, Tap = TapElsewhere };
        Board = new(battle, field);
        Add(new Backdrop(Board));
        Overlay = new Node().Sized(Width, Height);
        Front = new Node().Sized(Width, Height);
        Keys = new(this);
        Hud = new(this);
        Add(Hud);
        Add(Board).At(30, 252);
        Middle = Add(new Node()).Sized(Width, Height);
        Add(Hud.Bottom);
        _forecast = Board.Add(new ForecastPanel(Board));
        Formations = Board.Add(new FormationChoice(this));
        _back = Add(new CustomButton("陣形を選び直す", () => (Person.Question as PlaceLeader)?.Back(), "button", 300, 72)).Centre(Width / 2, 1040).Hidden();
        Add(Overlay);
        Add(Front);
        Add(Keys);
        _refusal = Add(new MessageBar()).At(Width / 2, 640);
        Message = Add(new MessageBar()).At(Width / 2, 640);
        Board.Touch = new() { Tap = TapBoard, Hold = ReadBoard };
        Waiting = new(this);
        person.Changed += Show;
    }

    public Battle Battle { get; }
    public Person Person { get; }
    /// <summary>Where the battle is fought, if that is known.</summary>
    public MgStage? Field { get; }
    public BoardView Board { get; }
    public Hud Hud { get; }
    /// <summary>Lies over the board, but below the hand: a combat, in which cards are still played.</summary>
    public Node Middle { get; }
    /// <summary>The combat that is on the screen.</summary>
    public CombatPanel? Combat => Middle.Children.OfType<CombatPanel>().LastOrDefault();
    public CombatCurtain Curtain { get; }
    /// <summary>Who has felled a leader in a fight.</summary>
    public MgCard? Slayer { get; set; }
    /// <summary>Lies over board and display, as large as the screen. Who puts something there takes it away again.</summary>
    public Node Overlay { get; }
    /// <summary>Lies over all: a card that is being carried.</summary>
    public Node Front { get; }
    public Haste Haste { get; }
    public FormationChoice Formations { get; }
    public KeyCursor Keys { get; }
    public Waiting Waiting { get; }
    /// <summary>What the person is to do, told one line after the other.</summary>
    public IReadOnlyList<string> Guide => Keys.Guide ?? Person.Question?.Guide ?? [];
    /// <summary>A line over the middle of the board.</summary>
    public MessageBar Message { get; }
    public Voices Voices => field ??= new(Stage!.Sound, Stage.Session.Random);
    public Music Music => field ??= new(Stage!.Sound, Stage.Session.Random);

    /// <summary>Shows everything as it is now, without any motion.</summary>
    public void Refresh()
    {
        Board.Refresh();
        Hud.Order.Set(Battle.BusyoOrder.MoveOrder);
        foreach (var side in Battle.Sides) Hud.Plate(side).SetMorale(side.Morale);
        Board.ShowSky(0);
        Show();
    }

    /// <summary>Shows what is asked, and whatever else has changed around the board.</summary>
    public void Show()
    {
        if (Stage == null) return;
        var question = Person.Question;
        if (question == null) Hud.Hand.Carrying.Cancel();
        if (question != _told)
        {
            _told = question;
            // The other person waits, and there is little time.
            if (question != null && Battle.Link.IsOnline) Scene!.Children.OfType<CardDetail>().FirstOrDefault()?.Withdraw();
            if (question is PlaceLeader) Hud.Caption.Show(new(Battle.Player.TaisyoCard, isTaisyo: true));
            if (question is UnitQuestion { Unit: var unit }) Tell(unit);
            if (question is ThrowAway) Curtain.Open(question);
            if (question is UseCounter counter) Hud.Caption.Show(new(counter.Countered));
        }
        Formations.Show(question as PlaceLeader);
        Waiting.Refresh();
        Keys.Follow();
        Hud.Refresh();
        Keys.Refresh();
        Board.ShowValues();
        Board.Choice.Show(question);
        Board.Plans.Show(Battle.Player);
        _forecast.Show((question as UnitQuestion)?.Forecast);
        _back.Visible = question is PlaceLeader { CanGoBack: true };
        var combat = question is ThrowAway ? null : Combat;
        Message.Position = _refusal.Position = new(Width / 2, combat?.WordsAt ?? 640);
        _refusal.Show(Person.Refusal);
        combat?.Ask(question, Person.Refusal == "" && Guide is [var line, ..] ? line : "");
        // What a touch has cut short may have led to the next question.
        if (question != Person.Question) Show();
    }

    /// <summary>The finger is on a card.</summary>
    public void Select(HandCard card, bool inPassing = false)
    {
        Person.Select(card, inPassing);
        Hud.Caption.Show(new(card.Card));
    }

    public Task Read(HandCard card) => Read(new CardDetail(Person.Question?.InfoOf(card) ?? new(card.Card)));

    /// <summary>Opens the card of one of these units. From there the player leafs to the others.</summary>
    public Task Read(List<BattleCharacter> units, BattleCharacter first)
    {
        var infos = units.ConvertAll(Info);
        return Read(new CardDetail(infos[units.IndexOf(first)]) { Neighbour = (from, by) => infos[(infos.IndexOf(from) + by + infos.Count) % infos.Count] });
    }

    /// <summary>Opens a card over the whole screen. It closes with the question that was open, too.</summary>
    private async Task Read(CardDetail detail)
    {
        using var closed = Person.Question?.Closed.Register(detail.Withdraw);
        await detail.Show(Scene!);
    }

    private bool Touched()
    {
        if (Keys.Visible)
        {
            Keys.Hide();
            Show();
        }
        return Haste.Press();
    }

    private Task TapBoard()
    {
        var cell = Pointed;
        if (!cell.IsOnBoard) return Task.CompletedTask;
        if (Seen(cell) is { } unit) Tell(unit);
        Person.Tap(cell);
        return Task.CompletedTask;
    }

    /// <summary>What needs no cell can be played where no board is to be seen.</summary>
    private Task TapElsewhere()
    {
        if (Person.Question is PlayAnywhere && Stage!.Input.Pointer(Scene!).Y < Hud.Hand.Position.Y) Person.Tap(Question.Anywhere);
        return Task.CompletedTask;
    }

    /// <summary>Tells of the ground while the finger stays, and of the unit on it.</summary>
    private async Task ReadBoard()
    {
        var cell = Pointed;
        if (!cell.IsOnBoard) return;
        TellGround(cell);
        if (Seen(cell) is { } unit) await Read(SeenUnits, unit);
    }

    /// <summary>Tells who stands on a cell, or what its ground does.</summary>
    public void Tell(CellPosition cell)
    {
        if (Seen(cell) is { } unit) Tell(unit);
        else TellGround(cell);
    }

    private CellPosition Pointed => Board.At(Board.FromScene(Stage!.Input.Pointer(Scene!)));

    /// <summary>The units that the player sees.</summary>
    public List<BattleCharacter> SeenUnits => Battle.GetAllCharacter().FindAll(unit => unit is { IsVisible: true, IsDead: false });

    private BattleCharacter? Seen(CellPosition cell) => Battle.BattleMap.GetCharacter(cell) is { } unit && SeenUnits.Contains(unit) ? unit : null;

    private void Tell(BattleCharacter unit) => Hud.Caption.ShowUnit(Info(unit));

    private void TellGround(CellPosition cell) =>
        Hud.Caption.Show(TerrainNames.Of(Battle.BattleMap.GetTerrainType(cell)), TerrainNames.Tell(Battle.BattleMap.GetTerrainEffect(cell)));

    private static CardInfoItems Info(BattleCharacter unit)
    {
        var info = new CardInfoItems(unit.Card, unit.IsTaisyo) { LifeMax = unit.MaxLife, IsSkillActive = unit.SkillActiveAlive, IsSuigun = unit.IsSuigun };
        info.SetParams(unit.Action, unit.Power, unit.Life);
        return info;
    }
}
