using System.Text.Json;
using Kiban;

namespace Model;

/// <summary>One scene of a story. A story begins with its first scene and goes on where its rows lead.</summary>
public sealed class ScenarioScene
{
    public string scene { get; set; } = "";
    public List<ScenarioScript> script { get; set; } = [];

    /// <exception cref="JsonException">The text is no story.</exception>
    public static List<ScenarioScene> Parse(string text) => JsonHelper.FromJson<List<ScenarioScene>>(text);
}

/// <summary>One row of a story: a command and what it needs. What a command doesn't use is empty.</summary>
public sealed class ScenarioScript
{
    public string No { get; set; } = "";
    public string Function { get; set; } = "";
    public string Name { get; set; } = "";
    public string Message { get; set; } = "";
    public string Param1 { get; set; } = "";
    public string Param2 { get; set; } = "";
    public string Param3 { get; set; } = "";
    public string Param4 { get; set; } = "";
    public string Param5 { get; set; } = "";
    public string Param6 { get; set; } = "";
    public string Param7 { get; set; } = "";
    public string Param8 { get; set; } = "";
}

/// <summary>The short names by which stories call for pictures, music and sounds.</summary>
public sealed class ScenarioDefine
{
    public const string File = "Adventure/define.json";

    public List<DefineEntry> BG { get; set; } = [];
    public List<DefineEntry> BGM { get; set; } = [];
    public List<DefineEntry> SE { get; set; } = [];

    /// <exception cref="JsonException">The text is no list of names.</exception>
    public static ScenarioDefine Parse(string text) => JsonHelper.FromJson<ScenarioDefine>(text);
}

public sealed class DefineEntry
{
    public string No { get; set; } = "";
    public string Name { get; set; } = "";
    public string Filename { get; set; } = "";
}
