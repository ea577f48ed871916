using Kiban;

namespace Battle.Tests;

/// <summary>
/// Two units face to face from one line: "K2/5 > T3/9-1 night" is an own cavalryman with power 2 and life 5
/// that attacks a leader with power 3 and life 9, one point of which is lost, at night. With &lt; it is attacked.
/// </summary>
public sealed class Bout
{
    public Bout(string line, string number = "GX-01")
    {
        var words = line.Split(' ');
        var (my, other) = (words[0], words[2]);
        // An archer needs a cell between itself and whom it shoots at.
        var gap = my[0] == 'Y';
        Table = new($"""
            {(other[0] == 'T' ? '.' : 't')} . . . .
            . . {(gap ? char.ToLower(other[0]) : '.')} . .
            . . {(gap ? '.' : char.ToLower(other[0]))} . .
            . . {my[0]} . .
            {(my[0] == 'T' ? '.' : 'T')} . . . .
            """, random: Table.Draws(""));
        Foe = Table[3, gap ? 2 : 3];
        Me = Table[3, 4];
        Become(Me, number);
        Set(Me, my);
        Set(Foe, other);
        IsAttacker = words[1] == ">";
        foreach (var word in words[3..]) Change(word);
    }

    public Table Table { get; }
    public Battle Battle => Table.Battle;
    public BattleCharacter Me { get; }
    public BattleCharacter Foe { get; }
    public bool IsAttacker { get; }

    /// <summary>The unit goes on as this card.</summary>
    public static void Become(BattleCharacter unit, string number)
    {
        if (!unit.IsTaisyo) unit.RankUp(Cards.Busyo(number, unit.CharacterType)).GetAwaiter().GetResult();
    }

    private static void Set(BattleCharacter unit, string text)
    {
        var numbers = Array.ConvertAll(text[1..].Split('/', '-'), int.Parse);
        unit.AddBuffPower(numbers[0] - unit.Power, Turns.Forever, null);
        unit.AddBuffLife(numbers[1] - unit.Life, Turns.Forever, null);
        if (numbers.Length > 2) unit.AddLife(-numbers[2]);
    }

    private void Change(string word)
    {
        switch (word)
        {
            case "night": Battle.CurrentTime = TimeType.NIGHT; break;
            case "rain": Battle.SetWeather(WeatherType.RAINY, 9); break;
            case "castle": foreach (var unit in new[] { Me, Foe }) Battle.BattleMap.GetCell(unit.Pos).TerrainType = TerrainType.CASTLE; break;
            case "helped": Me.Player.CreateBusyo(Cards.Busyo("GX-70", Config.CharacterType.SOUHEI), new(2, Me.Pos.Y)); break;
            case "guarded": Foe.Player.CreateBusyo(Cards.Busyo("GX-71"), new(2, Foe.Pos.Y)); break;
            case "veteran": Foe.Card.card_level = 2; break;
            case "rare": Foe.Card.mg_card_rarity.name = "レア"; break;
            case "tired": Me.Player.Deck.Cards.RemoveRange(0, 22); break;
            case "full": Me.Player.Hand.Add(Cards.Deck(5)); break;
            default: throw new ArgumentException(word);
        }
    }
}
