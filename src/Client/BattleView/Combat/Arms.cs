using static Kiban.Config;

namespace Battle.View;

/// <summary>What a unit strikes with: its picture and its sound.</summary>
internal readonly record struct Arms(string Picture, string Sound)
{
    private static readonly Arms Lord = new("attackTaisyo", "se_053"), Lady = new("attackHimesyo", "se_053");

    private static readonly Dictionary<CharacterType, Arms> Table = new()
    {
        [CharacterType.ASHIGARU] = new("attackAshigaru", "se_048"),
        [CharacterType.KIHEI] = new("attackKihei", "se_053"),
        [CharacterType.YUMISYU] = new("attackYumisyu", "se_045"),
        [CharacterType.TEPPOU] = new("attackTeppou", "se_050"),
        [CharacterType.SOUHEI] = new("attackSouhei", "se_042"),
        [CharacterType.KOSHIMOTO] = new("attackKoshimoto", "se_053"),
        [CharacterType.NINJA] = new("attackNinja", "se_054"),
    };

    public static Arms Of(BattleCharacter unit)
    {
        if (unit.IsGunnerLike) return Table[CharacterType.TEPPOU];
        return Table.TryGetValue(unit.CharacterType, out var arms) ? arms : unit.Card.sex == CharacterSex.MALE ? Lord : Lady;
    }
}
