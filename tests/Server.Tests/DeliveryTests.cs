using System.Net;
using Kiban;

namespace Server.Tests;

public sealed class DeliveryTests
{
    [Fact]
    public void What_the_studio_made_is_listed_and_handed_out_and_nothing_else()
    {
        var isDrawn = new TaskCompletionSource();
        using var server = new TestServer(async (folder, _) =>
        {
            await isDrawn.Task;
            Directory.CreateDirectory(Path.Combine(folder, "tmp"));
            File.WriteAllText(Path.Combine(folder, "card-gu-01"), "a general");
            File.WriteAllText(Path.Combine(folder, "tmp", "event.png"), "a banner");
        });
        server.Loop.Run(async () =>
        {
            using var client = new HttpClient();
            Task<(HttpStatusCode, string)> Get(string path) => server.Loop.Outside(async () =>
            {
                using var reply = await client.GetAsync(server.Settings.HttpRoot + path);
                return (reply.StatusCode, await reply.Content.ReadAsStringAsync());
            });

            var manifest = Get("resources/android/fileinfo.json"); // waits for the studio
            isDrawn.SetResult();
            while ((await manifest).Item1 != HttpStatusCode.OK) manifest = Get("resources/android/fileinfo.json"); // not for ever, and a machine may be busy
            var files = System.Text.Json.JsonSerializer.Deserialize<AssetInfo>((await manifest).Item2)!;
            Assert.Equal(("card-gu-01", 9), (files.cpk.Single().name, files.cpk.Single().size));
            Assert.Equal((HttpStatusCode.OK, "a general"), await Get($"resources/android/{files.endpoint}/card-gu-01"));
            Assert.Equal((HttpStatusCode.OK, "a banner"), await Get("tmp/event.png"));
            foreach (var path in new[] { "resources/android/..%2F..%2Fsettings.json", "resources/android/tmp%2Fevent.png", "tmp/..%2Fcard-gu-01" })
                Assert.Equal(HttpStatusCode.NotFound, (await Get(path)).Item1);
        });
    }

    [Fact]
    public void A_studio_that_could_not_finish_is_asked_again()
    {
        var tries = 0;
        using var server = new TestServer((_, _) => tries++ == 0 ? throw new IOException("The disk is full.") : Task.CompletedTask);
        server.Loop.Run(async () =>
        {
            using var client = new HttpClient();
            Task<HttpResponseMessage> Ask() => server.Loop.Outside(() => client.GetAsync(server.Settings.HttpRoot + "resources/android/fileinfo.json"));
            await Ask(); // the first run may be over by now or not
            Assert.Equal(HttpStatusCode.OK, (await Ask()).StatusCode);
        });
    }

    [Fact]
    public void A_log_that_is_full_begins_anew()
    {
        var folder = Directory.CreateTempSubdirectory("gojin");
        using (var log = new LogFile(Path.Combine(folder.FullName, "log.txt"), largest: 1000))
            for (var line = 0; line < 1000; line++) log.WriteLine($"{line} went wrong");
        Assert.InRange(folder.GetFiles().Sum(file => file.Length), 1000, 2100);
        Assert.EndsWith("999 went wrong", File.ReadAllText(Path.Combine(folder.FullName, "log.txt")).Trim());
        folder.Delete(recursive: true);
    }

    [Fact]
    public void The_pages_of_the_site_are_there()
    {
        using var server = new TestServer();
        server.Loop.Run(async () =>
        {
            using var client = new HttpClient();
            foreach (var (path, words) in new[]
            {
                ("webview/", "開戦"), ("webview/terms-of-service/", "利用規約"), ("webview/gamerule/", "勝利条件"), ("webview/staff-credit/", "作者"),
                ("webview/law/", "法律"), ("contact/service/", "お問い合わせ"), ("webview/cardlist/packid-50/", "武将16"),
            })
                Assert.Contains(words, await server.Loop.Outside(() => client.GetStringAsync(server.Settings.HttpRoot + path)));
        });
    }
}
