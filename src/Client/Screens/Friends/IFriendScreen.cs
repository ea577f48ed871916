using Model;
using Screens.Versus;

namespace Screens.Friends;

public enum FriendAnswer { CLOSE, YES, NO }

/// <summary>What the buttons below a friend say; after <see cref="NONE"/> there are none.</summary>
public enum AnswerType { NONE, NORMAL, ACCEPT, MATCH, MATCH_RELEASE }

/// <summary>Something about one friend, mostly a question.</summary>
/// <param name="Text">Follows his name.</param>
/// <param name="Seconds">How long it is shown; 0 for as long as the player wants.</param>
public sealed record FriendQuestion(FriendData Friend, string Text, AnswerType Type, double Seconds = 0)
{
    /// <summary>Whether he is to be asked to be a friend.</summary>
    public static FriendQuestion Request(FriendData player) => new(player, "へフレンド申請を行います\nよろしいですか？", AnswerType.NORMAL);
}

/// <summary>The window as it is known to what friends do together.</summary>
public interface IFriendScreen : IScreen
{
    /// <param name="over">Takes the question away again; the answer is then <see cref="FriendAnswer.CLOSE"/>.</param>
    Task<FriendAnswer> Ask(FriendQuestion question, CancellationToken over = default);

    /// <summary>Yes or no.</summary>
    /// <param name="over">Takes the question away again, and cancels who waits for the answer.</param>
    Task<bool> AskAside(string question, CancellationToken over);

    /// <param name="over">Takes the message away again, and cancels who waits until it is read.</param>
    Task TellAside(string message, CancellationToken over);

    /// <summary>Has the player choose a deck until it is over.</summary>
    void Show(DeckSelect decks, CancellationToken over);

    /// <summary>Shows the two who will fight.</summary>
    Task Meet(Contender enemy, Contender player);

    /// <summary>Starts something that ends with the screen.</summary>
    void Start(Func<Task> work);
}
