namespace Kiban;

/// <summary>What friends tell each other to arrange a battle. A message's topic is the id of whom it is for, and one of these.</summary>
public static class FriendTopic
{
    public const string REQUEST = "request_sp";
    public const string NOTIFICATION = "notification_sp"; // the same request, for every other screen
    public const string ANSWER = "answer_sp";
    public const string DECK_SELECT = "deck_select_sp";
    public const string CANCEL = "cancel";
}
