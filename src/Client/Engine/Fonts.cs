using System.Collections.Concurrent;
using FontStashSharp;
using FontStashSharp.Interfaces;
using FontStashSharp.Rasterizers.StbTrueTypeSharp;

namespace Engine;

public enum Face { Text, Brush }

/// <summary>The game's fonts, with the system's own Japanese ones behind them for whatever they lack.</summary>
public sealed class Fonts : IDisposable
{
    private static readonly string[] Text = ["BIZUDPMincho-Regular.ttf", "BIZUDMincho-Regular.ttf"];
    private static readonly string[] Brush = ["kouzan-mouhitsu.ttf"];
    private static readonly string[] System =
    [
        "yumin.ttf", "YuMincho.ttc", "BIZ-UDMinchoM.ttc", "msmincho.ttc", "ヒラギノ明朝 ProN.ttc", "NotoSerifCJK-Regular.ttc", "ipam.ttf",
        "msgothic.ttc", "ヒラギノ角ゴシック W3.ttc", "NotoSansCJK-Regular.ttc", "ipag.ttf", "DroidSansFallbackFull.ttf", "DejaVuSans.ttf",
    ];

    private readonly ConcurrentDictionary<Face, Lazy<FontSystem>> _faces = [];
    private readonly Dictionary<string, FontFile> _installed = [];

    public Fonts()
    {
        foreach (var folder in Folders.Where(Directory.Exists))
            foreach (var path in Directory.EnumerateFiles(folder, "*.tt?", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true }))
                _installed.TryAdd(Path.GetFileName(path), new(path));
    }

    public DynamicSpriteFont Get(Face face, float pixels) => Load(face).GetFont(Math.Clamp(MathF.Round(pixels), 6, 320));

    /// <summary>Reads a font; may be done elsewhere before the first text needs it.</summary>
    public FontSystem Load(Face face) => _faces.GetOrAdd(face, _ => new(() =>
        Load([.. Installed(face == Face.Brush ? Brush : []).Take(1), .. Installed(Text).Take(1), .. Installed(System).Take(1)]))).Value;

    public void Dispose()
    {
        foreach (var face in _faces.Values.Where(face => face.IsValueCreated)) face.Value.Dispose();
    }

    private static IEnumerable<string> Folders =>
    [
        "/usr/share/fonts", "/usr/local/share/fonts", "/System/Library/Fonts", "/Library/Fonts",
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".local/share/fonts"),
    ];

    private IEnumerable<FontFile> Installed(string[] names) => names.Where(_installed.ContainsKey).Select(name => _installed[name]);

    private static FontSystem Load(FontFile[] files)
    {
        if (files.Length == 0) throw new FileNotFoundException("No Japanese font is installed.");
        var next = new Queue<FontFile>(files);
        var system = new FontSystem(new FontSystemSettings { TextureWidth = 1024, TextureHeight = 1024, GlyphRenderer = Glyphs.Render, FontLoader = new Opener(next.Dequeue) })
        {
            // What printers set for a character that they lack.
            DefaultCharacter = '〓',
        };
        foreach (var _ in files) system.AddFont([]);
        return system;
    }
}

/// <summary>The library would have each font's bytes at once, and a copy for each face.</summary>
internal sealed class Opener(Func<FontFile> next) : IFontLoader
{
    public IFontSource Load(byte[] data) => next();
}

/// <summary>A font of this machine, which is read when a character is first looked for in it: most texts need only their own font.</summary>
internal sealed class FontFile(string path) : IFontSource
{
    private static readonly StbTrueTypeSharpLoader Loader = new(new());

    private readonly Lazy<IFontSource> _font = new(() => Loader.Load(File.ReadAllBytes(path)));

    public int? GetGlyphId(int codepoint) => _font.Value.GetGlyphId(codepoint);

    public void GetMetricsForSize(float size, out int ascent, out int descent, out int lineHeight) =>
        _font.Value.GetMetricsForSize(size, out ascent, out descent, out lineHeight);

    public void GetGlyphMetrics(int glyph, float size, out int advance, out int x0, out int y0, out int x1, out int y1) =>
        _font.Value.GetGlyphMetrics(glyph, size, out advance, out x0, out y0, out x1, out y1);

    public void RasterizeGlyphBitmap(int glyph, float size, byte[] buffer, int start, int width, int height, int stride) =>
        _font.Value.RasterizeGlyphBitmap(glyph, size, buffer, start, width, height, stride);

    public int GetGlyphKernAdvance(int previous, int glyph, float size) => _font.Value.GetGlyphKernAdvance(previous, glyph, size);

    /// <summary>Several faces share it; it goes with the last of them.</summary>
    public void Dispose() { }
}

/// <summary>Turns a glyph's coverage into pixels: as it is, or grown to the white silhouette of a stroke.</summary>
internal static class Glyphs
{
    public static void Render(byte[] input, byte[] output, GlyphRenderOptions options)
    {
        var cover = options.Effect == FontSystemEffect.Stroked ? Grow(input, options.Size.X, options.Size.Y, options.EffectAmount) : input;
        for (var i = 0; i < options.Size.X * options.Size.Y; i++) output.AsSpan(i * 4, 4).Fill(cover[i]);
    }

    private static byte[] Grow(byte[] input, int width, int height, int radius)
    {
        var output = new byte[width * height];
        for (var dy = -radius; dy <= radius; dy++)
            for (var dx = -radius; dx <= radius; dx++)
            {
                var reach = radius + 0.5f - MathF.Sqrt(dx * dx + dy * dy);
                if (reach <= 0) continue;
                var weight = (int)(Math.Min(1, reach) * 256);
                for (var y = Math.Max(0, -dy); y < Math.Min(height, height - dy); y++)
                    for (var x = Math.Max(0, -dx); x < Math.Min(width, width - dx); x++)
                    {
                        ref var to = ref output[(y + dy) * width + x + dx];
                        to = Math.Max(to, (byte)(input[y * width + x] * weight >> 8));
                    }
            }
        return output;
    }
}
