/*
 * Reads the data files of a folder and hands out MasterData only if no fault was found. Read
 * starts the private constructor, which runs the readers one after another and ends with
 * MasterValidator. The readers get this object to open tables, to look up what earlier readers
 * made and to add to one shared list of faults.
 */
using Kiban;
using Model;

namespace Server.Master;

/// <summary>The data files of one folder, read for one day. Whatever is broken in them is in <see cref="Faults"/>.</summary>
sealed class MasterFiles
{
    private readonly string _folder;

    /// <summary>
    /// The order matters, because readers use properties set before them: computers need Decks, and
    /// Events.Of needs Stages, Weather, Scenarios and Computers. A reader moved up would find null
    /// there.
    /// </summary>
    private MasterFiles(string folder, DateOnly day, Faults faults)
    {
        (_folder, Faults) = (folder, faults);
        var tables = new RuleTables(this);
        var (rarities, classes) = (tables.Rarities(), tables.Classes());
        var cards = new CardReader(this, rarities).Read();
        Weather = tables.Weather();
        Stages = StageReader.Read(this);
        var stories = new StoryReader(this, folder, cards);
        Scenarios = stories.Scenarios;
        Decks = new DeckReader(this, cards).Read();
        Computers = ComputerReader.Read(this, classes);
        Events = new(this);
        var (campaign, opponents) = Events.Of(day);
        // Starter decks that are missing are skipped here, so that reading can go on;
        // MasterValidator reports them.
        Data = new()
        {
            Cards = cards, Rarities = rarities, Classes = classes, AbilityRanks = tables.AbilityRanks(), Adjust = tables.Adjust(),
            Packs = PackReader.Read(this, cards, day), Missions = new MissionReader(this, cards).Read(day), Notices = tables.Notices(), NoticePictures = tables.NoticePictures(),
            Stages = [.. Stages.Values], Weather = Weather.Values.ToDictionary(table => table[0].mg_weather_id), Scenarios = [.. Scenarios.Values], StoryFiles = stories.Files,
            Campaign = campaign, CampaignStages = opponents,
            Starters = Words.ColorKeys.Where(color => Decks.ContainsKey($"starter-{color.Value}")).ToDictionary(color => color.Key, color => Decks[$"starter-{color.Value}"]),
            ComputerPlayers = [.. Computers.Values.Where(computer => computer.ug_root.ug_battle_invasion.mg_class_id != "")],
            ComputerDecks = [.. LessonDecks(), .. Computers.Values.Select(computer => computer.ug_root.ug_deck!)],
        };
        // This must come last, as the validator takes Data and Faults from this object when it is
        // made.
        new MasterValidator(this).Check();
    }

    public Faults Faults { get; }

    public MasterData Data { get; }

    public Dictionary<string, List<MgWeatherRatio>> Weather { get; }

    public Dictionary<string, MgStage> Stages { get; }

    public Dictionary<string, MgScenario> Scenarios { get; }

    public Dictionary<string, UgDeck> Decks { get; }

    public Dictionary<string, InvasionResult> Computers { get; }

    public EventReader Events { get; }

    public static MasterData Read(string folder, DateOnly day)
    {
        // The list is made outside the constructor, so its faults are still at hand when the
        // constructor throws.
        var faults = new Faults();
        try
        {
            var files = new MasterFiles(folder, day, faults);
            if (faults.List.Count == 0)
                return files.Data;
        }
        catch (Exception) when (faults.List.Count > 0)
        {
            // A broken row can keep what refers to it from being read at all. Its own fault is the one to tell.
        }
        // This is reached only with at least one fault, found with or without an exception. An
        // exception without any fault is not caught above and goes on to the caller as it is.
        throw new MasterDataException(faults.List);
    }

    public IEnumerable<Row> Table(string name, int keys = 1) => Master.Table.Read(_folder, name + ".tsv", keys, Faults);

    public IEnumerable<Block> Blocks(string name) => Master.Blocks.Read(_folder, name + ".txt", Faults);

    /// <summary>
    /// Gives two decks per lesson, the player's and the foe's, and passes over missing ones.
    /// </summary>
    private IEnumerable<UgDeck> LessonDecks()
    {
        // Owner and lesson number are written into the deck object that Decks holds, so they show
        // there too. The decks of ComputerReader are objects of their own and stay as they are.
        for (var lesson = 1; lesson <= Words.Lessons; lesson++)
            foreach (var (owner, key) in new[] { (Config.TUTORIAL_PLAYER_ID, $"lesson-{lesson}"), (Config.TUTORIAL_ENEMY_ID, $"lesson-{lesson}-foe") })
                if (Decks.TryGetValue(key, out var deck))
                {
                    (deck.ug_root_id, deck.number) = (long.Parse(owner), lesson);
                    yield return deck;
                }
    }
}
