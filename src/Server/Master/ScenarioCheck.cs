/*
 * Examines a play after it has been read and reports what the player couldn't show or get past.
 * Check goes through the scenes: Fault judges each row by itself, then the scene's end and choices
 * are tested, and CanEnd searches for a way to an EXIT. Nothing is changed or thrown for a bad
 * play; the findings go to the shared faults with the play, scene and row they belong to.
 */
using System.Text.RegularExpressions;
using Model;

namespace Server.Master;

/// <summary>Whatever would leave a reader stuck, in front of nothing, or with words that don't fit their window.</summary>
sealed partial class ScenarioCheck(ScenarioDefine define, IEnumerable<MgCard> cards, Faults faults)
{
    private const int LineLength = 16, Lines = 4, ChoiceLength = 12, MostChoices = 3;

    /// <summary>
    /// The empty name is allowed, so a line with nothing but "@" passes.
    /// </summary>
    private static readonly HashSet<string> Commands =
    [
        "", "CALL", "BG", "PLACE", "CHR", "CHR_CLR", "CHR_PARAM", "CHR_FLIP", "EFFECT", "PLAY_BGM", "STOP_BGM", "PLAY_SE", "STOP_SE", "MSG_COLOR",
        "MSG_ON", "MSG_OFF", "MSG", "SELECT", "TITLE", "FADE_IN", "FADE_OUT", "GO", "END", "EXIT", "WAIT",
    ];

    private static readonly HashSet<string> Slots = ["left", "center", "right"], Effects = ["1", "2", "3", "4", "5"];

    /// <summary>
    /// These names are copied when the check is made, so the define must be filled before. What is
    /// added to it later would be reported as unknown.
    /// </summary>
    private readonly HashSet<string> _places = Names(define.BG), _music = Names(define.BGM), _sounds = Names(define.SE), _people = [.. cards.Select(card => card.name)];

    public void Check(string where, Play play)
    {
        // A lookup bears what a dictionary wouldn't: scenes of the same name stay together, and a
        // name without a scene gives an empty group instead of throwing.
        var scenes = play.Scenes.ToLookup(scene => scene.scene);
        faults.Check(play.Title != "" && play.Scenes.Exists(scene => scene.script.Exists(row => row.Function == "MSG")), where, "it needs a title and words");
        foreach (var twin in scenes.Where(group => group.Count() > 1)) faults.Add(where, $"more than one scene is called {twin.Key}");
        foreach (var scene in play.Scenes)
        {
            foreach (var row in scene.script)
                if (Fault(row, scenes.Contains) is { } fault) faults.Add($"{where}, {scene.scene} {row.No}", fault);
            // A scene ends where it leads on, where the story ends, or where the reader has something to choose.
            var end = scene.script.FindIndex(row => row.Function is "EXIT" or "GO" or "END");
            // Only the first ending row counts. MSG, SELECT, END is fine, as a choice stands
            // before the END at index 2; MSG, END is a fault, since the reader would have nothing
            // to choose.
            faults.Check(end >= 0 && (scene.script[end].Function != "END" || scene.script.Take(end).Any(row => row.Function == "SELECT")), $"{where}, {scene.scene}", "it leads nowhere: it needs @EXIT, @GO, or choices and @END");
            // A scene with a choice anywhere must have END as its first ending, because GO or EXIT
            // would lead on without waiting for the choice. A scene with no ending is left to the
            // check before.
            faults.Check(end < 0 || scene.script[end].Function == "END" || scene.script.TrueForAll(row => row.Function != "SELECT"), $"{where}, {scene.scene}", "after choices comes @END");
            faults.Check(scene.script.Count(row => row.Function == "SELECT") <= MostChoices, $"{where}, {scene.scene}", $"more than {MostChoices} choices");
            faults.Check(CanEnd(scene, scenes), $"{where}, {scene.scene}", "no way leads from here to the story's end");
        }
    }

    private static HashSet<string> Names(List<DefineEntry> entries) => [.. entries.Select(entry => entry.Name)];

    /// <summary>
    /// Gives the first fault of a row, or null. The order of the cases matters: unknown commands go
    /// first, and CHR is tested for its card, then for its place. An empty Param1, which the reader
    /// makes of "-", is accepted for BG, PLAY_BGM, CHR and WAIT, but STOP_SE must name its sound.
    /// </summary>
    private string? Fault(ScenarioScript row, Predicate<string> isScene) => row.Function switch
    {
        var name when !Commands.Contains(name) => $"{name} is no command",
        "BG" when row.Param1 != "" && !_places.Contains(row.Param1) => $"no place is called {row.Param1}",
        "PLAY_BGM" when row.Param1 != "" && !_music.Contains(row.Param1) => $"no music is called {row.Param1}",
        "PLAY_SE" or "STOP_SE" when !_sounds.Contains(row.Param1) => $"no sound is called {row.Param1}",
        "CHR" when row.Param1 != "" && !_people.Contains(row.Param1) => $"no card is called {row.Param1}",
        "CHR" when !Slots.Contains(row.Param3) => "a person stands left, center or right",
        "CHR_PARAM" or "CHR_FLIP" when !Slots.Contains(row.Param1) => "a person stands left, center or right",
        "EFFECT" when !Effects.Contains(row.Param1) => "effects are numbered from 1 to 5",
        "WAIT" when row.Param1 != "" && !int.TryParse(row.Param1, out _) => "a wait is told in milliseconds",
        "SELECT" when row.Param2 == "" || !isScene(row.Param3) => "a choice is \"@SELECT text>scene\", and there must be such a scene",
        "SELECT" when row.Param2.Length > ChoiceLength => $"{row.Param2}: {ChoiceLength} signs fit on a choice",
        "GO" when !isScene(row.Param1) => $"no scene is called {row.Param1}",
        "MSG" => Fault(row.Message),
        _ => null,
    };

    private static string? Fault(string message)
    {
        // Codes that take no room are removed first, then both signs for a new line become real
        // breaks. Any backslash still left belongs to an unknown code.
        var lines = Code().Replace(message, "").Replace("\\R", "\n").Replace("\\n", "\n").Split('\n');
        // Counts the lines after wrapping: 16 signs give 1 + 15 / 16 = 1 line, 17 give 1 + 16 / 16
        // = 2. Math.Max lets an empty line count as one too.
        return lines.Any(line => line.Contains('\\')) ? $"\"{message}\" has an unknown code"
            : lines.Sum(line => 1 + (Math.Max(1, line.Length) - 1) / LineLength) > Lines ? $"\"{message}\" needs more than {Lines} lines of {LineLength} signs"
            : null;
    }

    /// <summary>Follows every way on from a scene.</summary>
    private static bool CanEnd(ScenarioScene from, ILookup<string, ScenarioScene> scenes)
    {
        var seen = new HashSet<string>();
        var open = new Queue<ScenarioScene>([from]);
        while (open.TryDequeue(out var scene))
        {
            // Scenes already visited are skipped, so the search ends even if two scenes lead to
            // each other; without an EXIT on the way the answer is then false.
            if (!seen.Add(scene.scene)) continue;
            foreach (var row in scene.script)
            {
                if (row.Function == "EXIT") return true;
                var next = row.Function switch { "GO" => row.Param1, "SELECT" => row.Param3, _ => null };
                // A target that doesn't exist is passed over here, as Fault reports it at its own
                // row.
                if (next != null && scenes[next].FirstOrDefault() is { } found) open.Enqueue(found);
                // Rows after GO or END aren't reached. SELECT doesn't stop the loop, so all
                // choices before the END are followed.
                if (row.Function is "GO" or "END") break;
            }
        }
        return false;
    }

    [GeneratedRegex(@"\\N|\\MW\[\d+\]|\\C\d|\\SE\d")]
    private static partial Regex Code();
}
