namespace Kiban;

/// <summary>
/// One running game: all that its screens, services and battles share. Nothing of a game is kept anywhere else,
/// so that several of them play side by side in one process.
/// </summary>
public sealed class Session : IDisposable
{
    private MqttManager? _mqtt;

    public Session(MainLoop loop, Settings settings, string folder, Platform? platform = null)
    {
        Loop = loop;
        Settings = settings;
        Platform = platform ?? new();
        Network = new(loop.Clock, settings, Platform.HasNetwork);
        Files = new(loop, folder);
        Services = new(this);
        Archives = new(this);
        Bundles = new AssetBundleManager(Archives);
    }

    public MainLoop Loop { get; }

    public Settings Settings { get; }

    public Platform Platform { get; }

    public Handover Handover { get; } = new();

    public NetworkManager Network { get; }

    public SaveDataManager Files { get; }

    public Service.Services Services { get; }

    /// <summary>The way to other players. Connects when it is first asked for: the boot does so once it has found out where.</summary>
    public MqttManager Mqtt => _mqtt ??= new(Loop, Services.Mqtt.Broker, Network.Connect, () => Loop.Outside(() => Platform.WakeServer(Settings)));

    public ArchiveManager Archives { get; }

    /// <summary>The delivered pictures.</summary>
    public IAssetBundles Bundles { get; }

    public CueSheets CueSheets { get; } = new();

    /// <summary>Chance that only this player sees: pictures, tips, a stage to pick. Never for what two battles share.</summary>
    public Random Random { get; init; } = new();

    public Log Log { get; } = new();

    /// <summary>Another login has come: the broker has to know the player by it, too.</summary>
    internal void LoggedIn() => _mqtt?.Reconnect(Services.Mqtt.Broker);

    public void Dispose()
    {
        _mqtt?.Dispose();
        Archives.Dispose();
        CueSheets.Dispose();
        Services.Dispose();
        Files.Dispose();
    }
}
