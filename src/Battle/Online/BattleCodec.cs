using Kiban;
using Model;

namespace Battle;

/// <summary>
/// Turns what one side tells the other client into bytes and back. Reading trusts nothing: what isn't possible in this battle at this moment,
/// be it a card that nobody has, a cell off the board or a list without end, is an <see cref="InvalidDataException"/>.
/// </summary>
/// <param name="sender">The side whose client sends. It sees the board from its own end and calls itself PLAYER.</param>
internal sealed partial class BattleCodec(BattlePlayer sender)
{
    private Battle Battle => sender.Battle;

    public byte[] Cell(CellPosition pos) => IndexedRecord.Serialize(Format(pos));

    /// <summary>One of these cells.</summary>
    public CellPosition ReadCell(byte[] message, BoardGrid cells) =>
        Real(Record<CellFormat>(message)) is var pos && cells[pos] ? pos : throw new InvalidDataException($"{pos} can't be chosen.");

    /// <summary>One of these cells, or none.</summary>
    public CellPosition ReadTarget(byte[] message, BoardGrid cells) =>
        Record<CellFormat>(message) is { x: <= 0 } or { y: <= 0 } ? CellPosition.None : ReadCell(message, cells);

    public byte[] Taisyo(InitTaisyoData taisyo) =>
        IndexedRecord.Serialize(new InitTaisyoFormat { pos = Format(taisyo.Pos), jinkeiType = taisyo.JinkeiType });

    public InitTaisyoData ReadTaisyo(byte[] message, BoardGrid cells)
    {
        var format = Record<InitTaisyoFormat>(message);
        var pos = Real(format.pos);
        return cells[pos] && Enum.IsDefined(format.jinkeiType) ? new(pos, format.jinkeiType) : throw new InvalidDataException("No way to begin.");
    }

    public byte[] InitialBusyo(IReadOnlyList<MgCardPosition> busyo) => ListMessage.SerializeList(
        [.. busyo.Select(one => IndexedRecord.Serialize(new MgCardPositionFormat { card = one.Card.card_number, pos = Format(one.Pos) }))]);

    /// <summary>Takes the generals that stand by the leader from the start out of the sender's deck.</summary>
    public IReadOnlyList<MgCardPosition> ReadInitialBusyo(byte[] message)
    {
        var told = Records<MgCardPositionFormat>(message);
        var free = BoardGrid.Around(sender.Taisyo!.Pos) & sender.HomeRows & sender.SettableCells();
        var placed = new List<MgCardPosition>();
        foreach (var one in told)
        {
            var pos = Real(one.pos);
            var index = sender.Deck.Cards.FindIndex(card => card.card_number == one.card && BattleDeck.IsInitialBusyo(card, sender.TaisyoCard.CardNumber));
            if (index < 0 || !free[pos] || placed.Count == BattleAdjust.InitialBusyo || placed.Exists(other => other.Card.card_number == one.card))
                throw new InvalidDataException($"{one.card} can't begin on {pos}.");
            placed.Add(new(sender.Deck.Cards[index], pos));
            sender.Deck.Cards.RemoveAt(index);
            free -= pos;
        }
        return placed;
    }

    public byte[] Weather(BattleWeather weather) => Weather(weather.Queue);

    public void ReadWeather(byte[] message) => Battle.BattleWeather.Replace(ReadWeatherQueue(message));

    /// <summary>The order of units that both clients know, by their cells.</summary>
    public byte[] Units(IReadOnlyCollection<BattleCharacter> units) =>
        ListMessage.SerializeList([.. units.Select(unit => Cell(unit.Pos))]);

    public void ReadUnits(byte[] message, List<BattleCharacter> units) =>
        Arrange(units, Records<CellFormat>(message).ConvertAll(Real), (unit, pos) => unit.Pos == pos);

    public byte[] Busyo(IReadOnlyCollection<ReservedBusyo> busyo) => ListMessage.SerializeList([.. busyo.Select(Bytes)]);

    public void ReadBusyo(byte[] message, List<ReservedBusyo> busyo) =>
        Arrange(busyo, Records<ReservedBusyoFormat>(message), IsSame);

    public byte[] Keiryaku(IReadOnlyCollection<ReserveCard> queue) => ListMessage.SerializeLists(queue
        .GroupBy(card => card.Card.mg_card_tactics1?.action_order ?? 0).ToDictionary(cards => cards.Key, cards => cards.Select(Bytes).ToList()));

    /// <summary>Both clients know the played stratagems; whom they are aimed at follows from the cells.</summary>
    public void ReadKeiryaku(byte[] message, KeiryakuQueue queue)
    {
        var cards = queue.All;
        Arrange(cards, [.. ListMessage.DeserializeLists(message).SelectMany(list => list.Value).Select(Record<ReserveCardFormat>)], (card, told) =>
            card.Card.CardNumber == told.cardNumber && Type(card.Player) == told.playerType && card.TargetCellList.SequenceEqual(told.targetCellList.Select(Real)));
        queue.Replace(cards);
    }

    public byte[] Board() => ListMessage.SerializeParts(new Dictionary<string, byte[]>
    {
        ["reservedBusyo"] = ListMessage.SerializeLists(
            Battle.Sides.ToDictionary(side => (int)Type(side), side => Battle.Reservations.Busyo[side.Index].ConvertAll(Bytes))),
        ["characters"] = ListMessage.SerializeList([.. Battle.BattleMap.Characters.Select((unit, number) =>
            IndexedRecord.Serialize(new MapCharacterFormat { num = number, pos = unit == null ? null : Format(unit.Pos) }))]),
    });

    /// <summary>Both clients have worked out the same numbers and the same new generals, or this isn't one battle any more.</summary>
    public void ReadBoard(byte[] message)
    {
        var parts = ListMessage.DeserializeParts(message);
        var busyo = ListMessage.DeserializeLists(parts.GetValueOrDefault("reservedBusyo") ?? []);
        foreach (var side in Battle.Sides)
            Arrange(Battle.Reservations.Busyo[side.Index], (busyo.GetValueOrDefault((int)Type(side)) ?? []).ConvertAll(Record<ReservedBusyoFormat>), IsSame);
        var units = Records<MapCharacterFormat>(parts.GetValueOrDefault("characters") ?? []);
        if (!units.Select(unit => unit.pos == null ? (CellPosition?)null : Real(unit.pos)).SequenceEqual(Battle.BattleMap.Characters.Select(unit => unit?.Pos)))
            throw new InvalidDataException("The boards have parted.");
    }

    private byte[] Bytes(ReservedBusyo busyo) =>
        IndexedRecord.Serialize(new ReservedBusyoFormat { pos = Format(busyo.Pos), cardNumber = busyo.Card.card_number, playerType = Type(busyo.Player) });

    private bool IsSame(ReservedBusyo busyo, ReservedBusyoFormat told) =>
        busyo.Pos == Real(told.pos) && busyo.Card.card_number == told.cardNumber && Type(busyo.Player) == told.playerType;

    private byte[] Bytes(ReserveCard card) => IndexedRecord.Serialize(new ReserveCardFormat
    {
        cardNumber = card.Card.CardNumber, playerType = Type(card.Player),
        targetBusyoList = card.TargetBusyoList, targetCellList = card.TargetCellList.ConvertAll(Format),
        canceled = card.Canceled, debuff = card.Debuff, coefficient = card.Coefficient, toDiscard = card.ToDiscard, handReturn = card.HandReturn,
        canEffectPlayerBusyo = card.CanEffectPlayerBusyo, canEffectEnemyBusyo = card.CanEffectEnemyBusyo,
        canEffectAction = card.CanEffectAction, canEffectPower = card.CanEffectPower, canEffectLife = card.CanEffectLife,
    });

    /// <summary>Puts what this client knows into the order told. Nothing may be missing, nothing new.</summary>
    private static void Arrange<T, TFormat>(List<T> known, List<TFormat> told, Func<T, TFormat, bool> isSame)
    {
        if (told.Count != known.Count) throw new InvalidDataException($"{told.Count} are told of instead of {known.Count}.");
        for (var i = 0; i < told.Count; i++)
        {
            var at = known.FindIndex(i, one => isSame(one, told[i]));
            if (at < 0) throw new InvalidDataException("Something unknown is told of.");
            var found = known[at];
            known.RemoveAt(at);
            known.Insert(i, found);
        }
    }

    private PlayerType Type(BattlePlayer side) => side == sender ? PlayerType.PLAYER : PlayerType.ENEMY;

    /// <summary>The guest sits at the other end of the board.</summary>
    private CellPosition Turn(CellPosition pos) => sender.Index == 0 ? pos : pos.Flip();

    private CellFormat Format(CellPosition pos)
    {
        if (pos.IsOnBoard) pos = Turn(pos);
        return new() { x = pos.X, y = pos.Y };
    }

    private CellPosition Real(CellFormat? format) =>
        format != null && CellPosition.Raw(format.x, format.y) is { IsOnBoard: true } pos ? Turn(pos) : throw new InvalidDataException("A cell off the board.");
}
