using Model;

namespace Cards;

/// <summary>The small square picture by which a card is known in a list.</summary>
public sealed class CardFace(MgCard card, float size) : Sprite(size, size)
{
    protected override void Entered() => _ = Show(card.GetIconSprite(Stage!.Textures));
}
