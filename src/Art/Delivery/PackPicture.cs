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

    public IEnumerable<(string Name, byte[] Bytes)> Draw()
    {
        var name = pack.pack_ms_asset_manager.filename;
        using var picture = Picture.Draw(Width, Height, Paint);
        using var small = Picture.Scale(picture, Width / 2, Height / 2);
        yield return ($"{name}.png", Picture.Png(picture));
        yield return ($"{name}_thumb.png", Picture.Png(small));
    }

    private void Paint(SKCanvas c)
    {
        var inside = pack.mg_pack_card.Select(entry => entry.mg_card_id).ToHashSet();
        MgCard[] content = [.. cards.Where(card => inside.Contains(card.id))];
        char colour = content.GroupBy(card => card.card_number[1]).MaxBy(group => group.Count())?.Key ?? 'W';
        var star = content.OrderByDescending(card => card.type == Config.CardType.BUSYO).ThenByDescending(card => card.mg_card_rarity.sort).ThenBy(card => card.card_number).FirstOrDefault();

        using var wrapper = Svg("M14 22L24 14L34 22L44 14L54 22L64 14L74 22L84 14L94 22L104 14L114 22L124 14L134 22L144 14L154 22L164 14L174 22L184 14L194 22L204 14L214 22L224 14L234 22L244 14L254 22L264 14L274 22L284 14L294 22L304 14L314 22L326 16V484L314 476L304 484L294 476L284 484L274 476L264 484L254 476L244 484L234 476L224 484L214 476L204 484L194 476L184 484L174 476L164 484L154 476L144 484L134 476L124 484L114 476L104 484L94 476L84 484L74 476L64 484L54 476L44 484L34 476L24 484L14 476Z");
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
