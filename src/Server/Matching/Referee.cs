using System.Text.Json;
using Kiban;
using Microsoft.Data.Sqlite;
using Model;
using Server.Accounts;
using Server.Decks;
using Server.Master;
using Server.Storage;
using static Kiban.Config;

namespace Server.Matching;

/// <summary>Settles how a match has ended, books it and tells both players, each in answer to the own report.</summary>
internal sealed class Referee : IDisposable
{
    private const string Notes = "match";
    private const string Alive = $"{MqttTopic.Battle}/{MqttTopic.BattleAlive}";

    private static readonly TimeSpan TimeToRead = TimeSpan.FromSeconds(60);
    private static readonly TimeSpan LongestMatch = TimeSpan.FromHours(6);

    private readonly Database _database;
    private readonly Notebook _notebook;
    private readonly Almanac _master;
    private readonly MessageBroker _broker;
    private readonly Mailboxes _mailboxes;
    private readonly TimeProvider _time;
    private readonly ILogger _log;
    private readonly Dictionary<string, Match> _matches = [];
    private readonly CancellationTokenSource _end = new();

    public Referee(Database database, Notebook notebook, Almanac master, MessageBroker broker, Mailboxes mailboxes, TimeProvider time, ILogger log)
    {
        (_database, _notebook, _master, _broker, _mailboxes, _time, _log) = (database, notebook, master, broker, mailboxes, time, log);
        foreach (var (_, text) in notebook.Read(Notes, LongestMatch)) Resume(text);
        broker.Serve(TopicRules.Report, Judge);
        broker.Heard += (player, topic) =>
        {
            if (Find(TopicRules.MatchOf(topic)!) is not { } match || !match.Has(player)) return;
            lock (match)
            {
                if (topic.StartsWith(Alive, StringComparison.Ordinal)) match.Fighters[player] = _time.GetUtcNow();
                else match.FightOn(player);
                Note(match);
            }
        };
        broker.Flooded += player => _ = Forfeit(player);
    }

    /// <summary>Takes care of a new match. A verdict that was left unread must not be taken for this one's.</summary>
    public async Task Watch(Match match)
    {
        lock (_matches)
        {
            foreach (var old in _matches.Values.Where(old => match.Since - old.Since > LongestMatch).ToArray()) _matches.Remove(old.Token);
            _matches.Add(match.Token, match);
        }
        Note(match);
        foreach (var side in match.Sides) await _broker.Clear(TopicRules.VerdictOf(side.PlayerId));
    }

    /// <summary>The match to which the player never comes counts for nobody.</summary>
    public void CallOff(long player)
    {
        foreach (var match in MatchesOf(player))
            lock (match) match.Withdrawn.Add(player);
    }

    public void Dispose() => _end.Cancel();

    private void Note(Match match) => _notebook.Write(Notes, match.Token, JsonSerializer.SerializeToUtf8Bytes(match, MatchJson.Default.Match));

    /// <summary>The server was killed during this match, which went on. Meanwhile it could hear nobody.</summary>
    private void Resume(byte[] note)
    {
        if (MatchJson.Read(note, MatchJson.Default.Match) is not { } match) return;
        foreach (var fighter in match.Fighters.Keys.ToArray()) match.Fighters[fighter] = _time.GetUtcNow();
        _matches.Add(match.Token, match);
        if (match.Waiting.Count > 0) _ = SettleLater(match);
    }

    private List<Match> MatchesOf(long player)
    {
        lock (_matches) return [.. _matches.Values.Where(match => match.Has(player))];
    }

    private Match? Find(string token)
    {
        lock (_matches) return _matches.GetValueOrDefault(token);
    }

    private async Task Judge(Letter letter)
    {
        if (MatchJson.Read(letter.Payload, MatchJson.Default.Report) is not { } report) return;
        var player = letter.PlayerId;
        if (Find(report.token) is not { } match)
        {
            await Tell(player, []);
            return;
        }
        if (match.Has(player)) await Claim(match, player, report.draw ? BattleResult.DRAW : report.lose ? BattleResult.LOSE : BattleResult.WIN);
    }

    /// <summary>Who is shown out of his battle has admitted its loss. The other one, who would wait for him in vain, hears at once that he gives up.</summary>
    private async Task Forfeit(long player)
    {
        foreach (var match in MatchesOf(player))
        {
            lock (match)
                if (!match.IsFoughtBy(player, _time.GetUtcNow())) continue;
            await Claim(match, player, BattleResult.LOSE);
            var enemy = match.Sides.First(side => side.PlayerId != player).PlayerId;
            var topic = new BattleTopics(player.Text(), enemy.Text(), match.Token).GetPlayerTopic(MqttTopic.BattleConcession);
            await _broker.Send($"{MqttTopic.Battle}/{topic}", "conceded"u8.ToArray());
        }
    }

    private async Task Claim(Match match, long player, BattleResult result)
    {
        bool isFirst;
        lock (match)
        {
            match.Claim(player, result, _time.GetUtcNow());
            isFirst = match.Claims.Count == 1;
            Note(match);
        }
        if (!await Settle(match) && isFirst) _ = SettleLater(match);
    }

    private async Task SettleLater(Match match)
    {
        await Task.Delay(Match.TimeToReport, _time, _end.Token);
        while (!await Settle(match) && match.Claims.Count > 0 && Find(match.Token) is not null) await Task.Delay(Match.TimeToNotice - Match.TimeToReport, _time, _end.Token);
    }

    /// <summary>Once the match is decided and booked, tells all who wait. False until then.</summary>
    private async Task<bool> Settle(Match match)
    {
        long[] waiting;
        lock (match)
        {
            if (match.Results is null)
            {
                if (match.Decide(_time.GetUtcNow()) is not { } results || !TryBook(match, results)) return false;
                match.Results = results;
            }
            waiting = [.. match.Waiting];
            match.Waiting.Clear();
            Note(match);
        }
        foreach (var player in waiting) await Tell(player, match.Results);
        if (match.Claims.Count == match.Sides.Length) await _mailboxes.Close(match.Token);
        else _ = CloseLater(match.Token);
        return true;
    }

    /// <summary>Not everybody reports: what he has left unread would take up the other player's room.</summary>
    private async Task CloseLater(string token)
    {
        await Task.Delay(TimeToRead, _time, _end.Token);
        await _mailboxes.Close(token);
    }

    private bool TryBook(Match match, Dictionary<long, BattleResult> results)
    {
        try
        {
            return _database.Transact(db =>
            {
                var decks = match.Sides.ToDictionary(side => side, side => DeckShelf.InSlot(db, side.PlayerId, side.Deck));
                foreach (var side in match.Sides.Where(side => results.ContainsKey(side.PlayerId)))
                {
                    var player = Players.OfRoot(db, side.PlayerId)!;
                    var enemy = match.Sides.First(other => other != side);
                    Outcome.Book(db, _master.Today, new(player, results[player.Id], Online: true, decks[side], decks[enemy]), _time.GetLocalNow().DateTime);
                    Players.Save(db, player);
                }
                return true;
            });
        }
        catch (SqliteException error)
        {
            _log.LogError(error, "A match could not be booked yet");
            return false;
        }
    }

    /// <summary>A match that isn't known here, or doesn't count, changes nothing: the player keeps the result that the own game has found.</summary>
    private async Task Tell(long id, Dictionary<long, BattleResult> results)
    {
        if (_database.Transact(db => Players.OfRoot(db, id)) is not { } player) return;
        var result = results.TryGetValue(id, out var known) ? known : (BattleResult?)null;
        var verdict = new OnlineBattleResponse
        {
            win = result == BattleResult.WIN,
            lose = result == BattleResult.LOSE,
            draw = result == BattleResult.DRAW,
            ugBattleOnline = player.Online(),
        };
        await _broker.Send(TopicRules.VerdictOf(id), verdict, ModelJson.Default.OnlineBattleResponse, TimeToRead);
    }
}
