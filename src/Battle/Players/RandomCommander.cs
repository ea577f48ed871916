using Kiban;

namespace Battle;

/// <summary>Plays anything that the rules allow. Finds in a thousand battles what no player thinks of.</summary>
public sealed class RandomCommander(int seed) : ICommander
{
    private readonly LocalRandom _random = new(seed);

    public Task<InitTaisyoData> PlaceTaisyo(BattlePlayer side, BoardGrid cells) =>
        Task.FromResult(new InitTaisyoData(_random.Pick(cells), (JinkeiType)_random.Next(4)));

    public async Task Discard(BattlePlayer side)
    {
        while (side.Hand.Count > BattleAdjust.HandLimit) await side.DiscardHand([_random.Pick(side.Hand.Cards)]);
    }

    public Task UseHand(BattlePlayer side)
    {
        foreach (var card in side.Hand.Cards)
        {
            var use = side.CanUseCard(card.Card);
            if (!use.CanUse || use.Targets > use.Cells.Count || _random.Next(4) == 0) continue;
            var cells = new List<CellPosition>();
            for (var free = use.Cells; cells.Count < use.Targets; free -= cells[^1]) cells.Add(_random.Pick(free));
            side.SetReserve(card, [.. cells]);
        }
        if (_random.Next(8) == 0 && side.Hand.Cards.Find(card => !card.IsReserve) is { } unwanted) unwanted.IsDiscardReserve = true;
        side.UseJinkei = _random.Next(6) == 0;
        return Task.CompletedTask;
    }

    public Task UseHankei(BattlePlayer side)
    {
        if (_random.Next(2) == 0 && side.Hand.Cards.Find(card => card.Card.IsHankei()) is { } hankei) side.SetHankei(hankei);
        return Task.CompletedTask;
    }

    public Task<CellPosition> Move(BattleCharacter unit, BoardGrid cells) => Task.FromResult(_random.Pick(cells));

    public Task<CellPosition> Attack(BattleCharacter unit, BoardGrid targets) =>
        Task.FromResult(targets.IsEmpty || _random.Next(6) == 0 ? CellPosition.None : _random.Pick(targets));

    public Task UseDenrei(BattlePlayer side)
    {
        foreach (var card in side.Hand.Cards)
            if (card.Card.type == Config.CardType.DENREI && _random.Next(2) == 0) side.SetDenreiReserve(card);
        return Task.CompletedTask;
    }
}
