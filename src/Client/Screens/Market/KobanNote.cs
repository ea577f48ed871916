namespace Screens.Market;

/// <summary>Lines of which two blanks in a row are the place of a koban. Longer ones without any break.</summary>
public sealed class KobanNote : Node
{
    private const float FontSize = 40, Line = FontSize * 1.35f, Longest = 850;
    private const string Blank = "　　";

    public string Value
    {
        set
        {
            Clear();
            var text = Add(new Text(value, FontSize) { StrokeWidth = 2, Wrap = value.Contains(Blank) ? 0 : Longest });
            foreach (var (i, line) in value.Split('\n').Index())
                if (line.IndexOf(Blank, StringComparison.Ordinal) is var at and >= 0) Add(new Sprite("koban")).Centre(text.WidthOf(line[..at]) + text.WidthOf(Blank) / 2, (i + 0.5f) * Line);
        }
    }
}
