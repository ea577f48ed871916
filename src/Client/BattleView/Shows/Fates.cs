namespace Battle.View;

/// <summary>A general rises before everybody's eyes.</summary>
internal sealed class ShowRankUp : Show<RankUpBusyo>
{
    protected override async Task Play(RankUpBusyo shown)
    {
        if (!shown.Seen) return;
        Sound.PlaySE("se_200");
        Table.Voices.RankUp(shown.Unit);
        var piece = Board.Piece(shown.Unit);
        var light = Board.Marks.Add(new Sprite("burst_leaf", 300, 300)).Centre(piece.Position.X, piece.Position.Y).Scaled(0.3f);
        _ = light.ScaleTo(1, 0.25, Eases.OutBack);
        _ = light.RotateTo(40, 1);
        _ = piece.ScaleTo(1.25f, 0.2);
        await Pause(0.7);
        _ = piece.ScaleTo(1, 0.15, Eases.In);
        await light.Vanish(0.25);
    }
}

internal sealed class ShowLevelDown : Show<LevelDown>
{
    protected override async Task Play(LevelDown shown)
    {
        if (!shown.Seen) return;
        Sound.PlaySE("se_116");
        Table.Voices.Fall(shown.Unit);
        var piece = Board.Piece(shown.Unit);
        var sign = Board.Effects.Add(new Sprite("power_down", 90, 132)).Centre(piece.Position.X, piece.Position.Y - 50).Faded(0);
        _ = sign.FadeTo(1, 0.1);
        _ = sign.MoveTo(sign.Position.X, sign.Position.Y + 50, 0.5);
        await Pause(0.5);
        await sign.Vanish(0.2);
    }
}

/// <summary>Its piece breaks. Who falls in a combat has been seen falling there.</summary>
internal sealed class ShowDead : Show<Dead>
{
    protected override async Task Play(Dead shown)
    {
        var piece = Board.Piece(shown.Unit);
        if (shown.Seen && !shown.Unit.IsCombat)
        {
            Table.Voices.Fall(shown.Unit);
            var (at, parent) = (piece.Position, piece.Parent!);
            var fallen = new BrokenCard(piece, 1.5f);
            parent.Add(piece).Centre(at.X, at.Y).Hidden();
            await fallen.Grey();
            await fallen.Fall();
        }
        piece.Visible = false;
    }
}
