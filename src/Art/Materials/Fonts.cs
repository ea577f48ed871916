using SkiaSharp;

namespace Art.Materials;

/// <summary>The brush and the print type that pictures are lettered with.</summary>
static class Fonts
{
    private static readonly Lazy<SKTypeface> BrushFace = new(() => Find("kouzan-mouhitsu/kouzan-mouhitsu.ttf"));
    private static readonly Lazy<SKTypeface> PrintFace = new(() => Find("bizud-mincho/BIZUDMincho-Regular.ttf"));

    /// <summary>Square brush script for titles and names.</summary>
    public static SKTypeface Brush => BrushFace.Value;
    public static SKTypeface Print => PrintFace.Value;

    private static SKTypeface Find(string file)
    {
        var path = Path.Combine("/usr/share/fonts/truetype", file);
        return (File.Exists(path) ? SKTypeface.FromFile(path) : null)
            ?? SKFontManager.Default.MatchCharacter('陣')
            // Any other would leave its signs out, and nobody would notice before the game is played.
            ?? throw new FileNotFoundException("No Japanese font is installed. ./play and ./test bring the game's own.", path);
    }
}
