using System.Collections.Concurrent;
using Kiban;
using Model;

namespace Server.Matching;

/// <summary>
/// Knows which friends arrange a battle. Two of their letters name no sender, the withdrawal of a request and the choice of a deck:
/// they reach a player only from who has asked him, or from whom he is agreed with.
/// </summary>
internal sealed class Appointments
{
    private readonly ConcurrentDictionary<long, long> _asked = []; // by each player, who hasn't been answered yet
    private readonly ConcurrentDictionary<long, long> _agreed = [];

    /// <summary>Whether a letter may be passed on to the friend.</summary>
    public bool Take(long sender, long friend, string topic, byte[] letter)
    {
        if (topic.Split('/') is not [_, var mailbox, var kind] || letter.Length == 0) return true;
        switch (kind)
        {
            case FriendTopic.REQUEST:
                _asked[sender] = friend;
                return true;
            case FriendTopic.ANSWER:
                if (_asked.TryRemove(new(friend, sender)) && AnswerIn(mailbox, letter) == RequestAnswer.OK) Agree(sender, friend);
                return true;
            case FriendTopic.CANCEL:
                return _asked.TryRemove(new(sender, friend));
            case FriendTopic.DECK_SELECT:
                return _agreed.GetValueOrDefault(friend) == sender;
            default:
                return true;
        }
    }

    /// <summary>Whom the one who says yes has asked himself is too late.</summary>
    private void Agree(long player, long friend)
    {
        _asked.TryRemove(player, out _);
        (_agreed[player], _agreed[friend]) = (friend, player);
    }

    private static string? AnswerIn(string mailbox, byte[] letter)
    {
        try
        {
            return FriendMailbox.IsWide(mailbox) ? IndexedRecord.Deserialize<FriendDataPad>(letter)?.answer : IndexedRecord.Deserialize<FriendDataSP>(letter)?.answer;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }
}
