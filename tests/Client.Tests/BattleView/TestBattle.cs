using Battle;
using Battle.View;
using Model;

namespace Client.Tests;

/// <summary>A battle on a table without a window. The player's taps are real ones; the other side is the computer.</summary>
internal sealed class TestBattle(int seed, Func<ICommander, ICommander>? lead = null, int lesson = 0) : BattleScene
{
    private const int Generals = 24;

    public new Table Table => base.Table;
    public Battle.Battle Battle => Table.Battle;
    public Person Person => Table.Person;
    public List<string> Lines { get; } = [];
    public bool IsOver { get; private set; }

    public async Task Open(Game game)
    {
        Join(game.Scenes);
        game.Stage.Add(this);
        await Load();
        Shown();
    }

    public static BattleSettings Settings(int seed, ICommander commander, Action<string> log)
    {
        var random = new LocalRandom(seed);
        return new()
        {
            First = Side(PlayerType.PLAYER, commander),
            Second = Side(PlayerType.NPC, new Computer()),
            LocalRandom = random,
            Log = log,
        };

        BattleSide Side(PlayerType type, ICommander leader)
        {
            var cards = Enumerable.Range(1, Generals).Select(i => General(i)).Concat(Enumerable.Range(1, 5).Select(i => Other(i))).ToList();
            random.Shuffle(cards);
            return new(type, leader, General(90), cards) { Name = type.ToString() };
        }
    }

    protected override Task<int> CastleRank() => Task.FromResult(1);

    protected override Task<BattleSettings> Prepare(ICommander person) => Task.FromResult(Settings(seed, lead?.Invoke(person) ?? person, Lines.Add) with { Lesson = lesson });

    protected override Task<string> Report(Outcome outcome)
    {
        IsOver = true;
        return Task.FromResult("First");
    }

    private static MgCard General(int number) => new()
    {
        id = $"GX-{number}", card_number = $"GX-{number}", name = $"武将{number}", type = Config.CardType.BUSYO, card_level = 1,
        warload_type = (Config.CharacterType)(number % 7), warload_action = 1 + number % 4, warload_power = 3 + number % 4, warload_life = 3 + number % 5,
        mg_card_warload1 = new(),
    };

    private static MgCard Other(int number) => number % 2 == 0
        ? new() { id = $"MX-{number}", card_number = $"MX-{number}", name = $"伝令{number}", type = Config.CardType.DENREI, mg_card_orderly1 = new() { action_cost = 1, action_order = 1 } }
        : new() { id = $"SX-{number}", card_number = $"SX-{number}", name = $"計略{number}", type = Config.CardType.KEIRYAKU, mg_card_tactics1 = new() { action_order = 1 } };
}
