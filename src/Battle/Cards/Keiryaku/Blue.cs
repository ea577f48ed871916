using static Kiban.Config.CharacterType;

namespace Battle;

// 一夜の柵：マス１つに入れなくする
sealed class SU01() : CardEffectKeiryaku(Keiryaku.Cell)
{
    public override Task Execution()
    {
        Battle.BattleMap.GetCell(TargetPos).SetBanTurn(1);
        return Battle.Show(new TerrainTargetAnim(TargetPos));
    }
}

// 闇討ち：武将１体を倒す
sealed class SU02() : CardEffectKeiryaku(Keiryaku.Unit) { public override Task Execution() => Mark(Targets.FindAll(unit => !unit.IsTaisyo), Kill); }

// 弱みを握る：武将１体の特技を無効にする
sealed class SU03() : CardEffectKeiryaku(Keiryaku.Unit) { public override Task Execution() => Mark(Targets, BanSkills); }

// 論功行賞：昇格札２枚を引き、１枚捨てる
sealed class SU04 : CardEffectKeiryaku
{
    /// <summary>The price may be one of the cards just drawn.</summary>
    public override async Task Execution()
    {
        var found = Player.Deck.GetCardByCondition(card => card.card_level > 1, 2);
        if (found.Count == 0) return;
        await DrawThese(Player, found);
        await DiscardRandom(Side.Own, 1);
        await DiscardToLimit(Player);
    }
}

// 神算鬼謀：計略を打ち消す。反計されない
sealed class SU05() : CardEffectHankei(isLastWord: true) { public override Task HankeiPrepare() => Cancel(Countered); }

// 鉄の結束：計略は自軍に効かない
sealed class SU06 : CardEffectHankei
{
    public override Task Execution()
    {
        if (Countered.Player == Player) Countered.CanEffectPlayerBusyo = false;
        else Countered.CanEffectEnemyBusyo = false;
        return Task.CompletedTask;
    }
}

// 街道封鎖：両軍は伝令をすべて捨てる
sealed class SU07 : CardEffectKeiryaku { public override Task Execution() => DiscardAll(Side.Both, IsDenrei); }

// 三段撃ち：鉄砲の攻撃回数＋１、雨でも撃てる
sealed class SU08 : CardEffectKeiryaku
{
    public override Task Execution() => Mark(Units(Side.Both, TEPPOU), units =>
    {
        foreach (var unit in units) unit.AddBuffAttackNumber(1, 1, null);
        return Give(units, UnitFlag.IgnoreWeatherAttack);
    });
}

// 兵糧攻め：相手は次のターン開始時に引けない
sealed class SU09 : CardEffectKeiryaku
{
    /// <summary>This turn's draw is over, so it is the next one that falls away.</summary>
    public override Task Execution()
    {
        Player.Foe.BanTurnStartDrawTurn = 2;
        return Task.CompletedTask;
    }
}

// 策の練り直し：計略を打ち消し、山札に戻す
sealed class SU10 : CardEffectHankei
{
    public override Task HankeiPrepare() => Cancel(Countered);

    /// <summary>Back into its owner's draw pile.</summary>
    public override async Task Execution()
    {
        var owner = Countered.Player;
        if (TakeKeiryaku())
        {
            owner.Deck.Cards.Add(Countered.Card);
            owner.Deck.Shuffle();
            await owner.ShowMorale();
        }
        await Battle.Link.Deck(DeckSync.SU10, owner);
    }
}

// 一番槍：武将１体が最初に行動する
sealed class SU11() : CardEffectKeiryaku(Keiryaku.Unit)
{
    public override Task Execution()
    {
        if (Targets is not [var unit]) return Task.CompletedTask;
        Battle.BusyoOrder.ToTop(unit);
        return Battle.BusyoOrder.Update();
    }
}

// 渇水：河川と海を平地にする
sealed class SU12 : CardEffectKeiryaku
{
    public override Task Execution()
    {
        List<CellPosition> water = [.. BoardGrid.Where(pos => Battle.BattleMap.GetCell(pos).IsWater)];
        return Battle.Together(water, pos =>
        {
            Battle.BattleMap.GetCell(pos).SetTerrainChange(TerrainType.FLAT, 1);
            return Battle.Show(new TerrainTargetAnim(pos));
        });
    }
}
