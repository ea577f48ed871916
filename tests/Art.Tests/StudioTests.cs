using Art.Delivery;
using Kiban;
using Model;

namespace Art.Tests;

public sealed class StudioTests : IDisposable
{
    private const string Password = "a password";
    private readonly string _folder = Directory.CreateTempSubdirectory("studio").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private static MgCard Card(string number, int type, string name)
    {
        MsAssetManager Picture(string use) => new() { bundle_name = $"{number}_{use}" };
        return new()
        {
            id = number, card_number = number, type = type, name = name, card_level = 1,
            card_ms_asset_manager = Picture("card"), card_viewer_ms_asset_manager = Picture("viewer"), card_name_ms_asset_manager = Picture("name"),
            effect_name_ms_asset_manager = Picture("effect"), card_icon_ms_asset_manager = Picture("icon"), card_character_ms_asset_manager = Picture("character"),
            card_cutin_ms_asset_manager = Picture("cutin"), card_cutin_enemy_ms_asset_manager = Picture("cutin_enemy"),
        };
    }

    private static StudioOrder Order(params MgCard[] cards) => new(
        cards,
        [new() { mg_stage_map = new() { field_info = "[0,1,2,3,4,5,6,7,8,9,10,11]", map_ms_asset_manager = new() { bundle_name = "map_here" } } }],
        [new() { name = "箱", pack_ms_asset_manager = new() { filename = "pack_a" }, mg_pack_card = [new() { mg_card_id = cards[0].id }] }],
        [("Adventure/one.txt", [1, 2, 3])]);

    private string[] Names(string bundle)
    {
        using var pack = AssetPack.OpenBundle(Path.Combine(_folder, bundle), Password);
        return [.. pack.FileNames.Select(name => Path.GetFileNameWithoutExtension(name)).Distinct()];
    }

    private Dictionary<string, DateTime> Times() => Directory.GetFiles(_folder).ToDictionary(file => Path.GetFileName(file), File.GetLastWriteTimeUtc);

    [Fact]
    public async Task Delivers_what_cards_stages_and_packs_link_to_and_redraws_only_what_changed()
    {
        MgCard general = Card("GR-01", Config.CardType.BUSYO, "甲"), letter = Card("MU-02", Config.CardType.DENREI, "乙");
        await Studio.Deliver(Order(general, letter), _folder, Password);

        foreach (var card in new[] { "GR-01", "MU-02" })
            Assert.Superset(new[] { "card", "viewer", "name", "effect", "icon", "character", "cutin", "cutin_enemy" }.Select(use => $"{card}_{use}").ToHashSet(), Names($"card-{card.ToLowerInvariant()}").ToHashSet());
        Assert.Superset(new HashSet<string> { "map_here", "pack_a", "pack_a_thumb" }, Names("resources").ToHashSet());
        Assert.Contains("tutorial_c1_op01", Names("tutorialbattle"));
        Assert.Equal(["GR-01_card", "MU-02_card", "GR-01_name", "MU-02_name"], Names("thumb_card"));

        var first = Times();
        await Studio.Deliver(Order(general, letter), _folder, Password);
        Assert.Equal(first, Times());

        foreach (var file in new[] { "card-gr-01", "SE.acb" })
        {
            var bytes = File.ReadAllBytes(Path.Combine(_folder, file));
            bytes[0] ^= 1;
            File.WriteAllBytes(Path.Combine(_folder, file), bytes);
        }
        File.Delete(Path.Combine(_folder, "SV_MALE.acb"));
        await Studio.Deliver(Order(general, letter), _folder, Password);
        Assert.Contains("GR-01_card", Names("card-gr-01"));
        foreach (var sheet in new[] { "SE", "SV_MALE" })
            using (new CueSheet(Path.Combine(_folder, sheet + ".acb"), null)) { }
        first = Times();

        letter.name = "丙";
        await Studio.Deliver(Order(general, letter), _folder, Password);
        var second = Times();
        Assert.Equal(["card-mu-02", "icon_card", "resources", "thumb_card"], first.Keys.Where(file => second[file] != first[file]).Order(StringComparer.Ordinal));

        await Studio.Deliver(Order(general), _folder, Password);
        Assert.False(File.Exists(Path.Combine(_folder, "card-mu-02")));
    }
}
