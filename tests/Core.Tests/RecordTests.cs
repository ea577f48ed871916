using Kiban;
using Model;

namespace Core.Tests;

public class RecordTests
{
    public sealed class Sample
    {
        [Index(0)] public int number { get; set; }
        [Index(1)] public string? text { get; set; }
        [Index(2)] public bool flag { get; set; }
    }

    public sealed class Rich
    {
        [Index(0)] public Sample? nested { get; set; }
        [Index(1)] public List<Sample>? samples { get; set; }
        [Index(2)] public int[]? numbers { get; set; }
        [Index(3)] public DateTime time { get; set; }
        [Index(4)] public long big { get; set; }
        [Index(5)] public float small { get; set; }
        [Index(6)] public Config.BattleResult result { get; set; }
        public string hidden { get; set; } = "not written";
    }

    private const string SampleBytes = "1F000000 02000000 14000000 18000000 1E000000 07000000 02000000 6162 01";

    private static byte[] Hex(string text) => Convert.FromHexString(text.Replace(" ", ""));

    [Fact]
    public void A_record_has_exactly_the_agreed_bytes()
    {
        Assert.Equal(Hex(SampleBytes), IndexedRecord.Serialize(new Sample { number = 7, text = "ab", flag = true }));
        var read = IndexedRecord.Deserialize<Sample>(Hex(SampleBytes + "FFFF"))!;
        Assert.Equal((7, "ab", true), (read.number, read.text, read.flag));
        Assert.Equal(Hex("FFFFFFFF"), IndexedRecord.Serialize<Sample>(null));
        Assert.Null(IndexedRecord.Deserialize<Sample>(Hex("FFFFFFFF")));
    }

    [Fact]
    public void Every_kind_of_value_comes_back()
    {
        var time = DateTime.UnixEpoch.AddTicks(-1);
        var read = IndexedRecord.Deserialize<Rich>(IndexedRecord.Serialize(new Rich
        {
            samples = [new() { text = "" }, new() { text = "信長" }], numbers = [1, -2], time = time, big = long.MinValue, small = 0.5f, result = Config.BattleResult.DRAW, hidden = "",
        }))!;
        Assert.Null(read.nested);
        Assert.Equal(["", "信長"], read.samples!.Select(sample => sample.text));
        Assert.Equal([1, -2], read.numbers!);
        Assert.Equal((time, long.MinValue, 0.5f, Config.BattleResult.DRAW, "not written"), (read.time, read.big, read.small, read.result, read.hidden));
    }

    [Fact]
    public void An_older_record_reads_with_the_rest_at_its_defaults()
    {
        var read = IndexedRecord.Deserialize<Sample>(Hex("10000000 00000000 0C000000 07000000"))!;
        Assert.Equal((7, null, false), (read.number, read.text, read.flag));
    }

    [Fact]
    public void Bytes_changed_on_the_way_never_do_worse_than_being_refused()
    {
        var good = IndexedRecord.Serialize(new Rich { nested = new() { text = "ab" }, samples = [new(), new()], numbers = [1, 2, 3] });
        var random = new Random(1);
        for (var i = 0; i < 20_000; i++)
        {
            var bad = good.ToArray();
            for (var n = random.Next(1, 4); n > 0; n--) bad[random.Next(bad.Length)] = (byte)random.Next(256);
            try
            {
                IndexedRecord.Deserialize<Rich>(bad.AsSpan(0, random.Next(bad.Length + 1)));
            }
            catch (InvalidDataException)
            {
            }
        }
    }

    [Fact]
    public void An_account_keeps_in_its_file_all_but_what_only_the_server_knows()
    {
        var account = JsonHelper.FromJson<UpRoot>("""
            {"id":"1","created":null,"name":"信長","free_point":1200,"ug_root":{"id":"2","online_log":[1,0,2],"ug_ability_rank":{"mg_ability_rank_id_01":"3"},
            "ug_battle_invasion":{"mg_battle_invasion_id":"5","mg_class":{"id":"9"}}},"up_root_ex":{"user_id":"77"},"unknown":[{}]}
            """);
        Assert.Equal(("", "77", 2), (account.created, account.up_root_ex!.user_id, account.ug_root.online_log!.Count(won => won != 1)));
        var kept = IndexedRecord.Deserialize<UpRoot>(IndexedRecord.Serialize(account))!;
        Assert.Equal(("1", "信長", 1200, "2", "3", "5"),
            (kept.id, kept.name, kept.free_point, kept.ug_root.id, kept.ug_root.ug_ability_rank.mg_ability_rank_id_01, kept.ug_root.ug_battle_invasion.mg_battle_online_id));
        Assert.Null(kept.up_root_ex);
        Assert.Null(kept.ug_root.online_log);
    }

    [Fact]
    public void A_card_and_a_stage_keep_all_they_have_in_bytes()
    {
        var card = new MgCard
        {
            id = "5", card_number = "GW-42", ban_falg = 1, profile = "剣豪", warload_type = Config.CharacterType.NINJA, mg_card_color = new() { name = "白" },
            mg_card_warload1 = new() { name = "一の太刀", effect_priority = 40 }, mg_card_rarity = new() { name = "レア", sort = 3 }, card_ms_asset_manager = new() { bundle_name = "GW-42_card" },
        };
        Assert.Equal(JsonHelper.ToJson(card), JsonHelper.ToJson(IndexedRecord.Deserialize<MgCard>(IndexedRecord.Serialize(card))));
        var map = IndexedRecord.Deserialize<MgStageMap>(IndexedRecord.Serialize(new MgStageMap { field_info = "[0,1,4]", flip = true }))!;
        Assert.Equal(("[0,1,4]", true, 4), (map.field_info, map.flip, map.fieldInfoData[2]));
    }

    [Fact]
    public void A_card_reads_as_the_server_writes_it()
    {
        var card = JsonHelper.FromJson<List<MgCard>>("""[{"id":"5","card_number":"SR-12-2","type":2,"ban_flag":1,"mg_card_tactics1":{"action_order":0}}]""")[0];
        Assert.Equal((1, "SR-12", true), (card.ban_falg, card.CardNumber, card.IsHankei()));
        Assert.Contains("\"ban_flag\":1", JsonHelper.ToJson(card));
        Assert.Equal(card, new MgCard { id = "5", card_number = "GW-42" });
        Assert.False(new MgCard { type = Config.CardType.KEIRYAKU }.IsHankei());
        Assert.Equal("GW-42", new MgCard { card_number = "GW-42" }.CardNumber);
    }

    [Fact]
    public void Lists_travel_as_plain_arrays()
    {
        Assert.Equal("[]", JsonHelper.ToJsonArray<string>([]));
        Assert.Equal("""["GW-42","甲"]""", JsonHelper.ToJsonArray(["GW-42", "甲"]));
        Assert.Equal([0, 1, 4], new MgStageMap { field_info = "[0,1,4]" }.fieldInfoData);
        Assert.Empty(new UgDeck { mg_card_ids = "[broken" }.CardNumbers());
        Assert.Throws<System.Text.Json.JsonException>(() => JsonHelper.FromJson<List<UgCard>>(""));
    }
}
