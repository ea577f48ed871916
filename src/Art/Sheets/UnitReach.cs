using static Kiban.Config;

namespace Art.Sheets;

/// <summary>Which cells a unit type enters and strikes, counted from its own: for the pictures that tell it. A test holds it against the rules.</summary>
static class UnitReach
{
    public static bool Moves(CharacterType unit, int x, int y) => unit switch
    {
        CharacterType.KIHEI => IsStraight(x, y) && Steps(x, y) <= 2,
        CharacterType.YUMISYU or CharacterType.TEPPOU => Steps(x, y) == 1,
        _ => Math.Abs(x) <= 1 && Math.Abs(y) <= 1,
    };

    public static bool Strikes(CharacterType unit, int x, int y) => unit switch
    {
        CharacterType.YUMISYU => Steps(x, y) == 2,
        CharacterType.TEPPOU => IsStraight(x, y) && Steps(x, y) is 1 or 2,
        _ => Steps(x, y) == 1,
    };

    private static int Steps(int x, int y) => Math.Abs(x) + Math.Abs(y);

    private static bool IsStraight(int x, int y) => x == 0 || y == 0;
}
