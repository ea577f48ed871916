namespace Model;

/// <summary>A story to be told around a battle.</summary>
public sealed class MgScenario : ModelBase
{
    public string name { get; set; } = "";
    public string script { get; set; } = "";
    public string script_sp { get; set; } = "";

    /// <summary>The story for this kind of screen; nothing when there is no story at all.</summary>
    public string GetScript() => script == "" ? "" : script_sp;
}
