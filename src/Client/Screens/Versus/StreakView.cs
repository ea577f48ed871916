namespace Screens.Versus;

/// <summary>How many victories or defeats are left until the class changes, with a seal for each that there was.</summary>
public sealed class StreakView : Node
{
    private const float SealRoom = 300;

    private readonly Streak _streak;
    private readonly string _unit, _mark;
    private readonly Text _left;
    private readonly Sprite[] _seals;

    public StreakView(string label, string unit, string mark, Streak streak)
    {
        (_streak, _unit, _mark) = (streak, unit, mark);
        Size = new(SealRoom, 110);
        Add(new Text(label, 30, Palette.Ink)).At(0, 32, 0, 0.5f);
        _left = Add(new Text(streak.Needed > 0 ? $"{streak.LeftBefore}{unit}" : "－", 54, Palette.Ink) { Fit = 150 }).At(138, 28, 0, 0.5f);
        var step = Math.Min(46, SealRoom / Math.Max(1, streak.Needed));
        _seals = [.. Enumerable.Range(0, streak.Needed).Select(i => Add(new Sprite(i < streak.Had ? mark : "mark_none", 40, 40)).Centre(20 + i * step, 88))];
    }

    /// <summary>The latest battle is put to the others.</summary>
    public void Stamp()
    {
        if (!_streak.IsNew || _streak.Needed == 0) return;
        _left.Value = $"{_streak.LeftAfter}{_unit}";
        if (_streak.Had >= _seals.Length) return;
        var seal = _seals[_streak.Had];
        seal.Name = _mark;
        _ = seal.Scaled(1.6f).ScaleTo(1, 0.15, Eases.In);
    }
}
