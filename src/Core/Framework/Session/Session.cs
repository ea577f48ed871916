namespace Kiban;

/// <summary>
/// One running game: all that its screens, services and battles share. Nothing of a game is kept anywhere else,
/// so that several of them play side by side in one process.
/// </summary>
public sealed class Session(MainLoop loop, Settings settings, string folder, Func<bool>? reachable = null)
{
    public MainLoop Loop => loop;

    public Settings Settings => settings;

    public StaticVars StaticVars { get; } = new();

    public NetworkManager Network { get; } = new(loop.Clock, settings, reachable);

    public SaveDataManager Files { get; } = new(loop, folder);

    /// <summary>Chance that only this player sees: pictures, tips, a stage to pick. Never for what two battles share.</summary>
    public Random Random { get; init; } = new();

    public Log Log { get; } = new();
}
