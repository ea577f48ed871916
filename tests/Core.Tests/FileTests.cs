using System.Text;
using Kiban;

namespace Core.Tests;

public sealed class FileTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("gojin").FullName;
    private readonly MainLoop _loop = new(new JumpClock());

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Files_are_written_in_turn_and_one_failure_leaves_the_next_alone() => _loop.Run(async () =>
    {
        var files = new SaveDataManager(_loop, _folder);
        Assert.Null(await files.Load("user_data"));
        Directory.CreateDirectory(Path.Combine(_folder, "blocked"));
        var (blocked, first, second, read) = (files.Save("blocked", [1]), files.Save("user_data", [1]), files.Save("user_data", []), files.Load("user_data"));
        await Assert.ThrowsAnyAsync<Exception>(() => blocked);
        Assert.Empty((await read)!);
        Assert.True(first.IsCompletedSuccessfully && second.IsCompletedSuccessfully);
        Assert.Equal(["user_data"], Directory.GetFiles(_folder).Select(Path.GetFileName));
    });

    [Fact]
    public void What_is_kept_aside_is_never_written_over()
    {
        foreach (var text in new[] { "a", "b" })
        {
            File.WriteAllText(Path.Combine(_folder, "user_data"), text);
            WholeFile.KeepAside(Path.Combine(_folder, "user_data"), "bad");
        }
        Assert.Equal(["a", "b"], new[] { "user_data.bad", "user_data.bad2" }.Select(name => File.ReadAllText(Path.Combine(_folder, name))));
    }

    [Fact]
    public void Two_windows_are_two_players()
    {
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(_folder, "player1")).FullName, "user_data.1.new"), "killed while saving");
        using var first = Profile.Take(_folder);
        Assert.Equal(["lock"], Directory.GetFiles(first.Folder).Select(Path.GetFileName));
        using (var second = Profile.Take(_folder)) Assert.NotEqual(first.Folder, second.Folder);
        using var third = Profile.Take(_folder);
        Assert.EndsWith("player2", third.Folder);
        Assert.Equal((0, 1), (first.Others, third.Others));
    }

    [Theory]
    [InlineData("")]
    [InlineData(".old")] // the last server didn't know it
    public void Who_has_begun_in_the_second_window_finds_his_account_in_the_first_one_next_day(string ending)
    {
        using (Profile.Take(_folder))
        using (var second = Profile.Take(_folder)) Begin(second);
        for (var day = 0; day < 2; day++)
        {
            using var only = Profile.Take(_folder);
            Assert.EndsWith("player2", only.Folder);
            using var guest = Profile.Take(_folder);
            Assert.Equal((0, 1), (only.Others, guest.Others));
            Begin(guest); // who plays against him doesn't take his place
        }

        void Begin(Profile player) => File.WriteAllText(Path.Combine(player.Folder, Config.USER_FILE + ending), "");
    }

    [Fact]
    public void The_server_makes_the_secrets_once_and_the_client_reads_the_same()
    {
        Assert.Equal("", Settings.Load(_folder).AccessToken);
        var made = Settings.LoadOrCreate(_folder);
        Assert.Equal(100, made.AccessToken.Length);
        Assert.Equal(made, Settings.LoadOrCreate(_folder));
        Assert.Equal(made, Settings.Load(_folder));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(_folder, Settings.FileName)));
        File.WriteAllText(Path.Combine(_folder, Settings.FileName), """{ "MqttPort": 5 }""", Encoding.UTF8); // with a mark before it, as some editors write
        var partial = Settings.LoadOrCreate(_folder);
        Assert.Equal((5, new Settings().HttpHost, 100), (partial.MqttPort, partial.HttpHost, partial.AccessToken.Length));
        foreach (var broken in new[] { "{", """{ "HttpHost": "http://example.org" }""", """{ "MqttPort": 70000 }""" })
        {
            File.WriteAllText(Path.Combine(_folder, Settings.FileName), broken);
            Assert.Throws<InvalidDataException>(() => Settings.LoadOrCreate(_folder));
        }
    }

    [Fact]
    public void Games_that_start_for_the_first_time_together_share_their_secrets()
    {
        for (var time = 0; time < 20; time++)
        {
            var home = Path.Combine(_folder, $"{time}");
            using var start = new Barrier(4);
            var made = new Settings[4];
            var games = Enumerable.Range(0, 4).Select(game => new Thread(() =>
            {
                start.SignalAndWait();
                made[game] = Settings.LoadOrCreate(home);
            })).ToList();
            games.ForEach(game => game.Start());
            games.ForEach(game => game.Join());
            Assert.Single(made.Distinct());
        }
    }

    [Fact]
    public void The_network_is_looked_at_anew_every_second()
    {
        var (clock, online) = (new JumpClock(), false);
        var network = new NetworkManager(clock, new() { HttpHost = "https://example.org/app/" }, () => online);
        Assert.False(network.IsConnect);
        online = true;
        Assert.False(network.IsConnect);
        clock.Advance(TimeSpan.FromSeconds(1));
        Assert.True(network.IsConnect);
    }
}
