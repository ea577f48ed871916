namespace Ui;

/// <summary>Names of the sprites that depend on a number.</summary>
public static class Icon
{
    public static string GetOnlineRank(int rank) => $"online_menu_lank_{rank:D2}";
    public static string GetOnlineRankBig(int rank) => $"online_menu_lank_{rank:D2}big";
    public static string GetInvasionRank(int rank) => $"invasion_menu_lank_{rank:D2}";
    public static string GetInvasionRankBig(int rank) => $"invasion_menu_lank_{rank:D2}big";
    public static string GetDeckNumber(int number, bool isUnused) => $"deck_edit_{number}{(isUnused ? "unused" : "")}";

    /// <summary>The sprite of which there is one for each colour of cards.</summary>
    public static string GetColored(string name, string colorId) => $"{name}_{Colors.GetValueOrDefault(colorId, "white")}";

    private static readonly Dictionary<string, string> Colors = new()
    {
        [Config.COLOR_BLUE] = "blue", [Config.COLOR_RED] = "red", [Config.COLOR_BLACK] = "black",
        [Config.COLOR_GREEN] = "green", [Config.COLOR_YELLOW] = "yellow", [Config.COLOR_WHITE] = "white",
    };
}
