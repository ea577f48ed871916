using static Kiban.Config;

namespace Screens.Menu;

/// <summary>One side of the land: how far it has grown, what its next step brings and what that costs.</summary>
public sealed class LandColumn : Node
{
    public static readonly IReadOnlyList<AbilityType> Sides = [AbilityType.CASTLE, AbilityType.VILLAGE, AbilityType.CITY];

    private readonly Land _land;
    private readonly AbilityType _side;
    private readonly Text _level = new("", 42) { StrokeWidth = 1.5f, Fit = 88 };
    private readonly Node _next = new();

    public LandColumn(Land land, AbilityType side)
    {
        (_land, _side) = (land, side);
        Size = new(213, 304);
        var button = Add(CustomButton.Blank("column_menu", () => land.Develop(side), Width, Height));
        button.Add(new Sprite(SignOf(side))).Centre(54, 54);
        button.Add(_level).At(196, 54, 1, 0.5f);
        button.Add(new Text(abilityName[side], 46, Palette.Ink) { Face = Face.Brush }).Centre(106, 148);
        button.Add(_next).At(0, 0);
        Show();
    }

    public static string SignOf(AbilityType side) => side switch
    {
        AbilityType.CASTLE => "entry_invasion",
        AbilityType.VILLAGE => "entry_develop",
        _ => "entry_merchant",
    };

    public void Show()
    {
        _level.Value = $"Lv{_land.Level(_side)}";
        _next.Clear();
        if (_land.Next(_side) is not { } next)
        {
            _next.Add(new Sprite("stamp_done")).Centre(106, 232);
            return;
        }
        _next.Add(new Text(next.Gain, 24, Palette.Note) { Fit = 192 }).Centre(106, 200);
        _next.Add(new Sprite("koban")).Centre(52, 252);
        _next.Add(new Text(Commons.ToCommaNumber(next.Price), 32, Palette.Ink) { StrokeWidth = 1, StrokeColor = Palette.Ink, Fit = 116 }).At(78, 250, 0, 0.5f);
    }
}
