namespace Battle.View;

/// <summary>What the kinds of ground are called, and what they do to who stands there.</summary>
internal static class TerrainNames
{
    private static readonly string[] Names = ["平地", "森", "城", "村", "河川", "枯川", "橋", "海", "櫓", "城壁", "雪原", "炎"];

    public static string Of(TerrainType type) => Names[(int)type];

    public static string Tell(TerrainEffect effect)
    {
        (string Name, int Value)[] all = [("視界", effect.Vision), ("防御", effect.Defence), ("毎ターン兵力", effect.Recover)];
        var told = all.Where(one => one.Value != 0).Select(one => $"{one.Name}{(one.Value > 0 ? "＋" : "－")}{Math.Abs(one.Value)}").ToArray();
        return told.Length > 0 ? string.Join("　", told) : "効果なし";
    }
}
