using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.People;

static class General
{
    public static void Try(SKCanvas c, string number)
    {
        var random = new Random(number.GetHashCode());
        random = new Random(number[1] * 1000 + int.Parse(number[3..]));
        var area = SKRect.Create(600, 870);
        c.Fill(area, Down(0, 870, Palette.Washi, Palette.Ochre.Mix(Palette.Washi, .4f)));
        c.Translate(300, 400);
        c.Scale(2.05f);
        var yaw = (random.NextSingle() - .5f) * 1.0f;
        var head = new Turn(yaw, .10f + random.NextSingle() * .15f);
        var dress = Dress.Of(number[1], random.Next(9));
        var lacing = new Lacing(dress, (Weave)random.Next(4));
        var body = new Turn(yaw * .4f, .12f);
        var kind = (Mon.Kind)random.Next(3);
        var armour = new Armour(body, dress, lacing, kind);
        var plan = new HelmetPlan((Bowl)random.Next(6), random.Next(29), random.Next(7), "義", kind, random.Next(2) == 0);
        var helmet = new Helmet(head, dress, lacing, plan);
        var face = new Face(head, new Features(random.Next(6) == 0, new SKColor(0xf2, 0xd2, 0xae).Mix(new(0xc8, 0x90, 0x62), random.NextSingle() * .7f),
            new(0x22, 0x1a, 0x1a), (Beard)random.Next(6), (Paint)Math.Max(0, random.Next(6) - 3), random.NextSingle(), random.NextSingle() * 5, random.NextSingle(), random.Next(6) == 0, random.Next(3) - 1));
        armour.DrawTorso(c);
        helmet.DrawBehind(c);
        armour.DrawShoulder(c, -1);
        armour.DrawShoulder(c, 1);
        armour.DrawThroat(c);
        face.Draw(c);
        helmet.Draw(c);
        c.ResetMatrix();
        c.Fill(area, Stuff.PrintGrain, SKBlendMode.Multiply);
    }
}
