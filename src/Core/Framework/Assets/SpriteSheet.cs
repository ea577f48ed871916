namespace Kiban;

/// <summary>A named rectangle of a sheet, with the borders that keep their size when it is stretched.</summary>
public sealed record SpriteRegion(string Name, int X, int Y, int Width, int Height, SpriteBorders? Borders = null);

public readonly record struct SpriteBorders(int Left, int Top, int Right, int Bottom);

/// <summary>The list beside a sheet's picture: a line for each sprite, its fields parted by tabs.</summary>
public static class SpriteSheet
{
    public static IReadOnlyList<SpriteRegion> Parse(string text) =>
        [.. text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(ParseLine)];

    public static string Format(IEnumerable<SpriteRegion> sprites) =>
        string.Concat(sprites.Select(sprite => sprite.Borders is { } b
            ? $"{sprite.Name}\t{sprite.X}\t{sprite.Y}\t{sprite.Width}\t{sprite.Height}\t{b.Left}\t{b.Top}\t{b.Right}\t{b.Bottom}\n"
            : $"{sprite.Name}\t{sprite.X}\t{sprite.Y}\t{sprite.Width}\t{sprite.Height}\n"));

    private static SpriteRegion ParseLine(string line)
    {
        var fields = line.Split('\t');
        int[] n = [.. fields.Skip(1).Select(int.Parse)];
        return n.Length switch
        {
            4 => new(fields[0], n[0], n[1], n[2], n[3]),
            8 => new(fields[0], n[0], n[1], n[2], n[3], new(n[4], n[5], n[6], n[7])),
            _ => throw new FormatException($"Not a sprite: {line}"),
        };
    }
}
