using Battle;
using Kiban;
using Model;

namespace Server.Tests;

/// <summary>
/// Does what the lessons advise and nothing else: the lord stays behind, every general goes out as soon as he can,
/// all go for the enemy's leader, two strike better than one, and who has a card plays it.
/// </summary>
internal sealed class Beginner(Random random) : ICommander
{
    public Task<InitTaisyoData> PlaceTaisyo(BattlePlayer side, BoardGrid cells) =>
        Task.FromResult(new InitTaisyoData(new(3, side.BackRow), JinkeiType.POWER));

    public async Task Discard(BattlePlayer side)
    {
        if (side.Hand.Count > BattleAdjust.HandLimit) await side.DiscardHand(side.Hand.Cards[BattleAdjust.HandLimit..]);
    }

    public Task UseHand(BattlePlayer side)
    {
        foreach (var card in side.Hand.Cards.OrderByDescending(card => card.Card.card_level))
        {
            var use = side.CanUseCard(card.Card);
            if (!use.CanUse || use.Cells.IsEmpty) continue;
            if (card.Card.type == Config.CardType.BUSYO) side.SetReserve(card, Nearest(use.Cells, side.Foe.Taisyo!.Pos));
            else if (use.Targets == 1 && Target(side, card.Card, use.Cells) is { IsOnBoard: true } cell) side.SetReserve(card, cell);
        }
        return Task.CompletedTask;
    }

    public Task UseHankei(BattlePlayer side)
    {
        if (side.Hand.Cards.Find(card => card.Card.IsHankei()) is { } card) side.SetHankei(card);
        return Task.CompletedTask;
    }

    public Task<CellPosition> Move(BattleCharacter unit, BoardGrid cells)
    {
        if (unit.IsTaisyo) return Task.FromResult(unit.Pos);
        var seen = unit.Player.SeenEnemies();
        var goal = unit.Player.Foe.Taisyo!.Pos;
        // Beside an enemy, best where a comrade stands already; otherwise nearer to the leader.
        var best = unit.Pos;
        var worth = int.MinValue;
        foreach (var cell in cells)
        {
            var targets = Reachable(unit, cell) & seen;
            var value = -cell.Distance(goal) * 2 + random.Next(2);
            foreach (var target in targets) value = Math.Max(value, 20 + Worth(unit, target));
            if (unit.Battle.BattleMap.GetCell(cell).IsWater) value -= 4;
            if (value > worth) (best, worth) = (cell, value);
        }
        return Task.FromResult(best);
    }

    public Task<CellPosition> Attack(BattleCharacter unit, BoardGrid targets)
    {
        var best = CellPosition.None;
        foreach (var target in targets)
            if (!best.IsOnBoard || Worth(unit, target) > Worth(unit, best)) best = target;
        return Task.FromResult(unit.IsTaisyo && best.IsOnBoard && unit.Life <= unit.Battle.BattleMap.GetCharacter(best)!.Power ? CellPosition.None : best);
    }

    public Task UseDenrei(BattlePlayer side)
    {
        foreach (var card in side.Hand.Cards.Where(card => card.Card.type == Config.CardType.DENREI).ToList()) side.SetDenreiReserve(card);
        return Task.CompletedTask;
    }

    private static BoardGrid Reachable(BattleCharacter unit, CellPosition from) => unit.CharacterType switch
    {
        Config.CharacterType.YUMISYU => BoardGrid.Within(from, 2) - BoardGrid.Within(from, 1),
        Config.CharacterType.TEPPOU => BoardGrid.Where(to => to != from && (to.X == from.X || to.Y == from.Y) && to.Distance(from) <= 2),
        _ => BoardGrid.Beside(from),
    };

    /// <summary>The leader first, then whom a comrade holds, then the weakest.</summary>
    private static int Worth(BattleCharacter unit, CellPosition target)
    {
        var enemy = unit.Battle.BattleMap.GetCharacter(target)!;
        var isHeld = !(BoardGrid.Beside(target) & (unit.Player.Cells() - unit.Pos)).IsEmpty;
        return (enemy.IsTaisyo ? 30 : 0) + (isHeld ? 6 : 0) - enemy.Life;
    }

    private static CellPosition Nearest(BoardGrid cells, CellPosition goal)
    {
        var best = cells.First;
        foreach (var cell in cells)
            if (cell.Distance(goal) < best.Distance(goal)) best = cell;
        return best;
    }

    /// <summary>Medicine for the most hurt, everything else for who stands nearest to the enemy.</summary>
    private static CellPosition Target(BattlePlayer side, MgCard card, BoardGrid cells)
    {
        List<BattleCharacter> own = side.CharacterList.FindAll(unit => cells[unit.Pos]);
        if (card.name == "陣中薬") return own.FindAll(unit => unit.IsWounded).MaxBy(unit => unit.MaxLife - unit.Life)?.Pos ?? CellPosition.None;
        return own.FindAll(unit => unit.CanAction).MinBy(unit => unit.Pos.Distance(side.Foe.Taisyo!.Pos))?.Pos ?? CellPosition.None;
    }
}
