using Cards;

namespace Screens.Versus;

/// <summary>A battle of an event's story, with the leader who waits there.</summary>
public sealed class StageRow : Row
{
    private readonly StoryStage _stage;
    private readonly Sprite _face = new(92, 104) { Cover = true, Keep = new(0.5f, 0.1f) };

    public StageRow(StoryStage stage, Func<Task> begin) : base(stage.IsWon ? "row_menu" : "mission_button_daily", begin)
    {
        _stage = stage;
        Show(_face);
        Write(stage.Name, $"敵将　{stage.Opponent.General?.name}");
        if (stage.IsOpen) Add(new Sprite(stage.IsWon ? "mark_win" : "attack", 68, 68)).Centre(612, 62);
        else Add(new Sprite("row_cover", Width, Height)).Add(new Sprite("lock")).Centre(612, 62);
        if (stage is { IsOpen: true, IsWon: false }) State = RowState.Ready;
    }

    protected override void Entered()
    {
        base.Entered();
        if (_stage.Opponent.General is { } general) _ = _face.Show(general.GetViewerSprite(Stage!.Textures));
    }
}
