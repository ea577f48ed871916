namespace Play.Tests;

/// <summary>Ways through the game.</summary>
internal static class Walks
{
    public static readonly IReadOnlyDictionary<string, Func<Player, Task>> All = new Dictionary<string, Func<Player, Task>>
    {
        [nameof(Newcomer)] = Newcomer,
    };

    private static async Task Newcomer(Player player)
    {
        await Enter(player, "藤吉郎");
    }

    /// <summary>From the title through terms and name into the main menu, while the studio draws its pictures and they arrive.</summary>
    private static async Task Enter(Player player, string name)
    {
        await player.Tap("タップしてはじめる");
        await player.Tap("同意して始める");
        await player.Follow("main_syutsujin",
            ("はじめる", () => player.Tap("はじめる")),
            ("名乗る", async () =>
            {
                await player.Write(name, "text_field");
                await player.Tap("名乗る");
            }));
        await player.See(name);
    }
}
