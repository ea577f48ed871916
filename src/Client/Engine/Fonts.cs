using System.Collections.Concurrent;
using FontStashSharp;
using FontStashSharp.Interfaces;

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
    private readonly Dictionary<string, FontFile> _installed = InstalledFonts.Find().ToDictionary(font => font.Key, font => new FontFile(font.Value));

    public DynamicSpriteFont Get(Face face, float pixels) => Load(face).GetFont(Math.Clamp(MathF.Round(pixels), 6, 320));

    /// <summary>Reads a font; may be done elsewhere before the first text needs it.</summary>
    public FontSystem Load(Face face) => _faces.GetOrAdd(face, _ => new(() =>
        Load([.. Installed(face == Face.Brush ? Brush : []).Take(1), .. Installed(Text).Take(1), .. Installed(System).Take(1)]))).Value;

    public void Dispose()
    {
        foreach (var face in _faces.Values.Where(face => face.IsValueCreated)) face.Value.Dispose();
    }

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
