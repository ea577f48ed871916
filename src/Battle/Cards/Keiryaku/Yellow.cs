using static Kiban.Config.CharacterType;

namespace Battle;

sealed class SY01 : CardEffectKeiryaku { public override Task Execution() => DiscardAll(Side.Foe, IsDenrei); }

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

sealed class SY03 : CardEffectHankei
{
    public override Task HankeiPrepare() => Need(Targets.Exists(CanTarget));
    public override Task Execution() => ChangeLife(Targets.FindAll(CanEffect), -4);
}

sealed class SY04() : CardEffectKeiryaku(canTurn: true)
{
    public override async Task Execution()
    {
        await ReturnHand(Units(Side.Own).FindAll(unit => !unit.IsTaisyo));
        foreach (var leader in Units(Side.Own, TAISYO)) await ChangeLife([leader], leader.MaxLife * Coefficient);
    }
}

sealed class SY05 : CardEffectHankei
{
    public override Task HankeiPrepare() => Targets.Exists(unit => !unit.IsDead && unit.Card.card_level > 1) ? Cancel(Countered) : Task.CompletedTask;
}

sealed class SY06() : CardEffectKeiryaku(Keiryaku.Cell, canTurn: true) { public override Task Execution() => AddBuff(TargetPos, CellBuff.Recover, 2 * Coefficient); }

sealed class SY07 : CardEffectKeiryaku { public override Task Execution() => Search(IsKeiryaku, 2); }

sealed class SY08 : CardEffectKeiryaku { public override Task Execution() => Mark(Units(Side.Both, YUMISYU), units => Give(units, UnitFlag.AttackRange)); }

sealed class SY09() : CardEffectKeiryaku(Keiryaku.Unit)
{
    public override Task Execution() => Mark(Targets.FindAll(unit => unit is { IsOnWater: true, IsTaisyo: false, IsSuigun: false }), Kill);
}

/// <summary>The servant gives its life for all others of its side.</summary>
sealed class SY10() : CardEffectKeiryaku(new(1, Side.Own, KOSHIMOTO), canTurn: true)
{
    public override async Task Execution()
    {
        if (Targets is not [{ CharacterType: KOSHIMOTO } servant]) return;
        await Kill([servant]);
        await ChangeLife(Units(Side.Own), 3 * Coefficient);
    }
}

/// <summary>The stratagem's targets can't move.</summary>
sealed class SY11 : CardEffectHankei
{
    public override Task HankeiPrepare() => Need(Targets.Exists(CanTarget));
    public override Task Execution() => Mark(Targets.FindAll(CanTarget), units => Hold(units, move: 1));
}

sealed class SY12() : CardEffectKeiryaku(canTurn: true) { public override Task Execution() => AddBuff(Units(Side.Foe), action: -2 * Coefficient, turn: 1); }
