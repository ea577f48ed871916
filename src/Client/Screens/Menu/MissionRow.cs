using Model;

namespace Screens.Menu;

/// <summary>A mission: its reward on the cloth of its category, what it asks for, and how far the player is.</summary>
public sealed class MissionRow : Row
{
    private const float Cloth = ClothWidth / 2 + 1;

    private static readonly Dictionary<MissionCategory, string> Faces = new()
    {
        [MissionCategory.DAILY] = "mission_button_daily", [MissionCategory.WEEKLY] = "mission_button_weekly", [MissionCategory.STANDING] = "mission_button_ordinary",
    };

    private readonly Mission _mission;

    public MissionRow(Mission mission, Func<Mission, Task> claim) : base(Faces.GetValueOrDefault(mission.Category, "mission_button_limit"), () => claim(mission))
    {
        _mission = mission;
        AddReward();
        var hasTerm = mission.Term != "";
        Add(new Text(mission.Name, 30, Palette.Ink) { Fit = mission.IsComplete ? 350 : 510 }).At(PaperLeft, mission.IsComplete && hasTerm ? 46 : mission.IsComplete ? 61 : 38, 0, 0.5f);
        if (mission.IsComplete) AddClaim();
        else AddProgress(hasTerm ? 78 : 84);
        IsNew = mission.IsNew && !mission.IsReceived;
        State = mission.IsReceived ? RowState.Done : mission.IsComplete ? RowState.Ready : RowState.Plain;
    }

    private void AddClaim()
    {
        var color = _mission.Term.EndsWith("本日まで", StringComparison.Ordinal) ? Palette.Vermilion : Palette.Note;
        Add(new Text(_mission.Term, 22, color)).At(PaperLeft, 86, 0, 0.5f);
        // The whole row takes the tap; the button only says so.
        Add(new Sprite("button_red", 152, 72)).At(500, 26).Add(new Text("受け取る", 28) { StrokeWidth = 1.5f }).Centre(76, 34);
    }

    private void AddProgress(float middle)
    {
        Add(new Gauge(340, _mission.Share)).At(PaperLeft, middle, 0, 0.5f);
        Add(new Text($"{_mission.Count}/{_mission.Target}", 24, Palette.Ink)).At(640, middle, 1, 0.5f);
        Add(new Text(_mission.Term, 22, Palette.Note)).At(PaperLeft, 103, 0, 0.5f);
    }

    private void AddReward()
    {
        if (!_mission.IsCard)
        {
            Add(new Sprite("koban")).Centre(Cloth, 43);
            Add(new Text("x" + Commons.ToCommaNumber(_mission.Koban), 28) { StrokeWidth = 1.5f, Fit = 100 }).Centre(Cloth, 92);
        }
        else if (_mission.Card is { } card)
        {
            Add(new CardFace(card, 62)).Centre(Cloth, 45);
            Add(new Text(card.name, 22) { StrokeWidth = 1.5f, Fit = 102 }).Centre(Cloth, 95);
        }
    }
}
