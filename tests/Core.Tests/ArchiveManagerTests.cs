using System.Net;
using System.Net.Sockets;
using System.Text;
using Kiban;
using Service;

namespace Core.Tests;

public sealed class ArchiveManagerTests : IDisposable
{
    private const string Endpoint = "http://127.0.0.1:18831/resources/android";

    private readonly DirectoryInfo _home = Directory.CreateTempSubdirectory();
    private readonly Settings _settings = new() { AssetPassword = "password" };
    private readonly Web _web;

    public ArchiveManagerTests()
    {
        _web = new Web(_home.CreateSubdirectory("server").FullName);
        BundleWriter.Write(_web.At("tutorialbattle"), "password", [("tutorial_c1_op01.png", [1])]);
        BundleWriter.Write(_web.At("card-gw-12"), "password", [("GW-12_l.png", [2])]);
        ArchiveWriter.Write(_web.At("story.cpk"), [("Adventure/1.txt", [3])]);
        CueSheetWriter.Write(_web.Folder, "SE", [new Wave("se_002", [4], 8000, 1)]);
    }

    public void Dispose() => _home.Delete(recursive: true);

    private string Installed(string name) => Path.Combine(_home.FullName, "player", "resources", name);

    /// <summary>Each call is a new start of the game.</summary>
    private void Play(Func<Session, Task> game)
    {
        _web.Asked.Clear();
        var loop = new MainLoop(new JumpClock());
        using var session = new Session(loop, _settings, Path.Combine(_home.FullName, "player"), new Platform { Web = _web });
        loop.Run(() => game(session));
    }

    private static async Task<long> Install(Session session)
    {
        var size = await session.Archives.GetDownloadSize();
        await session.Archives.InstallResources();
        Assert.Equal(size, session.Archives.DownloadedSize);
        return size;
    }

    [Fact]
    public void Everything_is_installed_once_and_read_in_place()
    {
        Play(async session =>
        {
            var slide = session.Bundles.Find("tutorialbattle", ""); // asked for before it is here
            Assert.Equal(Directory.GetFiles(_web.Folder).Sum(path => new FileInfo(path).Length), await Install(session));
            Assert.Equal([1], (await slide).Read("tutorial_c1_op01")!);
            Assert.Equal([2], (await session.Bundles.Find("card", "Card/GW-12_l.png")).Read("GW-12_l")!);
            Assert.Equal([3], await session.Archives.Load("Adventure/1.txt"));
            Assert.NotNull(session.CueSheets.Find("", "se_002"));

            await Assert.ThrowsAsync<FileNotFoundException>(() => session.Bundles.Find("card", "GW-13_l.png"));
            await Assert.ThrowsAsync<FileNotFoundException>(() => session.Bundles.Find("card", "back.png"));
            await Assert.ThrowsAsync<FileNotFoundException>(() => session.Archives.Load("Adventure/2.txt"));
        });
        Play(async session =>
        {
            Assert.Equal(0, await Install(session));
            Assert.Equal(["fileinfo.json"], _web.Asked);
        });
    }

    [Fact]
    public void Only_what_has_changed_or_broken_is_installed_again()
    {
        Play(Install);
        BundleWriter.Write(_web.At("card-gw-12"), "password", [("GW-12_l.png", [9])]);
        File.WriteAllText(Installed("SE.acb"), "cut");
        Play(async session =>
        {
            await Install(session);
            Assert.Equal(["fileinfo.json", "card-gw-12", "SE.acb"], _web.Asked);
            Assert.Equal([9], (await session.Bundles.Find("card", "GW-12_l.png")).Read("GW-12_l")!);
        });

    }

    [Theory]
    [InlineData("card-gw-12", 0, 1000)]
    [InlineData("tutorialbattle", 50, 51)] // the picture itself
    [InlineData("tutorialbattle", 0, 4)] // its head
    public void What_is_damaged_on_this_device_is_fetched_anew_when_it_is_read(string name, int from, int to)
    {
        Play(Install);
        var bytes = File.ReadAllBytes(Installed(name));
        for (var i = from; i < Math.Min(to, bytes.Length); i++) bytes[i] ^= 1;
        File.WriteAllBytes(Installed(name), bytes);
        Play(async session =>
        {
            await Install(session);
            var picture = await AssetPack.Twice(async () => (await session.Archives.Open(name)).Read(name == "tutorialbattle" ? "tutorial_c1_op01" : "GW-12_l"));
            Assert.True(picture is [1] or [2]);
            Assert.Equal(["fileinfo.json", name], _web.Asked);
        });
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the server has no better one
    public void A_damaged_list_of_sounds_is_fetched_anew_and_stops_nobody(bool everywhere)
    {
        Play(Install);
        foreach (var path in everywhere ? [Installed("SE.acb"), _web.At("SE.acb")] : new[] { Installed("SE.acb") })
        {
            var bytes = File.ReadAllBytes(path);
            bytes[0] ^= 1;
            File.WriteAllBytes(path, bytes);
        }
        Play(async session =>
        {
            await session.Archives.GetDownloadSize();
            await session.Archives.InstallResources();
            Assert.Equal(!everywhere, session.CueSheets.Find("SE", "se_002") != null);
            Assert.Contains("SE.acb", _web.Asked);
            Assert.Equal([3], await session.Archives.Load("Adventure/1.txt"));
        });
    }

    [Theory]
    [InlineData("SE.acb")]
    [InlineData("SE.awb")]
    public void Damaged_sounds_are_fetched_anew_before_they_are_heard(string name)
    {
        Play(Install);
        var bytes = File.ReadAllBytes(Installed(name));
        bytes[^2] ^= 1;
        File.WriteAllBytes(Installed(name), bytes);
        Play(async session =>
        {
            Assert.Equal(bytes.Length, await Install(session));
            Assert.Equal(["fileinfo.json", name], _web.Asked);
            Assert.Equal(0, await session.Archives.GetDownloadSize());
        });
    }

    [Fact]
    public void What_is_changed_on_its_way_is_not_installed()
    {
        _web.Changed = "story.cpk";
        Play(async session => await Assert.ThrowsAsync<WebFailure>(() => Install(session)));
        Assert.False(File.Exists(Installed("story.cpk")));
    }

    [Fact]
    public void A_download_whose_connection_breaks_off_goes_on()
    {
        _web.Torn = "story.cpk";
        Play(async session =>
        {
            await Install(session);
            Assert.Equal(2, _web.Asked.Count(name => name == "story.cpk"));
        });
    }

    [Fact]
    public void A_broken_download_keeps_what_it_has_and_nobody_waits_for_the_rest()
    {
        _web.Broken = "story.cpk";
        Play(async session =>
        {
            var slide = session.Bundles.Find("tutorialbattle", "");
            var scripts = session.Bundles.Find("story.cpk", "");
            await session.Archives.GetDownloadSize();
            await Assert.ThrowsAsync<WebFailure>(session.Archives.InstallResources);
            await slide;
            await Assert.ThrowsAsync<FileNotFoundException>(() => scripts);
            Assert.False(File.Exists(Installed("story.cpk")));
        });
        _web.Broken = "";
        Play(async session =>
        {
            await Install(session);
            Assert.Equal(["fileinfo.json", "story.cpk", "SE.acb", "SE.awb"], _web.Asked);
        });
    }

    [Theory]
    [InlineData("../x", Endpoint)]
    [InlineData("/etc/x", Endpoint)]
    [InlineData(@"a\x", Endpoint)]
    [InlineData("..", Endpoint)]
    [InlineData("nul.txt", Endpoint)]
    [InlineData("x", "file:///etc")]
    public void A_list_that_leads_elsewhere_is_refused(string name, string endpoint)
    {
        _web.Manifest = new AssetInfo(endpoint, [new(name, 1, "h")], []);
        Play(async session => await Assert.ThrowsAsync<WebFailure>(() => Install(session)));
        Assert.False(Directory.Exists(Installed("")) && Directory.GetFiles(Installed("")).Length > 0);
    }

    [Fact]
    public void All_can_be_cleared_while_it_is_in_use_and_installed_anew() => Play(async session =>
    {
        await Install(session);
        await session.Bundles.Find("tutorialbattle", "");
        var cleared = 0;
        session.Archives.Cleared += () => cleared++;
        await session.Archives.Uninstall();
        Assert.Equal(1, cleared);
        Assert.Empty(Directory.GetFiles(Installed("")));
        Assert.Null(session.CueSheets.Find("SE", "se_002"));

        var slide = session.Bundles.Find("tutorialbattle", "");
        Assert.True(await Install(session) > 0);
        await slide;
        Assert.NotNull(session.CueSheets.Find("SE", "se_002"));
    });

    /// <summary>Delivers a folder's files.</summary>
    private sealed class Web(string folder) : HttpMessageHandler
    {
        public string Folder => folder;
        public List<string> Asked { get; } = [];
        public string Broken { get; set; } = "";
        public string Changed { get; set; } = "";

        /// <summary>Breaks off once.</summary>
        public string Torn { get; set; } = "";
        public AssetInfo? Manifest { get; set; }

        public string At(string name) => Path.Combine(folder, name);

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            var name = Path.GetFileName(request.RequestUri!.LocalPath);
            Asked.Add(name);
            var body = name == "fileinfo.json"
                ? Encoding.UTF8.GetBytes(JsonHelper.ToJson(Manifest ?? AssetInfo.OfFolder(folder, Endpoint)))
                : File.ReadAllBytes(At(name));
            if (name == Broken) body = body[..^1];
            if (name == Changed) body[^1] ^= 1;
            HttpContent content = name == Torn ? new StreamContent(new TornStream(body[..^1])) : new ByteArrayContent(body);
            if (name == Torn) Torn = "";
            return Task.FromResult(new HttpResponseMessage(HttpStatusCode.OK) { Content = content });
        }
    }

    private sealed class TornStream(byte[] start) : MemoryStream(start)
    {
        public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancel = default) =>
            Position < Length ? base.ReadAsync(buffer, cancel) : throw new IOException("", new SocketException());
    }
}
