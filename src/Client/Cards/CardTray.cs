namespace Cards;

/// <summary>Where the picked cards lie. Each screen lays them out in its own way.</summary>
public abstract class CardTray(float width, float height) : Sprite("deck_tray", width, height)
{
    internal CardHand? Hand { get; set; }

    /// <summary>The cards that are to be seen.</summary>
    internal abstract IEnumerable<CardSlot> Slots { get; }

    /// <param name="turn">The way in which a page was turned.</param>
    protected internal abstract void Show(CardLists lists, int turn);

    /// <summary>A card of the tray that knows what a touch does.</summary>
    internal CardSlot Make(float width, bool isCut, bool isForLeader = false) => Hand!.Take(new(width, isCut) { IsForLeader = isForLeader }, isPicked: true);
}
