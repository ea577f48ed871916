using Kiban;
using Model;

namespace Battle.Tests.Lines;

/// <summary>A small battle around one card. Nothing in it is left to chance.</summary>
sealed class Scene
{
    private int _number = 10;

    public Scene(int chance = 0, string? terrain = null)
    {
        Table = new("""
            . . . . .
            . . . . .
            . . . . .
            . . . . .
            . . . . .
            """, terrain, random: new([.. Enumerable.Repeat(chance, BattleRandom.Length)], 0), view: Watcher);
        Battle.CurrentTurn = 1;
        foreach (var side in Battle.Sides)
        {
            side.Deck.Cards.Clear();
            side.Deck.Cards.AddRange(Pile());
            side.Deck.Discard.AddRange(Pile()[..8]);
            side.Hand.Add([Card("GX-70"), Cards.Denrei("MX-70"), Cards.Keiryaku("SX-70"), Cards.Hankei("SX-71")]);
        }
    }

    public Table Table { get; }
    public Battle Battle => Table.Battle;
    public BattlePlayer Own => Table.First;
    public BattlePlayer Other => Table.Second;
    public Watcher Watcher { get; } = new();

    /// <summary>The units that are told of, and the sides that they came with.</summary>
    public Dictionary<BattleCharacter, string> Names { get; } = [];
    public Dictionary<BattleCharacter, int> Sides { get; } = [];

    public BattleCharacter this[string name] => Names.First(one => one.Value == name).Key;

    /// <summary>A general without a skill.</summary>
    public static MgCard Card(string number, Config.CharacterType type = Config.CharacterType.ASHIGARU, string rarity = "コモン", int action = 4) => new()
    {
        id = number, card_number = number, name = number, type = Config.CardType.BUSYO, card_level = 1,
        warload_type = type, warload_action = action, warload_power = 4, warload_life = 30, mg_card_rarity = new() { name = rarity },
        mg_card_warload1 = new() { effect_priority = 50 },
    };

    public BattleCharacter Put(string name, BattlePlayer side, int x, int y, MgCard? card = null)
    {
        var unit = side.CreateBusyo(card ?? Card($"GX-{++_number}"), new(x, y));
        unit.IsInitialBusyo = true;
        return Tell(unit, name);
    }

    public BattleCharacter PutLeader(string name, BattlePlayer side, int x, int y, MgCard? card = null)
    {
        side.Taisyo = new(Battle, side, card ?? Card($"GX-{++_number}"), true) { IsInitialBusyo = true };
        Battle.BattleMap.SetCharacter(side.Taisyo, new(x, y));
        return Tell(side.Taisyo, name);
    }

    public static void Done(Task task)
    {
        Assert.True(task.IsCompleted, "It waits for somebody.");
        task.GetAwaiter().GetResult();
    }

    private BattleCharacter Tell(BattleCharacter unit, string name)
    {
        Names[unit] = name;
        Sides[unit] = unit.Player.Index;
        return unit;
    }

    private static List<MgCard> Pile()
    {
        var cards = new List<MgCard>();
        for (var i = 0; i < 4; i++)
        {
            var (ninja, christian, second) = (Card($"GX-8{i}", Config.CharacterType.NINJA), Card($"GX-7{i}"), Card($"GX-6{i}"));
            (christian.christian_flag, second.card_level) = (1, 2);
            cards.AddRange([ninja, christian, second, Cards.Denrei($"MX-8{i}"), Cards.Keiryaku($"SX-8{i}")]);
        }
        return cards;
    }
}

/// <summary>Looks on while the battle goes on.</summary>
sealed class Watcher : IBattleView
{
    public Action<BattleEvent> Look { get; set; } = _ => { };

    public Task Show(BattleEvent shown)
    {
        Look(shown);
        return Task.CompletedTask;
    }
}
