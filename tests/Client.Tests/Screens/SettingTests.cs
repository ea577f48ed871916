using Screens.Settings;

namespace Client.Tests.Screens;

public sealed class SettingTests : IDisposable
{
    private readonly FakeScreen _screen = new();

    public void Dispose() => _screen.Dispose();

    [Theory]
    [InlineData("蒼い空", 200, "蒼い空", true, "")]
    [InlineData("", 200, "信長", false, "se_018")]
    [InlineData("蒼い空", 400, "信長", false, "se_018")]
    [InlineData("蒼い空", 500, "信長", true, "")]
    public void A_refused_name_leaves_the_old_one(string text, int status, string name, bool isName, string sounds) => _screen.Play(async () =>
    {
        _screen.Server.Replies["app/up_root/update/"] = _ => (status, "");
        var model = new SettingModel(_screen);
        Assert.Equal(isName, await model.Rename(text));
        Assert.Equal(name, model.Name);
        Assert.Equal(status == 500, _screen.IsDisconnected);
        Assert.Equal(sounds, string.Join(' ', _screen.Sound.Heard));
    });

    [Fact]
    public void Of_two_names_the_server_keeps_the_last() => _screen.Play(async () =>
    {
        const string Call = "app/up_root/update/";
        _screen.Server[Call] = "";
        var slow = new TaskCompletionSource();
        _ = _screen.Send(_ => slow.Task);
        var model = new SettingModel(_screen);
        var names = new[] { "蒼い空", "信長" }.Select(model.Rename).ToArray();
        Assert.DoesNotContain(Call, _screen.Server.Paths);
        _screen.HasLeft = true;
        slow.SetResult();
        await Task.WhenAll(names);
        Assert.Equal(["id=account&name=蒼い空", "id=account&name=信長"], _screen.Server.Requests.Where(request => request.Path == Call).Select(request => request.Form));
        Assert.Equal("信長", _screen.Session.Services.SaveData.Account.name);
    });

    [Fact]
    public void Volumes_outlive_the_game() => _screen.Play(async () =>
    {
        var model = new SettingModel(_screen);
        foreach (var (i, volume) in Volumes.All.Index()) model.Volumes[volume] = i * 0.75f;
        await model.Leave();
        await model.Leave();
        Assert.Equal([SceneName.MAIN_MENU], _screen.Went);

        var save = _screen.Session.Services.SaveData;
        model.Volumes[Volumes.Voice] = 0;
        await save.LoadSetting();
        Assert.Equal((0, 0.75f, 1), (save.SettingParam.bgm, save.SettingParam.se, save.SettingParam.voice));
        Assert.Equal(32, (await _screen.Session.Files.Load(Config.SETTING_FILE))!.Length);
    });
}
