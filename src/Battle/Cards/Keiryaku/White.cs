using static Kiban.Config.CharacterType;

namespace Battle;

// 雨乞い：３ターンの間、雨にする
sealed class SW01 : CardEffectKeiryaku { public override Task Execution() => HoldWeather(WeatherType.RAINY, 3); }

// 逆手の計：計略の増減を逆にする
sealed class SW02 : CardEffectHankei
{
    public override Task HankeiPrepare()
    {
        Countered.Coefficient = -Countered.Coefficient;
        Countered.Debuff = Countered.Coefficient < 0 && CardEffectRegistry.Create<CardEffectKeiryaku>(Countered.Card) is { CanTurn: true };
        return Task.CompletedTask;
    }
}

// 陣中薬：武将１体の兵力を３回復
sealed class SW03() : CardEffectKeiryaku(Keiryaku.Unit, canTurn: true) { public override Task Execution() => ChangeLife(Targets, 3 * Coefficient); }

// 看破：直前の計略か反計を打ち消す
sealed class SW04 : CardEffectHankei { public override Task HankeiPrepare() => Cancel(Below); }

// 関止め：相手は伝令を１枚捨てる
sealed class SW05 : CardEffectKeiryaku { public override Task Execution() => DiscardRandom(Side.Foe, 1, IsDenrei); }

// 日和乞い：３ターンの間、晴れにする
sealed class SW06 : CardEffectKeiryaku { public override Task Execution() => HoldWeather(WeatherType.SUNNY, 3); }

// はやり病：すべての武将の兵力－２
sealed class SW07() : CardEffectKeiryaku(canTurn: true) { public override Task Execution() => ChangeLife(Units(Side.Both), -2 * Coefficient); }

// 持ち場替え：自軍２体の位置を入れ替える
sealed class SW08() : CardEffectKeiryaku(new(2, Side.Own)) { public override Task Execution() => Targets is [var one, var other] ? ChangePlaces(one, other) : Task.CompletedTask; }

// 鬨の声：武将１体の武力＋２
sealed class SW09() : CardEffectKeiryaku(Keiryaku.Unit, canTurn: true) { public override Task Execution() => AddBuff(Targets, power: 2 * Coefficient, turn: 1); }

// 千里眼：すべてのマスが見える
sealed class SW10 : CardEffectKeiryaku
{
    /// <summary>Further than the board is wide.</summary>
    public override Task Execution()
    {
        Player.Buffs.Add(SideBuff.Vision, 99, 1);
        Battle.UpdateVision();
        return Task.CompletedTask;
    }
}

// 森焼き：森のマス１つにいる武将の兵力－３
sealed class SW11() : CardEffectKeiryaku(Keiryaku.Cell, canTurn: true)
{
    public override Task Execution() => Battle.BattleMap.GetCharacter(TargetPos) is { Terrain: TerrainType.WOODS } unit && CanEffect(unit)
        ? ChangeLife([unit], -3 * Coefficient)
        : Task.CompletedTask;
}

// 抜擢：昇格札を引き、味方を昇格させる
sealed class SW12 : CardEffectKeiryaku
{
    /// <summary>Without a general to raise the card stays in the hand.</summary>
    public override async Task Execution()
    {
        var found = Player.Deck.GetCardByCondition(card => IsBusyo(card) && card.card_level > 1, 1);
        if (found is not [var card]) return;
        await DrawThese(Player, found);
        // One on loan would take this card home with him.
        if (Player.CharacterList.Find(unit => !unit.IsDead && unit.Owner == Player && unit.Card.card_level == 1 && unit.Card.upgrade_card_number == card.upgrade_card_number) is { } unit)
        {
            Player.Hand.Use(Player.Hand.Cards[^1]);
            await Battle.Show(new RankUpBusyo(unit));
            await unit.RankUp(card);
            await Battle.Effects.InvokeEffect(unit.CardEffect, Hook.ActiveEffect);
        }
        await DiscardToLimit(Player);
    }
}

// 雷神の太鼓：２ターンの間、雷雨にする
sealed class SW13 : CardEffectKeiryaku { public override Task Execution() => HoldWeather(WeatherType.THUNDERSTORM, 2); }

// 仏罰：僧兵以外の武将の兵力－２
sealed class SW14() : CardEffectKeiryaku(canTurn: true)
{
    public override Task Execution() => ChangeLife(Units(Side.Both).FindAll(unit => unit.CharacterType != SOUHEI), -2 * Coefficient);
}

// 意趣返し：同じ計略を自軍のために使う
sealed class SW15 : CardEffectHankei
{
    public override Task Execution()
    {
        var replay = new ReserveCard(Player, Countered.Card);
        var rule = Keiryaku.Of(Countered.Card);
        if (rule.IsAimedAtUnits) replay.TargetBusyoList.AddRange(Pick(rule.NeedTargetCount, Units(rule)));
        else if (rule.NeedTargetCount > 0) replay.TargetCellList.AddRange(Pick(rule.NeedTargetCount, [.. rule.Targets(Player)]));
        return replay.TargetBusyoList.Count + replay.TargetCellList.Count < rule.NeedTargetCount ? Task.CompletedTask : Battle.Effects.ExecuteKeiryaku(replay);
    }

    private List<int> Units(Keiryaku rule) => Battle.GetAllCharacter()
        .FindAll(unit => CanTarget(unit) && rule.IsFor(unit, Player)).ConvertAll(unit => unit.CharacterNum);

    private List<T> Pick<T>(int num, List<T> from)
    {
        var picked = new List<T>();
        while (picked.Count < num && from.Count > 0)
        {
            var index = Battle.Random.Index(from.Count);
            picked.Add(from[index]);
            from.RemoveAt(index);
        }
        return picked;
    }
}
