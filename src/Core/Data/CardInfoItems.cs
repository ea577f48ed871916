using Model;

namespace Kiban;

/// <summary>What a card shows: the names of its pieces, its texts, and its values as they are now.</summary>
public sealed class CardInfoItems
{
    private static readonly Dictionary<string, string> Colors = new()
    {
        ["赤"] = "Red", ["青"] = "Blue", ["緑"] = "Green", ["白"] = "White", ["黒"] = "Black", ["黄"] = "Yellow",
    };

    private static readonly Dictionary<string, (string Plate, int Stars)> Rarities = new()
    {
        ["コモン"] = ("card-common", 1), ["アンコモン"] = ("card-uncommon", 2), ["レア"] = ("card-rare", 3), ["レジェンド"] = ("card-legend", 4),
    };

    private static readonly Dictionary<Config.CharacterType, string> Units = new()
    {
        [Config.CharacterType.ASHIGARU] = "soldier_feudalluck", [Config.CharacterType.KIHEI] = "soldier_equestrian",
        [Config.CharacterType.YUMISYU] = "soldier_bow", [Config.CharacterType.TEPPOU] = "soldier_gun",
        [Config.CharacterType.SOUHEI] = "soldier_priest", [Config.CharacterType.KOSHIMOTO] = "soldier_servant",
        [Config.CharacterType.NINJA] = "soldier_ninja",
    };

    /// <summary>A card as printed.</summary>
    public CardInfoItems(MgCard card, bool isTaisyo = false, bool isThumbNail = false)
    {
        (Card, IsTaisyo, IsThumbNail) = (card, isTaisyo, isThumbNail);
        (Action, Power, Life) = (card.warload_action, card.warload_power, card.warload_life);
        (DenreiCost, IsSuigun) = (card.mg_card_orderly1?.action_cost ?? 0, card.suigun_flag != 0);
        (Skill, Description, DescriptionSimple) = card.type switch
        {
            Config.CardType.BUSYO when (card.mg_card_warload1 ?? card.mg_card_warload2) is { } ability => (ability.name, ability.description, ability.description_simple),
            Config.CardType.DENREI when (card.mg_card_orderly1 ?? card.mg_card_orderly2) is { } order => ("", order.description, order.description_simple),
            Config.CardType.KEIRYAKU when (card.mg_card_tactics1 ?? card.mg_card_tactics2) is { } trick => ("", trick.description, trick.description_simple),
            _ => ("", "", ""),
        };
    }

    public MgCard Card { get; }
    public bool IsThumbNail { get; }
    /// <summary>It leads its deck, and shows that instead of its unit type.</summary>
    public bool IsTaisyo { get; }

    public string Skill { get; }
    /// <summary>What its description stands below: a skill has a name, other cards have only their own.</summary>
    public string Heading => Skill is "" or "―" ? Card.name : Skill;
    public string Description { get; }
    public string DescriptionSimple { get; }

    public int Action { get; private set; }
    public int Power { get; private set; }
    public int Life { get; private set; }
    /// <summary>What a general can take, where that is more than he has now.</summary>
    public int? LifeMax { get; init; }
    public int DenreiCost { get; init; }
    /// <summary>A general who is at home on water.</summary>
    public bool IsSuigun { get; init; }
    /// <summary>Off while something keeps a general from using his skill.</summary>
    public bool IsSkillActive { get; init; } = true;

    public string? FrameSprite => Colors.GetValueOrDefault(Card.mg_card_color.name) is not { } color ? null : Card.type switch
    {
        Config.CardType.KEIRYAKU => $"card_color_{color}_2",
        Config.CardType.DENREI => $"card_color_{color}_3",
        _ => $"card-color_{color}",
    };

    public string? NamePlateSprite => Rarities.GetValueOrDefault(Card.mg_card_rarity.name).Plate;

    /// <summary>1 to 4; 0 for a rarity that nobody knows.</summary>
    public int Stars => Rarities.GetValueOrDefault(Card.mg_card_rarity.name).Stars;

    /// <summary>The mark of the unit type, the leader or the kind of stratagem. Messengers have none.</summary>
    public string? Icon => Card.type switch
    {
        Config.CardType.BUSYO when IsTaisyo => Card.sex == Config.CharacterSex.MALE ? "soldier_general" : "soldier_principal",
        Config.CardType.BUSYO => Units.GetValueOrDefault(Card.warload_type),
        Config.CardType.KEIRYAKU => Card.IsHankei() ? "card-icon_hankei" : "card-icon_keiryaku",
        _ => null,
    };

    public void SetParams(int action, int power, int life) => (Action, Power, Life) = (action, power, life);

    public CardInfoItemsFormat Serialize() => new()
    {
        card = Card.card_number, skill = Skill, description = Description, descriptionSimple = DescriptionSimple,
        action = Action, power = Power, life = Life, denreiCost = DenreiCost, isThumbNail = IsThumbNail, isTaisyo = IsTaisyo,
    };
}
