using Kiban;
using Model;
using Server.Accounts;

namespace Server.Master;

/// <summary>All of the game that is the same for every player: the cards, the places, the prices.</summary>
public sealed class MasterData
{
    public required List<MgCard> Cards { get; init; }
    public required List<MgCardRarity> Rarities { get; init; }
    public required List<MgStage> Stages { get; init; }
    public required List<MgClass> Classes { get; init; }
    public required List<MgAbilityRank> AbilityRanks { get; init; }
    public required List<MgPack> Packs { get; init; }
    public required List<MgMission> Missions { get; init; }
    public required List<MgScenario> Scenarios { get; init; }
    /// <summary>The lessons' stories and the names that all stories use, as the game installs them.</summary>
    public IReadOnlyList<(string Path, byte[] Bytes)> StoryFiles { get; init; } = [];
    public required List<MpInfo> Notices { get; init; }
    public IReadOnlyDictionary<string, string> NoticePictures { get; init; } = new Dictionary<string, string>();
    public required MgAdjust Adjust { get; init; }

    /// <summary>Weather tables by id; "invasion" and "online" are those of the two kinds of battle.</summary>
    public required Dictionary<string, List<MgWeatherRatio>> Weather { get; init; }

    /// <summary>The event that is on, with its stages or opponents and its missions.</summary>
    public MgCampaign? Campaign { get; init; }
    public List<InvasionResult> CampaignStages { get; init; } = [];

    /// <summary>What a new player of each colour starts with.</summary>
    public required Dictionary<string, UgDeck> Starters { get; init; }
    public int StartingKoban { get; init; } = 1000;

    /// <summary>Opponents for an invasion that the computer plays, each with the deck that it defends.</summary>
    public required List<InvasionResult> ComputerPlayers { get; init; }

    /// <summary>All decks that the computer plays, and those that it lends for the lessons.</summary>
    public required List<UgDeck> ComputerDecks { get; init; }

    /// <summary>Reads and checks the data files, for the events of that day.</summary>
    /// <exception cref="MasterDataException">Something is broken; it tells each row and rule.</exception>
    public static MasterData Load(DateOnly day) => MasterFiles.Read(Path.Combine(AppContext.BaseDirectory, "Master", "Data"), day);

    /// <summary>Rewards for event points, lowest first.</summary>
    public List<MgMission> CampaignMissions => [.. Missions.Where(mission => mission.mission_number == (int)MissionType.CAMPAIGN).OrderBy(mission => mission.number)];

    public MgCard? Card(string id) => CardsById.GetValueOrDefault(id);

    public MgCard? CardOfNumber(string number) => CardsByNumber.GetValueOrDefault(number);

    public int BuyPrice(MgCard card) => Rarity(card).card_buy_ms_purchase_item!.point;

    public int SellPrice(MgCard card) => Rarity(card).card_sell_ms_purchase_item!.point;

    /// <summary>How far the player's city, village or castle has grown.</summary>
    public MgAbilityRank Rank(Player player, Config.AbilityType type) => FindRank(type, player.Rank(type))!;

    public MgAbilityRank? FindRank(Config.AbilityType type, int rank) => AbilityRanks.Find(step => step.type == type && step.rank == rank);

    public MgClass Class(string id) => ClassesById[id];

    public MgClass FirstClass(ClassType type) => Ladder(type).First();

    /// <summary>The class so many steps up, or down, from this one; this one at the ladder's end.</summary>
    public MgClass Step(MgClass from, int steps) =>
        Classes.Find(rank => rank.battle_type == from.battle_type && rank.class_number == from.class_number + steps) ?? from;

    /// <summary>The invasion class that so many points give.</summary>
    public MgClass InvasionClass(int point)
    {
        var ladder = Ladder(ClassType.INVASION).ToArray();
        return ladder.FirstOrDefault(rank => point < rank.class_point) ?? ladder[^1];
    }

    private Dictionary<string, MgCard> CardsById => field ??= Cards.ToDictionary(card => card.id);

    private Dictionary<string, MgCard> CardsByNumber => field ??= Cards.ToDictionary(card => card.card_number);

    private Dictionary<string, MgClass> ClassesById => field ??= Classes.ToDictionary(rank => rank.id);

    private MgCardRarity Rarity(MgCard card) => Rarities.First(rarity => rarity.id == card.mg_card_rarity_id);

    private IEnumerable<MgClass> Ladder(ClassType type) => Classes.Where(rank => rank.battle_type == (int)type).OrderBy(rank => rank.class_number);
}
