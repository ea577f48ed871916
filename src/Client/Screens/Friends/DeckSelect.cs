using Model;
using Screens.Versus;

namespace Screens.Friends;

/// <summary>The choice of a deck for a battle with a friend. When the time is over it is the one on show.</summary>
public sealed class DeckSelect(IScreen screen, FriendData friend, bool isHost)
{
    public const double Time = 10;

    /// <summary>A second tap on the last question must not choose.</summary>
    private const double OpeningTime = 0.3;

    private readonly TaskCompletionSource _decided = new();

    public FriendData Friend => friend;
    public DeckChoice Decks { get; } = new(screen);

    /// <summary>The time is running.</summary>
    public event Action? Begun;

    /// <summary>Only the friend is waited for now.</summary>
    public event Action? Chosen;

    public string Text => $"フレンド対戦{(isHost ? "が受諾されました" : "を受諾しました")}\n使用するデッキを選択してください";

    /// <summary>Nothing, if the player has no deck.</summary>
    public async Task<UgDeck?> Choose()
    {
        await Task.WhenAll(Decks.Load(), screen.Session.Loop.Delay(OpeningTime));
        Decks.IsOpen = true;
        Begun?.Invoke();
        await Task.WhenAny(_decided.Task, screen.Session.Loop.Delay(Time));
        Decks.IsOpen = false;
        Chosen?.Invoke();
        return Decks.Current?.Deck;
    }

    public void Decide()
    {
        if (!Decks.IsOpen) return;
        screen.Sound.PlaySE(Config.SE.OK);
        _decided.TrySetResult();
    }
}
