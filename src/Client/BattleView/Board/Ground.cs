using Model;

namespace Battle.View;

/// <summary>The stage's map, changed ground, darkness, and the mist over what the local person can't see.</summary>
internal sealed class Ground : Node
{
    private static readonly Color Night = new(0x0c, 0x14, 0x34), Lantern = new(0xff, 0xc4, 0x80);
    private static readonly string[] Terrain = ["flat", "woods", "castle", "village", "river", "kosen", "bridge", "sea", "scaffold", "castle_wall", "snow", "flame"];

    private readonly BoardView _board;
    private readonly Battle _battle;
    private readonly MgStage? _stage;
    private readonly Sprite _map;
    private readonly Box _dark;
    private readonly Marks _hidden, _banned;
    private readonly Dictionary<CellPosition, Sprite> _changed = [];
    private readonly Lights _lights;

    public Ground(BoardView board, Battle battle, MgStage? stage)
    {
        (_board, _battle, _stage) = (board, battle, stage);
        Size = board.Size;
        Clip = true;
        _map = Add(new Sprite(Width, Height) { Blank = new(0x8c, 0x98, 0x68) });
        Changes = Add(new Node());
        _dark = Add(new Box(Width, Height, Night)).Faded(0);
        _lights = Add(new Lights(board, _map)).Faded(0);
        _banned = Add(new Marks(board, "mark_ban"));
        _hidden = Add(new Marks(board, "mark_hidden"));
    }

    private Node Changes { get; }

    public void Refresh()
    {
        var seen = _battle.Player.Taisyo is { Pos.IsOnBoard: true } ? _battle.Player.Vision() | _battle.Player.Cells() : BoardGrid.All;
        _hidden.Cells = BoardGrid.All - seen;
        _lights.Cells = seen;
        _banned.Cells = BoardGrid.Where(cell => !_battle.BattleMap.GetCell(cell).CanInvation);
        foreach (var cell in BoardGrid.All) ShowTerrain(cell, _battle.BattleMap.GetTerrainType(cell));
    }

    /// <summary>Day, dusk under clouds, or night with a lantern wherever the own side looks.</summary>
    public void Darken(float alpha, bool isNight, double seconds)
    {
        _ = _dark.FadeTo(alpha, seconds, Eases.Linear);
        _ = _lights.FadeTo(isNight ? 0.62f : 0, seconds, Eases.Linear);
    }

    protected override void Entered()
    {
        if (_stage != null && _map.Image == null)
            _ = _map.Show(Stage!.Textures.LoadTexture2D("resources", _stage.mg_stage_map.map_ms_asset_manager.bundle_name));
    }

    private void ShowTerrain(CellPosition cell, TerrainType type)
    {
        var isStage = type == _battle.Settings.Terrain[(cell.Y - 1) * CellPosition.Size + cell.X - 1];
        if (!_changed.TryGetValue(cell, out var sprite))
        {
            if (isStage) return;
            sprite = _changed[cell] = Changes.Add(new Sprite(BoardView.Cell, BoardView.Cell));
            sprite.Position = _board.CellArea(cell).Position;
        }
        sprite.Visible = !isStage;
        if (!isStage) sprite.Name = "terrain_" + Terrain[(int)type];
    }

    /// <summary>Shows pieces of the map again, in warm light.</summary>
    private sealed class Lights(BoardView board, Sprite map) : Node
    {
        public BoardGrid Cells { get; set => Set(ref field, value); }

        protected override void Draw(Canvas canvas)
        {
            if (map.Image is not { } image) return;
            var scale = image.Size / map.Size;
            foreach (var cell in Cells)
            {
                var area = board.CellArea(cell);
                canvas.Draw(image, area, new(image.Area.Position + area.Position * scale, area.Size * scale), Lantern);
            }
        }
    }
}
