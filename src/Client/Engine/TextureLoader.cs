namespace Engine;

/// <summary>
/// The delivered pictures. Each is read from its bundle when it is first needed and kept for the next time,
/// until so many others have been needed that it has to make room.
/// </summary>
public sealed class TextureLoader(Pictures pictures, Log log)
{
    private const float MostPixels = 10e6f;

    private readonly Dictionary<string, Kept> _kept = [];
    private readonly Dictionary<string, Task<Atlas>> _atlases = [];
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

    /// <summary>A whole picture of a bundle.</summary>
    public async Task<Image> LoadTexture2D(string bundleName, string fileName)
    {
        if (!_kept.TryGetValue(fileName, out var kept)) _kept[fileName] = kept = new(Read(bundleName, fileName));
        kept.Use = ++_uses;
        try
        {
            var image = await kept.Image;
            if (kept.Pixels == 0) Keep(kept, image);
            return image;
        }
        catch (Exception e)
        {
            if (_kept.GetValueOrDefault(fileName) == kept && _kept.Remove(fileName)) log.Write($"Texture Load File Error : {fileName}: {e.Message}");
            throw;
        }
    }

    /// <summary>A small picture from one of the atlases, in which many share a texture.</summary>
    public Task<Image> LoadTextureBundle(string bundleName, string fileName) => AssetPack.Twice(async () =>
    {
        try
        {
            return await (await Open(bundleName)).Load(fileName);
        }
        catch (InvalidDataException)
        {
            _atlases.Remove(bundleName);
            throw;
        }
    });

    /// <summary>Brings a whole atlas to the graphics card, so that its pictures are there when they are needed.</summary>
    public async Task Preload(string bundleName)
    {
        foreach (var page in (await Open(bundleName)).Pages) await page.Value;
    }

    public void Clear()
    {
        _kept.Clear();
        _atlases.Clear();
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
        kept.Pixels = image.Size.X * image.Size.Y;
        var pixels = _kept.Values.Sum(each => each.Pixels);
        foreach (var (name, old) in _kept.OrderBy(each => each.Value.Use).TakeWhile(_ => pixels > MostPixels).ToArray())
        {
            pixels -= old.Pixels;
            _kept.Remove(name);
        }
    }

    private async Task<Atlas> Open(string bundleName)
    {
        if (!_atlases.TryGetValue(bundleName, out var opening)) _atlases[bundleName] = opening = Atlas.Open(pictures, () => Find(bundleName, ""));
        try
        {
            return await opening;
        }
        catch
        {
            if (_atlases.GetValueOrDefault(bundleName) == opening) _atlases.Remove(bundleName);
            throw;
        }
    }

    private sealed class Kept(Task<Image> image)
    {
        public Task<Image> Image => image;
        public long Use { get; set; }
        public float Pixels { get; set; }
    }

    /// <summary>A bundle's pages, each a picture with the list of what is on it.</summary>
    private sealed class Atlas
    {
        private readonly Dictionary<string, (Lazy<Task<Image>> Page, SpriteRegion Place)> _sprites = [];

        public List<Lazy<Task<Image>>> Pages { get; } = [];

        public static async Task<Atlas> Open(Pictures pictures, Func<Task<AssetPack>> find)
        {
            var atlas = new Atlas();
            var bundle = await find();
            foreach (var list in bundle.FileNames.Where(name => name.EndsWith(".tsv", StringComparison.Ordinal)))
            {
                var file = bundle.FileNames.First(name => name != list && Path.ChangeExtension(name, ".tsv") == list);
                var page = new Lazy<Task<Image>>(() => pictures.Read(() => bundle.Read(file)!));
                atlas.Pages.Add(page);
                foreach (var sprite in SpriteSheet.Parse(System.Text.Encoding.UTF8.GetString(bundle.Read(list)!))) atlas._sprites.TryAdd(sprite.Name, (page, sprite));
            }
            return atlas;
        }

        public async Task<Image> Load(string fileName)
        {
            if (!_sprites.TryGetValue(Path.GetFileNameWithoutExtension(fileName), out var found)) throw new FileNotFoundException($"Texture Load File Error : {fileName}");
            var place = found.Place;
            return (await found.Page.Value).Part(new(place.X, place.Y, place.Width, place.Height));
        }
    }
}
