using Kiban;
using Model;

namespace Battle;

/// <summary>What a side may do with its hand in the strategy phase. Marks only; the cards are carried out afterwards.</summary>
public sealed partial class BattlePlayer
{
    /// <summary>The cards in hand that will bring a new general, or a new rank.</summary>
    private IEnumerable<HandCard> ReservedBusyo => Hand.Cards.Where(card => card.IsUseReserve && card.Card.type == Config.CardType.BUSYO);

    public CardUse CanUseCard(MgCard card) => card.type switch
    {
        Config.CardType.BUSYO => card.card_level > 1 ? CanRankUp(card) : card.card_level == 1 ? CanSetBusyo(card) : CardUse.No,
        Config.CardType.KEIRYAKU when !card.IsHankei() => CanUseKeiryaku(card),
        _ => CardUse.No,
    };

    /// <summary>Marks a card to be played on these cells. False when the rules forbid it.</summary>
    public bool SetReserve(HandCard card, params ReadOnlySpan<CellPosition> cells)
    {
        if (card.IsReserve || !Hand.Cards.Contains(card)) return false;
        var use = CanUseCard(card.Card);
        if (!use.CanUse || cells.Length != use.Targets) return false;
        var chosen = BoardGrid.Empty;
        foreach (var cell in cells)
        {
            if (!cell.IsOnBoard || !use.Cells[cell] || chosen[cell]) return false;
            chosen |= cell;
        }
        if (card.Card.type == Config.CardType.BUSYO) card.SetReserve(cells[0]);
        else card.SetReserve(cells);
        return true;
    }

    public void CancelReserve(HandCard card) => card.CancelReserve();

    private CardUse CanSetBusyo(MgCard card)
    {
        var reserved = ReservedBusyo.Where(other => other.Card.card_level == 1).ToList();
        if (CharacterCount + reserved.Count >= BattleAdjust.BusyoLimit) return CardUse.Refuse($"配置できる武将は{BattleAdjust.BusyoLimit}人までです");
        var cells = BoardGrid.Around(Taisyo!.Pos) & SettableCells();
        foreach (var other in reserved) cells -= other.ReservePos;
        if (cells.IsEmpty) return CardUse.Refuse("配置可能な場所がありません");
        var isUnique = CardEffectRegistry.Create<CardEffectBusyo>(card) is { IsUnique: false } ||
            !CharacterList.Exists(unit => unit.Card.name == card.name) && !reserved.Exists(other => other.Card.name == card.name);
        return isUnique ? CardUse.On(cells) : CardUse.Refuse("同じ武将が配置されています");
    }

    /// <summary>A higher rank goes onto the own unit that is one rank below it.</summary>
    private CardUse CanRankUp(MgCard card)
    {
        var cells = BoardGrid.Empty;
        foreach (var unit in CharacterList)
            if (unit.Card.upgrade_card_number == card.upgrade_card_number && unit.Card.card_level == card.card_level - 1) cells |= unit.Pos;
        foreach (var other in ReservedBusyo)
            if (other.Card.card_level > 1) cells -= other.ReservePos;
        return cells.IsEmpty ? CardUse.Refuse("昇格できる武将がいません") : CardUse.On(cells);
    }

    private CardUse CanUseKeiryaku(MgCard card)
    {
        var keiryaku = Keiryaku.Of(card);
        var cells = keiryaku.Targets(this);
        return cells.Count < keiryaku.NeedTargetCount ? CardUse.No : CardUse.On(cells, keiryaku.NeedTargetCount);
    }
}
