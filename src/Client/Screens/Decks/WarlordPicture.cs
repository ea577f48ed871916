namespace Screens.Decks;

/// <summary>A camp's warlord with his name, filling a part of the screen. Each steps before the last one.</summary>
internal sealed class WarlordPicture : Node
{
    private readonly Vector2 _keep, _name;

    /// <param name="keep">What stays in sight where the picture is larger than its place.</param>
    /// <param name="name">Where the name hangs.</param>
    public WarlordPicture(float width, float height, Vector2 keep, Vector2 name) => (Size, _keep, _name) = (new(width, height), keep, name);

    public void Show(Clan clan) => _ = Stage!.Run(async () =>
    {
        var picture = Add(new Sprite(clan.Warlord, Width, Height) { Cover = true, Keep = _keep, Alpha = 0 });
        picture.Add(new Sprite(clan.WarlordName)).At(_name.X, _name.Y);
        await Stage.Pictures.Settled();
        await picture.FadeTo(1, 0.25);
        while (picture.Parent == this && Children[0] != picture) Children[0].Remove();
    });
}
