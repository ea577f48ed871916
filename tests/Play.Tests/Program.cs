using System.Diagnostics;
using Play.Tests;

// One window with a player at it: Gojin.Play.Tests WALK PICTURE. When he gets stuck the picture shows where.
var (walk, picture) = (Walks.All[args[0]], args[1]);
var home = UserFolder.Home;
using var profile = Profile.Take(home);
var clock = new JumpClock();
using var session = new Session(new MainLoop(clock), Settings.LoadOrCreate(home), profile.Folder);
using var app = new App(session, size: new(360, 640));

// Each frame is a good deal later than the one before, however long it took: so displays are short, and a busy machine misses none.
// What others have a part in takes its time: while an answer is on its way, and in a battle with another window.
const double FrameStep = 0.2, OnlineSpeed = 2;
var last = Stopwatch.GetTimestamp();
app.Window.Framed += _ =>
{
    var passed = Stopwatch.GetElapsedTime(last);
    last = Stopwatch.GetTimestamp();
    var isOnline = session.Handover is { IsBattle: true, Battle.IsOnline: true };
    clock.Advance(isOnline ? passed * OnlineSpeed : session.Loop.IsAwaitingOthers ? passed : TimeSpan.FromSeconds(FrameStep));
};

var failed = false;
app.Run(async () =>
{
    session.Loop.Post(_ => new Boot(session).Run(), null);
    app.Scenes.ChangeScene(SceneName.BOOT);
    await app.Scenes.SceneAdd(SceneName.TAP_EFFECT, false);
    await app.Scenes.SceneAdd(SceneName.NOTIFICATION, false);
    try
    {
        await walk(new Player(app.Stage, app.Scenes));
    }
    catch (Exception error)
    {
        failed = true;
        Console.Error.WriteLine(error);
        await app.Window.Save(picture);
    }
    app.Stage.Quit();
});
return failed ? 1 : 0;
