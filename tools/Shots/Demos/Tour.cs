using Kiban;

namespace Shots;

/// <summary>Goes through the screens of a player of this machine's real server, and tells what each costs.</summary>
internal static class Tour
{
    private static readonly string[] Screens =
    [
        SceneName.DECK_LIST, SceneName.DECK_EDIT, SceneName.VIEWER, SceneName.NAISEI, SceneName.BUY, SceneName.SELL, SceneName.KAIHATSU, SceneName.MISSION,
        SceneName.INVASION, SceneName.BATTLE, SceneName.MATCHING, SceneName.CAMPAIGN, SceneName.FRIEND, SceneName.FRIEND_LIST, SceneName.TUTORIAL,
        SceneName.SETTING, SceneName.MANUAL, SceneName.INFORMATION, SceneName.CREDIT, SceneName.TITLE, SceneName.MAIN_MENU,
    ];

    /// <summary>After so many seconds without a touch nothing moves any more.</summary>
    private const double Quiet = 11;

    [Demo]
    internal static async Task Costs(App app)
    {
        var loop = app.Session.Loop;
        await Player.Enter(app, SceneName.MAIN_MENU, prepare: async session =>
        {
            var (services, handover) = (session.Services, session.Handover);
            await services.MgCampaign.Get();
            await Player.MeetFirstOpponent(session);
            handover.EditDeckNumber = 1;
        });
        while (app.Scenes.IsChangeScene) await loop.NextFrame();
        Console.WriteLine($"{"",-14}{"opens",8}{"at rest",11}{"median",12}{"slowest",12}");
        foreach (var screen in Screens)
        {
            var opened = await Open(app, screen);
            await loop.Delay(Quiet);
            using var rest = new FrameMeter(app);
            await loop.Delay(2);
            var share = rest.Share;
            using var busy = new FrameMeter(app);
            for (var i = 0; i < 120; i++)
            {
                app.Window.Forget();
                await loop.NextFrame();
            }
            Console.WriteLine(FormattableString.Invariant($"{screen,-14}{opened.TotalSeconds,6:0.00} s{share,9:0.0} %{busy.Median,9:0.0} ms{busy.Slowest,9:0.0} ms"));
        }
    }

    /// <summary>From the moment when the last screen has gone until the new one is there, with its fade.</summary>
    private static async Task<TimeSpan> Open(App app, string screen)
    {
        var (loop, last) = (app.Session.Loop, app.Scenes.CurrentSceneName);
        app.Scenes.ChangeScene(screen);
        while (app.Scenes.ContainsScene(last)) await loop.NextFrame();
        var start = loop.Now;
        while (app.Scenes.IsChangeScene) await loop.NextFrame();
        return loop.Now - start;
    }
}
