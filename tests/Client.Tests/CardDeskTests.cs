using Client.Tests.Screens;
using Core.Tests;
using Model;

namespace Client.Tests;

/// <summary>Cards in pages of two rows of five, played with keys.</summary>
public sealed class CardDeskTests : IDisposable
{
    private static readonly MgCard[] Cards =
    [
        .. Enumerable.Range(1, 12).Select(i => new MgCard { card_number = $"GR-{i:00}", card_level = 1 }),
        .. Enumerable.Range(1, 7).Select(i => new MgCard { card_number = $"MR-{i:00}", type = Config.CardType.DENREI }),
    ];

    private readonly FakeScreen _screen = new(FakeServer.WithMasterData(Cards));
    private readonly CardLists _lists;
    private readonly CardDesk _desk;

    public CardDeskTests()
    {
        _lists = new(_screen) { ValidAddPick = card => _lists!.GetPoolList(card).FindEntry(card.card_number)!.Number > 0 ? null : "もうない" };
        _lists.SetPoolList(Cards.Concat(Cards));
        _desk = new(_screen, _lists,
            new("選", () => _lists.Copies, IsPick: true), new("武将", () => _lists.Pools[0].ListCards), new("伝令", () => _lists.Pools[1].ListCards), new("別", () => []) { IsApart = true })
        { Menu = [new("一", () => Task.CompletedTask), new("二", () => Task.CompletedTask)] };
    }

    public void Dispose() => _screen.Dispose();

    private string Place => $"{_desk.Cursor.Page}:{_desk.Cursor.Column},{_desk.Cursor.Row}";

    private void Press(string keys)
    {
        foreach (var key in keys.Split(' ', StringSplitOptions.RemoveEmptyEntries)) _ = _desk.Press(Enum.Parse<Key>(key));
    }

    [Theory]
    // Seven cards: the second row has two.
    [InlineData(7, "Right Right Right Down", "1:1,1")]
    [InlineData(7, "Down Right Right", "1:1,1", false)]
    [InlineData(7, "Up", "1:0,0", false)]
    [InlineData(7, "Down Down", "1:0,1", false)]
    [InlineData(3, "Right Right Right", "1:2,0", false)]
    [InlineData(3, "Down", "1:0,0", false)]
    [InlineData(0, "Right", "1:0,0", false)]
    // Twelve: on the second page there are two, in the first row.
    [InlineData(12, "Down Right Right Right Right Right", "2:0,0")]
    [InlineData(12, "Right Right Right Right Right Left", "1:4,0")]
    [InlineData(12, "Right Right Right Right Right Right Right", "2:1,0", false)]
    // Twenty: both are full, so the row stays.
    [InlineData(20, "Down Right Right Right Right Right", "2:0,1")]
    [InlineData(20, "Down Right Right Right Right Right Right Right Right Right Right", "2:4,1", false)]
    public void The_cursor_moves_over_cards_only(int count, string keys, string place, bool isMoved = true)
    {
        var cursor = new CardGridCursor(2) { Count = count };
        var last = keys.Split(' ').Select(key => cursor.Move(Enum.Parse<Key>(key))).ToArray()[^1];
        Assert.Equal((place, isMoved ? GridStep.Moved : GridStep.Refused), ($"{cursor.Page}:{cursor.Column},{cursor.Row}", last));
    }

    [Theory]
    [InlineData("R Down Right ZR", "2:0,0", "se_007 se_216 se_216 se_007")]
    [InlineData("R ZL", "1:0,0", "se_007 se_018")]
    [InlineData("R ZR ZR", "2:0,0", "se_007 se_007 se_018")]
    [InlineData("R Right L", "1:0,0", "se_007 se_216 se_007")]
    [InlineData("L L Up", "1:0,0", "se_007 se_007")]
    public void Pages_and_kinds_turn(string keys, string place, string sounds)
    {
        _desk.Show(0);
        Press(keys);
        Assert.Equal((place, sounds), (Place, string.Join(' ', _screen.Sound.Heard)));
    }

    [Theory]
    [InlineData(EdgeRule.Menu, true, "se_216")]
    [InlineData(EdgeRule.Silent, false, "")]
    [InlineData(EdgeRule.Sound, false, "se_216")]
    public void To_the_left_of_the_first_card_is_the_menu_or_nothing(EdgeRule edge, bool isInMenu, string sounds)
    {
        _desk.Show(1);
        _desk.Mode = _desk.Free with { Edge = edge };
        Press("Left");
        Assert.Equal((isInMenu, sounds), (_desk.IsInMenu, string.Join(' ', _screen.Sound.Heard)));
    }

    [Fact]
    public void Back_leads_out_of_the_menu_as_its_last_entry_does()
    {
        var left = 0;
        var desk = new CardDesk(_screen, _lists, new CardTab("選", () => _lists.Copies, IsPick: true)) { Menu = [new("一", () => throw new InvalidOperationException()), new("終了", Touches.Async(() => left++))] };
        desk.OpenMenu(0);
        _ = desk.Press(Key.B);
        Assert.Equal(1, left);
    }

    [Fact]
    public void Cards_are_picked_and_given_back_from_both_sides()
    {
        _desk.Show(1);
        Press("A A A Right A");
        Assert.Equal(["se_034", "se_034", "se_018", "se_216", "se_034"], _screen.Sound.Heard);
        Press("B B");
        Assert.Equal(["se_019", "se_018"], _screen.Sound.Heard[^2..]);

        _desk.Show(0);
        Assert.Equal(2, _desk.Entries.Count);
        Press("Right B");
        Assert.Equal(("1:0,0", 1), (Place, _desk.Entries.Count));
        Press("B B A X");
        Assert.Equal(["se_019", "se_018", "se_018"], _screen.Sound.Heard[^3..]);
    }

    [Fact]
    public void A_page_that_has_lost_its_cards_stays_and_leads_back()
    {
        _desk.Show(1);
        Press("ZR");
        _lists.SetPoolList(Cards.Take(3));
        Assert.Equal((2, null), (_desk.Cursor.Page, _desk.Current));
        _screen.Sound.Heard.Clear();
        Press("A B X ZL");
        Assert.Equal(["se_018", "se_018", "se_018", "se_007"], _screen.Sound.Heard);
        Assert.Equal(1, _desk.Cursor.Page);
    }
}
