namespace Screens.Versus;

/// <summary>The player's record against people: class, victories, the latest results, and what leads up or down.</summary>
public sealed class RecordPanel : Node
{
    public RecordPanel(OnlineRecord record)
    {
        Size = new(672, 100);
        Add(new Sprite("purse", 672, 100));
        if (record.Class is { } rank) Add(new Sprite(Icon.GetOnlineRank(rank.class_number), 84, 84)).Centre(58, 48);
        Add(new Text(record.Class?.name ?? "", 28, Palette.PaleGold) { Fit = 120 }).At(112, 32, 0, 0.5f);
        Add(new Text($"通算　{Commons.ToCommaNumber(record.WinTotal)}　勝", 24) { Fit = 180 }).At(112, 68, 0, 0.5f);
        Add(new ResultLog(record.Log)).At(316, 32, 0, 0.5f);
        Figure("昇級まで", record.Win is { } wins ? $"{Commons.ToCommaNumber(wins)}勝" : "－", 316);
        Figure("降級まで", record.Lose is { } losses ? $"{Commons.ToCommaNumber(losses)}敗" : "－", 492);
    }

    private void Figure(string label, string figure, float x)
    {
        Add(new Text(label, 22)).At(x, 68, 0, 0.5f);
        Add(new Text(figure, 28, Palette.PaleGold) { Fit = 68 }).At(x + 94, 67, 0, 0.5f);
    }
}

/// <summary>The latest battles, the last one at the right: a disc for a victory, a cross for any other end.</summary>
public sealed class ResultLog : Node
{
    private const int Most = 10;
    private static readonly Color Victory = new(0xff, 0x5a, 0x1e), Other = new(0xc7, 0x88, 0xff);

    public ResultLog(IReadOnlyList<bool> results)
    {
        Size = new(Math.Min(results.Count, Most) * 32, 32);
        foreach (var (i, isWon) in results.Take(Most).Reverse().Index())
            Add(new Text(isWon ? "●" : "×", isWon ? 28 : 32, isWon ? Victory : Other)).Centre(16 + i * 32, 16);
    }
}

/// <summary>The player's class among invaders and what land is his.</summary>
public sealed class KokuPurse : Node
{
    public KokuPurse(InvasionRecord record)
    {
        Size = new(232, 56);
        Add(new Sprite("purse", 232, 56));
        if (record.Class > 0) Add(new Sprite(Icon.GetInvasionRank(record.Class), 44, 44)).Centre(34, 27);
        Add(new Text($"{Commons.ToCommaNumber(record.Kokudaka)}石", 32, Palette.PaleGold) { Fit = 152 }).At(214, 26, 1, 0.5f);
    }
}
