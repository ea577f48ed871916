using System.Runtime.InteropServices;

var home = UserFolder.Home;
Settings settings;
try
{
    settings = Settings.LoadOrCreate(home);
}
catch (InvalidDataException mistake)
{
    Console.Error.WriteLine(mistake.Message);
    return 1;
}
// Who closes the terminal hasn't closed the window.
using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, signal => signal.Cancel = true);
using var profile = Profile.Take(home);
using var session = new Session(new MainLoop(new RealClock()), settings, profile.Folder);

// The server is asked while the window is still being made.
session.Loop.Post(_ => new Boot(session).Run(), null);
session.Loop.Frame();

using var app = new App(session, isPad: args.Contains("--pad"));
if (!app.Window.HasScreen)
{
    Console.Error.WriteLine("There is no screen to play on: start the game from a desktop.");
    return 1;
}
app.Window.Others = profile.Others;
Console.SetError(new Terminal(Console.Error));
app.Run(async () =>
{
    app.Scenes.ChangeScene(SceneName.BOOT);
    await app.Scenes.SceneAdd(SceneName.TAP_EFFECT, false);
    await app.Scenes.SceneAdd(SceneName.NOTIFICATION, false);
    if (args.Contains("--fps")) await app.Scenes.SceneAdd(SceneName.FRAME_RATE, false);
});
return 0;
