using System.Diagnostics;
using Kiban;
using Server;
using Server.Master;

namespace Bench;

/// <summary>How long a player with an account waits for the title: the boot of a game in a process of its own, against a running server.</summary>
internal static class Start
{
    public const string Game = "start-game";

    public static async Task<string> Measure()
    {
        var home = Directory.CreateTempSubdirectory("gojin").FullName;
        try
        {
            var settings = Settings.LoadOrCreate(home);
            await using var server = await GameServer.Start(new(settings, Path.Combine(home, "server"), MasterData.Load));
            await Task.Run(() => CreateAccount(home));
            // The first one also warms the server up.
            for (var i = 0; i < 2; i++) await BootElsewhere(home);
            return $"{await BootElsewhere(home)}; {await Window.Title(home)}";
        }
        finally
        {
            Directory.Delete(home, recursive: true);
        }
    }

    public static string Boot(string home)
    {
        var watch = Stopwatch.StartNew();
        using var game = NewGame(home);
        var (last, cards) = (TimeSpan.Zero, TimeSpan.Zero);
        game.Log.Written += line =>
        {
            if (line.EndsWith("mg_card/all", StringComparison.Ordinal)) cards = watch.Elapsed - last;
            last = watch.Elapsed;
        };
        game.Loop.Run(new Boot(game).Run);
        if (game.Handover.IsBootError || game.Handover.CreateUser) throw new InvalidOperationException("The boot failed.");
        return $"boot {watch.ElapsedMilliseconds} ms, of which {game.Services.MgCard.mgCardList.Count} cards {cards.TotalMilliseconds:0} ms";
    }

    private static void CreateAccount(string home)
    {
        using var game = NewGame(home);
        game.Loop.Run(() => game.Services.SaveData.Create("武蔵", Config.COLOR_BLUE, "sp"));
    }

    private static Session NewGame(string home) => new(new MainLoop(new RealClock()), Settings.Load(home), Path.Combine(home, "player"));

    private static async Task<string> BootElsewhere(string home)
    {
        using var game = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Game, home]) { RedirectStandardOutput = true })!;
        var line = await game.StandardOutput.ReadLineAsync();
        await game.WaitForExitAsync();
        return line ?? throw new InvalidOperationException("The game ended without a word.");
    }
}
