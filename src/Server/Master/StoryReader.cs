/*
 * Reads both folders of plays, checks them and keeps them in two shapes: scenarios as records by
 * file name, lessons as JSON files with their paths. All the work is done in the constructor. Its
 * order matters: the table of names fills the define, the check copies the names from it, and only
 * then are plays read and checked.
 */
using System.Text;
using Kiban;
using Model;

namespace Server.Master;

/// <summary>All stories: those of events, which the server tells, and those of the lessons, which travel with the pictures.</summary>
sealed class StoryReader
{
    // The menu plays this one by its id.
    private const string Test = "test", TestId = "5093261380013102278";

    private readonly ScenarioDefine _define = new();

    public StoryReader(MasterFiles files, string folder, IEnumerable<MgCard> cards)
    {
        // Word picks the list itself, and the entry is added to it. An unknown kind is reported
        // and its entry goes to the places, the first of the three.
        foreach (var row in files.Table("story-names", keys: 2))
            row.Word("kind", new Dictionary<string, List<DefineEntry>> { ["place"] = _define.BG, ["music"] = _define.BGM, ["sound"] = _define.SE })
                .Add(new() { No = row["file"], Name = row["name"], Filename = row["file"] });

        var check = new ScenarioCheck(_define, cards, files.Faults);
        Dictionary<string, Play> Read(string plays)
        {
            var read = ScenarioReader.Read(Path.Combine(folder, plays));
            foreach (var (name, play) in read) check.Check($"{plays}/{name}.txt", play);
            return read;
        }

        // The play is found by its file name, while the id is derived from that name, except for
        // the test play with its fixed one. Both script fields get the same text.
        Scenarios = Read("scenarios").ToDictionary(play => play.Key, play => new MgScenario
        {
            id = play.Key == Test ? TestId : MasterId.Of("scenario", play.Key), name = play.Value.Title, script = play.Value.Script, script_sp = play.Value.Script,
        });
        var lessons = Read("lessons");
        // Lessons are looked for by fixed names, so a missing or renamed file is reported here.
        foreach (var name in Words.LessonStories) files.Faults.Check(lessons.ContainsKey(name), $"lessons/{name}.txt", "this story is missing");
        // The define travels along, as the scripts name places, music and sounds that it ties to
        // files. Only a lesson's scenes are written, not its title.
        Files = [(ScenarioDefine.File, Encoding.UTF8.GetBytes(JsonHelper.ToJson(_define))), .. lessons.Select(play => ($"Adventure/{play.Key}.json", Encoding.UTF8.GetBytes(play.Value.Script)))];
    }

    public Dictionary<string, MgScenario> Scenarios { get; }

    public IReadOnlyList<(string Path, byte[] Bytes)> Files { get; }
}
