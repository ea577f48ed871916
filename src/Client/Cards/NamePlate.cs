using Model;

namespace Cards;

/// <summary>A card's name on the cloth of its rarity, as it hangs beside a large picture.</summary>
public sealed class NamePlate : Node
{
    private readonly MgCard _card;
    private readonly Sprite _name = new(60, 290);

    public NamePlate(MgCard card)
    {
        _card = card;
        Size = new(76, 330);
        if (new CardInfoItems(card).NamePlateSprite is { } plate) Add(new Sprite(plate, 76, 330));
        Add(_name).At(8, 16);
    }

    protected override void Entered() => _ = _name.Show(_card.GetNameTexture(Stage!.Textures));
}
