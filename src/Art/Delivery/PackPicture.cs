using Art.Materials;
using Art.People;
using Art.Scenes;
using Art.Sheets;
using Kiban;
using Model;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Delivery;

/// <summary>A card pack: wrapped in the cloth of most of its cards, tied with a cord, its best general on the front.</summary>
sealed class PackPicture(MgPack pack, IReadOnlyList<MgCard> cards)
{
    private const int Width = 340, Height = 500;

    /// <summary>It is opened almost as large as the window.</summary>
    private const float Scale = 1.5f;

    public IEnumerable<(string Name, byte[] Bytes)> Draw()
    {
        var name = pack.pack_ms_asset_manager.filename;
        using var picture = Whole();
        using var small = Picture.Scale(picture, Width / 2, Height / 2);
        yield return ($"{name}.webp", Picture.Webp(picture));
        yield return ($"{name}_thumb.webp", Picture.Webp(small));
    }

    public SKImage Whole() => Picture.Draw((int)(Width * Scale), (int)(Height * Scale), c =>
    {
        c.Scale(Scale);
        Paint(c);
    });

    private void Paint(SKCanvas c)
    {
        var inside = pack.mg_pack_card.Select(entry => entry.mg_card_id).ToHashSet();
        MgCard[] content = [.. cards.Where(card => inside.Contains(card.id))];
        char colour = content.GroupBy(card => card.card_number[1]).MaxBy(group => group.Count())?.Key ?? 'W';
        MgCard[] best = [.. cards.OrderByDescending(card => card.type == Config.CardType.BUSYO).ThenByDescending(card => card.mg_card_rarity.sort).ThenBy(card => card.card_number)];
        // Whoever leads another colour stands on that colour's own pack.
        var leaders = best.DistinctBy(card => card.card_number[1]).Where(first => first.card_number[1] != colour);
        var star = best.Except(leaders).FirstOrDefault(content.Contains);

        var teeth = Enumerable.Range(0, 31).Select(i => (X: 14 + i * 10, Depth: i % 2 * 8)).ToArray();
        using var wrapper = Polygon([.. teeth.Select(tooth => new SKPoint(tooth.X, 22 - tooth.Depth)), new(326, 16), new(326, 484), .. teeth.Reverse().Select(tooth => new SKPoint(tooth.X, 476 + tooth.Depth))]);
        c.Fill(wrapper, Palette.Sumi.Fade(.6f), 7);
        c.Cut(wrapper, 3, Cloth.Of(colour, 1.2f));
        c.Within(wrapper, () =>
        {
            c.Fill(Circle(170, 215, 138), Stuff.GoldLeaf);
            c.Line(Circle(170, 215, 138), 4, Palette.Sumi);
            c.Within(Svg("M0 0H340V345H0Z"), () =>
            {
                c.Translate(170, 226);
                c.Scale(.92f);
                if (star?.type == Config.CardType.BUSYO) new Portrait(Character.Of(star)).Draw(c);
                else if (star != null)
                {
                    using var disc = Circle(0, -12, 140);
                    c.Within(disc, () => { c.Translate(-150, -222); c.Scale(.5f); Scene.Draw(c, star.name, star.card_number); });
                }
            });
            c.Fill(new SKRect(0, 344, Width, 430), Stuff.BlackLacquer);
            foreach (var y in new[] { 344f, 427f }) c.Fill(new SKRect(0, y, Width, y + 4), Stuff.GoldLeaf);
            foreach (var y in new[] { 36f, 462f }) c.Line(Svg($"M0 {y}H340"), 1.6f, Palette.Sumi.Fade(.5f));
            c.Fill(wrapper, SKShader.CreateLinearGradient(new(0, 0), new(Width, Height), [SKColors.White.Fade(.34f), SKColors.Transparent, SKColors.White.Fade(.12f), Palette.Sumi.Fade(.35f)], SKShaderTileMode.Clamp));
        });
        Title.Gild(c, pack.name, 170, 388, 62, Palette.Sumi, 290);
    }
}
