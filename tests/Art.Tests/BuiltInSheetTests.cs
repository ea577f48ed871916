using Art.Lessons;
using Art.Scenes;
using Art.Sheets;
using Battle;
using Kiban;

namespace Art.Tests;

public class BuiltInSheetTests
{
    private static readonly string[] Colours = ["Red", "Blue", "Green", "White", "Black", "Yellow"];
    private static readonly string[] ColourWords = ["red", "blue", "green", "white", "black", "yellow"];

    private static IEnumerable<string> Numbered(string name, int count, int from = 1) => Enumerable.Range(from, count).Select(n => string.Format(name, n));

    /// <summary>The names that the game asks for.</summary>
    private static readonly Dictionary<string, IEnumerable<string>> Wanted = new(Colours.Select(colour =>
        KeyValuePair.Create<string, IEnumerable<string>>($"card_frame/{colour}", [$"card-color_{colour}", $"card_color_{colour}_2", $"card_color_{colour}_3"])))
    {
        ["Battle/card"] =
        [
            "card-common", "card-uncommon", "card-rare", "card-legend", "soldier_principal", "soldier_general", "soldier_feudalluck", "soldier_equestrian", "soldier_bow",
            "soldier_gun", "soldier_priest", "soldier_servant", "soldier_ninja", "card-icon_hankei", "card-icon_keiryaku", "card-number_plus", "card-number_minus",
            .. Numbered("card-number_{0}_up", 20, 0), .. Numbered("card-number_{0}_down", 20, 0),
        ],
        ["Battle/battle"] =
        [
            "battle_part_nameA02", "battle_part_nameB01", "simple_status_01", "simple_status_02", "battle_part_sunny", "battle_part_sunny night", "battle_part_clouding",
            "battle_part_rain", "battle_part_thunder", "battle_part_mist", .. Numbered("battle-part_weather-text{0:D2}", 3),
        ],
        ["Battle/turn"] = ["turnstart_makimono01", .. Numbered("turnstart_number{0:D2}", 10), .. Numbered("turnstart_weathertext{0:D2}", 3)],
        ["Battle/parameter"] = [.. Numbered("atk_{0}_act", 10, 0), .. Numbered("act_{0}_act", 10, 0)],
        ["Battle/order"] = ["order_blue", "order_red", "order_unknown"],
        ["Battle/battle_order"] = [.. Numbered("battle_part_order_player{0:D2}", 12), .. Numbered("battle_part_order_enemy{0:D2}", 12), .. Numbered("battle_part_order_end{0:D2}", 12)],
        ["Battle/battle_jinkei"] = ["form_unk_icon", .. "ABCD".Select(letter => $"form{letter}_icon"), .. "ABCD".Select(letter => $"form{letter}_name")],
        ["Battle/handuse"] = ["combat_text_up_01"],
        ["Battle/nobori"] = Numbered("nobori{0:D2}", 5),
        ["Battle/combat"] = ["combat_correction_brush_blue", "combat_correction_brush_red"],
        ["sp/battle"] =
        [
            .. Numbered("move_arrow_{0:D2}", 3), .. Numbered("move_arrow_{0:D2}light", 3), .. Numbered("attack_arrow_{0:D2}", 3), .. Numbered("attack_arrow_{0:D2}light", 3),
            .. Numbered("arrow_{0:D2}line", 3),
        ],
        ["sp/common"] = ["move_normal", "move_equestrian", "move_bow", "move_gun"],
        ["sp/battle_result"] = ["result_win", "result_lose", "result_draw"],
        ["icons"] =
        [
            .. Numbered("online_menu_lank_{0:D2}", 10), .. Numbered("online_menu_lank_{0:D2}big", 10), .. Numbered("invasion_menu_lank_{0:D2}", 10),
            .. Numbered("invasion_menu_lank_{0:D2}big", 10), .. Numbered("deck_edit_{0}", 12), .. Numbered("deck_edit_{0}unused", 12),
        ],
        ["deck_list"] = ["deck_edit_unused", .. ColourWords.Select(colour => $"deck_edit_{colour}")],
        ["kaihatsu_village"] = Numbered("village0{0}", 4),
        ["kaihatsu_city"] = Numbered("city0{0}", 4),
        ["kaihatsu_castle"] = Numbered("castle0{0}", 4),
        ["mission"] = new[] { "daily", "weekly", "ordinary", "limit" }.Select(kind => $"mission_button_{kind}"),
        ["matching"] = ColourWords.Select(colour => $"invasion_menu_status_{colour}"),
    };

    [Fact]
    public void Every_sheet_holds_the_sprites_that_the_game_asks_for()
    {
        var drawn = BuiltIn.Sheets.ToDictionary(sheet => sheet.Name, sheet => sheet.Sprites.Select(sprite => sprite.Name).ToHashSet());

        var missing = Wanted.SelectMany(sheet => sheet.Value.Where(name => !drawn.GetValueOrDefault(sheet.Key, []).Contains(name)).Select(name => $"{sheet.Key}: {name}"));

        Assert.Empty(missing);
    }

    [Fact]
    public void Sprites_are_known_by_name_alone() =>
        Assert.Empty(BuiltIn.Sheets.SelectMany(sheet => sheet.Sprites).GroupBy(sprite => sprite.Name).Where(same => same.Count() > 1).Select(same => same.Key));

    [Fact]
    public void Pictures_tell_the_reach_and_the_ground_that_the_rules_know()
    {
        var middle = new CellPosition(3, 3);
        foreach (var unit in Enum.GetValues<Config.CharacterType>())
        {
            Assert.Equal(Reach.Move(unit, wide: false, middle) - middle, Cells(UnitReach.Moves, unit));
            Assert.Equal(Reach.Attack(unit, wide: false, middle), Cells(UnitReach.Strikes, unit));
        }
        Assert.Equal(Enum.GetNames<TerrainType>(), Terrain.Kinds.Select(ground => ground.Name.ToUpperInvariant()));
        Assert.Equal(Enum.GetValues<TerrainType>().Select(TerrainEffect.Of), ManualPictures.Grounds.Select(ground => new TerrainEffect(ground.Sight, ground.Defence, ground.Life)));

        BoardGrid Cells(Func<Config.CharacterType, int, int, bool> isIn, Config.CharacterType unit) =>
            BoardGrid.Where(cell => isIn(unit, cell.X - middle.X, cell.Y - middle.Y)) - middle;
    }
}
