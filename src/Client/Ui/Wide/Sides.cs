namespace Ui;

/// <summary>An upright scene that knows better than others what keys do in it.</summary>
public interface IHintGiver
{
    IReadOnlyList<Hint> Hints { get; }
}

/// <summary>What stands beside an upright scene in a wide window: the boards of the wide screens, and what keys do.</summary>
public sealed class Sides : Node
{
    private static readonly Hint[] Usual = [Hint.Choose, Hint.Ok, Hint.Back];

    private Sides(Scene scene)
    {
        Layer = int.MaxValue;
        // As many units as the window shows beside the scene.
        var zoom = scene.Height / Scene.Wide.Y;
        var width = (Scene.Wide.X * zoom - scene.Width) / 2;
        Board(-width, 0);
        Board(scene.Width, scene.Width + width);
        var hints = scene is IHintGiver giver ? giver.Hints : Usual;
        foreach (var (i, hint) in hints.Index())
        {
            var line = Add(new KeyLine()).Scaled(zoom).At(166 * zoom - width, scene.Height - (60 + 76 * (hints.Count - 1 - i)) * zoom);
            line.Show([hint]);
        }

        void Board(float x, float part)
        {
            var side = Add(new Node { Clip = true }).Sized(width, scene.Height).At(x, 0);
            side.Add(new Sprite("wide_boards", Scene.Wide.X * zoom, scene.Height)).At(-part, 0);
            side.Add(new Box(width, scene.Height, new(Palette.Ink, 110)));
        }
    }

    /// <summary>Takes the place of the bars. Scenes that are wide or fill the window have none.</summary>
    public static void Flank(Scene scene)
    {
        if (scene.IsWide || scene.FillsWindow || !scene.Fades) return;
        scene.Clip = false;
        scene.Add(new Sides(scene));
    }
}
