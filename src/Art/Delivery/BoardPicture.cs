using Art.Materials;
using Art.Scenes;
using Model;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Delivery;

/// <summary>A stage's five by five cells as one painted map.</summary>
static class BoardPicture
{
    private const int Cells = 5;

    public static byte[] Draw(MgStageMap map)
    {
        var field = map.fieldInfoData;
        using var board = Picture.Draw(Cells * Terrain.Size, Cells * Terrain.Size, c =>
        {
            for (var i = 0; i < Cells * Cells; i++)
            {
                using var _ = new SKAutoCanvasRestore(c);
                c.Translate(i % Cells * Terrain.Size, i / Cells * Terrain.Size);
                c.ClipRect(SKRect.Create(Terrain.Size, Terrain.Size));
                Terrain.Kinds[i < field.Count ? field[i] : 0].Draw(c, i * 31 + map.name.Length);
            }
            var all = SKRect.Create(Cells * Terrain.Size, Cells * Terrain.Size);
            using var lines = Build(b =>
            {
                for (var i = 1; i < Cells; i++)
                {
                    b.MoveTo(i * Terrain.Size, 0); b.LineTo(i * Terrain.Size, all.Bottom);
                    b.MoveTo(0, i * Terrain.Size); b.LineTo(all.Right, i * Terrain.Size);
                }
            });
            c.Line(lines, 2.4f, Palette.Sumi.Fade(.6f));
            Scenery.Printed(c, all);
        });
        return Picture.Webp(board);
    }
}
