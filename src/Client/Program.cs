using var app = new App();
app.Run(() =>
{
    app.Scenes.ChangeScene(SceneName.BOOT);
    return Task.CompletedTask;
});
return 0;
