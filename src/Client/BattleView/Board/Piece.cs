namespace Battle.View;

/// <summary>A unit as a lacquered game piece: the general behind its front edge, the corners for kind, order, power and life. Its middle is that of its cell.</summary>
internal sealed class Piece : Node
{
    private readonly Sprite _stand = new(132, 140), _figure = new(96, 108), _edge = new(132, 40), _kind = new(44, 44), _order = new(42, 42);
    private readonly PieceValue _power = new("value_power", "atk"), _life = new("value_life", "act");
    private string _card = "";

    public Piece(BattleCharacter unit)
    {
        Unit = unit;
        Size = new(BoardView.Cell);
        Pivot = new(0.5f, 0.9f);
        Add(_stand);
        Add(_figure).At(18, 1);
        Add(_edge).At(0, 98);
        Add(_kind).At(1, 1);
        Add(_order).At(89, 1).Hidden();
        Add(_power).Centre(26, 107);
        Add(_life).Centre(106, 107);
    }

    public BattleCharacter Unit { get; }

    /// <summary>Reads the unit anew.</summary>
    public void Refresh()
    {
        Visible = Unit.IsVisible;
        var side = Unit.PlayerType == PlayerType.PLAYER ? "blue" : "red";
        _stand.Name = $"piece_{side}{(Unit.IsTaisyo ? "_leader" : "")}";
        _edge.Name = $"piece_{side}_edge";
        ShowValues();
        if (_card == Unit.CardNumber || Stage == null) return;
        _card = Unit.CardNumber;
        _kind.Name = new CardInfoItems(Unit.Card, Unit.IsTaisyo).Icon;
        _ = _figure.Show(Unit.Card.GetFanTexture(Stage.Textures));
    }

    public void ShowValues() => (_power.Value, _life.Value) = (Unit.Power, Unit.Life);

    /// <summary>Which turn it has among the units, 0 for none; grey once it has acted.</summary>
    public void SetOrder(int number, bool hasActed)
    {
        _order.Visible = number > 0;
        if (number > 0) _order.Name = $"battle_part_order_{(hasActed ? "end" : Unit.PlayerType == PlayerType.PLAYER ? "player" : "enemy")}{Math.Min(number, 12):D2}";
    }

    protected override void Entered() => Refresh();
}
