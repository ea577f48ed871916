namespace Ui;

/// <summary>A screen for keys and game pads: its menu stands in ink at the left, and a baton leads through it.</summary>
public abstract class WideScreen() : Screen(Wide.X, Wide.Y)
{
    protected Guide Guide => Guide.Of(this);

    /// <param name="ground">wide_boards or wide_evening.</param>
    /// <param name="scenery">What stands on the ground; its left side sinks into the ink.</param>
    protected Text Lay(string title, string ground = "wide_boards", params Node[] scenery)
    {
        Add(new Sprite(ground));
        foreach (var node in scenery) Add(node);
        Add(new Sprite("wide_edge"));
        return Add(new Text(title, 76, Palette.PaleGold) { Face = Face.Brush, Fit = 330 }).At(162, 80, 0, 0.5f);
    }
}
