using static Kiban.Config.CharacterType;

namespace Battle;

// 飛脚狩り：相手は伝令をすべて捨てる
sealed class SY01 : CardEffectKeiryaku { public override Task Execution() => DiscardAll(Side.Foe, IsDenrei); }

// 偽の軍令：敵武将２体の位置を入れ替える
sealed class SY02() : CardEffectKeiryaku(new(1, Side.Foe))
{
    /// <summary>Another of its side may be one that nobody sees.</summary>
    public override async Task Execution()
    {
        if (Targets is not [var unit]) return;
        var others = Units(Side.Both).FindAll(other => other.Player != Player && other != unit);
        if (others.Count > 0) await ChangePlaces(unit, Battle.Random.Pick(others));
    }
}

// 焙烙の罠：計略の対象の兵力－４
sealed class SY03 : CardEffectHankei
{
    public override Task HankeiPrepare() => Need(Targets.Exists(CanTarget));
    public override Task Execution() => ChangeLife(Targets.FindAll(CanEffect), -4);
}

// 総引き揚げ：自軍を手札に戻し、大将は全回復
sealed class SY04() : CardEffectKeiryaku(canTurn: true)
{
    public override async Task Execution()
    {
        await ReturnHand(Units(Side.Own).FindAll(unit => !unit.IsTaisyo));
        foreach (var leader in Units(Side.Own, TAISYO)) await ChangeLife([leader], leader.MaxLife * Coefficient);
    }
}

// 重臣の眼力：昇格武将への計略を打ち消す
sealed class SY05 : CardEffectHankei
{
    public override Task HankeiPrepare() => Targets.Exists(unit => !unit.IsDead && unit.Card.card_level > 1) ? Cancel(Countered) : Task.CompletedTask;
}

// 隠し湯：マス１つの回復＋２
sealed class SY06() : CardEffectKeiryaku(Keiryaku.Cell, canTurn: true) { public override Task Execution() => AddBuff(TargetPos, CellBuff.Recover, 2 * Coefficient); }

// 軍議：山札から計略・反計を２枚まで引く
sealed class SY07 : CardEffectKeiryaku { public override Task Execution() => Search(IsKeiryaku, 2); }

// 強弓：すべての弓の攻撃範囲が広がる
sealed class SY08 : CardEffectKeiryaku { public override Task Execution() => Mark(Units(Side.Both, YUMISYU), units => Give(units, UnitFlag.AttackRange)); }

// 船底破り：水上の武将１体を倒す（水軍除く）
sealed class SY09() : CardEffectKeiryaku(Keiryaku.Unit)
{
    public override Task Execution() => Mark(Targets.FindAll(unit => unit is { IsOnWater: true, IsTaisyo: false, IsSuigun: false }), Kill);
}

// 侍女の献身：腰元を失い、自軍の兵力を３回復
sealed class SY10() : CardEffectKeiryaku(new(1, Side.Own, KOSHIMOTO), canTurn: true)
{
    public override async Task Execution()
    {
        if (Targets is not [{ CharacterType: KOSHIMOTO } servant]) return;
        await Kill([servant]);
        await ChangeLife(Units(Side.Own), 3 * Coefficient);
    }
}

// 泥田の罠：計略の対象は移動できない
sealed class SY11 : CardEffectHankei
{
    public override Task HankeiPrepare() => Need(Targets.Exists(CanTarget));
    public override Task Execution() => Mark(Targets.FindAll(CanTarget), units => Hold(units, move: 1));
}

// 空城の夜討ち：敵軍の行動力－２
sealed class SY12() : CardEffectKeiryaku(canTurn: true) { public override Task Execution() => AddBuff(Units(Side.Foe), action: -2 * Coefficient, turn: 1); }
