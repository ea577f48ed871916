namespace Battle.View;

/// <summary>A ring of the brush that closes around a cell: yellow for the first or the own side, violet for the other.</summary>
internal static class Rings
{
    private static readonly Color Yellow = new(0xff, 0xd8, 0x50), Violet = new(0xc0, 0x70, 0xf0);

    public static async Task Play(BoardView board, Vector2 at, bool isFirst, float alpha = 1)
    {
        var ring = board.Effects.Add(new Sprite("ring", 150, 150) { Color = isFirst ? Yellow : Violet }).Centre(at.X, at.Y).Scaled(1.5f).Faded(0);
        _ = ring.FadeTo(alpha, 0.12);
        _ = ring.RotateTo(120, 0.55, Eases.Linear);
        await ring.ScaleTo(0.92f, 0.35);
        await ring.FadeTo(0, 0.2);
        ring.Remove();
    }
}
