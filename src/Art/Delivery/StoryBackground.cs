using Art.Scenes;
using SkiaSharp;

namespace Art.Delivery;

/// <summary>The places where stories happen. A story shows the middle of a square, the opening film its whole width.</summary>
static class StoryBackground
{
    private const int Side = 1080;

    private static readonly (string Name, string Scene)[] Places =
    [
        ("adv_battlefield", "dusk host dust"), ("adv_hall", "room"), ("adv_camp", "camp"), ("adv_camp_night", "night camp"), ("adv_castle", "day castle"),
        ("adv_castle_dusk", "dusk castle"), ("adv_castle_night", "night moon castle"), ("adv_castle_burning", "dusk castle smoke fire"),
        ("adv_town", "day village"), ("adv_road", "day road"), ("adv_temple", "mist pagoda"), ("adv_temple_night", "night pagoda fog"),
        ("adv_sea", "dusk sun water"), ("adv_river", "day hills water"), ("adv_forest", "mist forest"), ("adv_mountain", "snow hills snowfall"),
        ("adv_field", "night moon grass"), ("adv_fields", "day paddies"), ("adv_shrine", "mist forest torii"),
    ];

    public static IEnumerable<(string Name, byte[] Bytes)> All() => Places.AsParallel().AsOrdered().Select(place =>
    {
        const float scale = (float)Side / Backdrop.Height, margin = (Backdrop.Height - Backdrop.Width) / 2f;
        using var square = Picture.Draw(Side, Side, c =>
        {
            c.Save();
            c.Scale(scale);
            c.Translate(margin, 0);
            Scene.Draw(c, place.Scene.Split(' '), "SU-01", margin);
            c.Restore();
            Scenery.Printed(c, SKRect.Create(Side, Side));
        });
        return (place.Name + ".webp", Picture.Webp(square));
    });
}
