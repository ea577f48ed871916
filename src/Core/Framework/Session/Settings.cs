using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kiban;

/// <summary>
/// Where the servers are and what proves that client and server belong together. One file, read by both;
/// the first of them on this machine writes it, with secrets of its own making.
/// </summary>
public sealed record Settings
{
    public const string FileName = "settings.json";

    private const int MostUsers = 999; // the first one has number 1000, the system's own 0

    // What a file leaves out keeps its default only in properties that are set, not given at creation.

    /// <summary>The base of all requests; ends in "/app/".</summary>
    public string HttpHost { get; set; } = "http://127.0.0.1:18831/app/";

    public string MqttHost { get; set; } = "127.0.0.1";
    public int MqttPort { get; set; } = Config.MQTT_PORT;
    public string MqttUser { get; set; } = "gojin";
    public string MqttPassword { get; set; } = "";

    /// <summary>Shown to the server with every request.</summary>
    public string AccessToken { get; set; } = "";

    /// <summary>Opens the delivered pictures.</summary>
    public string AssetPassword { get; set; } = "";

    /// <summary>What the ids of the store's products start with.</summary>
    public string StoreId { get; set; } = "gojin";

    /// <summary>The server's root, where pages, banners and delivered files are.</summary>
    [JsonIgnore]
    public string HttpRoot => HttpHost[..^"app/".Length];

    /// <summary>The settings of this machine; without a file those of a local server that has never run.</summary>
    /// <exception cref="InvalidDataException">The file is there but can't be read.</exception>
    public static Settings Load(string home)
    {
        var path = Path.Combine(home, FileName);
        if (!File.Exists(path)) return OfThisUser();
        try
        {
            var settings = JsonSerializer.Deserialize(File.ReadAllText(path), SettingsJson.Default.Settings) ?? throw new JsonException("It is empty.");
            if (!Uri.TryCreate(settings.HttpHost, UriKind.Absolute, out _) || !settings.HttpHost.EndsWith("/app/", StringComparison.Ordinal))
                throw new JsonException($"HttpHost is an address that ends in \"/app/\", not \"{settings.HttpHost}\".");
            if (settings.MqttPort is < 1 or > ushort.MaxValue) throw new JsonException($"MqttPort is a number from 1 to {ushort.MaxValue}, not {settings.MqttPort}.");
            return settings;
        }
        catch (JsonException error)
        {
            throw new InvalidDataException($"{path} can't be read: {error.Message} Mend it, or delete it: the game then makes a new one.", error);
        }
    }

    /// <summary>The same, but secrets that are missing are made and kept.</summary>
    public static Settings LoadOrCreate(string home)
    {
        var known = Load(home);
        if (known.Complete() == known) return known;
        Directory.CreateDirectory(home);
        using var turn = WholeFile.Lock(Path.Combine(home, $"{FileName}.lock"));
        var complete = Load(home).Complete(); // another game may have started for the first time in the same moment
        WholeFile.Write(Path.Combine(home, FileName), JsonSerializer.SerializeToUtf8Bytes(complete, SettingsJson.Default.Settings), secret: true);
        return complete;
    }

    /// <summary>Letters and digits that nobody can guess.</summary>
    public static string NewSecret(int length) =>
        RandomNumberGenerator.GetString("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789", length);

    /// <summary>Each user of a machine has a server of his own, so they need different ports to play at the same time.</summary>
    private static Settings OfThisUser()
    {
        var settings = new Settings();
        var number = OperatingSystem.IsWindows() ? 0 : (int)(UserNumber() % MostUsers);
        var host = new UriBuilder(settings.HttpHost);
        host.Port += number;
        return settings with { HttpHost = host.Uri.AbsoluteUri, MqttPort = settings.MqttPort + number };
    }

    [DllImport("libc", EntryPoint = "geteuid")]
    private static extern uint UserNumber();

    private Settings Complete() => this with
    {
        AccessToken = OrNew(AccessToken, 100),
        MqttPassword = OrNew(MqttPassword, 16),
        AssetPassword = OrNew(AssetPassword, 32),
    };

    private static string OrNew(string secret, int length) => secret.Length > 0 ? secret : NewSecret(length);
}

[JsonSourceGenerationOptions(AllowTrailingCommas = true, WriteIndented = true, RespectNullableAnnotations = true)]
[JsonSerializable(typeof(Settings))]
internal sealed partial class SettingsJson : JsonSerializerContext;
