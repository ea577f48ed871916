using static Kiban.Config.CharacterType;

namespace Battle;

sealed class GW01 : CardEffectBusyo { public GW01() => InCombat(_ => IsBeside("GW-08", "GW-09")).StrikeFirst(); }

sealed class GW02 : CardEffectBusyo
{
    public GW02() => InCombat(_ => IsBeside("GW-08", "GW-09")).BanSkills(c => [c.Foe.Character], Duration.CombatOrSkill).Strip(Corrections.All, Foe);
}

sealed class GW03 : CardEffectBusyo { public GW03() => InEveryCombat(_ => TrioOnField()).Gain(defence: 2, to: Trio); }

sealed class GW04 : CardEffectBusyo { public GW04() => InCombat(c => c.Foe.IsSupported).Gain(attack: 2); }

sealed class GW05 : CardEffectBusyo { public GW05() => InEveryCombat(_ => TrioOnField()).Gain(attack: 2, to: Trio); }

sealed class GW06 : CardEffectBusyo { public GW06() => InEveryCombat(_ => TrioOnField()).Gain(action: 2, to: Trio); }

sealed class GW07 : CardEffectBusyo { public GW07() => OnDeploy(CutIn.Always).Discard(Side.Foe, 1); }

sealed class GW08 : CardEffectBusyo { public GW08() => InCombat(_ => IsBeside("GW-01", "GW-02")).Gain(attack: 1, defence: 1); }

sealed class GW09 : CardEffectBusyo { public GW09() => InCombat(_ => IsBeside("GW-01", "GW-02")).Unhurt(); }

sealed class GW10 : CardEffectBusyo { public GW10() => AfterFight(CutIn.Always, c => c.Me.IsDead).Morale(Side.Own, -2); }

sealed class GW11 : CardEffectBusyo { public GW11() => AfterFight(CutIn.IfAny, c => c.Me.IsDead).Discard(Side.Own, 1); }

sealed class GW12 : CardEffectBusyo { public GW12() => InCombat(c => c.Me.Attack < c.Foe.Attack).Lose(attack: 3); }

sealed class GW13 : CardEffectBusyo { public GW13() => InCombat(c => !c.Foe.IsSupported).Gain(attack: 2); }

sealed class GW14 : CardEffectBusyo { public GW14() => InCombat().StrikeFirst(); }

sealed class GW15 : CardEffectBusyo { public GW15() => InCombat(c => IsRare(c.Foe.Card)).Gain(attack: 2, action: 2); }

sealed class GW16 : CardEffectBusyo { public GW16() => InCombat(c => IsRare(c.Foe.Card)).Gain(attack: 3, action: 3); }

sealed class GW17 : CardEffectBusyo { public GW17() => OnDeploy(CutIn.Always).Search(IsDenrei, 1); }

sealed class GW18 : CardEffectBusyo
{
    public GW18() => InCombat();

    /// <summary>If it fell, the messengers only go back onto the draw pile.</summary>
    public override async Task AfterCombat()
    {
        var cards = TakeDenrei(Player);
        if (SelfChara.IsDead)
        {
            foreach (var card in cards) Player.Deck.PutOnTop(card);
        }
        else if (cards.Count > 0)
        {
            await UseCardAnim();
            await TakeIntoHand(Player, cards);
        }
    }
}

sealed class GW19 : CardEffectBusyo { public GW19() => InCombat(c => !c.Me.IsFirst).Lose(attack: 3); }

sealed class GW20 : CardEffectBusyo { public GW20() => InCombat().BanDenrei(Foe); }

sealed class GW21 : CardEffectBusyo { public GW21() => InCombat(_ => Battle.CurrentWeather == WeatherType.SUNNY).StrikeFirst(); }

sealed class GW22 : CardEffectBusyo { public GW22() => InCombat(c => !c.Me.IsSupported).Gain(attack: 2); }

sealed class GW24 : CardEffectBusyo
{
    /// <summary>Shows itself for those who fell with it, too.</summary>
    public GW24() => AfterFight(CutIn.IfAny, c => c.Me.IsDead, _ => SelfChara.GetSide(Side.Both).Where(unit => !unit.IsTaisyo)).Kill();
}

sealed class GW25 : CardEffectBusyo { public GW25() => InCombatPer(_ => Beside(Side.Both, KOSHIMOTO).Count).Gain(attack: 1, action: 1); }

sealed class GW26 : CardEffectBusyo
{
    public GW26()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Units(Side.Both, KOSHIMOTO), Hook.Execution, Hook.AfterBusyoExeSkill).Power(1).Action(1).Growing();
    }
}

sealed class GW27 : CardEffectBusyo { public GW27() => InCombat().Life(-1, Foe); }

sealed class GW28 : CardEffectBusyo { public GW28() => InCombat().Life(-2, Foe); }

sealed class GW29 : CardEffectBusyo { public GW29() => InCombat(_ => IsNight).StrikeFirst(); }

sealed class GW30 : CardEffectBusyo { public GW30() => InCombat(c => c.Me.Attack < c.Foe.Attack).Gain(attack: 2); }

sealed class GW31 : CardEffectBusyo { public GW31() => AfterFight(CutIn.Always, c => c.Me.IsDead, c => [c.Foe.Character]).Life(-3); }

sealed class GW32 : CardEffectBusyo { public GW32() => AfterFight(CutIn.Always, c => c.Me.IsDead && !c.Foe.IsTaisyo, c => [c.Foe.Character]).Kill(); }

sealed class GW33 : CardEffectBusyo { public GW33() => InCombat(c => !c.Me.IsSupported && !c.Foe.IsSupported).Unhurt(); }

sealed class GW34 : CardEffectBusyo { public GW34() => InCombat(c => c.Foe.Type == TEPPOU).Unhurt(); }

sealed class GW35 : CardEffectBusyo { public GW35() => InCombat(c => c.Me.Attack < c.Foe.Attack).Lose(attack: 2); }

sealed class GW36 : CardEffectBusyo { public GW36() => InCombat(c => !c.Foe.Is("GW")).Gain(attack: 2); }

sealed class GW37 : CardEffectBusyo { public GW37() => InCombat(c => !c.Foe.Is("GW")).Gain(attack: 2).StrikeFirst(); }

sealed class GW38 : CardEffectBusyo
{
    public GW38()
    {
        InCombat();
        InAttack(c => c.Foe.IsUseDenrei).Gain(attack: 2, defence: 2);
    }
}

sealed class GW39 : CardEffectBusyo { public GW39() => InCombat(c => c.Foe.Character.IsShooter).StrikeFirst(); }

sealed class GW40 : CardEffectBusyo { public GW40() => OnDeploy(CutIn.Always).Search(IsKeiryaku, 1); }

sealed class GW41 : CardEffectBusyo { public GW41() => OnDeploy(CutIn.Always, () => Units(Side.Both)).Hold(attack: 1); }

sealed class GW42 : CardEffectBusyo
{
    public GW42() => HasAsGeneral(UnitFlag.AttackRange).Shown();

    internal override bool IsGunnerLike => true;
}

sealed class GW43 : CardEffectBusyo
{
    public GW43()
    {
        Has(UnitFlag.Stealth);
        HasAsGeneral(UnitFlag.AttackRange).Shown();
    }

    internal override bool IsGunnerLike => true;
}

sealed class GW44 : CardEffectBusyo { public GW44() => InCombat(c => c.Foe.Type == ASHIGARU).StrikeFirst(); }

sealed class GW45 : CardEffectBusyo { public GW45() => InCombat(c => c.Foe.Is("GW")).Unhurt(); }

sealed class GW46 : CardEffectBusyo { public GW46() => InCombat(c => IsCommon(c.Foe.Card)).Gain(attack: 2); }

sealed class GW47 : CardEffectBusyo { public GW47() => OnDeploy(CutIn.Always).Does(() => Fortify(2)); }

sealed class GW48 : CardEffectBusyo { public GW48() => Has(UnitFlag.IgnoreWeatherTime); }

sealed class GW49 : CardEffectBusyo
{
    public GW49()
    {
        OnDeploy(CutIn.Always);
        Aura(() => IsNight ? Units(Side.Own) : [], Hook.Execution, Hook.TurnStart, Hook.AfterBusyoExeSkill).Power(1);
    }
}

sealed class GW50 : CardEffectBusyo { public GW50() => InCombat(c => c.Me.Life < c.Foe.Life).StrikeFirst(); }

sealed class GW51 : CardEffectBusyo
{
    public GW51() => InCombat().BanSkills(_ => Units(Side.Both).Where(unit => unit != SelfChara), Duration.WholeCombat);
}

sealed class GW52 : CardEffectBusyo
{
    public GW52()
    {
        Has(UnitFlag.IgnoreWeatherTime);
        InCombat(_ => IsNight).Gain(attack: 1, defence: 1);
    }
}

sealed class GW53 : CardEffectBusyo { public GW53() => InCombat(c => c.Foe.Type == KIHEI).Gain(defence: 2); }

sealed class GW54 : CardEffectBusyo { public GW54() => InCombat().YieldFirst(); }

sealed class GW55 : CardEffectBusyo
{
    public GW55()
    {
        InCombat().YieldFirst();
        InCombat(c => c.Foe.Type is NINJA or SOUHEI or KOSHIMOTO).Unhurt();
    }
}

sealed class GW56 : CardEffectBusyo
{
    public GW56() => OnDeploy(CutIn.Always).Does(ReverseOrder);

    /// <summary>For this turn.</summary>
    private Task ReverseOrder()
    {
        Battle.BusyoOrder.ReverseTurn = Math.Max(Battle.BusyoOrder.ReverseTurn, 1);
        return Task.CompletedTask;
    }
}

sealed class GW57 : CardEffectBusyo
{
    public GW57()
    {
        While(() => Battle.BusyoOrder.ReverseList.Add(Source), () => Battle.BusyoOrder.ReverseList.Remove(Source));
        OnDeploy(CutIn.Always);
    }
}

sealed class GW58 : CardEffectBusyo { public GW58() => OnDeploy(CutIn.IfAny, () => Units(Side.Both, TAISYO)).Life(-2); }

sealed class GW59 : CardEffectBusyo
{
    public GW59()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Christians(Side.Own), Hook.AfterMove).Power(1);
    }
}

sealed class GW60 : CardEffectBusyo
{
    public GW60()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Christians(Side.Own), Hook.AfterMove).Power(1).Action(1);
    }
}

sealed class GW61 : CardEffectBusyo { public GW61() => OnDeploy(CutIn.Always, () => Christians(Side.Both)).Life(-2); }

sealed class GW62 : CardEffectBusyo { public GW62() => OnTurnStart(() => Units(Side.Both, SOUHEI)).Life(1); }

sealed class GW63 : CardEffectBusyo
{
    public GW63()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Units(Side.Both, SOUHEI), Hook.Execution, Hook.AfterBusyoExeSkill).Power(1);
        OnTurnStart(() => Units(Side.Both, SOUHEI)).Life(1);
    }
}
