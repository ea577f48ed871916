using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;
using static Kiban.Config;

namespace Art.People;

/// <summary>Puts a general together, from what hangs behind the shoulders to the hand on the weapon.</summary>
sealed class Portrait
{
    private readonly Character _who;
    private readonly Turn _head, _body;
    private readonly float _side;
    private readonly Armour _armour;
    private readonly Robe _robe;
    private readonly Face _face;
    private readonly IHeadgear _headgear;
    private readonly Limbs _limbs;

    public Portrait(Character who)
    {
        _who = who;
        _side = who.Pose % 2 == 0 ? 1 : -1;
        // The face looks past its weapon, more or less.
        float yaw = _side * (who.Pose / 2 % 5 - 1) * .14f;
        _head = new(yaw, .08f + who.Pose / 10 % 4 * .05f);
        _body = new(yaw * .35f + _side * .06f, .12f);
        var lacing = new Lacing(who.Dress, who.Weave);
        _armour = new(_body, who.Dress, lacing, who.Mark);
        _robe = new(_body, who.Dress, who.Colour, who.Mark);
        _face = new(_head, who.Face, isShaven: who.Head == "shaven");
        _limbs = new(who.Dress, who.Face.Skin, Armoured);
        _headgear = Wear(lacing);
    }

    /// <summary>How far the weapon leans out. A card has little room beside it.</summary>
    public float Lean { private get; init; } = .25f;

    private bool Armoured => _who.Coat is Coat.Armour or Coat.Surcoat;

    private IHeadgear Wear(Lacing lacing) => _who.Head switch
    {
        "cowl" => new Cowl(_head, _who.Dress.Cord.Mix(new(0xf2, 0xec, 0xe0), .92f), _who.Dress.Trim, eyesOnly: false),
        "hood" => new Cowl(_head, Hood, _who.Dress.Trim, eyesOnly: true, _who.Mark),
        "hat" => new BroadHat(_head, _who.Dress.Plate, _who.Dress.Trim, _who.Mark, straw: false),
        "straw" => new BroadHat(_head, new(0xc8, 0xa0, 0x58), new(0x7c, 0x54, 0x2c), _who.Mark, straw: true),
        "topknot" => Hair(HairStyle.Topknot),
        "cap" => Hair(HairStyle.CourtCap),
        "shaven" => Hair(HairStyle.Shaven),
        "wild" => Hair(HairStyle.Wild),
        "long" => Hair(HairStyle.Long),
        "tied" => Hair(HairStyle.Tied),
        "tressed" => Hair(HairStyle.Tressed),
        _ => new Helmet(_head, _who.Dress, lacing, _who.Helmet),
    };

    private SKColor Hood => (_who.Helmet.Crest % 4) switch { 0 => _who.Dress.Robe.Shade(-.25f), 1 => new(0x28, 0x28, 0x34), 2 => _who.Dress.Cord.Shade(-.35f), _ => new(0x3c, 0x30, 0x2c) };

    private Hair Hair(HairStyle style) => new(_head, style, _who.Face.Hair, _who.Dress.SecondCord, _who.Dress.Trim);

    /// <summary>Draws around the middle of the face; a head is about a hundred wide.</summary>
    public void Draw(SKCanvas c)
    {
        Back(c);
        _headgear.DrawBehindBody(c);
        if (_who.Face.Woman && _who.Head == "helmet") Hair(HairStyle.Long).DrawBehindBody(c);
        if (Armoured) _armour.DrawTorso(c);
        else _robe.DrawKimono(c, _who.Coat == Coat.Winged, _who.Face.Skin);
        if (_who.Coat == Coat.Surcoat) _robe.DrawSurcoat(c);
        // The upper half of the string passes behind the head: before it, it would cut the face in two.
        if (_who.Arms == Arms.Bow) Weapon.Bowstring(c, OnBow(Weapon.UpperEnd), Nock);
        _headgear.DrawBehind(c);
        if (_who.Coat == Coat.Armour)
            foreach (var s in new[] { -1f, 1f }) _armour.DrawShoulder(c, s);
        if (Armoured) _armour.DrawThroat(c);
        _face.Draw(c);
        if (_who.Mask != Mask.None)
            FaceMask.Draw(c, _head, _who.Mask == Mask.Red ? new(0x9c, 0x22, 0x1a) : _who.Dress.Plate.Mix(new(0x38, 0x38, 0x40), .6f), _who.Dress.Trim, _who.Mask == Mask.Red ? new(0xf0, 0xe8, 0xdc) : new(0x4a, 0x44, 0x44));
        if (_who.Patch) EyePatch(c);
        _headgear.Draw(c);
        if (_who.Beads) _robe.DrawBeads(c);
        Pose(c);
    }

    private void EyePatch(SKCanvas c)
    {
        SKPoint On(float x, float y) => _head[x, y, 47 * MathF.Sqrt(1 - x * x / 2900 - y * y / 7200) + 4];
        c.Line(Smooth(false, On(-44, -26), On(-20, -12), On(12, 2), On(40, 20)), 3.4f, Palette.Sumi);
        c.Cut(Smooth(true, On(-34, -12), On(-20, -17), On(-6, -9), On(-8, 8), On(-20, 14), On(-33, 6)), 3, new SKColor(0x24, 0x1c, 0x20));
        c.Line(Smooth(true, On(-30, -9), On(-20, -13), On(-10, -7), On(-12, 5), On(-20, 10), On(-29, 4)), 1.4f, _who.Dress.Trim);
    }

    /// <summary>What rises behind the shoulders: a halo of blades, burning arrows, or the balloon of cloth that arrows don't pierce.</summary>
    private void Back(SKCanvas c)
    {
        if (_who.Back == "rays")
            for (var i = -9; i <= 9; i++)
            {
                c.Save();
                c.Translate(_head[0, -40, -20].X, _head[0, -40, -20].Y);
                c.RotateDegrees(i * 11.5f);
                c.Cut(Svg("M-5 -50C-11 -90 -8 -130 0 -156C8 -130 11 -90 5 -50Z"), 3, Down(-156, -50, _who.Dress.Trim.Shade(.5f), _who.Dress.Trim, _who.Dress.Trim.Shade(-.3f)));
                c.Restore();
            }
        if (_who.Head == "hood" && _who.Arms == Arms.Dagger)
        {
            c.Save();
            c.Translate(-_side * 92, 20);
            c.RotateDegrees(-_side * 24);
            c.Scale(1, -1);
            Weapon.Draw(c, Arms.Sword, _who.Dress, _who.Dress.Cord);
            c.Restore();
        }
        if (_who.Back == "fire")
            foreach (var (x, y) in new[] { (68f, -120f), (30f, -150f) })
            {
                SKPoint tip = new(-_side * x, y);
                Weapon.Arrow(c, new(-_side * x * .4f, 150), tip);
                Weapon.Flame(c, tip);
            }
        if (_who.Back == "cape")
        {
            using var balloon = Smooth(true, new(-110, -90), new(0, -128), new(114, -80), new(146, 50), new(146, 240), new(-146, 240), new(-146, 50));
            c.Cut(balloon, 4, Cloth.Of(_who.Colour, 1.1f));
            c.Fill(balloon, Round(-40, -20, 240, SKColors.White.Fade(.25f), SKColors.Transparent, Palette.Sumi.Fade(.5f)));
        }
    }

    private void Pose(SKCanvas c)
    {
        switch (_who.Arms)
        {
            case Arms.Bow: Shoot(c); return;
            case Arms.Gun: Aim(c); return;
            case Arms.Shield: Shelter(c); return;
        }
        bool swung = _who.Arms is Arms.Sword or Arms.GreatSword or Arms.Club;
        switch (_who.Pose / 40 % 3)
        {
            case 0 when swung:
                // Upright beside the ear, ready to fall.
                Hold(new(_side * 106, 66), _side * 12, new(_side * 152, 172));
                return;
            case 1 when swung && _who.Unit != CharacterType.KIHEI:
                // Two hands before the chest.
                _limbs.Forearm(c, new(-_side * 120, 232), new(-_side * 34, 206));
                _limbs.Forearm(c, new(_side * 110, 250), new(-_side * 10, 178));
                Put(new(-_side * 10, 178), _side * 32);
                Grip(c, new(-_side * 34, 213), _side * 32);
                Grip(c, new(-_side * 12, 181), _side * 32);
                return;
            default:
                bool small = _who.Arms is Arms.WarFan or Arms.Baton or Arms.Dagger;
                Hold(small ? new(_side * 92, 146) : new(_side * 104, 166), _side * (small ? 14 : 4 + _who.Pose % 3 * 4), new(_side * 146, 262));
                return;
        }

        void Put(SKPoint at, float angle)
        {
            c.Save();
            c.Translate(at.X, at.Y);
            c.RotateDegrees(angle);
            c.Scale(-_side, 1);
            Weapon.Draw(c, _who.Arms, _who.Dress, _who.Dress.Cord.Shade(-.05f));
            c.Restore();
        }

        void Hold(SKPoint at, float angle, SKPoint elbow)
        {
            _limbs.Forearm(c, elbow, at);
            Put(at, angle * Lean);
            Grip(c, at, angle * Lean);
        }
    }

    private void Grip(SKCanvas c, SKPoint at, float angle)
    {
        c.Save();
        c.Translate(at.X, at.Y);
        c.RotateDegrees(angle);
        _limbs.Fist(c, _side);
        c.Restore();
    }

    private SKPoint BowHand => new(_side * 104, 100);
    private SKPoint Nock => new(-_side * 46, 92);
    private SKPoint OnBow(SKPoint point) => new(BowHand.X - _side * point.X, BowHand.Y + point.Y);

    /// <summary>The arrow lies under the chin, the bow bends at the edge of the picture.</summary>
    private void Shoot(SKCanvas c)
    {
        _limbs.Forearm(c, new(_side * 60, 190), new(_side * 98, 108));
        Weapon.Bowstring(c, Nock, OnBow(Weapon.LowerEnd));
        c.Save();
        c.Translate(BowHand.X, BowHand.Y);
        c.Scale(-_side, 1);
        Weapon.Bow(c, _who.Dress);
        c.Restore();
        Weapon.Arrow(c, Nock, new(_side * 132, 101));
        Grip(c, BowHand, 0);
        _limbs.Forearm(c, new(-_side * 134, 150), new(-_side * 58, 98));
        Grip(c, Nock, 80 * _side);
    }

    /// <summary>The shield stands before one shoulder, held by its edge.</summary>
    private void Shelter(SKCanvas c)
    {
        c.Save();
        c.Translate(_side * 104, 160);
        c.RotateDegrees(_side * 3);
        Weapon.Shield(c, _who.Mark);
        c.Restore();
        _limbs.Forearm(c, new(-_side * 124, 246), new(_side * 22, 204));
        c.Save();
        c.Translate(_side * 38, 204);
        _limbs.Fist(c, -_side);
        c.Restore();
    }

    private void Aim(SKCanvas c)
    {
        _limbs.Forearm(c, new(_side * 124, 226), new(_side * 66, 136));
        c.Save();
        c.Translate(-_side * 30, 152);
        c.Scale(-_side, 1);
        c.RotateDegrees(15);
        Weapon.Gun(c, _who.Dress);
        c.Restore();
        Grip(c, new(_side * 62, 136), 78 * _side);
        _limbs.Forearm(c, new(-_side * 140, 250), new(-_side * 62, 178));
        Grip(c, new(-_side * 62, 176), 60 * _side);
    }
}
