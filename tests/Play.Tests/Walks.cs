namespace Play.Tests;

/// <summary>Ways through the game, one for each window.</summary>
internal static class Walks
{
    public static readonly IReadOnlyDictionary<string, Func<Player, Task>> All = new Dictionary<string, Func<Player, Task>>
    {
        [nameof(Host)] = Host,
        [nameof(Guest)] = Guest,
    };

    private static async Task Host(Player player)
    {
        await Enter(player, "藤吉郎");
        await FirstLesson(player);
        await Invade(player);
        await OpenPack(player);
        await SaveDeck(player);
        await Match(player, surrenders: false);
    }

    private static async Task Guest(Player player)
    {
        await Enter(player, "竹千代");
        await FirstLesson(player);
        await Match(player, surrenders: true);
    }

    /// <summary>From the title through terms and name into the main menu, while the studio draws its pictures and they arrive.</summary>
    private static async Task Enter(Player player, string name)
    {
        await player.Tap("タップしてはじめる");
        await player.Tap("同意して始める");
        // The pictures may have been listed before or after he has given his name.
        await player.Follow("text_field", "はじめる");
        await player.Write(name, "text_field");
        await player.Tap("名乗る");
        await player.Follow("まずは「指南」で", "はじめる");
        await player.See(name);
        await player.Tap("まずは「指南」で");
    }

    /// <summary>Nobody leaves the lessons before he has won the first one.</summary>
    private static async Task FirstLesson(Player player)
    {
        await player.Tap("main_syutsujin");
        await player.Tap("指南");
        do
        {
            await player.Tap("決起");
            await player.SkipStory();
            await player.Tap("やろう");
            await new Fighter(player).Fight();
            await player.Until(() => player.Sees("決起") || player.Sees("早送り"), "the lessons");
            if (!player.Sees("決起")) await player.SkipStory();
            await player.See("決起");
        }
        while (!player.Sees("戻る"));
        await player.Tap("戻る");
    }

    private static async Task Invade(Player player)
    {
        await Open(player, "main_syutsujin", "侵攻");
        await player.Tap("attack");
        await new Fighter(player).Fight(turns: 1);
        await GiveUp(player);
        await Leave(player, "次へ");
    }

    private static async Task OpenPack(Player player)
    {
        await Open(player, "main_naisei", "商人");
        await player.Tap("パック");
        await player.Tap("で買う");
        await player.Tap("はい");
        await player.Tap("タップするとカードがめくれます");
        await player.Tap("閉じる");
        await Leave(player);
    }

    private static async Task SaveDeck(Player player)
    {
        await Open(player, "main_naisei", "編成");
        await player.Tap("deck_edit_1");
        await player.Tap("保存");
        await player.Tap("はい");
        await player.See("複製");
        await Leave(player);
    }

    /// <summary>Two windows find each other, fight for a turn, and see who has won.</summary>
    private static async Task Match(Player player, bool surrenders)
    {
        await Open(player, "main_syutsujin", "対戦");
        await player.Follow("pause", "すべての相手");
        if (surrenders)
        {
            await new Fighter(player).Fight(turns: 1);
            await GiveUp(player);
        }
        else
        {
            await new Fighter(player).Fight();
            await player.See("result_win_text");
        }
    }

    private static Task GiveUp(Player player) => player.Follow("result_lose_text", "はい", "降参", "pause");

    private static async Task Open(Player player, string menu, string entry)
    {
        // The way that was taken last lies open already.
        await player.Follow(entry, menu);
        await player.Tap(entry);
    }

    private static Task Leave(Player player, params string[] ways) => player.Follow("main_jouhou", [.. ways, "戻る", "いいえ"]);
}
