/*
 * Paints landscape and castle motifs onto a canvas the caller supplies, mainly as flat paths
 * filled with gradients and then outlined. Nothing is kept between calls: position, size and
 * colours come in as arguments, and shapes drawn from a seeded Random repeat when the arguments
 * repeat. Later paint covers earlier paint, so the order of the calls inside each method, and of
 * the motifs in a scene, sets what stands in front. GoldCloud paints the path that Cloud builds,
 * and Host plants its banners through Nobori.
 */
using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Scenes;

/// <summary>Pieces of landscape as a woodblock cutter would cut them: flat shapes that fade into mist.</summary>
static class Scenery
{
    /// <summary>A hand-wiped gradation from the top.</summary>
    public static void Sky(SKCanvas c, SKRect area, params SKColor[] colours) => c.Fill(area, Down(area.Top, area.Bottom, colours));

    /// <summary>
    /// The gradient spans the disc's own height, so the shading looks the same wherever the sun
    /// stands.
    /// </summary>
    public static void Sun(SKCanvas c, float x, float y, float radius, SKColor colour)
    {
        c.Fill(Circle(x, y, radius), Down(y - radius, y + radius, colour, colour.Mix(Palette.Washi, .45f)));
    }

    /// <summary>A mountain line; <paramref name="rough"/> 0 gives hills, 1 crags.</summary>
    public static void Ridge(SKCanvas c, SKRect area, float height, SKColor top, SKColor foot, int seed, float rough = .4f, bool outline = true)
    {
        // The outline is sampled every 4 units. The two extra steps carry it to or past the right
        // edge: a width of 400 gives 102 points, the last at 404.
        var noise = new Noise(seed, 4096);
        int steps = (int)(area.Width / 4) + 2;
        var line = new SKPoint[steps];
        // Stretches any width over the same 900 units of noise, so one seed gives the same skyline
        // in a narrow picture as in a wide one.
        float scale = 900 / area.Width;
        for (var i = 0; i < steps; i++)
        {
            // Two readings of the noise are blended by rough. A quarter of the height is added
            // whatever they return, so a reading of 0 still leaves a low ridge rather than bare
            // ground.
            float x = i * 4f, hill = noise.At(x * scale, 7, 12, 1), crag = noise.At(x * scale, 99, 24, 5);
            line[i] = new(area.Left + x, area.Bottom - height * (.25f + .75f * (hill * (1 - rough) + crag * rough)));
        }
        // The line ends up to 4 past the right edge, so the lower corner goes 8 past it to keep
        // the closing side outside the area. The rim below reuses only the open line, so no stroke
        // runs down the sides or along the foot.
        using var body = Polygon([.. line, new(area.Right + 8, area.Bottom), new(area.Left, area.Bottom)]);
        c.Fill(body, Down(area.Bottom - height * .95f, area.Bottom, top, foot));
        if (!outline) return;
        using var rim = Build(b => b.AddPoly(line, false));
        c.Line(rim, Math.Max(1, area.Width / 500), top.Shade(-.4f).Fade(.7f));
    }

    /// <summary>The cone of snow that every print knows.</summary>
    public static void Fuji(SKCanvas c, float x, float top, float foot, SKColor colour)
    {
        // Here w is half the base, so the mountain is 3.8 times as wide as it is high: top 100 and
        // foot 200 give a base from x - 190 to x + 190.
        float h = foot - top, w = h * 1.9f;
        using var cone = Build(b =>
        {
            b.MoveTo(x - w, foot);
            b.CubicTo(x - w * .55f, foot - h * .15f, x - w * .22f, top + h * .35f, x - w * .075f, top);
            b.LineTo(x - w * .03f, top + h * .025f); b.LineTo(x, top + h * .005f); b.LineTo(x + w * .04f, top + h * .03f); b.LineTo(x + w * .08f, top);
            b.CubicTo(x + w * .22f, top + h * .35f, x + w * .55f, foot - h * .15f, x + w, foot);
            b.Close();
        });
        c.Fill(cone, Down(top, foot, colour, colour.Mix(Palette.Washi, .75f)));
        // The fixed seed gives the same snow line on each call; it scales with the mountain but
        // does not vary from print to print.
        var random = new Random(3);
        // The snow is cut larger than the cone, starting 5 above the summit and reaching out to
        // the full half-width, and Within then holds it to the slopes. Only its ragged lower edge
        // has to be shaped with care.
        using var snow = Build(b =>
        {
            b.MoveTo(x - w, top - 5);
            b.LineTo(x - w * .3f, top + h * .30f);
            for (var i = 0; i <= 14; i++)
            {
                // Fifteen points cross the middle from -.2 to +.2 of w. Even ones stay high, at
                // .10 to .18 of the height, and odd ones hang down to between .17 and .34, which
                // makes the teeth of the snow line.
                float sx = x + w * (-.2f + .4f * i / 14), depth = i % 2 == 0 ? .10f + random.NextSingle() * .08f : .17f + random.NextSingle() * .17f;
                b.LineTo(sx, top + h * depth);
            }
            b.LineTo(x + w, top - 5);
            b.Close();
        });
        c.Within(cone, () => c.Fill(snow, Palette.Washi.Shade(.5f)));
        // Outlined last, so that the snow does not cover the inner half of the stroke.
        c.Line(cone, h / 180, Palette.Sumi.Fade(.6f));
    }

    /// <summary>The stepped cloud of painted screens: parallel bars with round ends.</summary>
    public static SKPath Cloud(float x, float y, float width, float height, int seed)
    {
        // The caller owns the returned path and must dispose it, as GoldCloud does.
        var random = new Random(seed);
        int bars = 3 + random.Next(2);
        // Each bar is 18% taller than its spacing, so neighbours overlap and the union can merge
        // them. The cloud therefore ends a little below y + height: height 90 with 3 bars gives a
        // spacing of 30, bars of 35.4 and a bottom at 95.4.
        float bar = height / bars * 1.18f;
        SKPath? all = null;
        for (var i = 0; i < bars; i++)
        {
            // The bar at bars / 2 takes the full width, which leaves it no room to slide and fixes
            // the cloud's extent. The others are .45 to .8 of the width and are shifted at random
            // within it.
            float w = width * (i == bars / 2 ? 1 : .45f + random.NextSingle() * .35f);
            float left = x + (width - w) * random.NextSingle();
            using var piece = RoundRect(SKRect.Create(left, y + i * height / bars, w, bar), bar / 2);
            // The first bar is copied because piece is disposed at the end of each pass, while the
            // growing union has to outlive it.
            all = all == null ? new(piece) : all.Op(piece, SKPathOp.Union);
        }
        return all!;
    }

    /// <summary>
    /// Alpha scales the leaf and the outline together, so the whole cloud fades evenly. The outline
    /// stays at least 1 wide however flat the cloud is.
    /// </summary>
    public static void GoldCloud(SKCanvas c, float x, float y, float width, float height, int seed, float alpha = 1)
    {
        using var cloud = Cloud(x, y, width, height, seed);
        c.Fill(cloud, Stuff.GoldLeaf, alpha: alpha);
        c.Line(cloud, Math.Max(1, height / 60), Palette.DarkGold.Fade(.7f * alpha));
    }

    /// <summary>
    /// The colour rises from clear to .72 and falls back to clear, so neither the upper nor the
    /// lower edge of the band shows as a line.
    /// </summary>
    public static void Mist(SKCanvas c, SKRect area, SKColor colour) =>
        c.Fill(area, Down(area.Top, area.Bottom, colour.Fade(0), colour.Fade(.35f), colour.Fade(.72f), colour.Fade(.35f), colour.Fade(0)));

    /// <summary>A castle keep standing on its stone foot.</summary>
    public static void Keep(SKCanvas c, float x, float foot, float width, int storeys, SKColor roof, SKColor wall, SKColor line)
    {
        // The keep is built upwards: y is the current level and shrinks as parts are added, and w
        // narrows with each storey. The unit stays at a tenth of the full width, so walls, eaves
        // and windows keep their scale on the upper floors.
        float w = width, y = foot, unit = width / 10;
        using (var stone = Build(b =>
        {
            b.MoveTo(x - w * .66f, y); b.QuadTo(x - w * .52f, y - unit * 1.4f, x - w * .48f, y - unit * 3);
            b.LineTo(x + w * .48f, y - unit * 3); b.QuadTo(x + w * .52f, y - unit * 1.4f, x + w * .66f, y); b.Close();
        }))
        {
            c.Fill(stone, Down(y - unit * 3, y, wall.Mix(line, .45f), wall.Mix(line, .75f)));
            // Five rows of .62 unit cover the 3 units of the foot, and sixteen stones a row reach
            // beyond its widest half of 6.6 units. Odd rows shift by half a stone, and Within
            // trims the surplus to the curved sides.
            c.Within(stone, () =>
            {
                for (var row = 0; row < 5; row++)
                    for (var i = -8; i < 8; i++)
                        c.Line(RoundRect(SKRect.Create(x + (i + row % 2 * .5f) * unit * .95f, y - unit * 3 + row * unit * .62f, unit * .93f, unit * .6f), unit * .2f), unit * .06f, line.Fade(.5f));
            });
        }
        y -= unit * 3;
        for (var s = 0; s < storeys; s++)
        {
            float h = unit * 1.9f, half = w * .46f;
            c.Fill(Box(x - half, y - h, x + half, y), wall);
            // One window fewer on each higher floor, but at least two: 5, 4, 3, 2, 2. They are
            // centred in equal slots across the middle 80% of the wall.
            int windows = Math.Max(2, 5 - s);
            for (var i = 0; i < windows; i++)
            {
                float wx = x - half * .8f + half * 1.6f * (i + .5f) / windows;
                c.Fill(Build(b => b.AddRect(SKRect.Create(wx - unit * .22f, y - h * .72f, unit * .44f, h * .42f))), line.Fade(.85f));
            }
            // From here y is the eaves line, and the roof is measured upwards from it. The top
            // roof rises 2.1 units, the others 1.2.
            y -= h;
            float eave = half + unit * 1.15f, rise = unit * (s == storeys - 1 ? 2.1f : 1.2f);
            using var tiles = Build(b =>
            {
                b.MoveTo(x - eave, y + unit * .15f);
                b.QuadTo(x - half * .9f, y - unit * .05f, x - half * .62f, y - rise);
                b.LineTo(x + half * .62f, y - rise);
                b.QuadTo(x + half * .9f, y - unit * .05f, x + eave, y + unit * .15f);
                b.QuadTo(x, y + unit * .62f, x - eave, y + unit * .15f);
                b.Close();
            });
            c.Fill(tiles, roof);
            c.Line(tiles, unit * .09f, line);
            // Gables sit on every second roof from the bottom and on the top one whatever its
            // number: three storeys give gables on 0 and 2, four on 0, 2 and 3.
            if (s % 2 == 0 || s == storeys - 1)
            {
                using var gable = Build(b =>
                {
                    b.MoveTo(x - half * .5f, y + unit * .1f); b.QuadTo(x - half * .18f, y - rise * .5f, x, y - rise * 1.02f);
                    b.QuadTo(x + half * .18f, y - rise * .5f, x + half * .5f, y + unit * .1f); b.Close();
                });
                c.Fill(gable, wall.Mix(line, .12f));
                c.Line(gable, unit * .2f, roof);
                c.Line(gable, unit * .07f, line);
            }
            // Climbs only nine tenths of the roof, so that the next wall, painted later, overlaps
            // the ridge and leaves no gap.
            y -= rise * .9f;
            w *= .74f;
        }
        // A mirrored pair of gilded roof ends. By now w has shrunk once past the top storey, so
        // .32 of it is about .24 of that storey's width, just inside the ridge, which reaches .29
        // to each side.
        foreach (var side in new[] { -1, 1 })
            c.Fill(Build(b =>
            {
                float tip = x + side * w * .32f;
                b.MoveTo(tip, y); b.QuadTo(tip + side * unit * .1f, y - unit * .5f, tip + side * unit * .5f, y - unit * .95f);
                b.QuadTo(tip + side * unit * .65f, y - unit * .2f, tip - side * unit * .4f, y + unit * .1f); b.Close();
            }), Stuff.GoldLeaf);
    }

    /// <summary>A pine: a bent trunk that carries flat cushions of needles.</summary>
    public static void Pine(SKCanvas c, float x, float foot, float height, SKColor needles, SKColor trunk, int seed)
    {
        var random = new Random(seed);
        float lean = (random.NextSingle() - .5f) * height * .5f;
        using var stem = Build(b => { b.MoveTo(x, foot); b.CubicTo(x + lean, foot - height * .3f, x - lean * .8f, foot - height * .6f, x + lean * .4f, foot - height * .95f); });
        c.Fill(Brush.Taper(stem, height * .09f, 1, .2f), trunk);
        // The cushions are placed by length along the stem, so they follow its bend whichever way
        // the seed leans it.
        using var measure = new SKPathMeasure(stem);
        for (var i = 0; i < 7; i++)
        {
            // Seven cushions climb from .38 to .98 of the stem while their reach shrinks from
            // about .31 to .16 of the height. Sides alternate, and the last is centred on the stem
            // as the crown.
            float t = .38f + i * .10f, side = i % 2 == 0 ? -1 : 1, reach = height * (.40f - t * .24f);
            measure.GetPosition(measure.Length * t, out var at);
            float cx = at.X + side * reach * .5f * (i == 6 ? 0 : 1), cy = at.Y - height * .02f;
            using var cushion = Build(b =>
            {
                b.MoveTo(cx - reach * .75f, cy + height * .035f);
                for (var k = 0; k < 5; k++)
                {
                    // Five scallops form the upper edge, and the sine makes the middle one
                    // highest. The last ends at cy + .035 of the height, level with the starting
                    // point, so the underside closes evenly.
                    float x0 = cx - reach * .75f + reach * 1.5f * (k + 1) / 5f, lift = MathF.Sin((k + .5f) / 5 * MathF.PI) * height * .085f;
                    b.QuadTo(x0 - reach * .15f, cy - lift - height * .035f, x0, cy - (k == 4 ? -height * .035f : lift * .7f));
                }
                b.QuadTo(cx, cy + height * .06f, cx - reach * .75f, cy + height * .035f);
                b.Close();
            });
            c.Fill(cushion, Down(cy - height * .1f, cy + height * .06f, needles.Shade(.18f), needles));
            c.Line(cushion, height / 160, needles.Shade(-.55f));
        }
    }

    /// <summary>A war banner on its pole, blown to one side.</summary>
    public static void Nobori(SKCanvas c, float x, float foot, float height, SKColor cloth, SKColor line, Mon.Kind mark, float wind = .15f)
    {
        // The cloth is .17 of the height wide and hangs about two thirds of the way down. Wind
        // pushes the hem sideways: height 100 and wind .15 put it between about x + 2.6 and x +
        // 20.8, against x + 1 and x + 17 at the top.
        float w = height * .17f, top = foot - height;
        c.Line(Build(b => { b.MoveTo(x, foot); b.LineTo(x, top - height * .02f); b.LineTo(x + w * 1.05f, top - height * .02f + wind * w * .2f); }), Math.Max(1, height / 90), line);
        using var flag = Build(b =>
        {
            b.MoveTo(x + 1, top); b.LineTo(x + w, top + wind * w * .2f);
            b.CubicTo(x + w * (1 + wind), top + height * .25f, x + w * (1 - wind), top + height * .45f, x + w * (1 + wind * 1.5f), top + height * .66f);
            b.LineTo(x + w * wind, top + height * .68f);
            b.CubicTo(x - w * wind * .5f, top + height * .45f, x + w * wind, top + height * .25f, x + 1, top);
            b.Close();
        });
        c.Fill(flag, Across(x, x + w, cloth.Shade(.1f), cloth, cloth.Shade(-.22f)));
        // The crest goes between cloth and outline, so it lies on the cloth while the edge line
        // stays on top.
        Mon.Draw(c, mark, x + w * .52f, top + height * .14f, w * .33f, Palette.Washi);
        c.Line(flag, Math.Max(.8f, height / 200), line);
    }

    /// <summary>A host seen from afar: helmets, spears and banners.</summary>
    public static void Host(SKCanvas c, SKRect area, SKColor dark, SKColor cloth, Mon.Kind mark, int seed, float size)
    {
        // One generator feeds banners, spears and helmets in turn, so an extra draw in one loop
        // changes all that follows. Size must be above zero, because it divides the counts and
        // steps the helmet loop. Width 300 and size 20 give 17 banners and 90 spears.
        var random = new Random(seed);
        for (var i = 0; i < area.Width / size * 1.1f; i++)
            Nobori(c, area.Left + random.NextSingle() * area.Width, area.Bottom - random.NextSingle() * size * .3f, size * (3.2f + random.NextSingle() * 1.6f), cloth, dark, mark);
        using var paint = new SKPaint { IsAntialias = true, Color = dark, StrokeWidth = size * .05f };
        for (var i = 0; i < area.Width / size * 6; i++)
        {
            float x = area.Left + random.NextSingle() * area.Width, lean = size * (.2f + random.NextSingle() * .2f);
            c.DrawLine(x, area.Bottom, x + lean, area.Bottom - size * (2 + random.NextSingle()), paint);
        }
        // Helmets come last to hide the feet of the spears. The second row stands lower and half a
        // step across, filling the gaps of the first. Bodies can reach almost 1.5 sizes below
        // area.Bottom, so the space beneath is painted too.
        for (var row = 0; row < 2; row++)
            for (var x = area.Left; x < area.Right; x += size * .72f)
            {
                float y = area.Bottom + row * size * .45f - random.NextSingle() * size * .2f, at = x + row * size * .36f;
                using var hat = Build(b =>
                {
                    b.MoveTo(at - size * .5f, y); b.QuadTo(at - size * .1f, y - size * .3f, at, y - size * .52f);
                    b.QuadTo(at + size * .1f, y - size * .3f, at + size * .5f, y); b.LineTo(at + size * .42f, y + size); b.LineTo(at - size * .42f, y + size); b.Close();
                });
                c.Fill(hat, Down(y - size * .5f, y + size * .8f, dark.Shade(.22f), dark));
                c.Line(hat, size * .05f, dark.Shade(-.5f));
            }
    }

    public static void Printed(SKCanvas c, SKRect area) => Stuff.Print(c, area);
}
