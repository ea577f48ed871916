namespace Screens.Decks;

/// <summary>A deck laid out whole: its leader large, all other cards so that each is known from its neighbours.</summary>
internal sealed class DeckTray : CardTray
{
    private const int Columns = 7, MostCells = 22, BesideLeader = 5, RowsBeside = 3;
    private const float LeaderWidth = 184, CellWidth = 92, CellHeight = 98, StepX = 95.5f, StepY = 103, Edge = 13, Top = 60;

    private readonly KindCounts _kinds = new(isDeck: true, isLine: true);
    private readonly CardGrid _leader, _cells;
    private readonly Node _place = new();

    public DeckTray() : base(688, 484)
    {
        Add(_kinds).At(20, 30);
        Add(_place);
        _place.Add(new Sprite("card_place", LeaderWidth, 267)).At(Edge - 1, Top);
        _place.Add(new Text("大将", 36) { Face = Face.Brush }).Centre(104, 346);
        foreach (var x in new[] { 16, 136 }) _place.Add(new Box(56, 2, Palette.Gold)).At(x, 346);
        _cells = Add(new CardGrid(() => Make(CellWidth, isCut: true)));
        _leader = Add(new CardGrid(() => Make(LeaderWidth, isCut: false, isForLeader: true)));
    }

    internal override IEnumerable<CardSlot> Slots => _leader.Slots.Concat(_cells.Slots);

    protected internal override void Show(CardLists lists, int turn)
    {
        DeckCardSub[] entries = [.. lists.Pick.Shown];
        var leaders = entries.TakeWhile(entry => entry.Card.card_number == lists.FirstCardNumber).ToArray();
        // With nearly thirty kinds each gets a smaller place, the leader, too.
        var isCrowded = entries.Length - leaders.Length > MostCells;
        _place.Visible = !isCrowded;
        _leader.Show(isCrowded ? [] : leaders, entry => Mark(entry) with { IsTaisyo = false }, _ => new(Edge + LeaderWidth / 2 - 1, Top + 133));
        if (isCrowded) _cells.Show(entries, Mark, i => new(14 + (i % 8 + 0.5f) * 82.5f, Top + (i / 8 + 0.5f) * StepY), 0.86f);
        else _cells.Show(entries.Skip(leaders.Length), Mark, Cell);
        _kinds.Show([.. lists.Pick.Cards]);

        CardMark Mark(DeckCardSub entry) => lists.Mark(entry, true);
    }

    private static Vector2 Cell(int i)
    {
        var (column, row) = i < BesideLeader * RowsBeside
            ? (Columns - BesideLeader + i % BesideLeader, i / BesideLeader)
            : ((i - BesideLeader * RowsBeside) % Columns, RowsBeside);
        return new(Edge + CellWidth / 2 + column * StepX, Top + CellHeight / 2 + row * StepY);
    }
}
