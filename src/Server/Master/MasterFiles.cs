using Kiban;
using Model;

namespace Server.Master;

/// <summary>The data files of one folder, read for one day. Whatever is broken in them is in <see cref="Faults"/>.</summary>
sealed class MasterFiles
{
    private readonly string _folder;

    private MasterFiles(string folder, DateOnly day)
    {
        _folder = folder;
        var tables = new RuleTables(this);
        var (rarities, classes) = (tables.Rarities(), tables.Classes());
        var cards = new CardReader(this, rarities).Read();
        Weather = tables.Weather();
        Stages = StageReader.Read(this);
        Scenarios = ScenarioReader.Read(Path.Combine(folder, "scenarios"));
        Decks = new DeckReader(this, cards).Read();
        Computers = ComputerReader.Read(this, classes);
        Events = new(this);
        var (campaign, opponents) = Events.Of(day);
        Data = new()
        {
            Cards = cards, Rarities = rarities, Classes = classes, AbilityRanks = tables.AbilityRanks(), Adjust = tables.Adjust(),
            Packs = PackReader.Read(this, cards), Missions = new MissionReader(this, cards).Read(day), Notices = tables.Notices(),
            Stages = [.. Stages.Values], Weather = Weather.Values.ToDictionary(table => table[0].mg_weather_id), Scenarios = [.. Scenarios.Values],
            Campaign = campaign, CampaignStages = opponents,
            Starters = Words.ColorKeys.Where(color => Decks.ContainsKey($"starter-{color.Value}")).ToDictionary(color => color.Key, color => Decks[$"starter-{color.Value}"]),
            ComputerPlayers = [.. Computers.Values.Where(computer => computer.ug_root.ug_battle_invasion.mg_class_id != "")],
            ComputerDecks = [.. LessonDecks(), .. Computers.Values.Select(computer => computer.ug_root.ug_deck!)],
        };
        new MasterValidator(this).Check();
    }

    public Faults Faults { get; } = new();

    public MasterData Data { get; }

    public Dictionary<string, List<MgWeatherRatio>> Weather { get; }

    public Dictionary<string, MgStage> Stages { get; }

    public Dictionary<string, MgScenario> Scenarios { get; }

    public Dictionary<string, UgDeck> Decks { get; }

    public Dictionary<string, InvasionResult> Computers { get; }

    public EventReader Events { get; }

    public static MasterData Read(string folder, DateOnly day)
    {
        var files = new MasterFiles(folder, day);
        return files.Faults.List.Count == 0 ? files.Data : throw new MasterDataException(files.Faults.List);
    }

    public IEnumerable<Row> Table(string name) => Master.Table.Read(_folder, name + ".tsv", Faults);

    public IEnumerable<Block> Blocks(string name) => Master.Blocks.Read(_folder, name + ".txt");

    private IEnumerable<UgDeck> LessonDecks()
    {
        for (var lesson = 1; lesson <= Words.Lessons; lesson++)
            foreach (var (owner, key) in new[] { (Config.TUTORIAL_PLAYER_ID, $"lesson-{lesson}"), (Config.TUTORIAL_ENEMY_ID, $"lesson-{lesson}-foe") })
                if (Decks.TryGetValue(key, out var deck))
                {
                    (deck.ug_root_id, deck.number) = (long.Parse(owner), lesson);
                    yield return deck;
                }
    }
}
