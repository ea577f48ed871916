using System.Text.RegularExpressions;
using Engine;
using Kiban;
using Model;
using Server.Delivery;
using Server.Master;

namespace Shots;

/// <summary>
/// The game's own cards and pictures without a server. The pictures are those that the local server delivers from this folder;
/// where it has never run they are drawn first.
/// </summary>
internal sealed partial class Delivery : IAssetBundles
{
    private static readonly string Folder = Path.Combine(UserFolder.Home, "server", "resources");
    private static readonly string Password = Settings.LoadOrCreate(UserFolder.Home).AssetPassword;

    private readonly Dictionary<string, AssetPack> _open = [];

    private Delivery() { }

    private readonly MasterData _master = MasterData.Load(new(2026, 1, 1));

    /// <summary>The game's own data, for a scene that was opened by <see cref="Show"/>.</summary>
    public static MasterData Master(Scene scene) => ((Delivery)scene.Stage!.Textures.Bundles!)._master;

    public static List<MgCard> Cards(Scene scene) => Master(scene).Cards;

    /// <summary>Opens a scene that needs them.</summary>
    public static async Task Show(App app, string scene)
    {
        var delivery = new Delivery();
        if (!File.Exists(Path.Combine(Folder, "thumb_card")))
        {
            Console.WriteLine("Drawing all pictures ...");
            await app.Session.Loop.Outside(() => Orders.Fill(Folder, Password, delivery._master, _ => { }, default));
        }
        app.Stage.Textures.Bundles = delivery;
        app.Scenes.ChangeScene(scene);
    }

    public Task<AssetPack> Find(string bundleName, string fileName)
    {
        var key = bundleName == "card" ? $"card-{CardNumber().Match(fileName).Value.ToLowerInvariant()}" : bundleName;
        if (!_open.TryGetValue(key, out var pack)) _open[key] = pack = AssetPack.OpenBundle(Path.Combine(Folder, key), Password);
        return Task.FromResult(pack);
    }

    [GeneratedRegex(@"^[GMS][BCGRUWY]-\d+")]
    private static partial Regex CardNumber();
}
