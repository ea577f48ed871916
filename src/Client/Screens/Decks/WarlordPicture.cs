using Model;

namespace Screens.Decks;

/// <summary>A camp's warlord, filling a part of the screen. Each steps before the last one.</summary>
internal sealed class WarlordPicture : Node
{
    private readonly Vector2 _keep;

    /// <param name="keep">What stays in sight where the picture is larger than its place.</param>
    public WarlordPicture(float width, float height, Vector2 keep) => (Size, _keep) = (new(width, height), keep);

    public void Show(MgCard warlord) => _ = Stage!.Run(async () =>
    {
        var picture = Add(new Sprite(Width, Height) { Cover = true, Keep = _keep, Alpha = 0 });
        await picture.Show(warlord.GetViewerTexture(Stage.Textures));
        await picture.FadeTo(1, 0.25);
        while (picture.Parent == this && Children[0] != picture) Children[0].Remove();
    });
}
