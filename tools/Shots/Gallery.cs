using System.Diagnostics;
using System.Text.Json;
using Kiban;

namespace Shots;

/// <summary>
/// A walk past every screen and its main states: each is a picture of its own. All of it is a player of its own, on a server of its own,
/// beside the player's real files; only pictures that the studio has drawn already are kept from one walk to the next.
/// </summary>
internal static class Gallery
{
    /// <param name="Wide">The same for a wide window; one that is played by touch alone has none.</param>
    private sealed record Stop(string Name, string Scene, string Script = "wait 1", string Wide = "", string Battle = "", string Result = "WIN");

    private static readonly Stop[] Stops =
    [
        new("DeckListSP", "Decks"),
        new("TitleSP", "TitleSP", "wait 3"),
        new("TitleSP-menu", "TitleSP", "wait 3; tap 620 48; wait 1", "wait 3; tap 1820 48; wait 1"),
        new("MainMenuSP", "Play", Wide: "wait 1.5; key Enter; wait 1"),
        new("MainMenuSP-open", "Play", "tap 245 1052; wait 1.5", "wait 1.5; key Enter; wait 1.5"),
        new("DeckEditSP", "OldDeck"),
        new("DeckEditSP-new", "NewDeck"),
        new("ViewerSP", "Collection"),
        new("BuySP", "Recruiting"),
        new("SellSP", "Selling"),
        new("NaiseiSP", "NaiseiSP"),
        new("NaiseiSP-koban", "NaiseiSP", "tap 530 160; wait 1"),
        new("NaiseiSP-opening", "Opening", "tap 360 560; wait 5; tap 360 700; wait 12", "tap 960 560; wait 5; tap 960 200; wait 12"),
        new("KaihatsuSP", "KaihatsuSP", "wait 2"),
        new("MissionSP", "MissionSP"),
        new("InformationSP", "InformationSP"),
        new("ManualSP", "ManualSP"),
        new("CreditSP", "CreditSP"),
        new("SettingSP", "SettingSP"),
        new("TutorialSP", "TutorialSP"),
        new("AdventureSP", "TutorialSP", "tap 300 215; wait 4; tap 360 600; wait 1; tap 360 600; wait 3"),
        new("FriendListSP", "FriendList"),
        new("FriendSP", "FriendBattles"),
        new("InvasionSP", "Invasion"),
        new("MatchingSP", "Matching"),
        new("CampaignSP", "Event", "wait 2"),
        new("BattleResultSP-win", "InvasionResult", "wait 5"),
        new("BattleResultSP-lose", "InvasionResult", "wait 5", Result: "LOSE"),
        new("BattleResultSP-online", "OnlineResult", "wait 6"),
        new("BattleSP-begin", "Battle", "wait 3"),
        new("BattleSP-strategy", "Battle", "wait 4", Battle: "turn=3 phase=USE_HAND"),
        new("BattleSP-tactics", "Battle", "wait 5", Battle: "turn=4 phase=TACTICS time=NIGHT weather=RAINY"),
        new("ErrorSP", "Overlays", "tap 360 680; wait 2", "tap 960 680; wait 2"),
        new("LoadingSP", "Overlays", "tap 360 560; wait 1", "tap 960 560; wait 1"),
        new("Card", "Overlays", "tap 360 320; wait 2", "tap 960 320; wait 2"),
        new("CreateUserSP", "Newcomer", "wait 2"),
        new("CreateUserSP-name", "Newcomer", "wait 2; tap 360 1160; wait 2"),
    ];

    /// <summary>Writes the pictures into a folder. True when every screen opened.</summary>
    /// <param name="options">What else is to be said to each screen: --pad, --size.</param>
    public static async Task<bool> Walk(string folder, IReadOnlyList<string> options)
    {
        Directory.CreateDirectory(folder);
        var home = Path.Combine(UserFolder.Home, "tour");
        foreach (var old in Directory.Exists(home) ? Directory.GetDirectories(home, "player*") : []) Directory.Delete(old, recursive: true);
        if (!File.Exists(Path.Combine(home, Settings.FileName)))
        {
            Directory.CreateDirectory(home);
            File.WriteAllText(Path.Combine(home, Settings.FileName), JsonSerializer.Serialize(new Settings { HttpHost = "http://127.0.0.1:19931/app/", MqttPort = 19932 }));
        }
        var isWide = options.Contains("--pad");
        string[] shape = [.. options.Where((option, i) => option != "--out" && (i == 0 || options[i - 1] != "--out"))];
        var failed = 0;
        foreach (var stop in Stops)
        {
            var script = isWide && (stop.Wide != "" || stop.Script.Contains("tap")) ? stop.Wide : stop.Script;
            if (script == "") continue;
            var picture = Path.Combine(Path.GetFullPath(folder), stop.Name + ".png");
            var start = new ProcessStartInfo(Environment.ProcessPath!, [stop.Scene, "--script", script, "--out", picture, .. shape]) { RedirectStandardError = true };
            (start.Environment[UserFolder.Variable], start.Environment["BATTLE"], start.Environment["RESULT"]) = (home, stop.Battle, stop.Result);
            using var shot = Process.Start(start)!;
            var log = await shot.StandardError.ReadToEndAsync();
            await shot.WaitForExitAsync();
            if (shot.ExitCode == 0) continue;
            failed++;
            Console.Error.WriteLine($"{stop.Name}:\n{log}");
        }
        return failed == 0;
    }
}
