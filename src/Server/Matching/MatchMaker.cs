using System.Text.Json;
using Server.Accounts;
using Server.Decks;
using Server.Master;
using Server.Storage;

namespace Server.Matching;

/// <summary>Brings together two players who look for an opponent.</summary>
internal sealed class MatchMaker
{
    private const string Notes = "seeker";
    private const int Unlimited = 1;
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    /// <summary>So long near ranks come first.</summary>
    private static readonly TimeSpan Choosy = TimeSpan.FromSeconds(20);

    private readonly Database _database;
    private readonly Notebook _notebook;
    private readonly Almanac _master;
    private readonly MessageBroker _broker;
    private readonly Referee _referee;
    private readonly TimeProvider _time;
    private readonly List<Seeker> _waiting = [];

    public MatchMaker(Database database, Notebook notebook, Almanac master, MessageBroker broker, Referee referee, TimeProvider time)
    {
        (_database, _notebook, _master, _broker, _referee, _time) = (database, notebook, master, broker, referee, time);
        // A server that was killed has left them. They go on looking as soon as they listen again.
        foreach (var (_, text) in notebook.Read(Notes, Patience))
            if (MatchJson.Read(text, MatchJson.Default.Seeker) is { } seeker) _waiting.Add(seeker);
        broker.Serve(TopicRules.Search, Seek);
        broker.Serve(TopicRules.Withdraw, Withdraw);
        broker.Left += visitor =>
        {
            lock (_waiting) _waiting.Find(seeker => seeker.Line == visitor)?.Line = null;
        };
        broker.Listening += GoOn;
    }

    private async Task Seek(Letter letter)
    {
        if (Read(letter) is not { } seeker) return;
        await Forget(seeker.PlayerId);
        await Match(() => seeker);
    }

    /// <summary>Whose line has only failed for a moment still looks for an opponent. Who has given up meanwhile doesn't listen for one any more.</summary>
    private void GoOn(Visitor visitor, string topic) => _ = Match(() =>
        Take(seeker => seeker.ClientId == visitor.ClientId && seeker.Line != visitor && topic == TopicRules.FoundOf(seeker.PlayerId)) is { } seeker ? seeker with { Line = visitor } : null);

    /// <summary>Better anybody than nobody.</summary>
    private async Task LookAgain(Seeker seeker)
    {
        await Task.Delay(Choosy, _time);
        await Match(() => Take(waiting => waiting == seeker && waiting.Line is not null) is null ? null : seeker with { TakesAnybody = true });
    }

    private Seeker? Take(Predicate<Seeker> suits)
    {
        lock (_waiting)
        {
            var seeker = _waiting.Find(suits);
            if (seeker is null) return null;
            _waiting.Remove(seeker);
            _notebook.Write(Notes, seeker.ClientId, []);
            return seeker;
        }
    }

    /// <param name="next">Who looks for an opponent; nobody if he doesn't any more.</param>
    private async Task Match(Func<Seeker?> next)
    {
        Seeker? seeker, host;
        lock (_waiting)
        {
            seeker = next();
            if (seeker is null) return;
            var now = _time.GetUtcNow();
            _waiting.RemoveAll(other => now - other.Since > Patience);
            host = Take(other => other.Line is not null && other.Suits(seeker));
            if (host is null)
            {
                _waiting.Add(seeker);
                _notebook.Write(Notes, seeker.ClientId, JsonSerializer.SerializeToUtf8Bytes(seeker, MatchJson.Default.Seeker));
                if (!seeker.TakesAnybody) _ = LookAgain(seeker);
            }
        }
        if (host is null) return;

        var stages = _master.Today.Stages.FindAll(stage => stage.online);
        var match = new Match(Secret.NewToken(), [host.Side, seeker.Side], _time.GetUtcNow());
        await _referee.Watch(match);
        var map = stages[Random.Shared.Next(stages.Count)].id;
        await Tell(host, seeker, isHost: true);
        await Tell(seeker, host, isHost: false);

        Task Tell(Seeker to, Seeker of, bool isHost) => _broker.Send(
            TopicRules.FoundOf(to.PlayerId),
            new Found(of.PlayerId.Text(), of.Deck, match.Token, map, isHost, of.Name, of.General, of.Rank),
            MatchJson.Default.Found,
            Patience);
    }

    private Task Withdraw(Letter letter) => Forget(letter.PlayerId);

    /// <summary>Players withdraw after every match that was made, too, which must not undo it. But one that was never read of is off.</summary>
    private async Task Forget(long player)
    {
        Take(seeker => seeker.PlayerId == player);
        if (await _broker.Clear(TopicRules.FoundOf(player))) _referee.CallOff(player);
    }

    /// <summary>Takes from the message only what the player chose; the rest is known better here.</summary>
    private Seeker? Read(Letter letter)
    {
        if (MatchJson.Read(letter.Payload, MatchJson.Default.Search) is not { } search) return null;
        return _database.Transact(db =>
        {
            var player = Players.OfRoot(db, letter.PlayerId);
            var deck = DeckShelf.InSlot(db, letter.PlayerId, search.deckNumber);
            if (player is null || deck is null || deck.CardNumbers().Any(card => _master.Today.CardOfNumber(card)?.ban_falg == 1)) return null;
            var rank = _master.Today.Class(player.OnlineClassId).class_number;
            return new Seeker(letter.Sender.ClientId, player.Id, deck.number, player.Name, deck.mg_card_id_general, rank, search.rankType == Unlimited, _time.GetUtcNow()) { Line = letter.Sender };
        });
    }
}
