namespace Battle.View;

/// <summary>What stands around the board.</summary>
internal sealed class Hud : Node
{
    public Hud(Table table)
    {
        Size = new(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT);
        Mine = Add(new LeaderPlate(table.Battle.Player)).At(0, 0);
        His = Add(new LeaderPlate(table.Battle.Enemy)).At(440, 0);
        Hand = Add(new HandView(table)).At(0, 944);
    }

    public LeaderPlate Mine { get; }
    public LeaderPlate His { get; }
    public HandView Hand { get; }

    public LeaderPlate Plate(BattlePlayer side) => side == Mine.Side ? Mine : His;
}
