using Model;

namespace Battle.View;

/// <summary>
/// The stage's map in the light of the hour: bright by day, lit by lanterns at night, and deep in mist where the own side sees nothing.
/// Each cell is drawn once, in its colour, which costs less than any veil over it.
/// </summary>
internal sealed class Ground : Node
{
    private static readonly Color Meadow = new(0x8c, 0x98, 0x68), Hidden = new(0x50, 0x5c, 0x84), HiddenAtNight = new(0x32, 0x3c, 0x68), Clouds = new(0x70, 0x78, 0x88), Lantern = new(0xe8, 0xbc, 0x80);
    private static readonly string[] Terrain = Array.ConvertAll(Enum.GetNames<TerrainType>(), name => $"terrain_{name.ToLowerInvariant()}");
    /// <summary>Where bars of mist lie in a hidden cell, and how long they are.</summary>
    private static readonly (float X, float Y, float Length)[] Bars = [(10, 26, 62), (66, 58, 54), (22, 88, 76), (58, 114, 60)];

    private readonly BoardView _board;
    private readonly Battle _battle;
    private readonly MgStage? _stage;
    private readonly Marks _banned;
    /// <summary>How much of each cell is seen, from 0 to 1.</summary>
    private readonly Dictionary<CellPosition, float> _seen = [];
    private Image? _map, _bar;
    private BoardGrid _vision = BoardGrid.All;
    private float _night, _clouds;

    public Ground(BoardView board, Battle battle, MgStage? stage)
    {
        (_board, _battle, _stage) = (board, battle, stage);
        Size = board.Size;
        foreach (var cell in BoardGrid.All) _seen[cell] = 1;
        _banned = Add(new Marks(board, "mark_ban"));
    }

    /// <summary>Reads anew what the own side sees, and what has been done to the cells.</summary>
    public void Refresh()
    {
        _banned.Cells = BoardGrid.Where(cell => !_battle.BattleMap.GetCell(cell).CanInvation);
        var vision = _battle.Player.Taisyo is { Pos.IsOnBoard: true } ? _battle.Player.Vision() | _battle.Player.Cells() : BoardGrid.All;
        if (vision != _vision)
        {
            _vision = vision;
            var from = new Dictionary<CellPosition, float>(_seen);
            _ = this.Animate(nameof(_vision), 0.3, t =>
            {
                foreach (var cell in BoardGrid.All) _seen[cell] = float.Lerp(from[cell], vision[cell] ? 1 : 0, t);
                Redraw();
            });
        }
        Redraw();
    }

    /// <param name="clouds">From 0 for a clear sky to 1.</param>
    public void Darken(bool isNight, float clouds, double seconds)
    {
        var (night, sky) = (_night, _clouds);
        _ = this.Animate(nameof(_night), seconds, t =>
        {
            (_night, _clouds) = (float.Lerp(night, isNight ? 1 : 0, t), float.Lerp(sky, clouds, t));
            Redraw();
        }, Eases.Linear);
    }

    protected override void Entered()
    {
        _bar = Stage!.Pictures["mist_bar"];
        _bar.Want();
        if (_stage == null || _map != null) return;
        _ = Stage.Run(async () =>
        {
            _map = await Stage!.Textures.LoadTexture2D("resources", _stage.mg_stage_map.map_ms_asset_manager.bundle_name);
            Redraw();
        });
    }

    protected override void Draw(Canvas canvas)
    {
        var light = Color.Lerp(Color.Lerp(Color.White, Lantern, _night), Clouds, _clouds * 0.55f);
        var dark = Color.Lerp(Hidden, HiddenAtNight, _night);
        foreach (var cell in BoardGrid.All)
        {
            var (area, seen) = (_board.CellArea(cell), _seen[cell]);
            DrawCell(canvas, cell, area, Color.Lerp(dark, light, seen));
            if (seen == 1 || _bar == null) continue;
            foreach (var (x, y, length) in Bars) canvas.Draw(_bar, new(area.X + x, area.Y + y, length, 8), new Color(Color.White, 1 - seen));
        }
    }

    private void DrawCell(Canvas canvas, CellPosition cell, Rect area, Color light)
    {
        var type = _battle.BattleMap.GetTerrainType(cell);
        if (type != _battle.Settings.Terrain[(cell.Y - 1) * CellPosition.Size + cell.X - 1]) canvas.Draw(Stage!.Pictures[Terrain[(int)type]], area, light);
        else if (_map is { } map)
        {
            // The guest of an online battle sits at the other end, but no tree stands on its head for him.
            var part = map.Size / CellPosition.Size;
            canvas.Draw(map, area, new(map.Area.Position + new Vector2(cell.X - 1, cell.Y - 1) * part, part), light);
        }
        else canvas.Fill(area, new Color(Meadow.ToVector4() * light.ToVector4()));
    }
}
