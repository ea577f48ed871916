var home = UserFolder.Home;
using var profile = Profile.Take(home);
using var session = new Session(new MainLoop(new RealClock()), Settings.LoadOrCreate(home), profile.Folder);
using var app = new App(session);
app.Run(async () =>
{
    var boot = new Boot(session).Run();
    await app.Scenes.SceneAdd(SceneName.TAP_EFFECT, false);
    app.Scenes.ChangeScene(SceneName.BOOT);
    await boot;
});
