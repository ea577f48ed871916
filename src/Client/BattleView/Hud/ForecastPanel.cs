namespace Battle.View;

/// <summary>Two lines: my power against his life, his power against mine.</summary>
internal sealed class ForecastPanel : Node
{
    private readonly BoardView _board;

    public ForecastPanel(BoardView board)
    {
        _board = board;
        Size = new(660, 132);
        Visible = false;
    }

    /// <summary>Lies over the row that is farthest from the target.</summary>
    public void Show(Forecast? forecast)
    {
        if (forecast == null)
        {
            if (Visible) _ = this.HideAnimation(0.2);
            return;
        }
        Clear();
        Add(new Sprite("simple_status_02"));
        Add(new Sprite("simple_status_01")).At(330, 0);
        Tell(forecast.Attacker, 18, 0);
        Tell(forecast.Defender, Width - 18, 1);
        var (mine, his) = (forecast.Attacker, forecast.Defender);
        Row(38, "forecast_arrow_blue", "value_power", $"{mine.Attack}", BitmapFont.ColorOf(mine.Attack, mine.Unit.Power), "value_life", $"{his.Life}", BitmapFont.ColorOf(his.Life, his.Unit.Life), 1);
        Row(94, "forecast_arrow_red", "value_life", $"{mine.Life}", BitmapFont.ColorOf(mine.Life, mine.Unit.Life), "value_power",
            forecast.CanStrikeBack ? $"{his.Attack}" : "-", forecast.CanStrikeBack ? BitmapFont.ColorOf(his.Attack, his.Unit.Power) : BitmapFont.COLOR_WHITE, forecast.CanStrikeBack ? 1 : 0.3f);
        var isLow = _board.Centre(his.Unit.Pos).Y > 2 * BoardView.Cell;
        Position = new(0, isLow ? 0 : _board.Height - Height);
        (Visible, Alpha) = (true, 0);
        _ = this.FadeTo(1, 0.2);
    }

    private void Tell(Forecast.Fighter fighter, float x, float side)
    {
        var unit = fighter.Unit;
        Add(new Text(unit.Card.name, 29) { Fit = 190, StrokeWidth = 1 }).At(x, 20, side, 0);
        Add(new Text(unit.SkillActiveAlive ? new CardInfoItems(unit.Card, unit.IsTaisyo).Skill : "特技なし", 20, Palette.Gold) { Fit = 190 }).At(x, 72, side, 0);
    }

    private void Row(float y, string arrow, string left, string leftValue, Color leftColor, string right, string rightValue, Color rightColor, float alpha)
    {
        foreach (var (x, disc, value, color) in new[] { (246f, left, leftValue, leftColor), (414f, right, rightValue, rightColor) })
        {
            Add(new Sprite(disc, 54, 54)).Centre(x, y);
            Add(new BitmapFont(value, 42) { Color = color }).Centre(x, y);
        }
        Add(new Sprite(arrow)).Centre(330, y).Faded(alpha);
    }
}
