using Art.Materials;
using Art.People;
using Art.Scenes;
using Art.Sheets;
using Kiban;
using Model;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Delivery;

/// <summary>Every picture of one card, named by the card's own asset links.</summary>
sealed class CardPictures(MgCard card)
{
    private static readonly SKRect Sheet = SKRect.Create(Backdrop.Width, Backdrop.Height);

    private readonly Character? _who = card.type == Config.CardType.BUSYO ? Character.Of(card) : null;

    /// <summary>A halo of blades or a tall helmet needs room above the head.</summary>
    private float Fit => _who == null ? 1 : _who.Back == "rays" ? .84f : _who.Head == "helmet" && _who.Helmet.Bowl == Bowl.Tall ? .9f : 1;

    public IEnumerable<(string Name, byte[] Bytes)> Draw()
    {
        using var illustration = Picture.Draw(Backdrop.Width, Backdrop.Height, Illustrate);
        yield return (card.card_viewer_ms_asset_manager.bundle_name + ".webp", Picture.Webp(illustration));
        using (var face = Picture.Scale(illustration, CardSheets.Width, CardSheets.Height)) yield return (card.card_ms_asset_manager.bundle_name + ".webp", Picture.Webp(face));
        yield return (card.card_name_ms_asset_manager.bundle_name + ".webp", Picture.Webp(60, 290, Name));
        yield return (card.effect_name_ms_asset_manager.bundle_name + ".webp", Picture.Webp(680, 180, Effect));
        yield return (card.card_icon_ms_asset_manager.bundle_name + ".webp", Icon(illustration));
        // The own one also fills the screen when its general has won.
        using var own = Bust(0, 720);
        using var enemy = Bust(1, 440);
        yield return (card.card_cutin_ms_asset_manager.bundle_name + ".webp", Picture.Webp(own));
        yield return (card.card_cutin_enemy_ms_asset_manager.bundle_name + ".webp", Picture.Webp(enemy));
        using var small = Picture.Scale(own, 200, 225);
        yield return (card.card_character_ms_asset_manager.bundle_name + ".webp", Picture.Webp(small));
    }

    public void Illustrate(SKCanvas c)
    {
        if (_who == null) Scene.Draw(c, card.name, card.card_number);
        else General(c, _who);
        Scenery.Printed(c, Sheet);
    }

    /// <summary>Left of the picture's middle, because the name hangs at the right; a little further from the weapon, a little nearer to the horse.</summary>
    private static float MiddleOf(Character who) => 268 - (who.Pose % 2 == 0 ? 1 : -1) * (who.Unit == Config.CharacterType.KIHEI ? -24 : 14);

    private void General(SKCanvas c, Character who)
    {
        int seed = new Dice(card.card_number + card.name).Next(100000);
        float side = who.Pose % 2 == 0 ? 1 : -1;
        bool rides = who.Unit == Config.CharacterType.KIHEI;
        Backdrop.Draw(c, who.Colour, who.Mark, seed, who.Rarity, who.Level);
        c.Save();
        c.Translate(MiddleOf(who), rides ? 356 : Fit < 1 ? 450 : 408);
        // A gun lies so low that the values would cover a larger one.
        int sizes = who.Arms == Arms.Gun ? 2 : 5;
        c.Scale((rides ? 1.62f : 1.70f + who.Pose / 7 % sizes * .11f) * Fit);
        c.RotateDegrees(side * (who.Pose / 11 % 5 - 1) * 1.6f);
        new Portrait(who).Draw(c);
        c.Restore();
        if (rides)
        {
            c.Save();
            c.Translate(MiddleOf(who) - side * 100, 690);
            c.Scale(side * 1.56f, 1.56f);
            c.RotateDegrees(who.Pose / 5 % 4 * 7 - 8);
            Horse.Draw(c, who.Dress, who.Pose / 3);
            c.Restore();
        }
    }

    /// <summary>The card's subject alone, cut out along a pale rim; a general holds his weapon towards the one he fights.</summary>
    public SKImage Bust(int side, int width)
    {
        int height = width * 9 / 8;
        using var subject = Record(c =>
        {
            if (_who != null) new Portrait(_who with { Pose = _who.Pose & ~1 | side }).Draw(c);
            else Medal(c);
        });
        // A high crest lowers the face, the highest make the whole figure a little smaller.
        const float low = 166, lowest = 196;
        float top = 6 - subject.CullRect.Top, fit = Math.Min(1, lowest / top), unit = width / 322f;
        using var figure = Picture.Draw(width, height, c =>
        {
            c.Translate((side == 0 ? 155 : 167) * unit, Math.Clamp(top, low, lowest) * unit);
            c.Scale(unit * fit);
            c.DrawPicture(subject);
        });
        using var rim = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(0, 0, width * .0075f, width * .0075f, Palette.Washi) };
        return Picture.Draw(width, height, c => c.DrawImage(figure, 0, 0, SKSamplingOptions.Default, rim));
    }

    /// <summary>What was drawn, with its true bounds.</summary>
    private static SKPicture Record(Action<SKCanvas> draw)
    {
        using var recorder = new SKPictureRecorder();
        draw(recorder.BeginRecording(new(-500, -500, 500, 500), true));
        return recorder.EndRecording();
    }

    private void Medal(SKCanvas c)
    {
        using var badge = Circle(0, 0, 120);
        c.Cut(badge, 6, Stuff.GoldLeaf);
        c.Within(badge, () =>
        {
            c.Translate(-150, -215);
            c.Scale(.5f);
            Scene.Draw(c, card.name, card.card_number);
        });
    }

    /// <summary>Dark ink on paper, silver and gold; gold on the red lacquer of legends.</summary>
    public void Name(SKCanvas c)
    {
        using var letters = Column(card.name, Fonts.Brush, new(5, 4, 55, 286));
        bool legend = card.mg_card_rarity_id == Config.RARITY_LEGEND;
        c.Line(letters, 5, legend ? Palette.Sumi.Fade(.8f) : Palette.Washi.Fade(.75f));
        c.Fill(letters, legend ? Palette.PaleGold : Palette.Sumi);
        c.Line(letters, .9f, legend ? Palette.PaleGold : Palette.Sumi);
    }

    private void Effect(SKCanvas c)
    {
        var skill = card.mg_card_warload1?.name ?? card.name;
        Title.Gild(c, skill.Length == 0 || skill == "―" ? card.name : skill, 340, 90, 156, Palette.Sumi, 640);
    }

    private byte[] Icon(SKImage illustration)
    {
        bool rides = _who?.Unit == Config.CharacterType.KIHEI;
        float half = _who == null ? 250 : 132, y = _who == null ? 420 : rides ? 332 : 384;
        float x = _who == null ? 300 : MiddleOf(_who);
        using var face = Picture.Draw(102, 102, c => c.DrawImage(illustration, new SKRect(x - half, y - half, x + half, y + half), SKRect.Create(102, 102), Picture.Fine));
        return Picture.Webp(face);
    }
}
