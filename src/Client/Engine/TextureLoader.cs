namespace Engine;

/// <summary>
/// The delivered pictures. Each is read from its bundle when it is first needed and kept for the next time,
/// until so many others have been needed that it has to make room.
/// </summary>
public sealed class TextureLoader(Pictures pictures, Log log)
{
    private const float MostPixels = 4e6f;

    private readonly Dictionary<(string Bundle, string File), Kept> _kept = [];
    private float _pixels;
    private long _uses;

    /// <summary>Where the bundles come from; without any, no picture is found.</summary>
    public IAssetBundles? Bundles
    {
        get;
        set
        {
            field = value;
            Clear();
        }
    }

    public async Task<Image> LoadTexture2D(string bundleName, string fileName)
    {
        var name = (bundleName, fileName);
        if (!_kept.TryGetValue(name, out var kept)) _kept[name] = kept = new(Read(bundleName, fileName));
        kept.Use = ++_uses;
        try
        {
            var image = await kept.Image;
            if (kept.Pixels == 0 && _kept.GetValueOrDefault(name) == kept) Keep(kept, image);
            return image;
        }
        catch (Exception e)
        {
            if (_kept.GetValueOrDefault(name) == kept && _kept.Remove(name)) log.Write($"Texture Load File Error : {fileName}: {e.Message}");
            throw;
        }
    }

    public void Clear()
    {
        _kept.Clear();
        _pixels = 0;
    }

    private Task<Image> Read(string bundleName, string fileName) => AssetPack.Twice(async () =>
    {
        var name = Path.GetFileNameWithoutExtension(fileName);
        var bundle = await Find(bundleName, fileName);
        return await pictures.Read(() => bundle.Read(name) ?? throw new FileNotFoundException($"asset {name} not contain"));
    });

    private Task<AssetPack> Find(string bundleName, string fileName) =>
        Bundles?.Find(bundleName, fileName) ?? throw new FileNotFoundException("No bundles are installed.");

    /// <summary>Pictures that nobody shows any more go with the next garbage collection.</summary>
    private void Keep(Kept kept, Image image)
    {
        _pixels += kept.Pixels = image.Size.X * image.Size.Y;
        while (_pixels > MostPixels)
        {
            var (name, oldest) = _kept.Where(one => one.Value.Pixels > 0).MinBy(one => one.Value.Use);
            _pixels -= oldest.Pixels;
            _kept.Remove(name);
        }
    }

    private sealed class Kept(Task<Image> image)
    {
        public Task<Image> Image => image;
        public long Use { get; set; }
        public float Pixels { get; set; }
    }
}
