using static Kiban.Config.CharacterType;

namespace Battle;

sealed class GR01 : CardEffectBusyo { public GR01() => InCombat(_ => !SelfChara.IsMoved).Gain(defence: 2); }

sealed class GR02 : CardEffectBusyo
{
    public GR02() => Aura(() => IsNew ? [SelfChara] : [], Hook.Execution).Flag(UnitFlag.SetTurnMove, UnitFlag.SetTurnAttack).Shown();
}

sealed class GR03 : CardEffectBusyo
{
    public GR03()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Units(Side.Both).Where(unit => unit.SetTurn == Battle.CurrentTurn), Hook.BeforeTactics).Flag(UnitFlag.SetTurnMove, UnitFlag.SetTurnAttack);
    }
}

sealed class GR04 : CardEffectBusyo { public GR04() => OnDeploy(CutIn.Always, () => Units(Side.Own, TAISYO)).Life(-2); }

sealed class GR05 : CardEffectBusyo { public GR05() => At(Hook.BeforeCombat, CutIn.Always).Does(StealDenrei); }

sealed class GR06 : CardEffectBusyo { public GR06() => OnDeploy(CutIn.Always).Weather(WeatherType.RAINY); }

sealed class GR07 : CardEffectBusyo { public GR07() => InCombat(_ => Battle.Random.Get() % 2 == 0).CallOff(); }

sealed class GR08 : CardEffectBusyo { public GR08() => InCombat(c => c.Foe.DefenceCorrect != 0).ReverseDefence(Foe); }

sealed class GR09 : CardEffectBusyo
{
    public GR09()
    {
        OnDeploy(CutIn.Always);
        InEveryCombat(_ => IsNew).StrikeFirst(duration: Duration.ForGood);
    }
}

sealed class GR10 : CardEffectBusyo
{
    public GR10()
    {
        OnDeploy(CutIn.Always);
        InEveryCombat().StrikeFirst();
    }
}

sealed class GR11 : CardEffectBusyo { public GR11() => InCombat().StrikeFirst(); }

sealed class GR12 : CardEffectBusyo
{
    public GR12()
    {
        OnDeploy(CutIn.Always);
        InEveryCombat().StrikeFirst((_, side) => side.Type == KIHEI);
    }
}

sealed class GR13 : CardEffectBusyo { public GR13() => InCombat(c => c.Foe.Type == ASHIGARU).Gain(attack: 2); }

sealed class GR14 : CardEffectBusyo { public GR14() => InCombat(c => c.Foe.Type == ASHIGARU).Gain(attack: 2).StrikeFirst(); }

sealed class GR15 : CardEffectBusyo { public GR15() => InCombat().Gain(defence: 1); }

sealed class GR16 : CardEffectBusyo { public GR16() => AfterFight(CutIn.IfAny, c => c.Me.IsDead).Discard(Side.Foe, 1); }

sealed class GR17 : CardEffectBusyo { public GR17() => Has(UnitFlag.Stealth).Vision(1); }

sealed class GR18 : CardEffectBusyo { public GR18() => InCombat(c => c.Foe.IsTaisyo).Gain(attack: 3).StrikeFirst(); }

sealed class GR19 : CardEffectBusyo { public GR19() => InCombat(c => c.Me.HasFormation).Gain(attack: 2); }

sealed class GR20 : CardEffectBusyo { public GR20() => InCombat(c => c.Me.HasFormation).Gain(attack: 4); }

sealed class GR21 : CardEffectBusyo
{
    public GR21()
    {
        InCombat();
        InAttack(c => c.Foe.IsUseDenrei).Gain(attack: 2);
    }
}

sealed class GR22 : CardEffectBusyo
{
    public GR22()
    {
        InCombat().SettleAttack(Both);
        InCombatPer(c => c.Foe.Attack - c.Me.Attack).Gain(attack: 1).Lose(attack: 1, to: Foe);
    }
}

sealed class GR23 : CardEffectBusyo
{
    public GR23() => InCombat(c => c.Me.Attack < c.Foe.Attack)
        .SettleAttack(Both, Duration.ForGood).Does(_ => Exchange(), Exchange).Status(true).Status(false, Foe);

    /// <summary>Power for the rest of the battle, and for this combat what is added to it.</summary>
    private Task Exchange()
    {
        var (me, foe) = Fight;
        var (power, mine, foes) = (me.Character.Power, me.AttackCorrect, foe.AttackCorrect);
        me.Character.SetPower(foe.Character.Power);
        foe.Character.SetPower(power);
        // Step by step, because a foe that follows this side's attack follows each of them.
        me.AddAttack(-mine);
        foe.AddAttack(-foe.AttackCorrect);
        me.AddAttack(foes);
        foe.AddAttack(mine);
        return Battle.Combat.ShowNumbers();
    }
}

sealed class GR24 : CardEffectBusyo { public GR24() => InCombat(c => c.Foe.Type == KIHEI).Gain(attack: 2, defence: 2); }

sealed class GR25 : CardEffectBusyo
{
    public GR25()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Beside(Side.Foe), Hook.AfterMove).Power(-2);
    }
}

sealed class GR26 : CardEffectBusyo { public GR26() => OnDeploy(CutIn.Always).Does(() => Fortify(2)); }

sealed class GR27 : CardEffectBusyo { public GR27() => InCombat(c => c.Foe.Card.sex == 0).Gain(attack: 2).StrikeFirst(); }

sealed class GR28 : CardEffectBusyo
{
    public GR28()
    {
        InCombat();
        InAttack(c => c.Foe.IsUseDenrei).Life(-2, Foe);
    }
}

sealed class GR29 : CardEffectBusyo { public GR29() => Has(UnitFlag.Stealth); }

sealed class GR30 : CardEffectBusyo
{
    public GR30()
    {
        Has(UnitFlag.Stealth);
        InCombat(c => c.Foe.Type != NINJA).StrikeFirst();
    }
}

sealed class GR31 : CardEffectBusyo { public GR31() => InCombat(c => c.Foe.Character.IsShooter).Fall(); }

sealed class GR32 : CardEffectBusyo { public GR32() => InCombat(c => c.Foe.Character.IsShooter).Unhurt(); }

sealed class GR33 : CardEffectBusyo { public GR33() => OnDeploy(CutIn.Always).Search(card => IsBusyo(card) && card.warload_type == NINJA, 1); }

sealed class GR34 : CardEffectBusyo
{
    public GR34()
    {
        OnDeploy(CutIn.Always).DiscardAll(Side.Own);
        AfterFight(CutIn.Always, c => c.Me.IsDead).DiscardAll(Side.Foe);
    }
}

sealed class GR35 : CardEffectBusyo { public GR35() => OnDeploy(CutIn.Always, () => Beside(Side.Both)).LevelDown(); }

sealed class GR36 : CardEffectBusyo { public GR36() => OnDeploy(CutIn.Always, () => Units(Side.Both).Where(unit => unit != SelfChara)).LevelDown(); }

sealed class GR37 : CardEffectBusyo
{
    public GR37()
    {
        InCombat();
        AfterFight(CutIn.Always, c => c.Me.AttackMissed && c.BothLive, c => [c.Foe.Character]).Kill();
    }
}

sealed class GR38 : CardEffectBusyo { public GR38() => InCombat(c => !c.Me.IsSupported).StrikeFirst(); }

sealed class GR39 : CardEffectBusyo { public GR39() => InCombatPer(_ => Beside(Side.Both, SOUHEI).Count).Gain(attack: 1, action: 1); }

sealed class GR40 : CardEffectBusyo { public GR40() => OnDeploy(CutIn.IfAny, () => Beside(Side.Both, SOUHEI)).Buff(power: 1); }

sealed class GR41 : CardEffectBusyo { public GR41() => InCombat().BanDenrei(); }

sealed class GR42 : CardEffectBusyo { public GR42() => InCombat(_ => SelfChara.Terrain == TerrainType.FLAT).Gain(attack: 2); }

sealed class GR43 : CardEffectBusyo
{
    public GR43()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Units(Side.Both, KIHEI).Where(unit => unit.Terrain == TerrainType.FLAT), Hook.AfterMove).Power(2);
    }
}

sealed class GR44 : CardEffectBusyo { public GR44() => InCombat(c => c.Me.Life < c.Foe.Life).Gain(attack: 2); }

sealed class GR45 : CardEffectBusyo
{
    public GR45()
    {
        InCombat(c => c.Foe.Type is NINJA or SOUHEI or KOSHIMOTO or TAISYO).Fall();
        InCombat(c => c.Foe.Type is ASHIGARU or KIHEI or YUMISYU or TEPPOU).Unhurt();
    }
}

sealed class GR46 : CardEffectBusyo
{
    public GR46()
    {
        OnDeploy(CutIn.Always).Does(ChangeWeather);
        AfterFight(CutIn.Always, c => c.Me.IsDead).Does(ChangeWeather);
    }

    private Task ChangeWeather() => SetWeather((WeatherType)Battle.Random.Other(Enum.GetValues<WeatherType>().Length, (int)Battle.CurrentWeather), 1);
}
