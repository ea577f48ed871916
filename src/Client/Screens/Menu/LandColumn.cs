namespace Screens.Menu;

/// <summary>One side of the land: how far it has grown, what its next step brings and what that costs.</summary>
public sealed class LandColumn : Node
{
    private readonly Func<(int Level, LandOffer? Next)> _state;
    private readonly Text _level = new("", 42) { StrokeWidth = 1.5f };
    private readonly Node _next = new();

    public LandColumn(string name, string sign, Func<(int Level, LandOffer? Next)> state, Func<Task> tap)
    {
        _state = state;
        Size = new(213, 304);
        var button = Add(CustomButton.Blank("column_menu", tap, Width, Height));
        button.Add(new Sprite(sign)).Centre(54, 54);
        button.Add(_level).At(196, 54, 1, 0.5f);
        button.Add(new Text(name, 46, Palette.Ink) { Face = Face.Brush }).Centre(106, 148);
        button.Add(_next).At(0, 0);
        Show();
    }

    public void Show()
    {
        var (level, next) = _state();
        _level.Value = $"Lv{level}";
        _next.Clear();
        if (next == null)
        {
            _next.Add(new Sprite("stamp_done")).Centre(106, 232);
            return;
        }
        _next.Add(new Text(next.Gain, 24, Palette.Note) { Fit = 192 }).Centre(106, 200);
        _next.Add(new Sprite("koban")).Centre(52, 252);
        _next.Add(new Text(Commons.ToCommaNumber(next.Price), 32, Palette.Ink) { StrokeWidth = 1, StrokeColor = Palette.Ink, Fit = 116 }).At(78, 250, 0, 0.5f);
    }
}
