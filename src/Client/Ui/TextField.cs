using System.Globalization;

namespace Ui;

/// <summary>One line to write in. What an input method is composing is shown underlined until it is settled.</summary>
public sealed class TextField : Node, ITypist
{
    private const float Edge = 20;

    private readonly Node _window;
    private readonly Text _text, _hint;
    private readonly Box _caret = new(3, 0, Palette.Vermilion), _underline = new(0, 2, Palette.Ink), _mark = new(0, 0, new(Palette.Gold, 150));
    private string _composed = "", _before = "";
    private int _position;
    private bool _isAllSelected;

    public TextField(float width, float height = 72, string hint = "")
    {
        Size = new(width, height);
        Add(new Sprite("text_field", width, height));
        _window = Add(new Node { Clip = true }).At(Edge, 0).Sized(width - 2 * Edge, height);
        _mark.In(_window).Hidden();
        _hint = _window.Add(new Text(hint, height * 0.42f, new(Palette.Ink, 120))).At(0, height / 2, 0, 0.5f);
        _text = _window.Add(new Text("", height * 0.42f, Palette.Ink)).At(0, height / 2, 0, 0.5f);
        _underline.In(_window).Hidden();
        _caret.In(_window).Sized(3, height * 0.56f).Hidden();
        Touch = new() { Tap = Tap, Key = key => key.IsOk && Focus(), Press = down => { if (down) Focus(); } };
    }

    /// <summary>What has been written, without what is still being composed: that counts once the player leaves the field.</summary>
    public string Value
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            _position = Stage?.Input.Focus == this ? Math.Min(_position, value.Length) : value.Length;
            Show();
        }
    } = "";

    /// <summary>In characters, as names are counted.</summary>
    public int MaxLength { get; set; } = int.MaxValue;

    /// <summary>What may be written; by default everything.</summary>
    public Func<char, bool> Allows { get; set; } = _ => true;

    /// <summary>Enter was pressed.</summary>
    public event Action? Entering;
    /// <summary>The player has left the field, by Enter or otherwise.</summary>
    public event Action? Written;
    /// <summary>The player writes elsewhere now, or has done something else.</summary>
    public event Action? Ended;

    public bool Focus()
    {
        if (Stage!.Input.Focus != this) _before = Value;
        Stage.Input.Focus = this;
        _caret.Visible = true;
        _caret.Blink(seconds: 0.5);
        Show();
        return true;
    }

    void ITypist.Type(string text)
    {
        _composed = "";
        text = string.Concat(text.Where(c => !char.IsControl(c) && Allows(c)));
        if (text != "") DropSelected();
        // As much as there is room for.
        text = string.Concat(text.EnumerateRunes().Take(MaxLength - GivenName.LengthOf(Value)));
        var end = _position + text.Length;
        Value = Value.Insert(_position, text);
        // Where the caret was put by that depends on whether somebody still writes here.
        _position = end;
        Show();
    }

    void ITypist.Compose(string text, int caret)
    {
        if (text != "") DropSelected();
        _composed = text;
        Show();
    }

    void ITypist.Press(Key key)
    {
        // While something is being composed the keys belong to the input method.
        if (_composed != "") return;
        if (key is Key.Backspace or Key.Delete && DropSelected()) return;
        _isAllSelected = key == Key.SelectAll && Value != "";
        switch (key)
        {
            case Key.Left: _position = Before(); break;
            case Key.Right: _position = After(); break;
            case Key.Home: _position = 0; break;
            case Key.End: _position = Value.Length; break;
            case Key.Backspace when _position > 0:
                var from = Before();
                (var cut, _position) = (Value.Remove(from, _position - from), from);
                Value = cut;
                return;
            case Key.Delete when _position < Value.Length:
                Value = Value.Remove(_position, After() - _position);
                return;
            case Key.Enter:
                Stage!.Input.Focus = null;
                Entering?.Invoke();
                return;
            case Key.Escape:
                Value = _before;
                Stage!.Input.Focus = null;
                return;
        }
        Show();
    }

    void ITypist.Blur()
    {
        // Who goes on with a tap means what he sees, and that is more than the input method has settled.
        if (_composed != "") ((ITypist)this).Type(_composed);
        _isAllSelected = false;
        _caret.Visible = false;
        Show();
        Written?.Invoke();
        Ended?.Invoke();
    }

    protected override void Entered() => Show();

    private Task Tap()
    {
        // The caret goes between the two characters that were touched.
        var x = _text.FromScene(Stage!.Input.Pointer(Scene!)).X;
        var ends = StringInfo.ParseCombiningCharacters(Value).Append(Value.Length);
        _isAllSelected = false;
        _position = ends.MinBy(end => Math.Abs(_text.WidthOf(Value[..end]) - x));
        Show();
        return Task.CompletedTask;
    }

    /// <summary>Takes away what is selected; false when nothing is.</summary>
    private bool DropSelected()
    {
        if (!_isAllSelected) return false;
        _isAllSelected = false;
        Value = "";
        return true;
    }

    private int Before() => StringInfo.ParseCombiningCharacters(Value).LastOrDefault(start => start < _position);

    private int After() => _position + StringInfo.GetNextTextElementLength(Value, _position);

    private void Show()
    {
        if (Stage == null) return;
        _text.Value = Value.Insert(_position, _composed);
        _hint.Visible = _text.Value == "";
        var start = _text.WidthOf(Value[.._position]);
        var caret = start + _text.WidthOf(_composed);
        // A long text moves so that the caret stays in sight.
        var room = _window.Width - _caret.Width;
        var shift = _text.Width <= room ? 0 : Math.Min(0, Math.Clamp(_text.Position.X, -caret, room - caret));
        _text.Position = new(shift, _text.Position.Y);
        _caret.At(shift + caret, Height / 2, 0, 0.5f);
        _mark.At(shift, Height / 2, 0, 0.5f).Sized(_text.Width, Height * 0.62f).Visible = _isAllSelected;
        _underline.Visible = _composed != "";
        _underline.At(shift + start, Height * 0.74f).Sized(caret - start, 2);
    }
}
