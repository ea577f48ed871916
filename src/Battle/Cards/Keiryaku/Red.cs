using static Kiban.Config.CharacterType;

namespace Battle;

// 捨て身の看破：直前の計略か反計を打ち消し、１枚捨てる
sealed class SR01 : CardEffectHankei
{
    public override Task HankeiPrepare() => Cancel(Below);
    public override Task Execution() => DiscardRandom(Side.Own, 1);
}

// 退き太鼓：武将１体を持ち主の手札に戻す
sealed class SR02() : CardEffectKeiryaku(Keiryaku.Unit)
{
    /// <summary>Only a hand with room takes the general back.</summary>
    public override Task Execution() => Targets is [{ CharacterType: not TAISYO } unit] && unit.Owner.Hand.Count < BattleAdjust.HandLimit
        ? Mark([unit], ReturnHand)
        : Task.CompletedTask;
}

// 疾風の陣立て：登場した自軍がすぐ動ける
sealed class SR03 : CardEffectKeiryaku { public override Task Execution() => Give(Units(Side.Own), UnitFlag.SetTurnMove, UnitFlag.SetTurnAttack); }

// 毒の盃：計略の対象の武力－３
sealed class SR04 : CardEffectHankei
{
    public override Task HankeiPrepare() => Need(Targets.Exists(CanTarget));
    public override Task Execution() => AddBuff(Targets.FindAll(CanEffect), power: -3);
}

// 陣触れ：山札から武将を２枚まで引く
sealed class SR05 : CardEffectKeiryaku { public override Task Execution() => Search(IsBusyo, 2); }

// 焦土：全武将を倒す。士気－３、全手札を捨てる
sealed class SR06() : CardEffectKeiryaku(canTurn: true)
{
    public override async Task Execution()
    {
        await Mark(Units(Side.Both).FindAll(unit => !unit.IsTaisyo), Kill);
        await ChangeMorale(Side.Own, -3 * Coefficient);
        await DiscardAll(Side.Own);
    }
}

// 足止めの縄：武将１体は移動できない
sealed class SR07() : CardEffectKeiryaku(Keiryaku.Unit) { public override Task Execution() => Mark(Targets, units => Hold(units, move: 1)); }

// 朝霧：３ターンの間、霧にする
sealed class SR08 : CardEffectKeiryaku { public override Task Execution() => HoldWeather(WeatherType.FOG, 3); }

// 騎馬突撃：騎馬の移動拡大、すぐに行動できる
sealed class SR09 : CardEffectKeiryaku
{
    public override Task Execution() =>
        Mark(Units(Side.Both, KIHEI), units => Give(units, UnitFlag.MoveRange, UnitFlag.SetTurnMove, UnitFlag.SetTurnAttack));
}

// 影武者：大将への計略を別の大将に移す
sealed class SR10 : CardEffectHankei
{
    public override Task HankeiPrepare() => Need(Leader != null);

    public override Task Execution()
    {
        if (Leader is { Player.Foe.Taisyo: { IsDead: false } other } leader)
            Countered.TargetBusyoList[Countered.TargetBusyoList.IndexOf(leader.CharacterNum)] = other.CharacterNum;
        return Task.CompletedTask;
    }

    private BattleCharacter? Leader => Targets.Find(unit => unit is { IsTaisyo: true, IsDead: false });
}

// 林の伏兵：森の武将の武力と兵力＋２
sealed class SR11() : CardEffectKeiryaku(canTurn: true)
{
    public override Task Execution() =>
        AddBuff(Units(Side.Both).FindAll(unit => unit.Terrain == TerrainType.WOODS), power: 2 * Coefficient, life: 2 * Coefficient, turn: 1);
}

// 地ならし：マス１つの防御と回復を無効
sealed class SR12() : CardEffectKeiryaku(new(1) { InvalidTerrain = [TerrainType.RIVER, TerrainType.SEA] })
{
    /// <summary>Whatever the ground and other cards give there.</summary>
    public override async Task Execution()
    {
        var cell = Battle.BattleMap.GetCell(TargetPos);
        cell.ClearBuff(CellBuff.Defence);
        cell.ClearBuff(CellBuff.Recover);
        var (_, defence, recover) = cell.GetTerrainEffect();
        cell.AddBuff(CellBuff.Defence, -defence, Turns.Forever);
        await AddBuff(TargetPos, CellBuff.Recover, -recover);
    }
}
