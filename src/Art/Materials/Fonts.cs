using SkiaSharp;

namespace Art.Materials;

/// <summary>The brush and the print type that pictures are lettered with.</summary>
static class Fonts
{
    static readonly Lazy<SKTypeface> brush = new(() => Find("kouzan-mouhitsu/kouzan-mouhitsu.ttf"));
    static readonly Lazy<SKTypeface> running = new(() => Find("kouzan-mouhitsu/kouzan-mouhitsu-gyosho.ttf"));
    static readonly Lazy<SKTypeface> print = new(() => Find("bizud-mincho/BIZUDMincho-Regular.ttf"));

    /// <summary>Square brush script for titles and names.</summary>
    public static SKTypeface Brush => brush.Value;
    /// <summary>Running brush script for shouts.</summary>
    public static SKTypeface Running => running.Value;
    public static SKTypeface Print => print.Value;

    static SKTypeface Find(string file)
    {
        var path = Path.Combine("/usr/share/fonts/truetype", file);
        return (File.Exists(path) ? SKTypeface.FromFile(path) : null)
            ?? SKFontManager.Default.MatchCharacter('陣')
            ?? SKTypeface.Default;
    }
}
