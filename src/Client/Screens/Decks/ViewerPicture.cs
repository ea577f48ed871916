using Model;

namespace Screens.Decks;

/// <summary>A card's large illustration. When the player leafs on, it slides out before the next one.</summary>
internal sealed class ViewerPicture : Node
{
    private const double SlideTime = 0.5;

    private Sprite _picture;

    public ViewerPicture()
    {
        Size = new(818, 1352);
        _picture = Add(Make());
    }

    public void SetCard(MgCard card) => _ = _picture.Show(card.GetViewerTexture(Stage!.Textures));

    /// <param name="by">1 when the next card comes from the right, -1 when the one before comes from the left.</param>
    public async Task Slide(MgCard card, int by)
    {
        var last = _picture;
        _picture = Add(Make()).At(by * Width, 0);
        SetCard(card);
        _ = last.MoveTo(-by * Width, 0, SlideTime);
        await _picture.MoveTo(0, 0, SlideTime);
        last.Remove();
    }

    private Sprite Make() => new(Width, Height) { Cover = true, Blank = Palette.Ink };
}
