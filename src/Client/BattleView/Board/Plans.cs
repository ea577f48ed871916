namespace Battle.View;

/// <summary>What the own side has planned for this turn: a banner where a general will stand, a mark on whom a card is meant for.</summary>
internal sealed class Plans(BoardView board) : Node
{
    private static readonly Dictionary<string, int> Banners = new() { ["赤"] = 1, ["青"] = 2, ["緑"] = 3, ["黄"] = 5 };

    public void Show(BattlePlayer side)
    {
        Clear();
        foreach (var card in side.Hand.Cards.Where(card => card.IsUseReserve))
        {
            if (card.Card.type == Config.CardType.KEIRYAKU)
                foreach (var cell in card.KeiryakuTarget) Put(new Sprite("card-icon_keiryaku", 56, 56), cell, new(0, -34));
            else if (card.Card.card_level > 1) Put(new Sprite("power_up", 54, 80), card.ReservePos, new(44, -20));
            else if (card.ReservePos.IsOnBoard) Put(new Sprite($"nobori{Banners.GetValueOrDefault(side.TeamColor, 4):D2}", 52, 118), card.ReservePos, new(6, 0));
        }
    }

    private void Put(Sprite mark, CellPosition cell, Vector2 off)
    {
        var at = board.Centre(cell) + off;
        Add(mark).Centre(at.X, at.Y);
    }
}
