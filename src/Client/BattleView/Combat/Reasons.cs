namespace Battle.View;

/// <summary>Why a number of a blow is what it is: two lines of what position and arms add, and a third one once cards have changed it.</summary>
internal sealed class Reasons : Node
{
    private const float Middle = 63;

    private readonly List<(Node Node, int Value)> _lines = [];
    private Node? _cards;
    private int _byCards;

    /// <summary>What cards have added.</summary>
    public int ByCards
    {
        set
        {
            if (value == _byCards) return;
            _byCards = value;
            _cards?.Remove();
            _cards = value == 0 ? null : Line("効果", value);
            Arrange();
            if (_cards != null) _ = Jump(_cards);
        }
    }

    /// <summary>Writes down what is counted in, before it is.</summary>
    public void Explain(params ReadOnlySpan<(string Word, int Value)> reasons)
    {
        Clear();
        _lines.Clear();
        (_cards, _byCards) = (null, 0);
        foreach (var (word, value) in reasons) _lines.Add((Line(word, value), value));
        Arrange();
        Alpha = 0;
        _ = this.FadeTo(1, 0.17);
    }

    /// <summary>Points at one line while it is counted in, and tells what it adds.</summary>
    public int Count(int line)
    {
        var (node, value) = _lines[line];
        if (value != 0) _ = Jump(node);
        return value;
    }

    private void Arrange()
    {
        var lines = _lines.Select(line => line.Node).Concat(_cards == null ? [] : [_cards]).ToArray();
        var step = lines.Length > 2 ? 36 : 46;
        foreach (var (i, line) in lines.Index()) line.At(0, Middle + step * (i - (lines.Length - 1) / 2f), 0, 0.5f);
    }

    private Node Line(string word, int value)
    {
        var line = Add(new Node()).Sized(110, 40).Faded(value == 0 ? 0.6f : 1);
        line.Add(new Text(word, 28)).At(0, 20, 0, 0.5f);
        line.Add(new BitmapFont(value > 0 ? $"+{value}" : value.ToString(), 40) { Color = BitmapFont.ColorOf(value, 0) }).At(62, 20, 0, 0.5f);
        return line;
    }

    private static Task Jump(Node node)
    {
        node.Scale = new(1.35f);
        return node.ScaleTo(1, 0.25);
    }
}
