using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Unicode;
using Model;

namespace Server.Master;

/// <summary>
/// Turns a written play into the script that the story player reads. "name：words" is spoken, "@COMMAND a b" is a command,
/// "@SELECT text>scene" a choice, "= name" begins another scene.
/// </summary>
static class ScenarioReader
{
    private static readonly JsonSerializerOptions Json = new() { Encoder = JavaScriptEncoder.Create(UnicodeRanges.All) };

    // The menu plays this one by its id.
    private const string TestId = "5093261380013102278";

    public static Dictionary<string, MgScenario> Read(string folder) =>
        Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal)
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file), Scenario);

    private static MgScenario Scenario(string file)
    {
        var key = Path.GetFileNameWithoutExtension(file);
        var lines = File.ReadAllLines(file);
        var script = Script(lines.Skip(1));
        return new() { id = key == "test" ? TestId : MasterId.Of("scenario", key), name = lines[0], script = script, script_sp = script };
    }

    private static string Script(IEnumerable<string> lines)
    {
        var scenes = new List<(string Name, List<Dictionary<string, string>> Rows)> { ("始まり", []) };
        foreach (var line in lines.Select(line => line.Trim()).Where(line => line != ""))
        {
            if (line.StartsWith("= "))
                scenes.Add((line[2..], []));
            else
                scenes[^1].Rows.Add(ScriptRow(line, scenes[^1].Rows.Count + 1));
        }
        return JsonSerializer.Serialize(scenes.Select(scene => new { scene = scene.Name, script = scene.Rows }), Json);
    }

    private static Dictionary<string, string> ScriptRow(string line, int number)
    {
        var row = new Dictionary<string, string> { ["No"] = $"{number}", ["Function"] = "MSG", ["Name"] = "", ["Message"] = "" };
        for (var i = 1; i <= 8; i++)
            row[$"Param{i}"] = "";

        if (line[0] != '@')
        {
            var colon = line.IndexOf('：');
            row["Name"] = colon < 0 ? "" : line[..colon];
            row["Message"] = line[(colon + 1)..];
            return row;
        }

        var words = line[1..].Split(' ');
        row["Function"] = words[0];
        if (words[0] == "SELECT")
            (row["Param2"], row["Param3"]) = (words[1].Split('>')[0], words[1].Split('>')[1]);
        else
            for (var i = 1; i < words.Length; i++)
                row[$"Param{i}"] = words[i];
        return row;
    }
}
