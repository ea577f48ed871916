namespace Screens.Menu;

/// <summary>
/// Leads a new player to the first lesson: all is veiled but the next button to tap, at which an arrow points.
/// </summary>
public sealed class Guidance : Node, IKeyTaker
{
    private const string Welcome = "「蒼雷丸 争覇」を遊んでいただき、\nありがとうございます\nまずは「指南」で\nゲームのルールを学んでみましょう";
    private const float Bob = 50;

    private readonly Node _arrow = new Sprite("arrow_right", 96, 120) { Rotation = 90, Alpha = 0 };

    public Guidance()
    {
        Layer = 10;
        Modal = true;
    }

    public async Task Run(Scene scene, Node sortie, SubMenu subMenu)
    {
        Size = scene.Size;
        scene.Add(this);
        var veil = Add(new Box(Width, Height, Color.Black)).Faded(0);
        await veil.FadeTo(0.5f, 1);
        await scene.Tell(Welcome);

        Add(sortie);
        Add(_arrow).Centre(sortie.Position.X + sortie.Width / 2, sortie.Position.Y - 70);
        await PointDown();
        while (!subMenu.Rows.Any(each => each.Entry.Scene == SceneName.TUTORIAL)) await Stage!.Loop.Delay(MainLoop.FrameTime, Lifetime);
        scene.Add(sortie);
        await _arrow.FadeTo(0, 0.2);

        Add(subMenu);
        foreach (var (entry, row) in subMenu.Rows.Where(each => each.Entry.Scene != SceneName.TUTORIAL))
        {
            row.Touch = null;
            row.Add(new Sprite("row_cover", row.Width, row.Height) { Layer = 3 });
        }
        Add(_arrow).Centre(530, 765);
        await PointDown();
    }

    /// <summary>The menu below can still be asked to end the game.</summary>
    public bool TakeKey(Key key) => Scene is IKeyTaker menu && menu.TakeKey(key);

    private async Task PointDown()
    {
        _arrow.StopMotions();
        await _arrow.FadeTo(1, 0.2);
        var place = _arrow.Position;
        _arrow.Swing(nameof(Bob), 0.5, t => _arrow.Position = place - new Vector2(0, Bob * t));
    }
}
