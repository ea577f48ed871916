namespace Screens.Menu;

/// <summary>Who the player is, what he has won and what he owns, in one line.</summary>
public sealed class WidePlayerPanel : Node
{
    private const float Middle = 53;

    public WidePlayerPanel(MainMenu menu)
    {
        Size = new(1040, 108);
        Add(new Sprite("panel_dark", Width, Height));
        Add(new Text(menu.Name, 42) { Fit = 290 }).At(44, Middle, 0, 0.5f);
        if (menu.OnlineRank > 0) Add(new Sprite(Icon.GetOnlineRank(menu.OnlineRank), 80, 80)).Centre(386, Middle);
        Add(new Text(menu.OnlineClass, 32, Palette.PaleGold) { Fit = 110 }).At(434, Middle, 0, 0.5f);
        if (menu.InvasionRank > 0) Add(new Sprite(Icon.GetInvasionRank(menu.InvasionRank), 80, 80)).Centre(592, Middle);
        Add(new Text(Commons.ToCommaNumber(menu.Kokudaka) + "石", 32) { Fit = 150 }).At(640, Middle, 0, 0.5f);
        Add(new Sprite("koban")).Centre(824, Middle);
        Add(new Text(Commons.ToCommaNumber(menu.Koban), 42, Palette.PaleGold) { Fit = 150 }).At(852, Middle, 0, 0.5f);
    }
}
