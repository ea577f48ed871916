using Kiban;
using Model;

namespace Server.Master;

/// <summary>A written play, as the story player wants it.</summary>
sealed record Play(string Title, List<ScenarioScene> Scenes)
{
    public string Script => JsonHelper.ToJson(Scenes);
}

/// <summary>
/// Reads written plays. "name：words" is spoken, "@COMMAND a b" is a command, in which "-" leaves something out,
/// "@SELECT text>scene" a choice, "= name" begins another scene.
/// </summary>
static class ScenarioReader
{
    private const string Spoken = "MSG";

    // Where people stand: a story has its pictures in the middle until it places them.
    private static readonly Dictionary<string, string[]> Places = new()
    {
        ["left"] = ["-176", "162", "85"], ["right"] = ["176", "162", "85"], ["center"] = ["0", "162", "85"],
    };

    /// <summary>The plays of a folder by the names of their files.</summary>
    public static Dictionary<string, Play> Read(string folder) =>
        Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal).ToDictionary(file => Path.GetFileNameWithoutExtension(file), file => Read(File.ReadAllLines(file)));

    public static Play Read(string[] lines)
    {
        var scenes = new List<ScenarioScene> { new() { scene = "始まり" } };
        foreach (var line in lines.Skip(1).Select(line => line.Trim()).Where(line => line != ""))
        {
            var rows = scenes[^1].script;
            if (line.StartsWith("= "))
            {
                // What has no end of its own goes on here.
                if (!rows.Exists(row => row.Function is "EXIT" or "GO" or "END")) rows.Add(Command(["GO", line[2..]]));
                scenes.Add(new() { scene = line[2..] });
            }
            else if (line[0] != '@') rows.Add(Words(line));
            else
            {
                var row = Command(line[1..].Split(' ', '>'));
                rows.Add(row);
                if (row is { Function: "CHR", Param1: not "" } && Places.TryGetValue(row.Param3, out var place)) rows.Add(Command(["CHR_PARAM", row.Param3, .. place]));
            }
        }
        foreach (var scene in scenes)
            foreach (var (i, row) in scene.script.Index()) row.No = $"{i + 1}";
        return new(lines.FirstOrDefault(""), scenes);
    }

    /// <summary>Each speaker has a voice, of his own name: by the voice the player knows whom to put into the light.</summary>
    private static ScenarioScript Words(string line)
    {
        var colon = line.IndexOf('：');
        var speaker = colon < 0 ? "" : line[..colon];
        return new() { Function = Spoken, Name = speaker, Message = line[(colon + 1)..], Param2 = speaker };
    }

    private static ScenarioScript Command(string[] words)
    {
        string Word(int i) => i < words.Length && words[i] != "-" ? words[i] : "";
        return words[0] == "SELECT"
            ? new() { Function = words[0], Param2 = Word(1), Param3 = Word(2) }
            : new() { Function = words[0], Param1 = Word(1), Param2 = Word(2), Param3 = Word(3), Param4 = Word(4), Param5 = Word(5), Param6 = Word(6), Param7 = Word(7) };
    }
}
