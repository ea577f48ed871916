namespace Model;

/// <summary>A story to be told around a battle.</summary>
public sealed class MgScenario : ModelBase
{
    [Index(4)] public string name { get; set; } = "";
    [Index(5)] public string script { get; set; } = "";
    [Index(6)] public string script_sp { get; set; } = "";

    /// <summary>The story for this kind of screen; nothing when there is no story at all.</summary>
    public string GetScript() => script == "" ? "" : script_sp;
}
