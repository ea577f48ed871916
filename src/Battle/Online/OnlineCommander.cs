using static Battle.BattleTopic;

namespace Battle;

/// <summary>
/// The choices of a person that two clients follow. On that person's own client each is asked for and sent,
/// on the other the same call reads it and refuses what the rules forbid.
/// </summary>
internal sealed class OnlineCommander(Courier courier, LimitedTime person) : ICommander
{
    public Task<InitTaisyoData> PlaceTaisyo(BattlePlayer side, BoardGrid cells) => courier.Share(INIT_SET_TAISYO, side,
        () => person.Ask(side, INIT_SET_TAISYO.Time, commander => commander.PlaceTaisyo(side, cells), () => new(side.Battle.LocalRandom.Pick(cells), side.JinkeiType)),
        (codec, taisyo) => codec.Taisyo(taisyo), (codec, message) => codec.ReadTaisyo(message, cells));

    public Task<IReadOnlyList<MgCardPosition>> PlaceBusyo(BattlePlayer side) => courier.Share(INIT_SET_BUSYO, side,
        () => person.Commander.PlaceBusyo(side), (codec, busyo) => codec.InitialBusyo(busyo), (codec, message) => codec.ReadInitialBusyo(message));

    public async Task Discard(BattlePlayer side)
    {
        var thrown = await courier.Share(DISCARD_DECK_SYNC, side, Choose, (codec, _) => codec.Deck(side), (codec, message) => codec.ReadDiscard(message, side));
        if (thrown.Count > 0) await side.Battle.Show(new DiscardEffect(side, thrown));

        async Task<List<HandCard>> Choose()
        {
            if (side.Hand.Count > BattleAdjust.HandLimit) await person.Ask(side, DISCARD_DECK_SYNC.Time, commander => commander.Discard(side));
            side.DiscardSurplus();
            // Marks left over can be taken back in the strategy phase that follows. Anywhere else the turn's end would throw those cards away, too.
            if (side.Battle.CurrentPhase != BattlePhase.DISCARD) side.Hand.Cards.ForEach(card => card.IsDiscardReserve = false);
            return []; // Already seen.
        }
    }

    public Task UseHand(BattlePlayer side) =>
        courier.ShareDeck(USE_DECK_SYNC, side, () => person.Ask(side, USE_DECK_SYNC.Time, commander => commander.UseHand(side)), (card, cells) => side.SetReserve(card, cells));

    public Task UseHankei(BattlePlayer side) =>
        courier.ShareDeck(USE_HANKEI, side, () => person.Ask(side, USE_HANKEI.Time, commander => commander.UseHankei(side)), (card, _) => side.SetHankei(card));

    public Task UseDenrei(BattlePlayer side) =>
        courier.ShareDeck(USE_DENREI, side, () => person.Ask(side, USE_DENREI.Time, commander => commander.UseDenrei(side)), (card, _) => side.SetDenreiReserve(card) == null);

    public async Task<CellPosition> Move(BattleCharacter unit, BoardGrid cells)
    {
        person.StartTurn(TACTICS_MOVE.Time);
        var to = await courier.Share(TACTICS_MOVE, unit.Player, () => Choose(unit, cells, unit.Pos, commander => commander.Move(unit, cells)),
            (codec, cell) => codec.Cell(cell), (codec, message) => codec.ReadCell(message, cells));
        if (to != unit.Pos && unit.Battle.BattleMap.HasCharacter(to)) await End(unit); // A surprise: there will be no attack.
        return to;
    }

    public async Task<CellPosition> Attack(BattleCharacter unit, BoardGrid targets)
    {
        var at = await courier.Share(TACTICS_ATTACK, unit.Player, () => Choose(unit, targets, CellPosition.None, commander => commander.Attack(unit, targets)),
            (codec, cell) => codec.Cell(cell), (codec, message) => codec.ReadTarget(message, targets));
        await End(unit);
        return at;
    }

    /// <summary>Moving and attacking share one time.</summary>
    private async Task<CellPosition> Choose(BattleCharacter unit, BoardGrid cells, CellPosition otherwise, Func<ICommander, Task<CellPosition>> question)
    {
        var cell = await person.Ask(unit.Player, person.TurnTimeLeft, question, () => otherwise);
        return cell.IsOnBoard && cells[cell] ? cell : otherwise;
    }

    private Task End(BattleCharacter unit) => courier.Confirm(TACTICS_END, unit.Player.Foe);
}
