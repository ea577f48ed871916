using Battle;
using Kiban;
using Microsoft.Extensions.Time.Testing;
using Model;
using Server.Decks;
using Server.Master;

namespace Server.Tests;

public sealed class MasterDataTests
{
    private static readonly string Source = Path.Combine(AppContext.BaseDirectory, "Master", "Data");
    private static readonly MasterData Master = MasterData.Load(new DateOnly(2025, 1, 1));

    [Fact]
    public void The_data_in_the_repository_keeps_every_rule() => Assert.NotEmpty(Master.Cards);

    [Fact]
    public void Stages_have_a_sign_for_each_kind_of_ground() => Assert.Equal(Enum.GetValues<TerrainType>().Length, Words.Terrain.Count);

    [Fact]
    public void The_cards_survive_the_way_to_the_game()
    {
        var read = JsonHelper.FromJson<List<MgCard>>(JsonHelper.ToJson(Master.Cards.ToList()));

        var second = read.Single(card => card.card_number == "GU-23");
        Assert.Equal("第六天魔王", second.mg_card_warload1!.name);
        Assert.Equal("青", second.mg_card_color.name);
        Assert.Equal(read.Single(card => card.card_number == "GU-22").upgrade_card_number, second.upgrade_card_number);
        Assert.Equal(Master.Cards.Count, read.DistinctBy(card => card.id).Count());
    }

    [Fact]
    public void An_event_is_always_on_and_begins_anew_each_month()
    {
        var masters = Enumerable.Range(0, 4).Select(month => MasterFiles.Read(Source, new DateOnly(2025, 1, 31).AddMonths(month))).ToList();

        Assert.Equal(4, masters.Select(master => master.Campaign!.id).Distinct().Count());
        Assert.Equal([0, 1, 2], masters.Take(3).Select(master => master.Campaign!.match_type).Order());
        Assert.Equal("2025-02-28", masters[1].CampaignMissions[0].misson_date_end);
    }

    [Theory]
    [InlineData("2025-06-30", 3)]
    [InlineData("2025-07-01", 0)]
    public void Packs_are_new_for_three_months(string day, int packs) =>
        Assert.Equal(packs, MasterFiles.Read(Source, DateOnly.Parse(day)).Packs.Count(pack => pack.new_flag == 1));

    [Fact]
    public void A_server_that_can_t_read_the_tables_of_a_newer_game_goes_on_with_its_own()
    {
        var (time, isNewer) = (new FakeTimeProvider(), false);
        var almanac = new Almanac(_ => isNewer ? throw new MasterDataException(["a new kind of mission"]) : Master, time);
        Assert.Same(Master, almanac.Today);
        isNewer = true;
        time.Advance(TimeSpan.FromDays(1));
        Assert.Same(Master, almanac.Today);
    }

    [Fact]
    public void New_players_of_every_colour_can_save_the_deck_they_start_with()
    {
        Assert.Equal(6, Master.Starters.Count);
        Assert.All(Master.Starters.Values, deck =>
        {
            var owned = deck.CardNumbers().Select(number => Master.CardOfNumber(number)!.id).CountBy(id => id).ToDictionary();
            Assert.Null(DeckCalls.Broken(deck, Master, owned));
        });
    }

    [Theory]
    [InlineData("generals/blue.tsv", "\t織田信長\tおだ のぶなが\t男\t騎馬\t5", "\t織田信長\tおだ のぶなが\t男\t騎馬\tx", "GU-22")]
    [InlineData("generals/blue.tsv", "GU-02\t", "GU-01\t", "generals/blue.tsv line 3, GU-01: there is such a row already")]
    [InlineData("messengers.tsv", "number\trarity", "number\tonline", "messengers.tsv line 2, MW-01: online \"C\" is unknown")]
    [InlineData("rarities.tsv", "コモン\t30", "\t30", "rarities.tsv line 2, : name must be given")]
    [InlineData("notices.tsv", "2024-01-01", "2024-13-01", "published is no date")]
    [InlineData("missions.tsv", "カードで戦う\t5", "カードで戦う\t0", "target is 0, but must be at least 1")]
    [InlineData("decks.txt", "[starter-red]", "[starter-blue]", "decks.txt [starter-blue]: it needs a name that no other has")]
    [InlineData("generals/red.tsv", "GR-30\t2", "GR-30\t1", "GR-29, GR-30: 猿飛佐助 must be one card, or a general's levels 1 and 2")]
    [InlineData("generals/white.tsv", "\t細川藤孝\t", "\t細川幽斎\t", "GW-01 足利義輝: the text must name 細川幽斎")]
    [InlineData("stratagems.tsv", "SW-04\t", "SW-40\t", "SW: cards are numbered from 01 without a gap")]
    [InlineData("stages.txt", "川橋川橋川", "川橋川川川", "stages.txt [kawanakajima]: two players would see different boards")]
    [InlineData("decks.txt", "前田利家×2", "前田利家×3", "decks.txt [starter-blue]: more than 2 of 前田利家")]
    [InlineData("decks.txt", "前田利家×2", "真田幸村×2", "decks.txt [starter-blue]: 真田幸村 is of another colour")]
    public void A_broken_rule_is_told_with_its_row(string file, string text, string changed, string fault)
    {
        var folder = Directory.CreateTempSubdirectory("master");
        try
        {
            foreach (var path in Directory.GetFiles(Source, "*", SearchOption.AllDirectories))
            {
                var copy = Path.Combine(folder.FullName, Path.GetRelativePath(Source, path));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(path, copy);
            }
            var broken = Path.Combine(folder.FullName, file);
            Assert.Contains(text, File.ReadAllText(broken));
            File.WriteAllText(broken, File.ReadAllText(broken).Replace(text, changed));

            var exception = Assert.Throws<MasterDataException>(() => MasterFiles.Read(folder.FullName, new DateOnly(2025, 1, 1)));

            Assert.Contains(exception.Faults, told => told.Contains(fault));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
