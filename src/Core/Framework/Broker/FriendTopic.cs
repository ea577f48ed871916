using System.Globalization;

namespace Kiban;

/// <summary>What friends tell each other to arrange a battle. A message's topic is the mailbox of whom it is for, and one of these.</summary>
public static class FriendTopic
{
    public const string REQUEST = "request_sp";
    public const string NOTIFICATION = "notification_sp"; // the same request, for every other screen
    public const string ANSWER = "answer_sp";
    public const string DECK_SELECT = "deck_select_sp";
    public const string CANCEL = "cancel";
}

/// <summary>A player has two mailboxes for friends: one is named as the player, the other one is for wide screens. Nobody writes from one kind to the other.</summary>
public static class FriendMailbox
{
    private const ulong Wide = 1UL << 63;

    public static ulong WideOf(string playerId) => ulong.Parse(playerId, CultureInfo.InvariantCulture) | Wide;

    /// <summary>Whose mailbox it is; below 0 for nobody's.</summary>
    public static long OwnerOf(string mailbox) =>
        NumberOf(mailbox) is { } number ? (long)(number & ~Wide) : -1;

    public static bool IsWide(string mailbox) => NumberOf(mailbox) >= Wide;

    private static ulong? NumberOf(string mailbox) =>
        ulong.TryParse(mailbox, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;
}
