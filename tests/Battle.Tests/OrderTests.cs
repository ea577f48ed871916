using Kiban;
using Model;

namespace Battle.Tests;

public class OrderTests
{
    private readonly Table _table = new("""
        . . . . t
        . g . n .
        . . . . .
        . A K . .
        T . . . .
        """);

    private BusyoOrder Order => _table.Battle.BusyoOrder;

    private string Letters() => string.Concat(Order.MoveOrder.Select(unit => unit.CharacterType switch
    {
        Config.CharacterType.TAISYO => 'T',
        Config.CharacterType.TEPPOU => 'G',
        Config.CharacterType.NINJA => 'N',
        Config.CharacterType.KIHEI => 'K',
        _ => 'A',
    }));

    [Fact]
    public async Task Action_then_less_life_then_the_kind_decide()
    {
        await Order.Create();
        Assert.Equal("NKAGTT", Letters());
        _table[2, 2].AddBuffAction(1, 1, null);
        _table[2, 4].AddLife(-1);
        await Order.Create();
        Assert.Equal("GANKTT", Letters());
    }

    [Fact]
    public async Task Fixed_units_stand_at_the_ends_and_a_reversal_turns_all_around()
    {
        await Order.Create();
        Order.ToTop(_table[2, 2]);
        Order.ToTop(_table[2, 4]);
        Order.ToBottom(_table[4, 2]);
        await Order.Update();
        Assert.Equal("AGKTTN", Letters());
        Order.ReverseTurn = 1;
        await Order.Update();
        Assert.Equal("NTTKGA", Letters());
        Order.NextTurn();
        await Order.Update();
        Assert.False(Order.IsReverse);
    }

    [Fact]
    public async Task Who_is_fixed_to_both_ends_has_one_place_and_who_can_not_act_has_none()
    {
        Order.ToBottom(_table[2, 2]);
        Order.ToTop(_table[2, 2]);
        Order.ToBottom(_table[4, 2]);
        _table[4, 2].MoveRestriction = _table[4, 2].AttackRestriction = 1;
        await Order.Create();
        Assert.Equal("GKATT", Letters());
    }

    [Fact]
    public async Task An_update_moves_who_has_changed_and_drops_who_can_not_act()
    {
        await Order.Create();
        _table[4, 2].AddBuffAction(-1, 1, null);
        _table[3, 4].MoveRestriction = _table[3, 4].AttackRestriction = 1;
        _table[2, 2].AddLife(-9);
        await Order.Update();
        Assert.Equal("ATTN", Letters());
        _table[3, 4].MoveRestriction = 0;
        await Order.Update();
        Assert.Equal("KATTN", Letters());
    }

    [Fact]
    public void Two_generals_for_one_cell_are_settled_and_the_other_card_is_lost()
    {
        // The cells in the middle are near both leaders.
        var table = new Table("""
            . . . . .
            . . . . .
            . . t . .
            . . . . .
            . . T . .
            """);
        var (quick, slow) = (Cards.Busyo("GX-50", action: 3), Cards.Busyo("GX-51", action: 2));
        Put(table.First, slow, new(2, 4));
        Put(table.Second, quick, new(2, 4));
        table.Battle.Reservations.Decide();
        Assert.Equal([new(new(2, 4), quick, table.Second)], table.Battle.Reservations.Busyo[1]);
        Assert.Empty(table.Battle.Reservations.Busyo[0]);
        Assert.Equal([slow], table.First.Deck.Discard);
        Assert.Equal([new(new(2, 4), slow, table.First)], table.Battle.Reservations.Beaten);
    }

    [Fact]
    public void A_tie_takes_one_draw_and_the_first_side_wins_on_an_even_one()
    {
        var random = _table.Battle.Random;
        for (var i = 0; i < 20; i++)
        {
            var at = random.Position;
            var even = random.Array[at] % 2 == 0;
            Assert.Equal(even, Order.FirstWins(Cards.Busyo("GX-50"), Cards.Busyo("GX-51")));
            Assert.Equal((at + 1) % BattleRandom.Length, random.Position);
        }
    }

    [Fact]
    public void A_place_taken_by_a_hidden_enemy_is_lost_and_taking_the_card_back_spares_the_enemys_rank()
    {
        var table = new Table("""
            . . . . t
            . . . . .
            . . . . .
            . a . . .
            T . . . .
            """);
        var enemy = table[2, 4];
        enemy.Flags.Add(UnitFlag.Stealth, "test");
        table.Map.MoveCharacter(enemy.Pos, new(2, 4));
        var rank = Put(table.Second, Cards.Busyo("GX-61", level: 2), enemy.Pos);
        var card = Put(table.First, Cards.Busyo("GX-50"), new(2, 4));
        table.First.CancelReserve(card);
        Put(table.First, Cards.Busyo("GX-51"), new(2, 4));
        table.Battle.Reservations.Decide();
        Assert.Equal([new(enemy.Pos, rank.Card, table.Second)], table.Battle.Reservations.RankUps);
        Assert.Empty(table.Battle.Reservations.Busyo[0]);
        Assert.Equal("GX-51", Assert.Single(table.First.Deck.Discard).CardNumber);
    }

    [Fact]
    public void A_side_has_room_for_five_and_for_each_general_once()
    {
        var side = _table.First;
        Assert.Equal("同じ武将が配置されています", side.CanUseCard(Cards.Busyo("GX-03")).Refusal);
        Put(side, Cards.Busyo("GX-50"), new(1, 4));
        Assert.Equal("同じ武将が配置されています", side.CanUseCard(Cards.Busyo("GX-50")).Refusal);
        Put(side, Cards.Busyo("GX-51"), new(2, 5));
        Assert.Equal("配置できる武将は5人までです", side.CanUseCard(Cards.Busyo("GX-52")).Refusal);
        Assert.True(side.CanUseCard(Cards.Busyo("GX-60", level: 2)).CanUse);
        Assert.Equal("昇格できる武将がいません", side.CanUseCard(Cards.Busyo("GX-60", level: 3)).Refusal);
    }

    private static HandCard Put(BattlePlayer side, MgCard card, CellPosition pos)
    {
        side.Hand.Add([card]);
        Assert.True(side.SetReserve(side.Hand.Cards[^1], pos));
        return side.Hand.Cards[^1];
    }
}
