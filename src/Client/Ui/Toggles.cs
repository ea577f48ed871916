namespace Ui;

/// <summary>Buttons side by side of which exactly one is chosen: tabs on a strip of paper.</summary>
public sealed class ToggleSet : Node
{
    private const float Gap = 5, StripHeight = 6;

    private readonly CustomButton[] _buttons;
    private readonly Badge[] _badges;
    private readonly Action<int> _changed;

    /// <param name="selected">-1 for none.</param>
    public ToggleSet(IReadOnlyList<string> texts, Action<int> changed, float width = 672, float height = 64, int selected = 0)
    {
        Size = new(width, height + StripHeight - 1);
        _changed = changed;
        var each = (width + Gap) / texts.Count;
        _buttons = [.. texts.Select((text, i) => Add(new CustomButton(text, () => Choose(i), "tab", each - Gap, height)).At(i * each, 0))];
        foreach (var button in _buttons) (button.Label!.FontSize, button.Label.StrokeWidth) = (26, 0);
        Add(new Box(width, StripHeight, Palette.Paper)).At(0, height - 1);
        _badges = [.. texts.Select((_, i) => Add(new Badge()).Centre((i + 1) * each - Gap - 8, 8))];
        Selected = selected;
    }

    /// <summary>Empty where the screen itself plays a sound.</summary>
    public string Cue { get; init; } = Config.SE.CURSOR;

    public int Selected
    {
        get;
        set
        {
            field = value;
            for (var i = 0; i < _buttons.Length; i++)
            {
                _buttons[i].Face = i == value ? "tab_selected" : "tab";
                _buttons[i].EnableTextColor = i == value ? Palette.Ink : Palette.Paper;
                _buttons[i].SetTextColor(_buttons[i].EnableTextColor);
            }
        }
    }

    public void Enable(int tab, bool isEnable) => _buttons[tab].IsEnable = isEnable;

    public void Name(int tab, string text) => _buttons[tab].Label!.Value = text;

    /// <summary>The number on a tab's corner; none for 0.</summary>
    public void Mark(int tab, int count) => _badges[tab].Count = count;

    private void Choose(int index)
    {
        if (index == Selected) return;
        if (Cue != "") Stage!.Sound.PlaySE(Cue);
        Selected = index;
        _changed(index);
    }
}

/// <summary>A small number on the corner of something; nothing for 0.</summary>
public sealed class Badge : Node
{
    private readonly Text _text = new("", 24, Color.White) { Fit = 34 };

    public Badge(int count = 0)
    {
        Size = new(44, 44);
        Add(new Sprite("badge"));
        Add(_text).Centre(22, 21);
        Count = count;
    }

    public int Count
    {
        get;
        set
        {
            field = value;
            _text.Value = value > 99 ? "99+" : value.ToString();
            Visible = value > 0;
        }
    }
}
