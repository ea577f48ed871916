using Kiban;

namespace Battle;

/// <summary>
/// The computer as a player. It decides at once, by a rule for each card and an estimate of each fight,
/// and acts through the same operations as a person.
/// </summary>
/// <param name="isCareless">Whether its leader walks up to enemies that it sees, so that beginners get at it.</param>
public sealed class Computer(bool isCareless = false) : ICommander
{
    /// <summary>Whom the unit that has just moved is to attack.</summary>
    private CellPosition _target = CellPosition.None;

    /// <summary>In the back row, and on dry ground as long as there is some. Sailors don't mind water.</summary>
    public Task<InitTaisyoData> PlaceTaisyo(BattlePlayer side, BoardGrid cells)
    {
        var map = side.Battle.BattleMap;
        var dry = side.Taisyo!.IsSuigun ? cells : cells & BoardGrid.Where(pos => !map.GetCell(pos).IsWater);
        BoardGrid[] wishes = [dry & BoardGrid.Rows(side.BackRow), dry, cells];
        var pos = side.Battle.LocalRandom.Pick(Array.Find(wishes, wish => !wish.IsEmpty));
        return Task.FromResult(new InitTaisyoData(pos, side.Battle.LocalRandom.Pick(Enum.GetValues<JinkeiType>())));
    }

    /// <summary>The oldest cards go first.</summary>
    public async Task Discard(BattlePlayer side)
    {
        while (side.Hand.Count > BattleAdjust.HandLimit) await side.DiscardHand([side.Hand.Cards[0]]);
    }

    public Task UseHand(BattlePlayer side)
    {
        foreach (var card in side.Hand.Cards)
        {
            var use = side.CanUseCard(card.Card);
            if (!use.CanUse || !Drawbacks.CanSpareCard(side)) continue;
            if (card.Card.type == Config.CardType.KEIRYAKU) PlanKeiryaku(side, card);
            else if (Drawbacks.IsWelcome(side, card.Card.CardNumber) && (use.Cells & BoardGrid.Around(side.Taisyo!.Pos)) is { IsEmpty: false } cells)
            {
                var wanted = cells - Drawbacks.BadCompany(side, card.Card.CardNumber);
                side.SetReserve(card, side.FromBehind(wanted.IsEmpty ? cells : wanted)[0]);
            }
        }
        side.UseJinkei |= side.Battle.Settings.Lesson == 0 && WantsJinkei(side);
        return Task.CompletedTask;
    }

    /// <summary>The first card that its rule wants to be played.</summary>
    public Task UseHankei(BattlePlayer side)
    {
        if (!Drawbacks.CanSpareCard(side)) return Task.CompletedTask;
        var sight = new HankeiSight(side, side.Battle.KeiryakuQueue.Current!);
        if (side.Hand.Cards.Find(card => card.Card.IsHankei() && HankeiRules.Wants(card.Card, sight)) is { } hankei) side.SetHankei(hankei);
        return Task.CompletedTask;
    }

    public Task<CellPosition> Move(BattleCharacter unit, BoardGrid cells)
    {
        var choice = new TacticsChoice(unit, cells, isCareless).Choose();
        _target = choice.EnemyPos;
        return Task.FromResult(unit.CanMove ? choice.Pos : CellPosition.None);
    }

    public Task<CellPosition> Attack(BattleCharacter unit, BoardGrid targets) => Task.FromResult(_target);

    public Task UseDenrei(BattlePlayer side)
    {
        var sight = new DenreiSight(side.Battle.Combat.GetCardInfo(side));
        foreach (var card in side.Hand.Cards)
            if (card.Card.type == Config.CardType.DENREI && !IsPlanned(side, card) && Drawbacks.CanSpareCard(side) && DenreiRules.Wants(card.Card, sight)) side.SetDenreiReserve(card);
        return Task.CompletedTask;
    }

    private static void PlanKeiryaku(BattlePlayer side, HandCard card)
    {
        if (!IsPlanned(side, card) && KeiryakuRules.Targets(card.Card, side) is { } targets) side.SetReserve(card, targets);
    }

    /// <summary>Of equal cards the computer plays one at a time.</summary>
    private static bool IsPlanned(BattlePlayer side, HandCard card)
    {
        foreach (var other in side.Hand.Cards)
            if (other.IsUseReserve && other.Card.CardNumber == card.Card.CardNumber) return true;
        return false;
    }

    private static bool WantsJinkei(BattlePlayer side)
    {
        var random = side.Battle.LocalRandom;
        return side.JinkeiType switch
        {
            JinkeiType.MOVE => side.CharacterCount >= 3 && random.OneIn(3) || random.OneIn(6),
            JinkeiType.POWER => random.OneIn(5),
            JinkeiType.MORALE => side.Deck.Discard.Count > 8,
            _ => side.CharacterList.Exists(unit => unit is { IsDead: false, IsWounded: true }) && random.OneIn(3),
        };
    }
}
