using Kiban;
using SkiaSharp;

namespace Art.Materials;

/// <summary>The brush and the print type that pictures are lettered with.</summary>
static class Fonts
{
    private static readonly Lazy<SKTypeface> BrushFace = new(() => Find("kouzan-mouhitsu.ttf"));
    private static readonly Lazy<SKTypeface> PrintFace = new(() => Find("BIZUDMincho-Regular.ttf"));

    /// <summary>Square brush script for titles and names.</summary>
    public static SKTypeface Brush => BrushFace.Value;
    public static SKTypeface Print => PrintFace.Value;

    private static SKTypeface Find(string file) =>
        (InstalledFonts.Find().TryGetValue(file, out var path) ? SKTypeface.FromFile(path) : null)
            ?? SKFontManager.Default.MatchCharacter('陣')
            // Any other would leave its signs out, and nobody would notice before the game is played.
            ?? throw new FileNotFoundException("No Japanese font is installed. ./play and ./test bring the game's own.", file);
}
