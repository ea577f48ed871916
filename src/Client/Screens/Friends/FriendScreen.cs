using Screens.Versus;

namespace Screens.Friends;

/// <summary>A screen on which friends are asked for and about.</summary>
public abstract class FriendScreen(Vector2? size = null) : Screen(size), IFriendScreen
{
    async Task<FriendAnswer> IFriendScreen.Ask(FriendQuestion question, CancellationToken over)
    {
        var dialog = new FriendConfirm(question);
        var answer = dialog.Show(this);
        using var end = over.Register(dialog.Close);
        return await answer;
    }

    Task<bool> IFriendScreen.AskAside(string question, CancellationToken over) => Show(new Confirm(question), over);

    Task IFriendScreen.TellAside(string message, CancellationToken over) => Show(new Alert(message), over);

    void IFriendScreen.Show(DeckSelect decks, CancellationToken over) => Start(async () =>
    {
        var window = new DeckWindow(decks);
        var shown = window.Show(this);
        using var end = over.Register(window.Close);
        await shown;
    });

    Task IFriendScreen.Meet(Contender enemy, Contender player) => Meetings.Meet(this, enemy, player);
    void IFriendScreen.Start(Func<Task> work) => Start(work);

    private async Task<T> Show<T>(Popup<T> popup, CancellationToken over)
    {
        try
        {
            return await popup.Show(this).WaitAsync(over);
        }
        finally
        {
            if (over.IsCancellationRequested) popup.Withdraw();
        }
    }
}
