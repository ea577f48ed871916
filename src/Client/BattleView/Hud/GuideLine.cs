namespace Battle.View;

/// <summary>Tells what to do, one line after the other. Without a question the stage's name stands there.</summary>
internal sealed class GuideLine : Node
{
    private const double LineTime = 3, FadeTime = 0.2;

    private readonly string _stage;
    private readonly Text _text = new("", 26) { Fit = 690 };
    private IReadOnlyList<string>? _lines;
    private int _run;

    public GuideLine(string stage)
    {
        _stage = stage;
        Size = new(Config.SCREEN_WIDTH, 44);
        Add(new Sprite("bar", Width, Height));
        Add(_text).Centre(Width / 2, Height / 2 - 1);
    }

    public void Show(IReadOnlyList<string> lines)
    {
        if (_lines == lines || _lines is { } old && old.SequenceEqual(lines)) return;
        _lines = lines;
        if (Stage != null) _ = Stage.Run(() => Cycle(lines, ++_run));
    }

    private async Task Cycle(IReadOnlyList<string> lines, int run)
    {
        _text.Color = lines.Count == 0 ? Palette.Gold : Palette.Paper;
        _text.StopMotions();
        for (var i = 0; run == _run; i++)
        {
            _text.Value = lines.Count == 0 ? _stage : lines[i % lines.Count];
            _ = _text.FadeTo(1, FadeTime);
            if (lines.Count < 2) return;
            await Delay(LineTime);
            if (run != _run) return;
            await _text.FadeTo(0, FadeTime);
        }
    }
}
