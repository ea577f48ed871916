using Kiban;
using Model;

namespace Battle.Tests;

/// <summary>
/// A battle set up from a diagram. Each letter is a unit, capitals for the first side and small ones for the second:
/// A ashigaru, K kihei, Y yumisyu, G teppou, S souhei, M koshimoto, N ninja, T the leader.
/// </summary>
public sealed class Table
{
    private const string Letters = "AKYGSMNT";

    public Table(string board, string? terrain = null, MgCard? card = null, PlayerType foe = PlayerType.ENEMY, ICommander? commander = null, IBattleView? view = null,
        BattleRandom? random = null)
    {
        Log = new();
        Battle = new(new()
        {
            First = new(PlayerType.PLAYER, commander ?? Commander, Cards.Busyo("GX-90"), Cards.Deck()),
            Second = new(foe, new ScriptedCommander(), Cards.Busyo("GX-91"), Cards.Deck()),
            Terrain = terrain == null ? new TerrainType[25] : Ground(terrain),
            LocalRandom = new(1),
            Random = random,
            View = view ?? Log,
            Log = line => Lines.Add(line),
        }) { CurrentTurn = 2 };
        var number = 0;
        foreach (var (pos, letter) in Read(board).Where(cell => char.IsLetter(cell.Letter)))
        {
            var side = Battle.Sides[char.IsUpper(letter) ? 0 : 1];
            var type = (Config.CharacterType)Letters.IndexOf(char.ToUpper(letter));
            if (type == Config.CharacterType.TAISYO)
            {
                side.Taisyo = new(Battle, side, side.TaisyoCard, true) { IsInitialBusyo = true };
                Battle.BattleMap.SetCharacter(side.Taisyo, pos);
            }
            else
            {
                side.CreateBusyo(card ?? Cards.Busyo($"GX-{++number:00}", type), pos).IsInitialBusyo = true;
            }
        }
        Battle.UpdateVision();
    }

    public Battle Battle { get; }
    public LogView Log { get; }
    /// <summary>Decides for the first side.</summary>
    public ScriptedCommander Commander { get; } = new();
    public List<string> Lines { get; } = [];
    public BattlePlayer First => Battle.Sides[0];
    public BattlePlayer Second => Battle.Sides[1];
    public BattleMap Map => Battle.BattleMap;

    /// <summary>The unit on a cell.</summary>
    public BattleCharacter this[int x, int y] => Map.GetCharacter(new CellPosition(x, y)) ?? throw new InvalidOperationException($"Nobody on ({x}, {y}).");

    /// <summary>A shared table that begins with these numbers; only ones follow.</summary>
    public static BattleRandom Draws(string digits) => new([.. digits.PadRight(BattleRandom.Length, '1').Select(digit => digit - '0')], 0);

    /// <summary>The cells marked with x.</summary>
    public static BoardGrid Grid(string diagram)
    {
        var grid = BoardGrid.Empty;
        foreach (var (pos, letter) in Read(diagram))
            if (letter == 'x') grid |= pos;
        return grid;
    }

    /// <summary>A set of cells as a diagram, so that a failing test shows where it differs.</summary>
    public static string Draw(BoardGrid grid) => string.Join("\n",
        Enumerable.Range(1, 5).Select(y => string.Join(" ", Enumerable.Range(1, 5).Select(x => grid[new(x, y)] ? "x" : "."))));

    public static void Same(string diagram, BoardGrid grid) => Assert.Equal(Draw(Grid(diagram)), Draw(grid));

    private static TerrainType[] Ground(string diagram) => [.. Read(diagram).Select(cell => cell.Letter switch
    {
        'w' => TerrainType.WOODS,
        'c' => TerrainType.CASTLE,
        'v' => TerrainType.VILLAGE,
        '~' => TerrainType.RIVER,
        'f' => TerrainType.FLAME,
        _ => TerrainType.FLAT,
    })];

    private static IEnumerable<(CellPosition Pos, char Letter)> Read(string diagram)
    {
        var letters = diagram.Where(letter => !char.IsWhiteSpace(letter)).ToArray();
        Assert.Equal(25, letters.Length);
        return letters.Select((letter, i) => (new CellPosition(i % 5 + 1, i / 5 + 1), letter));
    }
}
