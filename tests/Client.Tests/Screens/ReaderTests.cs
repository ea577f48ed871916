using System.Text;
using Model;
using Screens.Settings;

namespace Client.Tests.Screens;

public sealed class ReaderTests : IDisposable
{
    private readonly FakeScreen _screen = new();

    public void Dispose() => _screen.Dispose();

    [Fact]
    public void Keys_choose_an_article_then_belong_to_it()
    {
        var reader = new Reader(_screen) { Articles = [new("一", "", []), new("二", "", [])] };
        foreach (var key in new[] { Key.Up, Key.Down, Key.Down, Key.A, Key.Up, Key.B }) reader.Press(key);
        Assert.Equal((1, false), (reader.Selected, reader.IsReading));
        Assert.Equal([Config.SE.CURSOR, Config.SE.OK, Config.SE.CANCEL], _screen.Sound.Heard);
        reader.Press(Key.B);
        reader.Press(Key.B);
        Assert.Equal([SceneName.MAIN_MENU], _screen.Went);
    }

    [Fact]
    public void Without_articles_there_is_only_the_way_back()
    {
        var reader = new Reader(_screen);
        foreach (var key in new[] { Key.Down, Key.A, Key.B }) reader.Press(key);
        Assert.Equal([SceneName.MAIN_MENU], _screen.Went);
    }

    [Fact]
    public void A_page_is_parted_at_its_headings()
    {
        var page = Encoding.UTF8.GetBytes("<h1>遊び方</h1><p>序</p><h2>地形</h2><p>城</p><li>森</li><h2>デッキ</h2>");
        Assert.Equal(["地形 3", "デッキ 1"], Article.ChaptersOf(page).Select(chapter => $"{chapter.Title} {chapter.Blocks.Count}"));
    }

    [Fact]
    public void A_notice_tells_its_day() =>
        Assert.Equal("2025/04/01", Article.Of(new MpInfo { subject = "決戦", body = "開催中", publish_date_start = "2025-04-01 00:00:00" }).Date);
}
