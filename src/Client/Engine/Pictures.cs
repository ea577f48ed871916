using System.Buffers.Binary;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The pictures that come with the program: sheets (NAME.png with NAME.tsv) and single ones, found by name.
/// A name that nobody has drawn gets a stand-in.
/// </summary>
public sealed class Pictures(MainLoop loop, string folder)
{
    private const int MostUploaded = 1 << 20;
    /// <summary>Players go back and forth: pictures stay for so many screens.</summary>
    private const int Patience = 3;
    /// <summary>In pixels. No graphics card has to take more.</summary>
    private const long LargestPicture = 8192 * 8192;

    private readonly Dictionary<string, Image> _images = [];
    private readonly List<Task> _coming = [];
    private readonly List<(string Path, Sheet Sheet)> _sheets = [];
    private GraphicsDevice? _device;
    private Image? _missing;
    private int _room, _hurries, _prepared;

    public event Action? Arrived;

    /// <summary>Until it is disposed of all pictures come at once: a new screen waits for them in the dark.</summary>
    public IDisposable Hurry()
    {
        _hurries++;
        return new OnDispose(() => _hurries--);
    }

    internal void NextFrame() => _room = MostUploaded;

    /// <summary>Learns all names. The pictures themselves are read when they are first needed.</summary>
    public void Open()
    {
        if (!Directory.Exists(folder)) return;
        foreach (var path in Directory.EnumerateFiles(folder, "*.png", SearchOption.AllDirectories))
        {
            var list = Path.ChangeExtension(path, ".tsv");
            if (File.Exists(list))
            {
                var sheet = SpriteSheet.Parse(File.ReadAllText(list));
                Image[] sprites = [.. sheet.Select(s => new Image(new(s.X, s.Y, s.Width, s.Height), s.Borders))];
                foreach (var (sprite, image) in sheet.Zip(sprites)) _images[sprite.Name] = image;
                Promise(path, sprites);
            }
            else
            {
                var image = new Image(new(default, ReadSize(path)));
                _images[Path.GetFileNameWithoutExtension(path)] = image;
                Promise(path, [image]);
            }
        }
    }

    public Image this[string name] => Find(name) ?? Missing;

    public Image? Find(string name) => _images.GetValueOrDefault(name);

    public Image Missing => _missing ??= new Image(new(0, 0, 48, 48), new(16, 16, 16, 16)) { Texture = DrawMissing() };

    public void Use(GraphicsDevice device)
    {
        _device = device;
        _missing = null;
    }

    /// <summary>Decodes a picture elsewhere and brings it to the graphics card. A compressed picture goes there as it is.</summary>
    public async Task<Image> Read(Func<byte[]> file)
    {
        var (compressed, picture, coverage) = await Prepare(() => Decode(file()));
        using var _ = picture;
        var (width, height) = picture is null ? (compressed!.Width, compressed.Height) : (picture.Width, picture.Height);
        if (_device == null) return new Image(new(0, 0, width, height));
        if (picture is null) return Image.Of(new Texture(_device, compressed!));
        return Image.Of(await Upload(picture, () => new(_device, width, height, coverage!, texture => loop.Post(_ => _ = Shrink(texture, file), null))));
    }

    /// <summary>Until the smaller copies are there the whole picture has to do.</summary>
    private async Task Shrink(Texture texture, Func<byte[]> file)
    {
        try
        {
            texture.Add(await Prepare(() =>
            {
                using var picture = Decode(file()).Picture;
                return Texture.Copies(picture!);
            }));
            Arrived?.Invoke();
        }
        catch (Exception e) when (e is IOException or InvalidDataException or ObjectDisposedException)
        {
            Console.Error.WriteLine($"Smaller copies: {e.Message}");
        }
    }

    /// <summary>One after the other, so that they leave the processor to what is on the screen.</summary>
    private async Task<T> Prepare<T>(Func<T> work)
    {
        while (_prepared > 0 && _hurries == 0) await loop.NextFrame();
        _prepared++;
        try
        {
            return await loop.Outside(() => Task.FromResult(work()));
        }
        finally
        {
            _prepared--;
        }
    }

    /// <summary>Pictures go to the graphics card in pieces, a few in each frame, so that nothing on the screen halts.</summary>
    private async Task<Texture> Upload(Pixmap picture, Func<Texture> create)
    {
        var line = picture.Width * 4;
        await Room(picture.Height * line);
        var texture = create();
        var most = Math.Max(1, MostUploaded / line);
        for (var y = 0; y < picture.Height; y += most)
        {
            var rows = Math.Min(most, picture.Height - y);
            await Room(rows * line);
            texture.Write(picture, y, rows);
        }
        return texture;
    }

    private async Task Room(int size)
    {
        while (_room <= 0 && _hurries == 0) await loop.NextFrame();
        _room -= size;
    }

    /// <summary>Brings all pictures of a folder before they are seen, so that none comes in the middle of a display.</summary>
    public void Want(string group)
    {
        foreach (var (path, sheet) in _sheets)
            if (Path.GetFileName(Path.GetDirectoryName(path)) == group) sheet.Want();
    }

    /// <summary>Ends when no picture is on its way any more.</summary>
    public async Task Settled()
    {
        while (_coming.Count > 0) await Task.WhenAll(_coming);
    }

    /// <summary>To be called between two screens: forgets the pictures that the last few had no need for, or all. They come again when they are wanted.</summary>
    public void Tidy(bool all = false)
    {
        foreach (var (_, sheet) in _sheets) sheet.Tidy(all ? 1 : Patience);
    }

    private void Promise(string path, Image[] images)
    {
        var sheet = new Sheet(images, Load);
        _sheets.Add((path, sheet));
        foreach (var image in images) image.Fetch = sheet.Want;

        async Task Load()
        {
            var done = new TaskCompletionSource();
            _coming.Add(done.Task);
            var texture = await TryRead(path) ?? Missing.Texture;
            foreach (var image in images) image.Texture = texture;
            _coming.Remove(done.Task);
            done.SetResult();
            Arrived?.Invoke();
        }
    }

    private async Task<Texture?> TryRead(string path)
    {
        try
        {
            return (await Read(() => File.ReadAllBytes(path))).Texture;
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Console.Error.WriteLine($"{path}: {e.Message}");
            return null;
        }
    }

    private static Decoded Decode(byte[] file)
    {
        if (CompressedPicture.Begins(file)) return new(CompressedPicture.Read(file));
        using var codec = SKCodec.Create(new MemoryStream(file)) ?? throw new InvalidDataException("It is no picture.");
        if ((long)codec.Info.Width * codec.Info.Height > LargestPicture) throw new InvalidDataException("The picture is too large.");
        var picture = new Pixmap(codec.Info.Width, codec.Info.Height);
        if (codec.GetPixels(new(picture.Width, picture.Height, SKColorType.Bgra8888, SKAlphaType.Premul), picture.Address) == SKCodecResult.Success) return new(Picture: picture, Coverage: new(picture));
        picture.Dispose();
        throw new InvalidDataException("The picture is damaged.");
    }

    /// <summary>A picture in its file's form, or in plain pixels.</summary>
    private sealed record Decoded(CompressedPicture? Compressed = null, Pixmap? Picture = null, Coverage? Coverage = null);

    /// <summary>A PNG tells its size in its first bytes.</summary>
    private static Vector2 ReadSize(string path)
    {
        Span<byte> head = stackalloc byte[24];
        using var file = File.OpenRead(path);
        file.ReadAtLeast(head, head.Length, throwOnEndOfStream: false);
        return new(BinaryPrimitives.ReadInt32BigEndian(head[16..]), BinaryPrimitives.ReadInt32BigEndian(head[20..]));
    }

    /// <summary>A lacquer box with a thin gold line.</summary>
    private Texture? DrawMissing()
    {
        if (_device == null) return null;
        const int size = 48;
        var picture = new Pixmap(size, size);
        var pixels = picture.Pixels;
        for (var i = 0; i < size * size; i++)
        {
            var edge = Math.Min(Math.Min(i % size, size - 1 - i % size), Math.Min(i / size, size - 1 - i / size));
            var color = edge is 3 or 4 ? Palette.Gold : Color.Lerp(Palette.Ink, Palette.Vermilion, 0.15f);
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) = (color.B, color.G, color.R, color.A);
        }
        return Texture.Of(_device, picture);
    }

    /// <summary>Images that share a texture, or one by itself.</summary>
    private sealed class Sheet(Image[] images, Func<Task> load)
    {
        private Task? _coming;
        private int _screens;

        public void Want()
        {
            _screens = 0;
            _coming ??= load();
        }

        public void Tidy(int patience)
        {
            if (_coming is not { IsCompleted: true } || ++_screens < patience) return;
            _coming = null;
            foreach (var image in images) image.Texture = null;
        }
    }
}
