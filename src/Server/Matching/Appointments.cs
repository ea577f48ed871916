using System.Text.Json;
using Kiban;
using Model;
using Server.Accounts;
using Server.Storage;

namespace Server.Matching;

/// <summary>Whom a player has asked for a battle, until he is answered, and with whom he has agreed on one.</summary>
internal sealed record Appointment(long Player, long Asked = 0, long Agreed = 0);

/// <summary>
/// Knows which friends arrange a battle. Two of their letters name no sender, the withdrawal of a request and the choice of a deck:
/// they reach a player only from who has asked him, or from whom he is agreed with.
/// </summary>
internal sealed class Appointments
{
    private const string Notes = "appointment";
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1); // the games wait less for an answer and the decks

    private readonly Notebook _notebook;
    private readonly Dictionary<long, Appointment> _players = [];

    public Appointments(Notebook notebook)
    {
        _notebook = notebook;
        foreach (var (_, text) in notebook.Read(Notes, Patience))
            if (MatchJson.Read(text, MatchJson.Default.Appointment) is { } appointment) _players[appointment.Player] = appointment;
    }

    /// <summary>Whether a letter may be passed on to the friend.</summary>
    public bool Take(long sender, long friend, string topic, byte[] letter)
    {
        if (topic.Split('/') is not [_, var mailbox, var kind] || letter.Length == 0) return true;
        lock (_players)
        {
            switch (kind)
            {
                case FriendTopic.REQUEST:
                    Set(Of(sender) with { Asked = friend });
                    return true;
                case FriendTopic.ANSWER:
                    if (!End(friend, sender) || AnswerIn(mailbox, letter) != RequestAnswer.OK) return true;
                    Set(new(sender, Agreed: friend)); // whom he has asked himself is too late
                    Set(new(friend, Agreed: sender));
                    return true;
                case FriendTopic.CANCEL:
                    return End(sender, friend);
                case FriendTopic.DECK_SELECT:
                    return Of(friend).Agreed == sender;
                default:
                    return true;
            }
        }
    }

    private Appointment Of(long player) => _players.GetValueOrDefault(player) ?? new(player);

    private void Set(Appointment appointment)
    {
        _players[appointment.Player] = appointment;
        _notebook.Write(Notes, appointment.Player.Text(), JsonSerializer.SerializeToUtf8Bytes(appointment, MatchJson.Default.Appointment));
    }

    /// <summary>The request is off the table. False when there was none.</summary>
    private bool End(long player, long asked)
    {
        if (Of(player).Asked != asked) return false;
        Set(Of(player) with { Asked = 0 });
        return true;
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
