using Screens.Decks;

namespace Screens.Versus;

/// <summary>Which of the player's decks goes to battle: the one that has been there last, until he takes another.</summary>
public sealed class DeckChoice(IScreen screen)
{
    private int _at;

    public IReadOnlyList<DeckItemData> Decks { get; private set; } = [];

    /// <summary>Nothing, if the player has no deck at all.</summary>
    public DeckItemData? Current => Decks.ElementAtOrDefault(_at);

    /// <summary>Off, the arrows do nothing.</summary>
    public bool IsOpen { get; set; }

    public event Action? Changed;

    public async Task Load()
    {
        var (services, last) = (screen.Session.Services, screen.Session.Handover.Battle);
        Decks = [.. (await services.UgDeck.GetUgDeck()).Select(deck => DeckItemData.Of(services, deck.number, deck))];
        _at = Math.Max(0, Decks.ToList().FindIndex(deck => deck.Number == last.Player.DeckNumber));
        Changed?.Invoke();
    }

    /// <summary>One deck further or back, around both ends.</summary>
    public void Turn(int step)
    {
        if (!IsOpen) return;
        screen.Sound.PlaySE(Decks.Count > 0 ? Config.SE.CURSOR : Config.SE.BEEP);
        if (Decks.Count == 0) return;
        _at = (_at + step + Decks.Count) % Decks.Count;
        Changed?.Invoke();
    }
}
