using System.Globalization;

namespace Story;

/// <summary>The paper that words appear on, with the name of who says them.</summary>
public sealed class MessageWindow : Node
{
    private const float TextSize = 38, LineHeight = 60;
    private static readonly Color Plain = new(60, 60, 60);

    private readonly Node _paper = new Sprite("panel", 704, 318);
    private readonly Sprite _plate = new("plate", 300, 72), _next = new("story_next");
    private readonly Text _name = new("", 38, new(255, 223, 160)) { Fit = 230 };
    private readonly Node _lines = new();
    private readonly List<(Text Text, int Start, string Whole)> _pieces = [];
    private int _drawn;
    private bool _isRead;

    public MessageWindow()
    {
        Size = new(704, 318);
        // Nothing to read, no paper.
        Add(_paper).Hidden();
        _paper.Add(_lines).At(50, 56);
        _paper.Add(_plate).At(26, -40).Add(_name).Centre(150, 34);
        _paper.Add(_next).Centre(642, 268).Hidden();
    }

    /// <summary>The colours that the codes of a message call by number; black until a story sets them.</summary>
    public Dictionary<int, Color> Colors { get; } = [];

    public string Speaker { get; private set; } = "";

    public Message Message { get; private set; } = new("");

    /// <summary>A colour as stories write it: #rrggbb.</summary>
    public static Color ColorOf(string text)
    {
        var bits = int.Parse(text.TrimStart('#'), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return new(bits >> 16 & 255, bits >> 8 & 255, bits & 255);
    }

    public void Show(string speaker, Message message)
    {
        (Speaker, Message, _drawn, _isRead) = (speaker, message, 0, false);
        _paper.Visible = true;
        _plate.Visible = speaker != "";
        _name.Value = speaker;
        _next.Visible = false;
        Lay(message);
        this.EachFrame(_lines, _ => Follow());
    }

    /// <summary>The message has been read: no tap is wanted any more.</summary>
    public void Close()
    {
        _isRead = true;
        _next.Visible = false;
    }

    /// <summary>Breaks the whole message into its lines first, so that no word jumps while it appears.</summary>
    private void Lay(Message message)
    {
        _lines.Clear();
        _pieces.Clear();
        var ruler = _lines.Add(new Text("", TextSize));
        var (start, y) = (0, 0f);
        foreach (var paragraph in message.Text.Split('\n'))
        {
            foreach (var line in LineBreaker.Break(paragraph, Width - 100, ruler.WidthOf))
            {
                start = message.Text.IndexOf(line, start, StringComparison.Ordinal); // a blank at the end of a line is left out
                foreach (var (at, length, color) in Runs(message, start, line.Length))
                {
                    var piece = _lines.Add(new Text("", TextSize, color)).At(ruler.WidthOf(message.Text[start..at]), y);
                    _pieces.Add((piece, at, message.Text.Substring(at, length)));
                }
                start += line.Length;
                y += LineHeight;
            }
            start++;
        }
        ruler.Remove();
    }

    /// <summary>The parts of a line that have one colour each.</summary>
    private IEnumerable<(int At, int Length, Color Color)> Runs(Message message, int start, int length)
    {
        var color = message.Colors.LastOrDefault(change => change.Place <= start, (Place: 0, Color: -1)).Color;
        foreach (var change in message.Colors.Where(change => change.Place > start && change.Place < start + length))
        {
            yield return (start, change.Place - start, Ink(color));
            length -= change.Place - start;
            (start, color) = change;
        }
        yield return (start, length, Ink(color));
    }

    private Color Ink(int color) => color < 0 ? Plain : Colors.GetValueOrDefault(color, Color.Black);

    private bool Follow()
    {
        if (_drawn != Message.Shown)
        {
            _drawn = Message.Shown;
            foreach (var (text, start, whole) in _pieces) text.Value = whole[..Math.Clamp(_drawn - start, 0, whole.Length)];
        }
        var wantsTap = (Message.IsComplete || Message.IsTapWait) && !_isRead;
        if (wantsTap && !_next.Visible) _next.Blink(0, 1, 1, Eases.Linear);
        _next.Visible = wantsTap;
        return !Message.IsComplete;
    }
}
