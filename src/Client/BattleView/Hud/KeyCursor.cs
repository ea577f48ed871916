namespace Battle.View;

/// <summary>
/// Plays with keys what the pointer plays: the cursor goes along the hand, jumps between the cells that answer, and down to the execute button.
/// Who plays with keys sees it as soon as he is asked something, and it goes with the next touch.
/// </summary>
internal sealed class KeyCursor : Node
{
    private enum Place { Formations, Cells, Hand, Execute }

    private static readonly string[]
        CellLines = ["方向キー：マスを選ぶ　A：決定　B：実行ボタンへ", "L：武将を読む　＋：実行　－：小休止"],
        AttackLines = ["方向キー：敵を選ぶ　A：決定　＋：攻撃しない", "L：武将を読む　－：小休止"],
        StrikeLines = ["A：攻撃する　＋：攻撃しない"],
        SpareLines = ["A：攻撃しない　方向キー：戻る"],
        LeaderLines = ["方向キー：マスを選ぶ　A：決定　B：陣形に戻る"],
        LessonLeaderLines = ["方向キー：マスを選ぶ　A：決定"],
        TargetLines = ["方向キー：マスを選ぶ　A：決定　B：手札に戻る"],
        FormationLines = ["方向キー：陣形を選ぶ　A：決定"],
        ExecuteLines = ["A：実行する　方向キー：戻る"];

    private readonly Table _table;
    private readonly Sprite _frame = new("cursor", 0, 0);
    private Question? _question;
    private Place _place;
    private CellPosition _cell = CellPosition.None;
    private int _formation;

    public KeyCursor(Table table)
    {
        _table = table;
        Add(_frame);
        Visible = false;
    }

    private Person Person => _table.Person;
    private BattlePlayer Side => _table.Battle.Player;
    private bool HasHand => _question is { TakesCards: true } && Side.Hand.Count > 0;

    /// <summary>What the keys do where the cursor is; nothing while it is played with the pointer.</summary>
    public IReadOnlyList<string>? Guide => !Visible || _question == null ? null : _place switch
    {
        Place.Cells or Place.Execute when _question is MoveUnit { Chosen.IsOnBoard: true } unit && unit.Chosen == Pressed(unit) => [$"もう一度押すと{unit.Outcome}"],
        Place.Cells when _question is AttackTarget attack && attack.Chosen == _cell => StrikeLines,
        Place.Formations => FormationLines,
        Place.Execute => _question is AttackTarget ? SpareLines : ExecuteLines,
        Place.Hand => HandLines(_question),
        _ when HasHand => TargetLines,
        _ => _question switch
        {
            PlaceLeader { IsLesson: true } => LessonLeaderLines,
            PlaceLeader => LeaderLines,
            AttackTarget => AttackLines,
            _ => CellLines,
        },
    };

    public void Hide() => Visible = false;

    /// <summary>While nothing is asked no key means anything: the player only wants to hasten what he sees.</summary>
    public void Take(Key key)
    {
        if (Person.Question is null) return;
        var isHidden = !Visible;
        Follow();
        // After a touch the first key only shows where the cursor is. A chosen card is seen without it.
        var needsCursor = key is Key.Left or Key.Right or Key.Up or Key.Down || key.IsOk && _place != Place.Hand;
        if (!isHidden || !needsCursor) Do(key);
        _table.Show();
        if (_question == Person.Question) Tell();
    }

    /// <summary>Goes where it is of use for what is asked now.</summary>
    public void Follow()
    {
        Visible |= Person.Question != null && _table.Stage!.Input.HasKeys;
        if (!Visible) return;
        if (_question != Person.Question) Begin();
        if (_question is PlaceLeader { Formation: not null } && _place == Place.Formations) ToCells();
        if (_place == Place.Cells && _question != null && !_question.Cells[_cell.IsOnBoard ? _cell : new(3, 3)]) ToCells();
    }

    /// <summary>Frames what it is on, once that has its place.</summary>
    public void Refresh()
    {
        if (!Visible) return;
        var area = Framed();
        _frame.Visible = area.Width > 0;
        (_frame.Position, _frame.Size) = (area.Position - new Vector2(7), area.Size + new Vector2(14));
    }

    /// <summary>The line below the hand tells of what the cursor is on.</summary>
    private void Tell()
    {
        if (_place == Place.Cells) _table.Tell(_cell);
        else if (_place == Place.Hand && Person.Selected is { } card) _table.Hud.Caption.Show(new(card.Card));
    }

    private void Begin()
    {
        _question = Person.Question;
        if (_question is PlaceLeader { Formation: null }) _place = Place.Formations;
        else if (HasHand)
        {
            _place = Place.Hand;
            // The question must hear of the card, also of one that was selected before it came. One that is of no use now is left.
            _table.Select(Side.Hand.Cards.OrderBy(_question!.IsBanned).ThenBy(card => card != Person.Selected).First(), inPassing: true);
        }
        else ToCells();
    }

    private void ToCells()
    {
        var cells = _question?.Cells ?? BoardGrid.Empty;
        if (cells.IsEmpty)
        {
            _place = HasHand ? Place.Hand : Place.Execute;
            return;
        }
        _place = Place.Cells;
        _cell = _question is MoveUnit { Unit.Pos: var own } ? own : Side.FromBehind(cells)[^1];
    }

    /// <summary>The cell that the next press means.</summary>
    private CellPosition Pressed(MoveUnit question) => _place == Place.Cells ? _cell : question.Unit.Pos;

    private string[] HandLines(Question question)
    {
        var use = Person.Selected is { IsReserve: true } ? "取り消す" : question is ThrowAway ? "捨てる" : "使う";
        if (question is PlayAnywhere { Warning: var warning }) return [warning == "" ? $"←→：選ぶ　A：{use}　L：武将を読む　＋：実行" : $"{warning}A：{use}　＋：実行"];
        var hand = $"←→：カードを選ぶ　A：{use}　R：読む　B：実行ボタンへ";
        return question is ThrowAway ? [question.Guide[0], hand] : [hand, $"X：捨てる　{(question.CanUseFormation ? "Y：陣形を使う　" : "")}L：武将を読む", "＋：実行　－：小休止"];
    }

    private void Do(Key key)
    {
        if (Person.Refusal != "") Person.ClearRefusal();
        if (key == Key.PLUS) Execute();
        else if (key == Key.Y) Person.SwitchFormation();
        else if (key == Key.MINUS) _ = _table.Stage!.Run(_table.Hud.Pausing.Open);
        else if (HasHand && key is Key.R or Key.X) InHand(key);
        else if (key is Key.L or Key.R) ReadUnits();
        else
            switch (_place)
            {
                case Place.Formations: InFormations(key); break;
                case Place.Cells: InCells(key); break;
                case Place.Hand: InHand(key); break;
                default: AtExecute(key); break;
            }
    }

    private void InFormations(Key key)
    {
        if (key.IsOk) _ = _table.Stage!.Run(() => _table.Formations.Choose((JinkeiType)_formation));
        if (key is Key.Left or Key.Right) Move(() => _formation ^= 1);
        if (key is Key.Up or Key.Down) Move(() => _formation ^= 2);
    }

    private void InCells(Key key)
    {
        if (key.IsOk) Person.Tap(_cell);
        else if (key.IsCancel && _question is PlaceLeader leader)
        {
            leader.Back();
            if (leader.Formation == null) _place = Place.Formations;
        }
        else if (key.IsCancel) _place = HasHand ? Place.Hand : Place.Execute;
        else if (Cells.Next(_table.Board, _question!.Cells, _cell, key) is { } next) Move(() => _cell = next);
    }

    private void InHand(Key key)
    {
        var hand = Side.Hand.Cards;
        if (hand.Count == 0) return;
        var at = Math.Max(0, hand.IndexOf(Person.Selected!));
        var card = hand[at];
        if (key is Key.Left or Key.Right) Move(() => _table.Select(hand[(at + (key == Key.Left ? hand.Count - 1 : 1)) % hand.Count], inPassing: true));
        else if (key == Key.X) Person.Discard(card);
        else if (key == Key.R) _ = _table.Stage!.Run(() => _table.Read(card));
        else if (key == Key.Down || key.IsCancel) _place = Place.Execute;
        else if (key.IsOk && (card.IsReserve || _question is ThrowAway)) Person.Tap(card);
        else if (key.IsOk && _question!.NeedsNoCell) Person.Drop(card, Question.Anywhere);
        else if (key.IsOk && _question!.Cells.IsEmpty)
        {
            _table.Select(card);
            Person.Tap(card);
        }
        else if (_question is not PlayAnywhere && (key.IsOk || key == Key.Up)) ToCells();
    }

    /// <summary>Begins with the unit under the cursor, or else with one of the other side.</summary>
    private void ReadUnits()
    {
        var combat = _table.Battle.Combat;
        var units = _question is UseMessengers ? [combat.First.Character, combat.Second.Character] : _table.SeenUnits;
        var first = units.OrderBy(unit => _place != Place.Cells || unit.Pos != _cell).ThenBy(unit => unit.Player == Side).FirstOrDefault();
        if (first != null) _ = _table.Stage!.Run(() => _table.Read(units, first));
    }

    private void AtExecute(Key key)
    {
        if (key.IsOk) Execute();
        else if (HasHand) _place = Place.Hand;
        else ToCells();
    }

    /// <summary>A unit that would stay is asked once more, on the button.</summary>
    private void Execute()
    {
        if (_question is MoveUnit) _place = Place.Execute;
        Person.Execute();
    }

    private void Move(Action step)
    {
        _table.Stage!.Sound.PlaySE(Config.SE.CURSOR);
        step();
    }

    private Rect Framed() => _question == null ? default : _place switch
    {
        Place.Formations => _table.Formations.ChoiceArea((JinkeiType)_formation),
        Place.Cells => _table.Board.CellArea(_cell) is var cell ? new(cell.Position + _table.Board.Position, cell.Size) : default,
        Place.Hand => Person.Selected is { } card ? _table.Hud.Hand.Place(card) : default,
        _ => _table.Hud.ExecuteArea,
    };
}
