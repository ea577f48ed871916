using System.Text.Json;
using Microsoft.Data.Sqlite;
using Model;
using Server.Accounts;
using Server.Decks;
using Server.Master;
using Server.Missions;
using Server.Storage;
using static Kiban.Config;

namespace Server.Matching;

/// <summary>One player of a match.</summary>
internal sealed record Side(long PlayerId, int Deck);

/// <summary>A match between two players, from its making until both have reported.</summary>
internal sealed record Match(string Token, Side[] Sides)
{
    public Dictionary<long, BattleResult> Results { get; } = [];

    public HashSet<long> Reported { get; } = [];
}

/// <summary>
/// Decides who has won a match. The first report counts at once, for both players: the second may come minutes later or never.
/// </summary>
internal sealed class Referee
{
    private static readonly TimeSpan TimeToRead = TimeSpan.FromSeconds(60);

    private readonly Database _database;
    private readonly Almanac _master;
    private readonly MessageBroker _broker;
    private readonly Mailboxes _mailboxes;
    private readonly TimeProvider _time;
    private readonly Dictionary<string, Match> _matches = [];

    public Referee(Database database, Almanac master, MessageBroker broker, Mailboxes mailboxes, TimeProvider time)
    {
        (_database, _master, _broker, _mailboxes, _time) = (database, master, broker, mailboxes, time);
        broker.Serve(TopicRules.Report, Judge);
        mailboxes.Abandoned += token =>
        {
            lock (_matches) _matches.Remove(token);
        };
    }

    /// <summary>Takes care of a new match. A verdict that was left unread must not be taken for this one's.</summary>
    public async Task Watch(Match match)
    {
        lock (_matches) _matches.Add(match.Token, match);
        foreach (var side in match.Sides) await _broker.Clear(TopicRules.VerdictOf(side.PlayerId));
    }

    /// <summary>The player never came to the match: it counts for nobody.</summary>
    public void CallOff(long playerId)
    {
        lock (_matches)
            foreach (var match in _matches.Values.Where(match => match.Results.Count == 0 && match.Sides.Any(side => side.PlayerId == playerId)).ToArray())
                _matches.Remove(match.Token);
    }

    private async Task Judge(Letter letter)
    {
        if (Read(letter) is not { } report) return;
        var id = letter.PlayerId;
        OnlineBattleResponse? verdict;
        bool isOver;
        lock (_matches)
        {
            var match = _matches.GetValueOrDefault(report.token);
            if (match?.Sides.Any(side => side.PlayerId == id) == false) return;
            verdict = _database.Transact(db => Decide(db, match, id, report));
            isOver = match?.Reported.Count == match?.Sides.Length;
            if (isOver) _matches.Remove(report.token);
        }
        if (verdict is null) return;
        await _broker.Send(TopicRules.VerdictOf(id), verdict, ModelJson.Default.OnlineBattleResponse, TimeToRead);
        if (isOver) await _mailboxes.Close(report.token);
    }

    /// <summary>A match that is not known here changes nothing: the player keeps the result that the own game has found.</summary>
    private OnlineBattleResponse? Decide(SqliteConnection db, Match? match, long id, Report report)
    {
        if (match?.Reported.Add(id) == true && match.Results.Count == 0) Book(db, match, id, report);
        var result = match?.Results[id];
        return Players.OfRoot(db, id) is { } player
            ? new() { win = result == BattleResult.WIN, lose = result == BattleResult.LOSE, draw = result == BattleResult.DRAW, ugBattleOnline = player.Online() }
            : null;
    }

    private void Book(SqliteConnection db, Match match, long reporter, Report report)
    {
        foreach (var side in match.Sides)
        {
            var lost = report.lose == (side.PlayerId == reporter);
            match.Results[side.PlayerId] = report.draw ? BattleResult.DRAW : lost ? BattleResult.LOSE : BattleResult.WIN;
        }
        var decks = match.Sides.ToDictionary(side => side, side => DeckShelf.InSlot(db, side.PlayerId, side.Deck));
        foreach (var side in match.Sides)
        {
            var player = Players.OfRoot(db, side.PlayerId)!;
            var enemy = match.Sides.First(other => other != side);
            Outcome.Book(db, _master.Today, new(player, match.Results[player.Id], Online: true, decks[side], decks[enemy]), _time.GetLocalNow().DateTime);
            Players.Save(db, player);
        }
    }

    private static Report? Read(Letter letter)
    {
        try
        {
            return JsonSerializer.Deserialize(letter.Payload, MatchJson.Default.Report);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
