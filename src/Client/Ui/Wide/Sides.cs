namespace Ui;

/// <summary>An upright scene that knows better than others what keys do in it, or something that lies over one. The list is the same one until they change: each frame asks for it.</summary>
public interface IHintGiver
{
    IReadOnlyList<Hint> Hints { get; }
}

/// <summary>What stands beside an upright scene in a wide window: the boards of the wide screens, and what keys do.</summary>
public sealed class Sides : Node
{
    private static readonly Hint[] Usual = [Hint.Choose, Hint.Ok, Hint.Back];

    private readonly Node _lines = new();
    private readonly float _zoom, _width;
    private IReadOnlyList<Hint> _told = [];

    private Sides(Scene scene)
    {
        Layer = int.MaxValue;
        // As many units as the window shows beside the scene.
        _zoom = scene.Height / Scene.Wide.Y;
        _width = (Scene.Wide.X * _zoom - scene.Width) / 2;
        Board(-_width, 0);
        Board(scene.Width, scene.Width + _width);
        Add(_lines);

        void Board(float x, float part)
        {
            var side = Add(new Node { Clip = true }).Sized(_width, scene.Height).At(x, 0);
            side.Add(new Sprite("wide_boards", Scene.Wide.X * _zoom, scene.Height)).At(-part, 0);
            side.Add(new Box(_width, scene.Height, new(Palette.Ink, 110)));
        }
    }

    /// <summary>Takes the place of the bars. Scenes that are wide or fill the window have none.</summary>
    public static void Flank(Scene scene)
    {
        if (scene.IsWide || scene.FillsWindow || !scene.Fades) return;
        scene.Clip = false;
        scene.Add(new Sides(scene));
    }

    protected override void Entered() => this.EachFrame(nameof(Tell), _ =>
    {
        var giver = Scene!.Children.OfType<IHintGiver>().LastOrDefault() ?? Scene as IHintGiver;
        Tell(Stage!.Input.Focus != null ? Hint.Writing : giver?.Hints ?? Usual);
        if (giver == null) Stage.Input.SelectFirst(Scene);
        return true;
    });

    private void Tell(IReadOnlyList<Hint> hints)
    {
        if (hints == _told) return;
        _told = hints;
        _lines.Clear();
        foreach (var (i, hint) in hints.Index())
            _lines.Add(new KeyLine()).Scaled(_zoom).At(166 * _zoom - _width, Scene!.Height - (60 + 76 * (hints.Count - 1 - i)) * _zoom).Show([hint]);
    }
}
