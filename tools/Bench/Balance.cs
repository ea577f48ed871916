using Battle;
using Kiban;
using Model;
using Server.Master;

namespace Bench;

/// <summary>
/// Tells whether the game is fair: how often each colour, leader, card and stored deck wins when the computer plays both sides.
/// All but the stored decks are judged by decks made by chance, leaders and cards as if all colours were equal.
/// </summary>
internal sealed class Balance(MasterData master)
{
    private const string Table = "balance.tsv";

    /// <summary>Boards for two people give neither side the better ground.</summary>
    private readonly Duels _duels = new(master, master.Stages.FindAll(stage => stage.online));

    /// <summary>Score is the first side's: 1 for a victory, ½ for a draw.</summary>
    private sealed record Game(List<MgCard> First, List<MgCard> Second, double Score, int Turns, string End);

    /// <summary>What something has made of its games.</summary>
    private readonly record struct Tally(int Games, double Score)
    {
        public double Percent => 100 * Score / Games;

        public static Tally operator +(Tally tally, double score) => new(tally.Games + 1, tally.Score + score);
    }

    public static Task<string> Measure(Options options)
    {
        var balance = new Balance(MasterData.Load(DateOnly.FromDateTime(DateTime.Today)));
        return Task.FromResult(balance.Run(options.Number("seed", 1), options.Number("count", 100_000)));
    }

    private string Run(int seed, int count)
    {
        var games = Play(seed, count, new RandomDecks(master).Make);
        var scores = Scores(games).ToList();
        var colors = Count(scores, Color);
        var fair = scores.ConvertAll(one => (one.Deck, Score: one.Score + 0.5 - colors[Color(one.Deck)].Percent / 100));
        var stored = StoredDecks();
        var contest = Play(seed, count, random => random.Pick(stored).Cards);

        using (var table = new StreamWriter(Table))
        {
            Write(table, "color", colors, color => Config.colors[color]);
            Write(table, "deck", Count(Scores(contest), deck => deck), deck => stored.Find(one => one.Cards == deck).Name);
            Write(table, "leader", Count(fair, deck => deck[0]), Name);
            Write(table, "card", Count(fair.SelectMany(one => one.Deck.Skip(1), (one, card) => (card, one.Score)), card => card), Name);
        }
        var ends = games.CountBy(game => game.End).OrderBy(end => end.Key).Select(end => $"{end.Key} {100.0 * end.Value / count:0.0} %");
        var shares = colors.Select(color => $"{Config.colors[color.Key]} {color.Value.Percent:0.0} %");
        var turns = games.Select(game => game.Turns).Order().ToArray();
        return $"{turns.Average():0.0} turns on average, eight of ten from {turns[count / 10]} to {turns[count * 9 / 10]}, ended by {string.Join(", ", ends)}; the first seat wins {100 * games.Average(game => game.Score):0.0} %, " +
            $"{string.Join(", ", shares)}; all others are in {Table}";
    }

    /// <summary>Any two decks meet twice, once in each seat.</summary>
    private List<Game> Play(int seed, int count, Func<LocalRandom, List<MgCard>> choose) =>
    [
        .. ParallelEnumerable.Range(0, count).Select(index =>
        {
            var random = new LocalRandom(seed + index / 2);
            var (one, other) = (choose(random), choose(random));
            return index % 2 == 0 ? Play(random, one, other) : Play(random, other, one);
        }),
    ];

    private Game Play(LocalRandom random, List<MgCard> first, List<MgCard> second)
    {
        var (battle, fault) = _duels.Play(random, first, second);
        if (fault != null) throw new InvalidOperationException(fault);
        var score = battle.Outcome.Phase switch
        {
            BattlePhase.RESULT_PLAYER_WIN => 1,
            BattlePhase.RESULT_ENEMY_WIN => 0,
            _ => 0.5,
        };
        var end = score == 0.5 ? "draw" : battle.Sides.Any(side => side.Taisyo!.IsDead) ? "leader" : "morale";
        return new(first, second, score, battle.CurrentTurn, end);
    }

    private static IEnumerable<(List<MgCard> Deck, double Score)> Scores(List<Game> games) =>
        games.SelectMany(game => new[] { (game.First, game.Score), (game.Second, 1 - game.Score) });

    private static Dictionary<TKey, Tally> Count<TFrom, TKey>(IEnumerable<(TFrom From, double Score)> scores, Func<TFrom, TKey> key) where TKey : notnull =>
        scores.AggregateBy(one => key(one.From), default(Tally), (tally, one) => tally + one.Score).ToDictionary();

    private static string Color(List<MgCard> deck) => deck.Find(card => card.mg_card_color_id != Config.COLOR_WHITE)!.mg_card_color_id;

    private static string Name(MgCard card) => $"{card.card_number} {card.name}";

    /// <summary>Those of new players, of the computer, and of the lessons. Their leaders are named first.</summary>
    private List<(string Name, List<MgCard> Cards)> StoredDecks() =>
        master.Starters.Values.Concat(master.ComputerDecks).DistinctBy(deck => deck.mg_card_ids)
        .Select(deck => (deck.name, deck.CardNumbers().Select(number => master.CardOfNumber(number)!).ToList())).ToList();

    private static void Write<TKey>(StreamWriter table, string kind, Dictionary<TKey, Tally> tallies, Func<TKey, string> name) where TKey : notnull
    {
        foreach (var (key, tally) in tallies.OrderByDescending(one => one.Value.Percent)) table.WriteLine($"{kind}\t{name(key)}\t{tally.Percent:0.0}\t{tally.Games}");
    }
}
