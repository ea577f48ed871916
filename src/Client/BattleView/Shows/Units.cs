namespace Battle.View;

/// <summary>Lands on its cell in a puff of dust.</summary>
internal sealed class ShowSet : Show<SetAnim>
{
    protected override async Task Play(SetAnim shown)
    {
        var piece = Board.Piece(shown.Unit);
        piece.Refresh();
        Board.Place(piece);
        if (!shown.Seen) return;
        if (Battle.CurrentPhase is BattlePhase.INIT_SET_TAISYO or BattlePhase.INIT_SET_BUSYO or BattlePhase.EXECUTE_HAND) Table.Voices.Enter(shown.Unit);
        piece.Visible = true;
        piece.Alpha = 0;
        _ = piece.FadeTo(1, 0.1);
        piece.Scale = new(1.4f);
        await piece.ScaleTo(1, 0.2, Eases.In);
        await Dust(Board.Centre(shown.Unit.Pos) + new Vector2(0, 46));
    }

    private async Task Dust(Vector2 at)
    {
        var puffs = new[] { -1, 1 }.Select(side => (Side: side, Puff: Board.Effects.Add(new Sprite("smoke_1", 60, 56)).Centre(at.X + side * 30, at.Y))).ToArray();
        await Task.WhenAll(puffs.SelectMany(one => new[] { one.Puff.MoveTo(at.X + one.Side * 62, at.Y - 8, 0.3), one.Puff.FadeTo(0, 0.3) }));
        foreach (var (_, puff) in puffs) puff.Remove();
    }
}

/// <summary>Fades away.</summary>
internal sealed class ShowHide : Show<Hide>
{
    protected override async Task Play(Hide shown)
    {
        if (!shown.Seen) return;
        var piece = Board.Piece(shown.Unit);
        await piece.FadeTo(0, 0.3);
        (piece.Visible, piece.Alpha) = (false, 1);
    }
}

/// <summary>Slides to a cell. Who is nowhere seen on the way moves unseen.</summary>
internal sealed class ShowMove : Show<MoveBusyo>
{
    protected override async Task Play(MoveBusyo shown)
    {
        var (piece, to) = (Board.Piece(shown.Unit), Board.Centre(shown.To));
        piece.Visible = shown.Seen;
        if (!shown.Seen)
        {
            piece.Position = to;
            return;
        }
        Board.Choice.Acting.Cells = BoardGrid.Empty;
        await piece.MoveTo(to.X, to.Y, 0.5, Eases.InOut);
        if (Battle.CurrentChara == shown.Unit) Board.Choice.Acting.Cells = BoardGrid.Of(shown.To);
    }
}

/// <summary>Stands on its cell, however it got there.</summary>
internal sealed class ShowReset : Show<ResetPosition>
{
    protected override async Task Play(ResetPosition shown)
    {
        var (piece, to) = (Board.Piece(shown.Unit), Board.Centre(shown.Unit.Pos));
        if (shown.Seen) await piece.MoveTo(to.X, to.Y, 0.3, Eases.InOut);
        else piece.Position = to;
    }
}

/// <summary>Its place in the order glows, and the cell on which it stands. The other side's turns begin slowly enough to follow, seen or not.</summary>
internal sealed class ShowTurn : Show<UnitTurn>
{
    protected override Task Play(UnitTurn shown)
    {
        Hud.Order.SetActive(shown.Unit);
        Hud.Refresh();
        Board.SetActing(shown.Seen ? shown.Unit : null);
        return shown.Unit.PlayerType == PlayerType.PLAYER ? Task.CompletedTask : Pause(shown.Seen ? 0.4 : 0.15);
    }
}

/// <summary>Its turn is over: it turns grey in the order.</summary>
internal sealed class ShowNoCombat : Show<NoCombat>
{
    protected override Task Play(NoCombat shown)
    {
        Sound.PlaySE("se_1005");
        Hud.Order.SetActive(null);
        Board.SetActing(null);
        return Task.CompletedTask;
    }
}

/// <summary>Another general stands in its place.</summary>
internal sealed class ShowCardChanged : Show<CardChanged>
{
    protected override async Task Play(CardChanged shown)
    {
        var piece = Board.Piece(shown.Unit);
        if (!shown.Seen)
        {
            piece.Refresh();
            return;
        }
        await piece.ScaleTo(0, 1, 0.15);
        piece.Refresh();
        await piece.ScaleTo(1, 0.15);
    }
}

/// <summary>Marks whom a card is meant for.</summary>
internal sealed class ShowEffect : Show<BattleEffect>
{
    protected override Task Play(BattleEffect shown) => shown.Seen ? Rings.Play(Board, Board.Centre(shown.Unit.GetPosition()), shown.First) : Task.CompletedTask;
}

/// <summary>Marks a cell that a card is meant for.</summary>
internal sealed class ShowTerrainTarget : Show<TerrainTargetAnim>
{
    protected override Task Play(TerrainTargetAnim shown) => Rings.Play(Board, Board.Centre(shown.Pos), true);
}
