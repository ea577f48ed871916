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

    public static Dictionary<string, MgScenario> Read(string folder, Faults faults) =>
        Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal)
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file), file => Scenario(file, faults));

    private static MgScenario Scenario(string file, Faults faults)
    {
        var key = Path.GetFileNameWithoutExtension(file);
        var lines = File.ReadAllLines(file);
        faults.Check(lines.Length > 1, $"scenarios/{key}.txt", "it needs a title and words");
        foreach (var choice in lines.Where(line => line.StartsWith("@SELECT") && !line.Contains('>')))
            faults.Add($"scenarios/{key}.txt", $"a choice is \"@SELECT text>scene\", not \"{choice}\"");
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

        var words = line[1..].Split(' ', '>');
        row["Function"] = words[0];
        var first = words[0] == "SELECT" ? 2 : 1;
        for (var i = 1; i < words.Length; i++)
            row[$"Param{first + i - 1}"] = words[i];
        return row;
    }
}
