using static Kiban.Config.CharacterType;

namespace Battle;

sealed class GY01 : CardEffectBusyo
{
    /// <summary>Follows a neighbour of its side into death, also with its skill off.</summary>
    public override async Task DeadOther(BattleCharacter deadChara)
    {
        if (SelfChara.IsDead || deadChara.Player != Player || !deadChara.GetPosition().IsBeside(SelfChara.GetPosition())) return;
        await UseCardAnim();
        await Kill([SelfChara]);
    }
}

sealed class GY02 : CardEffectBusyo { internal override bool HoldsEnemies => true; }

sealed class GY03 : CardEffectBusyo { public GY03() => Has().Vision(1); }

sealed class GY04 : CardEffectBusyo { public GY04() => Aura(() => Units(Side.Own), Hook.Execution, Hook.AfterBusyoExeSkill).Vision(2).Growing(); }

sealed class GY05 : CardEffectBusyo { internal override int Vision => SelfChara.IsOnWater ? 2 : 0; }

sealed class GY06 : CardEffectBusyo { public GY06() => OnDeploy(CutIn.Always).Weather(WeatherType.FOG); }

sealed class GY07 : CardEffectBusyo { public GY07() => Has(UnitFlag.IgnoreWeatherTime); }

sealed class GY08 : CardEffectBusyo
{
    public GY08() => Aura(() => Units(Side.Own), Hook.Execution, Hook.AfterBusyoExeSkill).Flag(UnitFlag.IgnoreWeatherTime).Growing();
}

sealed class GY09 : CardEffectBusyo { public GY09() => InCombat(_ => Player.Hand.Count == 5).Gain(attack: 2, action: 2); }

sealed class GY10 : CardEffectBusyo { public GY10() => InCombat(_ => Player.Hand.Count == 5).Unhurt(); }

sealed class GY11 : CardEffectBusyo { public GY11() => OnDeploy(CutIn.Always, () => Units(Side.Own)).Buff(action: 1); }

sealed class GY12 : CardEffectBusyo { public GY12() => InCombat(_ => SelfChara.IsOnWater).StrikeFirst(); }

sealed class GY13 : CardEffectBusyo
{
    public GY13()
    {
        Has(UnitFlag.NoDenreiEffectPlayer, UnitFlag.NoDenreiEffectEnemy);
        InCombat();
    }
}

sealed class GY14 : CardEffectBusyo
{
    public GY14()
    {
        Has().Attacks(2);
        InCombat();
    }
}

sealed class GY15 : CardEffectBusyo
{
    public GY15()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Units(Side.Both, YUMISYU), Hook.Execution, Hook.AfterBusyoExeSkill).Vision(1).Flag(UnitFlag.MoveRange).Growing();
    }
}

sealed class GY16 : CardEffectBusyo { public GY16() => OnTurnStart(() => [SelfChara]).Life(2); }

sealed class GY17 : CardEffectBusyo { public GY17() => OnTurnStart(() => Units(Side.Own)).Life(2); }

sealed class GY18 : CardEffectBusyo { public GY18() => AfterFight(CutIn.Always, c => !c.Me.IsDead, c => [c.Me.Character]).Life(1); }

sealed class GY19 : CardEffectBusyo { public GY19() => InCombat(c => c.Me.Life < c.Foe.Life).Gain(attack: 2); }

sealed class GY20 : CardEffectBusyo { public GY20() => OnDeploy(CutIn.Always).Search(IsBusyo, 2); }

sealed class GY21 : CardEffectBusyo { public GY21() => InCombat().Gain(defence: 2); }

sealed class GY22 : CardEffectBusyo
{
    public GY22()
    {
        InCombat().Unhurt();
        AfterFight(CutIn.Always, c => !c.Me.IsDead, c => [c.Me.Character]).Life(-2);
    }
}

sealed class GY23 : CardEffectBusyo { public GY23() => Has(UnitFlag.IgnoreWeatherAttack); }

sealed class GY24 : CardEffectBusyo
{
    public GY24()
    {
        Aura(() => [SelfChara], Hook.Execution).Flag(UnitFlag.IgnoreWeatherAttack).Attacks(1);
        InCombat().Status(true);
    }
}

sealed class GY25 : CardEffectBusyo { public GY25() => OnDeploy(CutIn.IfAny).Discard(Side.Own, 2); }

sealed class GY26 : CardEffectBusyo { public GY26() => HasAsGeneral(UnitFlag.AttackRange).Shown(); }

sealed class GY27 : CardEffectBusyo
{
    public GY27()
    {
        OnDeploy(CutIn.Always);
        HasAsGeneral(UnitFlag.IgnoreWeatherAttack, UnitFlag.MoveRange);
    }
}

sealed class GY28 : CardEffectBusyo
{
    public GY28() => InCombat().Set(CombatFlag.DisableAttackBuff, Both).Set(CombatFlag.DisableActionBuff, Both);
}

sealed class GY29 : CardEffectBusyo { public GY29() => OnDeploy(CutIn.IfAny, () => Beside(Side.Foe, TAISYO)).Life(-2); }

sealed class GY30 : CardEffectBusyo { public GY30() => OnDeploy(CutIn.IfAny, () => Units(Side.Foe)).OneOfThem().Mark().Hold(move: 1); }

sealed class GY31 : CardEffectBusyo { public GY31() => InCombat(c => c.Me.CombatCorrect.AttackSupport > 0).Gain(attack: 2).StrikeFirst(); }

sealed class GY32 : CardEffectBusyo
{
    public GY32()
    {
        OnDeploy(CutIn.Always);
        HasAsGeneral(UnitFlag.ThroughEnemy);
    }
}

sealed class GY33 : CardEffectBusyo
{
    public GY33()
    {
        OnDeploy(CutIn.Always);
        HasAsGeneral(UnitFlag.ThroughEnemy, UnitFlag.MoveRange);
    }
}

sealed class GY34 : CardEffectBusyo { public GY34() => InCombat(_ => SelfChara.IsOnWater).Gain(attack: 2); }

sealed class GY35 : CardEffectBusyo
{
    public GY35()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Units(Side.Own), Hook.AfterBusyoExeSkill).Flag(UnitFlag.Suigun);
        InEveryCombat(c => c.Me.Character.IsOnWater).Gain(attack: 2);
    }
}

sealed class GY36 : CardEffectBusyo { public GY36() => InCombat().Set(CombatFlag.SyncAttackBuff); }

sealed class GY37 : CardEffectBusyo
{
    public GY37()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Units(Side.Both, TEPPOU), Hook.AfterMove).Flag(UnitFlag.IgnoreWeatherAttack);
    }
}

sealed class GY38 : CardEffectBusyo { public GY38() => OnDeploy(CutIn.IfAny, () => Units(Side.Foe, TAISYO)).Mark().Hold(move: 1); }

sealed class GY39 : CardEffectBusyo
{
    public GY39()
    {
        OnDeploy(CutIn.Always);
        InCombat(c => c.Foe.IsTaisyo).Gain(attack: 2);
    }

    public override Task ActiveEffect() => AfterBusyoExeSkill();

    /// <summary>The other leader acts last, in each turn anew.</summary>
    public override Task AfterBusyoExeSkill()
    {
        Units(Side.Foe, TAISYO).ForEach(Battle.BusyoOrder.ToBottom);
        return Task.CompletedTask;
    }
}

sealed class GY40 : CardEffectBusyo { public GY40() => InCombat(_ => Player.Morale >= 15).Gain(attack: 2); }

sealed class GY41 : CardEffectBusyo
{
    public GY41() => OnDeploy(CutIn.IfAny, () => Units(Side.Both, KOSHIMOTO).Where(unit => unit != SelfChara)).OneOfThem().Mark().Kill();
}

sealed class GY42 : CardEffectBusyo
{
    public GY42()
    {
        Has(UnitFlag.BanHeal);
        OnTurnStart(() => [SelfChara]).Life(-1);
    }
}

sealed class GY43 : CardEffectBusyo { public GY43() => InCombat(c => c.Foe.CombatCorrect.DefenceTerrain != 0).Strip(Corrections.Terrain, Foe); }

sealed class GY44 : CardEffectBusyo { public GY44() => OnTurnStart(() => Player.CharacterCount >= 5 ? [SelfChara] : []).Life(3); }
