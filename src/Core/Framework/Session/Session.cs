namespace Kiban;

/// <summary>
/// One running game: all that its screens, services and battles share. Nothing of a game is kept anywhere else,
/// so that several of them play side by side in one process.
/// </summary>
public sealed class Session : IDisposable
{
    public Session(MainLoop loop, Settings settings, string folder, Platform? platform = null)
    {
        Loop = loop;
        Settings = settings;
        Platform = platform ?? new();
        Network = new(loop.Clock, settings, Platform.HasNetwork);
        Files = new(loop, folder);
        Services = new(this);
    }

    public MainLoop Loop { get; }

    public Settings Settings { get; }

    public Platform Platform { get; }

    public StaticVars StaticVars { get; } = new();

    public NetworkManager Network { get; }

    public SaveDataManager Files { get; }

    public Service.Services Services { get; }

    /// <summary>Chance that only this player sees: pictures, tips, a stage to pick. Never for what two battles share.</summary>
    public Random Random { get; init; } = new();

    public Log Log { get; } = new();

    public void Dispose() => Services.Dispose();
}
