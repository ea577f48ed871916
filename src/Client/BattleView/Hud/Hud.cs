namespace Battle.View;

/// <summary>What stands around the board: the leaders with their morale, sky and turn, hand, order, time, and what there is to press.</summary>
internal sealed class Hud : Node
{
    private readonly Table _table;
    private readonly Sprite _phase = new(76, 76);
    private readonly Text _turn = new("", 21, Palette.Gold), _seconds = new("", 40), _unit = new("秒", 22, Palette.Gold);
    private readonly ExecuteButton _execute;
    private readonly CustomButton _pause;
    private JinkeiType? _formation;

    public Hud(Table table)
    {
        _table = table;
        Pausing = new(table);
        Size = new(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT);
        var battle = table.Battle;
        Mine = Add(new LeaderPlate(battle.Player, isMine: true)).At(0, 0);
        His = Add(new LeaderPlate(battle.Enemy, isMine: false)).At(440, 0);
        Add(new Box(168, 204, new(0x1c, 0x14, 0x18))).At(276, 0);
        foreach (var x in new[] { 276, 443 }) Add(new Box(1.6f, 160, Palette.Gold)).At(x, 40).Faded(0.7f);
        HisHand = Add(new HisHand(battle.Enemy)).At(360, -20, 0.5f, 0);
        Sky = Add(new SkySigns(battle)).Centre(360, 74);
        Add(_turn).Centre(360, 114);
        Add(_phase).Centre(360, 163);
        _pause = Bottom.Add(CustomButton.Picture("pause", Pausing.Open)).Centre(32, 32);
        Guide = Add(new GuideLine(battle.Settings.Lesson > 0 ? "指南" : table.Field?.name ?? "")).At(0, 202);
        Order = Bottom.Add(new OrderStrip(table)).At(0, 922);
        Hand = Bottom.Add(new HandView(table)).At(0, HandView.Raised);
        Caption = Bottom.Add(new Caption()).At(0, 1140);
        MyFormation = new(battle.Player, 74);
        HisFormation = new(battle.Enemy, 54);
        if (battle.Settings.Lesson == 0)
        {
            Bottom.Add(MyFormation).Centre(47, 1240).OnTap(table.Person.SwitchFormation);
            Bottom.Add(MyFormation.Label).At(96, 1203).OnTap(table.Person.SwitchFormation);
            Add(HisFormation).Centre(688, 32).OnTap(() => HisFormation.Tell(Caption));
        }
        Tray = Bottom.Add(new Sprite("tray", 252, 70)).At(92, 1205).Hidden();
        Bottom.Add(_seconds).At(402, 1240, 1, 0.5f);
        Bottom.Add(_unit).At(405, 1246, 0, 0.5f);
        _execute = Bottom.Add(new ExecuteButton(table.Person.Execute)).Centre(580, 1240);
        table.Person.Countdown.Changed += ShowSeconds;
        ShowSeconds();
    }

    /// <summary>What stands below the board, and may reach over it.</summary>
    public Node Bottom { get; } = new Node().Sized(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT);
    public Pausing Pausing { get; }
    public LeaderPlate Mine { get; }
    public LeaderPlate His { get; }
    public HisHand HisHand { get; }
    public HandView Hand { get; }
    public SkySigns Sky { get; }
    public GuideLine Guide { get; }
    public OrderStrip Order { get; }
    public Caption Caption { get; }
    public FormationIcon MyFormation { get; }
    public FormationIcon HisFormation { get; }
    public Rect ExecuteArea => _execute.Area;
    /// <summary>Where cards are dropped that are to be thrown away.</summary>
    public Sprite Tray { get; }
    public bool IsTrayOpen { set => MyFormation.Label.Visible = !(Tray.Visible = value); }

    public LeaderPlate Plate(BattlePlayer side) => side == Mine.Side ? Mine : His;

    /// <summary>Reads the battle and the question now open anew.</summary>
    public void Refresh()
    {
        var (battle, question) = (_table.Battle, _table.Person.Question);
        var isField = battle.CurrentPhase is >= BattlePhase.BEFORE_TACTICS and <= BattlePhase.ADVANCE_TIME;
        _turn.Value = battle.CurrentPhase < BattlePhase.TURN_START ? "布陣" : Kanji.Number(Math.Min(battle.CurrentTurn, 99)) + "ターン目";
        _phase.Visible = battle.CurrentPhase is >= BattlePhase.TURN_START and <= BattlePhase.ADVANCE_TIME;
        _phase.Name = isField ? "phase_combat" : "phase_strategy";
        Guide.Show(_table.Guide);
        var isSunk = isField && question is not { TakesCards: true };
        Hand.Refresh(isSunk);
        Hand.Carrying.ShowTray();
        HisHand.Refresh();
        Order.Visible = isSunk && _table.Combat == null;
        Sky.Refresh();
        // Known to the battle only when the other side has chosen, too.
        if (question is PlaceLeader leader) _formation = leader.Formation;
        MyFormation.Refresh(_formation, question is { CanUseFormation: true });
        HisFormation.Refresh();
        _pause.IsEnable = question != null;
        _execute.IsOn = question is { CanExecute: true };
        ShowTurn(isField);
        _table.Board.ShowOrder(battle.CurrentPhase is > BattlePhase.TURN_START and <= BattlePhase.ADVANCE_TIME ? Order.Units : []);
    }

    /// <summary>Who isn't on turn stands in the shade.</summary>
    private void ShowTurn(bool isField)
    {
        var acting = isField ? _table.Battle.CurrentChara?.Player : null;
        Mine.IsLit = acting is null || acting == Mine.Side;
        His.IsLit = acting is null || acting == His.Side;
    }

    private void ShowSeconds()
    {
        var seconds = _table.Person.Countdown.Seconds;
        _seconds.Visible = _unit.Visible = seconds != null;
        _seconds.Value = $"{seconds}";
        _seconds.Color = seconds <= 5 ? new(0xff, 0x70, 0x50) : Palette.Paper;
    }
}
