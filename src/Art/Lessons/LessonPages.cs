using Art.Delivery;
using Art.Materials;
using Art.Scenes;
using Art.Sheets;
using Model;
using SkiaSharp;

namespace Art.Lessons;

/// <summary>A page: what it explains, and three sentences that name the numbers in its picture.</summary>
sealed record LessonPage(string Name, int Lesson, string Title, Action<PageBrush> Draw, params string[] Sentences)
{
    /// <summary>Another page follows at once.</summary>
    public bool GoesOn { get; init; }
}

/// <summary>The pages that explain the first battles; the account screen shows them while the rest is installed.</summary>
static class LessonPages
{
    private const int Width = 720, Height = 1280;

    /// <summary>The cards to be seen on the pages. Only when one of them changes are the pages drawn anew.</summary>
    private static readonly HashSet<string> Cards = ["GC-07", "GC-09", "GC-11", "GU-05", "GU-06", "GU-07", "GU-08", "GU-16", "GU-32", "GW-23", "MW-03", "MW-05", "SR-07", "SW-04", "SW-09"];

    private static readonly LessonPage[] Pages = [.. FirstPages.All, .. LaterPages.All];

    public static IReadOnlyList<MgCard> Shown(IEnumerable<MgCard> cards) => [.. cards.Where(card => Cards.Contains(card.card_number))];

    public static IEnumerable<(string Name, byte[] Bytes)> All(IReadOnlyList<MgCard> shown)
    {
        var known = shown.ToDictionary(card => card.card_number);
        return Pages.AsParallel().AsOrdered().Select(page => ($"tutorial_{page.Name}.webp", Draw(page, known)));
    }

    private static byte[] Draw(LessonPage page, IReadOnlyDictionary<string, MgCard> cards)
    {
        using var picture = Picture.Draw(Width, Height, c =>
        {
            var brush = new PageBrush(c, cards);
            brush.Sprite("boards", 0, 0, Width, Height);
            page.Draw(brush);
            brush.Sprite("curtain", 0, 0, Width, 128);
            Title.Write(c, page.Title, 40 + page.Title.Length * 26, 42, 56, Palette.Washi, Palette.Sumi);
            brush.Write($"指南　{"一二三四"[page.Lesson - 1]}", 600, 42, 26, Palette.PaleGold);
            brush.Sprite("sill", 0, 1168, Width, 112);
            brush.Write(page.GoesOn ? "次へ" : "戦へ", 329, 1234, 31, Palette.PaleGold);
            if (page.Sentences.Length > 0) brush.Paper(24, 872, 672, 288);
            foreach (var (i, sentence) in page.Sentences.Index())
            {
                brush.Seal(i + 1, 95, 935 + i * 81);
                brush.Write(sentence, 148, 935 + i * 81, 37, Palette.Sumi, 500);
            }
            Scenery.Printed(c, SKRect.Create(Width, Height));
        });
        return Picture.Webp(picture);
    }
}
