namespace Ui;

/// <summary>A screen for keys and game pads: its menu stands in ink at the left, and a baton leads through it.</summary>
public abstract class WideScreen() : Screen(Wide)
{
    protected Guide Guide => Guide.Of(this);

    /// <summary>Once it is laid.</summary>
    public Text? Title { get; private set; }

    /// <param name="ground">wide_boards or wide_evening.</param>
    /// <param name="scenery">What stands on the ground; its left side sinks into the ink.</param>
    protected Text Lay(string title, string ground = "wide_boards", params Node[] scenery) => Title = LayOn(this, title, ground, scenery);

    /// <summary>Does the same for a wide scene that is of another kind.</summary>
    public static Text LayOn(Scene scene, string title, string ground, params Node[] scenery)
    {
        scene.Add(new Sprite(ground));
        foreach (var node in scenery) scene.Add(node);
        scene.Add(new Sprite("wide_edge"));
        return scene.Add(new Text(title, 76, Palette.PaleGold) { Face = Face.Brush, Fit = 330 }).At(162, 80, 0, 0.5f);
    }
}
