using Model;

namespace Screens.Versus;

/// <summary>Someone who goes to battle.</summary>
/// <param name="Badge">The sprite of the class; empty for none.</param>
/// <param name="Fame">Rank and land, or rank and victories.</param>
public sealed record Contender(string Name, MgCard? General, string Badge, string Fame, IReadOnlyList<bool>? Log = null);

/// <summary>Two leaders face each other before their battle: the opponent above, the player below. On a wide screen they stand side by side.</summary>
public sealed class BattleStart : Node
{
    private const double SlideTime = 0.25, StrokeTime = 0.15, PictureTime = 2;

    private readonly Half _enemy, _player;
    private readonly Vector2 _place;
    private readonly Sprite _stroke = new("stroke_versus", 900, 380);

    public BattleStart(Contender enemy, Contender player, Vector2 size)
    {
        (Layer, Modal, Size) = (50, true, size);
        var isWide = size.X > size.Y;
        var half = isWide ? new(size.X / 2, size.Y) : size with { Y = size.Y / 2 };
        _place = size - half;
        _enemy = Add(new Half(enemy, half, isWide, isEnemy: true));
        _player = Add(new Half(player, half, isWide, isEnemy: false));
        Add(_stroke).Centre(Width / 2, Height / 2);
        _enemy.Visible = _player.Visible = false;
        _stroke.Filled = 0;
    }

    /// <summary>Both come in from their sides once their pictures are there. Ends when the player has seen them.</summary>
    public async Task Play(double seconds = 2)
    {
        await Task.WhenAny(Task.WhenAll(_enemy.Coming, _player.Coming), Stage!.Loop.Delay(PictureTime));
        Stage!.Sound.PlaySE("se_061");
        _enemy.Visible = _player.Visible = true;
        (_enemy.Position, _player.Position) = (new(-Width, 0), new(Width, _place.Y));
        await Task.WhenAll(_enemy.MoveTo(0, 0, SlideTime), _player.MoveTo(_place.X, _place.Y, SlideTime));
        await _stroke.Animate(nameof(Play), StrokeTime, t => _stroke.Filled = t);
        _ = this.Shake();
        await this.Animate("stay", seconds, _ => { });
    }

    private sealed class Half : Node
    {
        private readonly MgCard? _general;
        private readonly Sprite _picture;

        public Half(Contender who, Vector2 size, bool isWide, bool isEnemy)
        {
            _general = who.General;
            (Size, Clip) = (size, true);
            Add(new Box(Width, Height, Palette.Ink));
            // A rider's face is higher in the picture than that of one on foot.
            var isRiding = who.General?.warload_type == Config.CharacterType.KIHEI;
            _picture = Add(new Sprite(Width, Width * 1.45f) { Cover = true }).At(0, (isRiding ? -16 : -104) - (isEnemy || isWide ? 0 : 44));
            if (who.General is { } general) Add(new NamePlate(general)).At(Width - 90, isEnemy || isWide ? 148 : 160);
            var strip = Add(new Sprite(Icon.GetColored("versus_strip", who.General?.mg_card_color_id ?? ""), Width + 16, 140)).At(-8, isEnemy && !isWide ? -4 : Height - 136);
            if (who.Badge != "") strip.Add(new Sprite(who.Badge, 112, 112)).Centre(82, 70);
            strip.Add(new Text(who.Name, 46) { StrokeWidth = 1.5f, Fit = 560 }).At(154, 46, 0, 0.5f);
            strip.Add(new Text(who.Fame, 30, Palette.PaleGold) { Fit = 360 }).At(154, 100, 0, 0.5f);
            if (who.Log is { } log) strip.Add(new ResultLog([.. log.Take(5)])).At(Width - 14, 100, 1, 0.5f);
        }

        public Task Coming { get; private set; } = Task.CompletedTask;

        protected override void Entered()
        {
            if (_general is { } general) Coming = _picture.Show(general.GetViewerTexture(Stage!.Textures));
        }
    }
}

public static class Meetings
{
    extension(Scene scene)
    {
        /// <summary>Has the two who will fight seen over the whole screen.</summary>
        public async Task Meet(Contender enemy, Contender player)
        {
            var both = scene.Add(new BattleStart(enemy, player, scene.Size));
            using var guide = scene.IsWide ? Guide.Of(scene).Over(both, []) : null;
            await both.Play();
        }
    }
}
