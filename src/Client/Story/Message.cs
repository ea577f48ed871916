using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Story;

/// <summary>
/// One message on its way to the reader: it appears sign by sign, waits for taps and pauses where its codes say so,
/// and changes its colour on the way.
/// </summary>
public sealed partial class Message
{
    private const double SignTime = 0.05;

    private readonly List<(int Place, double Pause)> _stops = [];
    private double _time, _pause;
    private bool _hurries;

    /// <param name="written">The text with its codes.</param>
    public Message(string written)
    {
        var text = new StringBuilder();
        var last = 0;
        written = written.Replace(" ", "");
        foreach (Match code in Code().Matches(written))
        {
            text.Append(written, last, code.Index - last);
            last = code.Index + code.Length;
            if (code.Groups["pause"] is { Success: true } pause) _stops.Add((text.Length, double.Parse(pause.Value, CultureInfo.InvariantCulture) / 1000));
            else if (code.Groups["color"] is { Success: true } color) Colors.Add((text.Length, color.Value[0] - '0'));
            else if (code.Groups["sign"] is { Success: true } sign) text.Append(Sign(sign.Value));
            else if (code.Value == @"\N") _stops.Add((text.Length, 0));
        }
        Text = text.Append(written, last, written.Length - last).ToString();
    }

    public string Text { get; }

    /// <summary>From which sign on which colour is used.</summary>
    public List<(int Place, int Color)> Colors { get; } = [];

    /// <summary>How many signs are to be seen.</summary>
    public int Shown { get; private set; }

    /// <summary>All of it has appeared.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>It goes on only after a tap.</summary>
    public bool IsTapWait { get; private set; }

    public void Advance(double seconds)
    {
        if (IsComplete || IsTapWait) return;
        if (_hurries) _pause = 0;
        if ((_pause -= seconds) > 0) return;
        _time += seconds;
        var due = _hurries ? Text.Length : Math.Min(Text.Length, (int)(_time / SignTime));
        for (; Shown < due; Shown++)
            if (Stops()) return;
        IsComplete = Shown == Text.Length;
    }

    /// <summary>Goes on after a tap wait; otherwise shows at once all that comes before the next one.</summary>
    public void Tap()
    {
        _hurries = !IsTapWait;
        IsTapWait = false;
    }

    private static char Sign(string escaped) => escaped switch
    {
        "R" or "n" => '\n',
        "t" => '\t',
        ['u', _, ..] => (char)int.Parse(escaped[1..], NumberStyles.HexNumber, CultureInfo.InvariantCulture),
        _ => escaped[0],
    };

    /// <summary>Halts before the next sign, if a code wants that. What has halted once goes on from there with its next sign.</summary>
    private bool Stops()
    {
        while (_stops is [var (place, pause), ..] && place == Shown)
        {
            _stops.RemoveAt(0);
            if (pause > 0 && _hurries) continue;
            (_pause, IsTapWait, _hurries) = (pause, pause == 0, false);
            _time = (Shown + 1) * SignTime;
            return true;
        }
        return false;
    }

    // After a backslash: a tap wait, a pause, a colour, a sound that nobody plays, or a sign that stands for itself.
    [GeneratedRegex(@"\\(?:N|MW\[(?<pause>\d+)\]|C(?<color>\d)|SE\d|(?<sign>u[0-9a-fA-F]{4}|.))", RegexOptions.Singleline)]
    private static partial Regex Code();
}
