namespace Battle.View;

/// <summary>The four formations over the board, before the leader is placed.</summary>
internal sealed class FormationChoice : Node
{
    private const float Wide = 306, High = 300, Gap = 16;

    private readonly Table _table;
    private readonly Node[] _choices;
    private PlaceLeader? _question;
    private bool _isFlying;

    public FormationChoice(Table table)
    {
        _table = table;
        Size = new(660, 660);
        Visible = false;
        Add(new Box(Width, Height, new(0x10, 0x0c, 0x14, 170)));
        _choices = [.. Enum.GetValues<JinkeiType>().Select(formation => Choice(formation, table.Battle.Adjust))];
    }

    public void Show(PlaceLeader? question)
    {
        if (_isFlying) return;
        if (question?.Formation != null) question = null;
        if (question == _question) return;
        _question = question;
        if (question == null)
        {
            _ = this.HideAnimation(0.2);
            return;
        }
        foreach (var (i, choice) in _choices.Index())
        {
            (choice.Alpha, choice.Scale) = (1, Vector2.One);
            choice.Children[^1].Visible = !question.IsOpen((JinkeiType)i);
        }
        (Visible, Alpha) = (true, 0);
        _ = this.FadeTo(1, 0.2);
    }

    /// <summary>The chosen sign grows, then flies to where it stays for the battle.</summary>
    public async Task Choose(JinkeiType formation)
    {
        if (_isFlying || _question is not { } question || !question.Choose(formation)) return;
        _isFlying = true;
        try
        {
            var chosen = _choices[(int)formation];
            foreach (var other in _choices)
                if (other != chosen) _ = other.FadeTo(0, 0.2);
            await chosen.ScaleTo(1.12f, 0.2);
            _ = chosen.FadeTo(0, 0.2);
            var from = chosen.Children[1].Area;
            var to = _table.Hud.MyFormation.Area;
            var flying = _table.Front.Add(new Sprite(FormationIcon.Icon(formation), 150, 150)).Centre(from.Centre.X, from.Centre.Y);
            _ = flying.ScaleTo(to.Width / 150, 0.2);
            await flying.MoveTo(to.Centre.X, to.Centre.Y, 0.3);
            flying.Remove();
        }
        finally
        {
            _isFlying = false;
        }
        if (!question.Closed.IsCancellationRequested) question.Settle(formation);
        else Show(null);
    }

    /// <summary>Where a formation lies on the screen.</summary>
    public Rect ChoiceArea(JinkeiType formation) => _choices[(int)formation].Area;

    private Node Choice(JinkeiType formation, BattleAdjust adjust)
    {
        var i = (int)formation;
        var choice = Add(new Node()).Sized(Wide, High).Centre(Gap + Wide / 2 + i % 2 * (Wide + Gap), Gap + High / 2 + 6 + i / 2 * (High + Gap + 8));
        choice.Add(new Sprite("panel_dark", Wide, High));
        choice.Add(new Sprite(FormationIcon.Icon(formation), 150, 150)).Centre(Wide / 2, 100);
        choice.Add(new Text(Config.jinkei[i], 42) { Face = Face.Brush, StrokeWidth = 1.5f }).Centre(Wide / 2, 208);
        choice.Add(new Text(adjust.Tell(formation), 22, Palette.Gold) { Fit = Wide - 50 }).Centre(Wide / 2, 256);
        var locked = choice.Add(new Node()).Sized(Wide, High);
        locked.Add(new Box(Wide - 16, High - 16, new(0x10, 0x0c, 0x14, 190))).At(8, 8);
        locked.Add(new Text("未取得", 34, Palette.Faded)).Centre(Wide / 2, High / 2);
        return choice.OnTap(() => Choose(formation));
    }
}
