using Model;

namespace Battle;

/// <summary>A general that holds played cards back from the discard pile until it lets them go, at the latest with its skill.</summary>
public abstract class CardKeeper : CardEffectBusyo
{
    private readonly List<ReserveCard> _kept = [];

    public override Task DisableEffect()
    {
        LetGo();
        return Task.CompletedTask;
    }

    protected void Keep(List<ReserveCard> cards)
    {
        foreach (var card in cards.FindAll(card => card.ToDiscard))
        {
            card.ToDiscard = false;
            _kept.Add(card);
        }
    }

    protected void LetGo() => Player.Deck.Discard.AddRange(Take(_ => true));

    protected async Task IntoHand(Predicate<ReserveCard>? test = null)
    {
        var cards = Take(test ?? (_ => true));
        if (cards.Count == 0) return;
        await UseCardAnim();
        await TakeIntoHand(Player, cards);
    }

    /// <summary>Leaves out what another card has taken away meanwhile, and keeps others from taking these.</summary>
    private List<MgCard> Take(Predicate<ReserveCard> test)
    {
        var taken = _kept.FindAll(card => test(card) && !card.HandReturn);
        _kept.RemoveAll(test);
        foreach (var card in taken) card.HandReturn = true;
        return taken.ConvertAll(card => card.Card);
    }
}
