namespace Screens.Versus;

/// <summary>A battle of an event's story, with the leader who waits there.</summary>
public sealed class StoryBattleRow : Row
{
    private readonly StoryBattle _battle;
    private readonly Sprite _face = new(92, 104) { Cover = true, Keep = new(0.5f, 0.1f) };

    public StoryBattleRow(StoryBattle battle, Func<Task> begin) : base(battle.IsWon ? "row_menu" : "mission_button_daily", begin)
    {
        _battle = battle;
        Show(_face);
        Write(battle.Name, $"敵将　{battle.Opponent.General?.name}");
        if (battle.IsOpen) Add(new Sprite(battle.IsWon ? "mark_win" : "attack", 68, 68)).Centre(612, 62);
        else Add(new Sprite("row_cover", Width, Height)).Add(new Sprite("lock")).Centre(612, 62);
        if (battle is { IsOpen: true, IsWon: false }) State = RowState.Ready;
    }

    protected override void Entered()
    {
        base.Entered();
        if (_battle.Opponent.General is { } general) _ = _face.Show(general.GetSprite(Stage!.Textures));
    }
}
