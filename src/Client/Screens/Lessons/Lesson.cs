namespace Screens.Lessons;

/// <summary>A story, a battle against somebody on a stage of its own, and a closing story.</summary>
/// <param name="Card">The picture of the opponent.</param>
/// <param name="Summary">What is told of it before it begins.</param>
/// <param name="Speaker">The picture of who tells it.</param>
public sealed record Lesson(int Number, string Title, string Note, string Opponent, string Card, string Speaker, string Summary)
{
    private const string Strategist = "GR-08", Princess = "GU-46";

    public static readonly IReadOnlyList<Lesson> All =
    [
        new(1, "決起", "大将、配置、戦闘", "侍大将", "GW-23", Strategist, "時は戦国、群雄割拠の時代。\n1人たたずむ主人公のもとへ軍師が\n下剋上の決起を持ち掛ける。\n悩んだ末に、主君への決起を決断する。"),
        new(2, "初陣", "兵種、支援と隊列", "今川義元", "GC-01", Princess, "他国に対して初めて合戦を仕掛ける\n主人公。\n合戦に挑む主人公をまだ信用していない姫が発破をかける。"),
        new(3, "国盗り", "空、地形、計略", "武田信玄", "GR-01", Princess, "地域の統一を目前に控える主人公。\n軍師や姫との会話で緊張感が高まる。\n姫はまだ主人公を憎んでいるが、\n少しずつ力を認め始める。"),
        new(4, "東西の境", "昇格", "上杉謙信", "GG-08", Princess, "日本の半分の統一を目前に控える主人公。\n軍師と姫の会話で戦いへの緊張が高まる。"),
        new(5, "軍師の謀", "力を試す", "軍師", Strategist, Strategist, $"{Night}\n勝つと、続けて「関ヶ原」を戦う。"),
        new(6, "関ヶ原", "天下分け目の決戦", "徳川家康", "GB-01", Princess, Night),
    ];

    /// <summary>The last two are fought one after the other and told of together.</summary>
    private const string Night = "決戦となる関ヶ原を前に突然襲い掛かる軍師。\n天下統一のためにも主人公は軍師へ立ち向かう。";

    public string Numeral => "一二三四五六"[Number - 1].ToString();
    public string Stage => $"チュートリアル{Number}";
    public string Story => $"sinan_{Number:00}.json";
    public string Ending => $"sinan_{Number:00}_end.json";
}
