using Model;

namespace Screens.Decks;

/// <summary>One of the five camps to begin with: the colour of its cards, its warlord, its troops and its way to fight.</summary>
/// <param name="Name">That of its pictures.</param>
public sealed record Clan(string Color, string Name, string Leader, string Text)
{
    public static readonly IReadOnlyList<Clan> All =
    [
        new(Config.COLOR_BLUE, "blue", "織田信長", "「天下布武　織田信長」を中心とした陣営で、主力は足軽と鉄砲。攻撃を無効化する、相手のカード効果を封じるなど、対戦相手の行動を阻害することを得意としている"),
        new(Config.COLOR_RED, "red", "武田信玄", "「甲斐の虎　武田信玄」を中心とした陣営で、主力は騎兵と忍者。自身の武力や行動を上げる、先制攻撃を与えるなど、自軍武将の能力強化を得意としている"),
        new(Config.COLOR_BLACK, "black", "伊達政宗", "「独眼竜　伊達政宗」を中心とした陣営で、主力は足軽と騎兵。デメリットはあるが強力な効果を持つカードが多く、パワーで押しきることを得意としている"),
        new(Config.COLOR_GREEN, "green", "上杉謙信", "「越後の龍　上杉謙信」を中心とした陣営で、主力は足軽と僧兵。相手の能力やカードを奪う、士気（デッキ枚数）を変化させるなど、独特でトリッキーな戦術を得意としている"),
        new(Config.COLOR_YELLOW, "yellow", "毛利元就", "「謀神　毛利元就」を中心とした陣営で、主力は弓兵と鉄砲。自身の兵力回復や相手兵力の減少など、戦闘以外でも兵力を増減させることを得意としている"),
    ];

    public string Standard => $"clan_{Name}";
    public string Warlord => $"warlord_{Name}";
    public string WarlordName => $"warlord_{Name}_name";

    /// <summary>The warlord's most precious card.</summary>
    public MgCard? FindWarlord(Service.Services services) =>
        services.MgCard.mgCardList.Where(card => card.name == Leader && card.mg_card_color_id == Color).MaxBy(card => card.mg_card_rarity.sort);
}
