namespace Client.Tests;

/// <summary>Pictures as the server delivers them.</summary>
internal sealed class Bundles : IAssetBundles, IDisposable
{
    /// <summary>A picture of one point.</summary>
    public static readonly byte[] Png = Convert.FromBase64String(
        "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==");

    private readonly string _folder = Directory.CreateTempSubdirectory("gojin").FullName;
    private readonly Dictionary<string, AssetPack> _packs = [];

    public Bundles(params (string Name, (string, byte[])[] Files)[] bundles)
    {
        foreach (var (name, files) in bundles)
        {
            BundleWriter.Write(Path.Combine(_folder, name), "secret", files);
            _packs[name] = AssetPack.OpenBundle(Path.Combine(_folder, name), "secret");
        }
    }

    public int Asked { get; private set; }

    public Task<AssetPack> Find(string bundleName, string fileName)
    {
        Asked++;
        return _packs.TryGetValue(bundleName, out var pack) ? Task.FromResult(pack) : Task.FromException<AssetPack>(new FileNotFoundException(bundleName));
    }

    public void Dispose()
    {
        foreach (var pack in _packs.Values) pack.Dispose();
        Directory.Delete(_folder, true);
    }
}
