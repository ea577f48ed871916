namespace Screens.Menu;

/// <summary>The ranks that the player has won, and the yield of his land.</summary>
public sealed class PlayerPanel : Node
{
    public PlayerPanel(MainMenu menu, float width = 360, float height = 72)
    {
        Size = new(width, height);
        Add(new Sprite("purse", width, height));
        if (menu.OnlineRank > 0) Add(new Sprite(Icon.GetOnlineRank(menu.OnlineRank), 60, 60)).Centre(42, height / 2 - 2);
        if (menu.InvasionRank > 0) Add(new Sprite(Icon.GetInvasionRank(menu.InvasionRank), 60, 60)).Centre(112, height / 2 - 2);
        Add(new Text("石高", 22, Palette.PaleGold)).At(156, height / 2, 0, 0.5f);
        Add(new Text(Commons.ToCommaNumber(menu.Kokudaka), 34) { StrokeWidth = 1, StrokeColor = Palette.Paper, Fit = width - 230 }).At(width - 18, height / 2 - 2, 1, 0.5f);
    }
}
