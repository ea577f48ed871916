using Screens.Decks;
using Screens.Title;

namespace Client.Tests.Screens;

public class EntranceTests
{
    private const string Nothing = """{"endpoint":"http://127.0.0.1/","cpk":[],"cuesheet":[]}""";
    private const string Pictures = """{"endpoint":"http://127.0.0.1/","cpk":[{"name":"card-gw-12","size":1572864,"hash":"a"}],"cuesheet":[]}""";

    [Theory]
    [InlineData(Nothing, "terms 蒼い空")]
    [InlineData(Pictures, "terms 1.5MBのダウンロードを開始します。 download 蒼い空")]
    public void A_new_player_gives_his_name_while_the_pictures_come(string files, string steps) => Play(files, async screen =>
    {
        screen.Names = new(["", " 　", "蒼い空"]);
        await new Entrance(screen, new FirstWords(screen)).Enter();
        Assert.Equal(steps, string.Join(' ', screen.Steps));
        Assert.Equal([SceneName.MAIN_MENU], screen.Went);
        Assert.Equal([Config.SE.OK, Config.SE.BEEP, Config.SE.BEEP, Config.SE.OK], screen.Sound.Heard);
        Assert.Equal((false, true), (screen.Session.Handover.CreateUser, screen.Session.Handover.CreateDeckMovie));
        Assert.Contains("name=蒼い空", screen.Server.Requests.Single(request => request.Path == "app/up_root/init/").Form);
    });

    [Fact]
    public void An_account_is_made_once_whatever_fails_after_it() => Play(Nothing, async screen =>
    {
        screen.Server.Replies["app/ug_card/all/root/"] = _ => (500, "");
        await new Entrance(screen, new FirstWords(screen)).Enter();
        Assert.True(screen.IsDisconnected);
        Assert.Empty(screen.Went);

        screen.Server["app/ug_card/all/root/"] = "[]";
        await new Entrance(screen, new FirstWords(screen)).Enter();
        Assert.Equal([SceneName.MAIN_MENU], screen.Went);
        Assert.Single(screen.Server.Paths, "app/up_root/init/");
        Assert.Single(screen.Steps, "terms");
    });

    [Fact]
    public void Without_the_list_of_pictures_nobody_goes_on() => Play(Nothing, async screen =>
    {
        screen.Server.Replies["resources/android/fileinfo.json"] = _ => (500, "");
        screen.Session.Handover.CreateUser = false;
        await new Entrance(screen, new FirstWords(screen)).Enter();
        Assert.True(screen.IsDisconnected);
        Assert.Empty(screen.Went);
    });

    [Fact]
    public void With_keys_a_camp_is_chosen_until_the_player_is_sure() => Play(Nothing, async screen =>
    {
        var begins = new List<Clan>();
        screen.Answer = _ => Task.FromResult(begins.Count == 2);
        var greeting = new FirstCamp(screen, first =>
        {
            begins.Add(first);
            return Task.FromResult(Clan.All[3]);
        });
        await new Entrance(screen, greeting).Enter();
        Assert.Equal([Clan.All[0], Clan.All[3]], begins);
        Assert.Equal([SceneName.MOVIE], screen.Went);
        var form = screen.Server.Requests.Single(request => request.Path == "app/up_root/init/").Form;
        Assert.Contains($"mg_card_color_id={Config.COLOR_GREEN}", form);

        // Whoever has an account keeps it.
        await new Entrance(screen, greeting).Enter();
        Assert.Equal([SceneName.MOVIE, SceneName.MAIN_MENU], screen.Went);
        Assert.Single(screen.Server.Paths, "app/up_root/init/");
    });

    [Theory]
    [InlineData(Nothing, "terms 信長 25%")]
    [InlineData(Pictures, "terms 信長 25% download")]
    public void While_the_server_draws_its_pictures_the_player_sees_how_far_it_is_and_then_they_come(string files, string steps) => Play(Nothing, async screen =>
    {
        var asked = 0;
        screen.Server.Replies["resources/android/fileinfo.json"] = _ => ++asked < 20 ? (503, $$"""{"message":"0.25"}""") : (200, files);
        await new Entrance(screen, new FirstWords(screen)).Enter();
        Assert.Equal(steps, string.Join(' ', screen.Steps));
        Assert.Equal([SceneName.MAIN_MENU], screen.Went);
    });

    private static void Play(string files, Func<Gate, Task> test)
    {
        using var screen = new Gate();
        screen.Server["resources/android/fileinfo.json"] = files;
        screen.Session.Handover.CreateUser = true;
        screen.Session.Loop.Run(() => test(screen));
    }

    private sealed class Gate : FakeScreen, IFirstWords
    {
        public Queue<string> Names { get; set; } = new(["信長"]);
        public List<string> Steps { get; } = [];

        public Task Agree() => Step("terms");
        public Task<string> AskName() => Task.FromResult(Names.Dequeue());
        public void Wait(string reason) => Steps.Add(reason.Split('殿')[0]);

        public async Task Watch(Task list)
        {
            await Step($"{Session.Archives.MadeByServer * 100:0}%");
            await list;
        }

        public Task Announce(string message) => Step(message);

        public async Task<bool> Download(long size)
        {
            await Step("download");
            return true;
        }

        private Task Step(string step)
        {
            Steps.Add(step);
            return Task.CompletedTask;
        }
    }
}
