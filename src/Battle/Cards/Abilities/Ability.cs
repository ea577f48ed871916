namespace Battle;

/// <summary>One sentence of what is printed on a card. It hears of every moment at which its card is called.</summary>
public abstract class Ability(CardEffect card)
{
    protected CardEffect Card => card;
    protected Battle Battle => card.Battle;

    /// <summary>The card has come into play: what holds from the beginning starts here.</summary>
    internal virtual void Created()
    {
    }

    internal abstract Task On(Hook hook);
}
