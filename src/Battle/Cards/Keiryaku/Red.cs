using static Kiban.Config.CharacterType;

namespace Battle;

sealed class SR01 : CardEffectHankei
{
    public override Task HankeiPrepare() => Cancel(Below);
    public override Task Execution() => DiscardRandom(Side.Own, 1);
}

sealed class SR02() : CardEffectKeiryaku(Keiryaku.Unit)
{
    /// <summary>Only a hand with room takes the general back.</summary>
    public override Task Execution() => Targets is [{ CharacterType: not TAISYO } unit] && unit.Player.Hand.Count < BattleAdjust.HandLimit
        ? Mark([unit], ReturnHand)
        : Task.CompletedTask;
}

sealed class SR03 : CardEffectKeiryaku { public override Task Execution() => Give(Units(Side.Own), UnitFlag.SetTurnMove, UnitFlag.SetTurnAttack); }

sealed class SR04 : CardEffectHankei
{
    public override Task HankeiPrepare() => Need(Targets.Exists(CanTarget));
    public override Task Execution() => AddBuff(Targets.FindAll(CanEffect), power: -3);
}

sealed class SR05 : CardEffectKeiryaku { public override Task Execution() => Search(IsBusyo, 2); }

sealed class SR06() : CardEffectKeiryaku(canTurn: true)
{
    public override async Task Execution()
    {
        await Mark(Units(Side.Both).FindAll(unit => !unit.IsTaisyo), Kill);
        await ChangeMorale(Side.Own, -3 * Coefficient);
        await DiscardAll(Side.Own);
    }
}

sealed class SR07() : CardEffectKeiryaku(Keiryaku.Unit) { public override Task Execution() => Mark(Targets, units => Hold(units, move: 1)); }

sealed class SR08 : CardEffectKeiryaku { public override Task Execution() => HoldWeather(WeatherType.FOG, 3); }

sealed class SR09 : CardEffectKeiryaku
{
    public override Task Execution() =>
        Mark(Units(Side.Both, KIHEI), units => Give(units, UnitFlag.MoveRange, UnitFlag.SetTurnMove, UnitFlag.SetTurnAttack));
}

/// <summary>What is aimed at one leader strikes the other.</summary>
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

sealed class SR11() : CardEffectKeiryaku(canTurn: true)
{
    public override Task Execution() =>
        AddBuff(Units(Side.Both).FindAll(unit => unit.Terrain == TerrainType.WOODS), power: 2 * Coefficient, life: 2 * Coefficient, turn: 1);
}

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
