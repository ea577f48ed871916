using System.Text;
using Model;

namespace Screens.Settings;

/// <summary>Something to read, under a title in a list.</summary>
public sealed record Article(string Title, string Date, IReadOnlyList<PageBlock> Blocks)
{
    public static Article Of(MpInfo notice)
    {
        var date = Commons.TryDate(notice.publish_date_start, out var start) ? $"{start:yyyy/MM/dd}" : "";
        return new(notice.subject, date, [new("h2", notice.subject), new("p", date), .. notice.body.Split('\n').Select(Line)]);
    }

    /// <summary>The chapters of a page: each begins with a heading.</summary>
    public static IEnumerable<Article> ChaptersOf(byte[] page)
    {
        var chapter = new List<PageBlock>();
        foreach (var block in PageReader.Read(Encoding.UTF8.GetString(page)))
        {
            if (block.Tag == "h2" && chapter.Count > 0)
            {
                yield return new(chapter[0].Text, "", chapter);
                chapter = [];
            }
            if (block.Tag == "h2" || chapter.Count > 0) chapter.Add(block);
        }
        if (chapter.Count > 0) yield return new(chapter[0].Text, "", chapter);
    }

    private static PageBlock Line(string line) => line.StartsWith('・') ? new("li", line[1..]) : new("p", line);
}

/// <summary>A list of articles. Keys choose one, then scroll it.</summary>
public sealed class Reader(IScreen screen)
{
    private bool _isLeaving;

    public IReadOnlyList<Article> Articles { get; init; } = [];
    public int Selected { get; private set; }

    /// <summary>The keys belong to the text.</summary>
    public bool IsReading { get; private set; }

    public void Press(Key key)
    {
        if (_isLeaving) return;
        if (key.IsCancel) GoBack();
        else if (IsReading) return;
        else if (key.IsOk && Articles.Count > 0)
        {
            screen.Sound.PlaySE(Config.SE.OK);
            IsReading = true;
        }
        else if (key is Key.Up or Key.Down && Selected + (key == Key.Up ? -1 : 1) is var next && next >= 0 && next < Articles.Count)
        {
            screen.Sound.PlaySE(Config.SE.CURSOR);
            Selected = next;
        }
    }

    private void GoBack()
    {
        screen.Sound.PlaySE(Config.SE.CANCEL);
        if (IsReading)
        {
            IsReading = false;
            return;
        }
        _isLeaving = true;
        screen.ChangeScene(SceneName.MAIN_MENU);
    }
}
