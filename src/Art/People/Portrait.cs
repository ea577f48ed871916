using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;
using static Kiban.Config;

namespace Art.People;

/// <summary>Puts a general together, from what hangs behind the shoulders to the hand on the weapon.</summary>
sealed class Portrait
{
    readonly Character who;
    readonly Turn head, body;
    readonly float side;
    readonly Armour armour;
    readonly Robe robe;
    readonly Face face;
    readonly IHeadgear headgear;
    readonly Limbs limbs;

    public Portrait(Character who)
    {
        this.who = who;
        side = who.Pose % 2 == 0 ? 1 : -1;
        // The face looks past its weapon, more or less.
        float yaw = side * (who.Pose / 2 % 5 - 1) * .14f;
        head = new(yaw, .08f + who.Pose / 10 % 4 * .05f);
        body = new(yaw * .35f + side * .06f, .12f);
        var lacing = new Lacing(who.Dress, who.Weave);
        armour = new(body, who.Dress, lacing, who.Mark);
        robe = new(body, who.Dress, who.Colour, who.Mark);
        face = new(head, who.Face);
        limbs = new(who.Dress, who.Face.Skin, Armoured);
        headgear = Wear(lacing);
    }

    bool Armoured => who.Coat is Coat.Armour or Coat.Surcoat;

    IHeadgear Wear(Lacing lacing) => who.Head switch
    {
        "cowl" => new Cowl(head, who.Dress.Cord.Mix(new(0xf2, 0xec, 0xe0), .92f), who.Dress.Trim, eyesOnly: false),
        "hood" => new Cowl(head, Hood, who.Dress.Trim, eyesOnly: true, who.Mark),
        "hat" => new BroadHat(head, who.Dress.Plate, who.Dress.Trim, who.Mark, straw: false),
        "straw" => new BroadHat(head, new(0xc8, 0xa0, 0x58), new(0x7c, 0x54, 0x2c), who.Mark, straw: true),
        "topknot" => Hair(HairStyle.Topknot),
        "cap" => Hair(HairStyle.CourtCap),
        "shaven" => Hair(HairStyle.Shaven),
        "wild" => Hair(HairStyle.Wild),
        "long" => Hair(HairStyle.Long),
        "tied" => Hair(HairStyle.Tied),
        "tressed" => Hair(HairStyle.Tressed),
        _ => new Helmet(head, who.Dress, lacing, who.Helmet),
    };

    SKColor Hood => (who.Helmet.Crest % 4) switch { 0 => who.Dress.Robe.Shade(-.25f), 1 => new(0x28, 0x28, 0x34), 2 => who.Dress.Cord.Shade(-.35f), _ => new(0x3c, 0x30, 0x2c) };

    Hair Hair(HairStyle style) => new(head, style, who.Face.Hair, who.Dress.SecondCord, who.Dress.Trim);

    /// <summary>Draws around the middle of the face; a head is about a hundred wide.</summary>
    public void Draw(SKCanvas c)
    {
        Back(c);
        Pose(c, front: false);
        headgear.DrawBehindBody(c);
        if (who.Face.Woman && who.Head == "helmet") Hair(HairStyle.Long).DrawBehindBody(c);
        if (Armoured) armour.DrawTorso(c);
        else robe.DrawKimono(c, who.Coat == Coat.Winged, who.Face.Skin);
        if (who.Coat == Coat.Surcoat) robe.DrawSurcoat(c);
        headgear.DrawBehind(c);
        if (who.Coat == Coat.Armour)
            foreach (var s in new[] { -1f, 1f }) armour.DrawShoulder(c, s);
        if (Armoured) armour.DrawThroat(c);
        face.Draw(c);
        if (who.Mask != Mask.None)
            FaceMask.Draw(c, head, who.Mask == Mask.Red ? new(0x9c, 0x22, 0x1a) : who.Dress.Plate.Mix(new(0x38, 0x38, 0x40), .6f), who.Dress.Trim, who.Mask == Mask.Red ? new(0xf0, 0xe8, 0xdc) : new(0x4a, 0x44, 0x44));
        if (who.Patch) EyePatch(c);
        headgear.Draw(c);
        if (who.Beads) robe.DrawBeads(c);
        Pose(c, front: true);
    }

    void EyePatch(SKCanvas c)
    {
        SKPoint On(float x, float y) => head[x, y, 47 * MathF.Sqrt(1 - x * x / 2900 - y * y / 7200) + 4];
        c.Line(Smooth(false, On(-44, -26), On(-20, -12), On(12, 2), On(40, 20)), 3.4f, Palette.Sumi);
        c.Cut(Smooth(true, On(-34, -12), On(-20, -17), On(-6, -9), On(-8, 8), On(-20, 14), On(-33, 6)), 3, new SKColor(0x24, 0x1c, 0x20));
        c.Line(Smooth(true, On(-30, -9), On(-20, -13), On(-10, -7), On(-12, 5), On(-20, 10), On(-29, 4)), 1.4f, who.Dress.Trim);
    }

    /// <summary>What rises behind the shoulders: a halo of blades, or the balloon of cloth that stops arrows.</summary>
    void Back(SKCanvas c)
    {
        if (who.Back == "rays")
            for (var i = -9; i <= 9; i++)
            {
                c.Save();
                c.Translate(head[0, -40, -20].X, head[0, -40, -20].Y);
                c.RotateDegrees(i * 11.5f);
                c.Cut(Svg("M-5 -50C-11 -90 -8 -130 0 -156C8 -130 11 -90 5 -50Z"), 3, Down(-156, -50, who.Dress.Trim.Shade(.5f), who.Dress.Trim, who.Dress.Trim.Shade(-.3f)));
                c.Restore();
            }
        if (who.Head == "hood" && who.Arms == Arms.Dagger)
        {
            c.Save();
            c.Translate(-side * 92, 20);
            c.RotateDegrees(-side * 24);
            c.Scale(1, -1);
            Weapon.Draw(c, Arms.Sword, who.Dress, who.Dress.Cord);
            c.Restore();
        }
        if (who.Back == "cape")
        {
            using var balloon = Smooth(true, new(-110, -90), new(0, -128), new(120, -80), new(160, 60), new(130, 240), new(-130, 240), new(-160, 60));
            c.Cut(balloon, 4, Cloth.Of(who.Colour, 1.1f));
            c.Fill(balloon, Round(-40, -20, 240, SKColors.White.Fade(.25f), SKColors.Transparent, Palette.Sumi.Fade(.5f)));
        }
    }

    void Pose(SKCanvas c, bool front)
    {
        var accent = who.Dress.Cord.Shade(-.05f);
        switch (who.Arms)
        {
            case Arms.Bow: Shoot(c, front); return;
            case Arms.Gun: Aim(c, front); return;
        }
        bool swung = who.Arms is Arms.Sword or Arms.GreatSword or Arms.Club;
        switch (who.Pose / 40 % 3)
        {
            case 0 when swung:
                // Upright beside the ear, ready to fall.
                if (front) Hold(c, who.Arms, new(side * 106, 66), side * 12, new(side * 152, 172));
                return;
            case 1 when swung && who.Unit != CharacterType.KIHEI:
                // Two hands before the chest.
                if (!front) return;
                limbs.Forearm(c, new(-side * 120, 232), new(-side * 34, 206));
                limbs.Forearm(c, new(side * 110, 250), new(-side * 10, 178));
                Put(c, new(-side * 10, 178), side * 34);
                Grip(c, new(-side * 34, 213), side * 34);
                Grip(c, new(-side * 12, 181), side * 34);
                return;
            default:
                if (!front) return;
                bool small = who.Arms is Arms.WarFan or Arms.Baton or Arms.Dagger;
                Hold(c, who.Arms, small ? new(side * 92, 146) : new(side * 104, 166), side * (small ? 14 : 4 + who.Pose % 3 * 4), new(side * 146, 262));
                return;
        }

        void Put(SKCanvas canvas, SKPoint at, float angle)
        {
            canvas.Save();
            canvas.Translate(at.X, at.Y);
            canvas.RotateDegrees(angle);
            canvas.Scale(-side, 1);
            Weapon.Draw(canvas, who.Arms, who.Dress, accent);
            canvas.Restore();
        }

        void Hold(SKCanvas canvas, Arms? arms, SKPoint at, float angle, SKPoint elbow)
        {
            limbs.Forearm(canvas, elbow, at);
            if (arms != null) Put(canvas, at, angle);
            Grip(canvas, at, angle);
        }
    }

    void Grip(SKCanvas c, SKPoint at, float angle)
    {
        c.Save();
        c.Translate(at.X, at.Y);
        c.RotateDegrees(angle);
        limbs.Fist(c, side);
        c.Restore();
    }

    /// <summary>The arrow lies under the chin, the bow bends at the edge of the picture.</summary>
    void Shoot(SKCanvas c, bool front)
    {
        if (!front) return;
        SKPoint hand = new(side * 104, 100), nock = new(-side * 46, 92);
        limbs.Forearm(c, new(side * 60, 190), new(side * 98, 108));
        c.Save();
        c.Translate(hand.X, hand.Y);
        c.Scale(-side, 1);
        Weapon.Bow(c, who.Dress, new((nock.X - hand.X) * -side, nock.Y - hand.Y));
        c.Restore();
        Weapon.Arrow(c, nock, new(side * 132, 101));
        Grip(c, hand, 0);
        limbs.Forearm(c, new(-side * 134, 150), new(-side * 58, 98));
        Grip(c, nock, 80 * side);
    }

    void Aim(SKCanvas c, bool front)
    {
        if (!front) return;
        limbs.Forearm(c, new(side * 124, 226), new(side * 66, 136));
        c.Save();
        c.Translate(-side * 30, 152);
        c.Scale(-side, 1);
        c.RotateDegrees(15);
        Weapon.Gun(c, who.Dress);
        c.Restore();
        Grip(c, new(side * 62, 136), 78 * side);
        limbs.Forearm(c, new(-side * 140, 250), new(-side * 62, 178));
        Grip(c, new(-side * 62, 176), 60 * side);
    }
}
