namespace Battle.View;

/// <summary>A side's leader with its name and its morale.</summary>
internal sealed class LeaderPlate : Node
{
    public LeaderPlate(BattlePlayer side)
    {
        Side = side;
        Size = new(280, 204);
        Add(new Text(side.Name, 27)).At(20, 150);
    }

    public BattlePlayer Side { get; }
}
