namespace Cards;

/// <summary>A card's illustration, hung as a scroll. It comes when the picture is there, or not at all.</summary>
public sealed class HangingScroll : Node
{
    private readonly Model.MgCard _card;
    private readonly Sprite _picture = new(388, 562) { Cover = true };

    public HangingScroll(Model.MgCard card)
    {
        _card = card;
        (Size, Alpha) = (new(440, 740), 0);
        Add(_picture).At(26, 84);
        Add(new Sprite("ADV_card_frame"));
    }

    protected override void Entered() => _ = Stage!.Run(async () =>
    {
        _picture.Image = await _card.GetViewerTexture(Stage.Textures);
        await this.FadeTo(1, 0.3);
    });
}
