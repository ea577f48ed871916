using static Kiban.Config.CharacterType;

namespace Battle;

sealed class GU01 : CardEffectBusyo
{
    public GU01() => OnDeploy(CutIn.Always).Weather(WeatherType.SUNNY);

    internal override bool KeepsSun => true;
}

sealed class GU02 : CardEffectBusyo
{
    public GU02()
    {
        Has().Attacks(1);
        InCombat().Status(true);
    }
}

sealed class GU03 : CardEffectBusyo
{
    public GU03()
    {
        OnDeploy(CutIn.Always);
        Has().Attacks(1);
        InCombat().Status(true);
        InEveryCombat().Attacks(1, (_, side) => side.Type == TEPPOU && FightsBeside(side));
    }
}

sealed class GU04 : CardEffectBusyo { public GU04() => InCombat(c => c.Foe.Type is not (TAISYO or KOSHIMOTO)).Unhurt(); }

sealed class GU05 : CardEffectBusyo { public GU05() => InCombat(c => !c.Me.IsSupported).Gain(defence: 2); }

sealed class GU06 : CardEffectBusyo { public GU06() => InCombat().Gain(defence: 1); }

sealed class GU07 : CardEffectBusyo
{
    public GU07()
    {
        OnDeploy(CutIn.Always);
        InEveryCombat(c => IsSelf(c.Me) || FightsBeside(c.Me)).Gain(defence: 1);
    }
}

sealed class GU08 : CardEffectBusyo
{
    public GU08()
    {
        OnDeploy(CutIn.Always).Discard(Side.Own, 1);
        InCombat().StrikeFirst();
    }
}

sealed class GU09 : CardEffectBusyo { public GU09() => Has().Vision(1); }

sealed class GU10 : CardEffectBusyo { public GU10() => InCombat(c => c.Me.IsSupported).Double(Corrections.Company); }

sealed class GU11 : CardEffectBusyo
{
    public GU11()
    {
        OnDeploy(CutIn.Always);
        InEveryCombat().Double(Corrections.Company, (_, side) => side.IsSupported && (IsSelf(side) || side.Type == ASHIGARU && FightsBeside(side)));
    }
}

sealed class GU12 : CardEffectBusyo
{
    public GU12() => AfterFight(CutIn.Always, c => c.Me.IsDead && !c.Me.IsTaisyo, _ => Units(Side.Own, TAISYO)).Buff(action: 2);
}

sealed class GU13 : CardEffectBusyo
{
    public GU13()
    {
        AfterFight(CutIn.Always, c => c.IsWon).Morale(Side.Own, 2);
        AfterFight(CutIn.Always, c => c.Me.IsDead).DiscardAll(Side.Own);
    }
}

sealed class GU14 : CardEffectBusyo { public GU14() => AfterFight(CutIn.Always, c => c.IsWon).Morale(Side.Own, 2); }

sealed class GU15 : CardEffectBusyo { public GU15() => OnDeploy(CutIn.Always).Search(IsKeiryaku, 2); }

sealed class GU16 : CardEffectBusyo { public GU16() => Has(UnitFlag.IgnoreWeatherAttack); }

sealed class GU17 : CardEffectBusyo { public GU17() => OnTurnStart(() => Beside(Side.Own)).Life(1); }

sealed class GU18 : CardEffectBusyo
{
    public GU18()
    {
        Has(UnitFlag.IgnoreWeatherTime);
        InCombat(_ => IsNight).StrikeFirst();
    }
}

sealed class GU19 : CardEffectBusyo
{
    public GU19()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Units(Side.Foe), Hook.Execution, Hook.AfterBusyoExeSkill).Flag(UnitFlag.DisableSupport, UnitFlag.DisableFormation);
    }
}

sealed class GU20 : CardEffectBusyo { public GU20() => InCombat().Set(CombatFlag.CancelDenrei, Foe); }

sealed class GU21 : CardEffectBusyo
{
    public GU21()
    {
        OnDeploy(CutIn.Always);
        While(() => Player.Foe.BanDenrei.Add(Source), () => Player.Foe.BanDenrei.Remove(Source));
    }
}

sealed class GU22 : CardEffectBusyo { public GU22() => InCombat(_ => IsNight).Unhurt(); }

sealed class GU23 : CardEffectBusyo
{
    public GU23()
    {
        HoldTime(TimeType.NIGHT);
        InCombat(_ => IsNight).Gain(attack: 2, defence: 2);
        OnDeploy(CutIn.Always);
    }
}

sealed class GU24 : CardEffectBusyo
{
    public GU24()
    {
        Has().Vision(1);
        InCombat(_ => SelfChara.Terrain == TerrainType.SCAFFOLD).StrikeFirst();
    }
}

sealed class GU25 : CardEffectBusyo
{
    public GU25() => AfterFight(CutIn.Always, c => c.Me.IsDead && !c.Me.IsTaisyo).Does(ComeBack);

    /// <summary>Its card is drawn again, at the price of morale.</summary>
    private async Task ComeBack()
    {
        SelfChara.ToGrave = false;
        await DrawThese(Player, [SelfChara.Card]);
        await Player.DecreaMorale(2);
        await DiscardToLimit(Player);
    }
}

sealed class GU26 : CardEffectBusyo
{
    public GU26()
    {
        InCombat();
        InCombatPer(_ => Mood()).Gain(attack: 1);
    }

    private int Mood()
    {
        var value = Battle.Random.Range(0, 2);
        return Battle.Random.Range(0, 1) == 0 ? -value : value;
    }
}

sealed class GU27 : CardEffectBusyo
{
    public GU27()
    {
        Has().Reflect(50);
        InCombat();
    }
}

sealed class GU28 : CardEffectBusyo
{
    public GU28()
    {
        Has().Reflect(100);
        InCombat();
        OnTurnEnd(() => [SelfChara]).Life(-1);
    }
}

sealed class GU29 : CardEffectBusyo
{
    public GU29()
    {
        OnDeploy(CutIn.Always);
        InEveryCombat().Double(Corrections.Company, (_, side) => side.IsSupported);
    }
}

sealed class GU30 : CardEffectBusyo
{
    public GU30()
    {
        OnDeploy(CutIn.Always);
        OnTurnEnd(() => Units(Side.Both).Where(unit => !unit.IsTaisyo)).Life(-1);
    }
}

sealed class GU31 : CardKeeper
{
    public GU31() => OnDeploy(CutIn.Always);

    /// <summary>Holds the stratagems of its side until the next ones come.</summary>
    public override Task AfterBusyoExeSkill()
    {
        LetGo();
        Keep(Battle.KeiryakuQueue.All.FindAll(keiryaku => keiryaku.Player == Player));
        return Task.CompletedTask;
    }

    public override async Task TurnEnd()
    {
        if (!IsNew) return;
        await IntoHand(keiryaku => !keiryaku.Canceled);
        LetGo();
    }

    /// <summary>Who survives goes home.</summary>
    public override async Task AfterCombat()
    {
        LetGo();
        if (SelfChara.IsDead || SelfChara.IsTaisyo) return;
        await UseCardAnim();
        await ReturnHand([SelfChara]);
    }
}

sealed class GU32 : CardEffectBusyo { public GU32() => InCombat(c => c.Me.Life < c.Me.Character.MaxLife).Gain(attack: 2); }

sealed class GU33 : CardEffectBusyo
{
    public GU33() => InOthersCombats(_ => IsBeside("GU-29")).Gain(attack: 1, defence: 1, to: (_, side) => side.Is("GU-29"));
}

sealed class GU34 : CardEffectBusyo { public GU34() => OnDeploy(CutIn.IfAny).Discard(Side.Own, 2); }

sealed class GU35 : CardEffectBusyo
{
    /// <summary>Until the turn is over.</summary>
    public GU35() => OnDeploy(CutIn.IfAny, () => HasRoom ? Beside(Side.Foe).Where(unit => !unit.IsTaisyo) : [])
        .OneOfThem().Mark().ToUnits(units => units[0].Betrayal(1));
}

sealed class GU36 : CardKeeper
{
    public GU36() => InCombat();

    public override Task CombatClearance()
    {
        if (SelfChara.SkillActiveAlive) Keep(Battle.Combat.DenreiList.FindAll(denrei => denrei.Card.CardNumber == "MU-09"));
        return Task.CompletedTask;
    }

    public override Task TurnEnd() => IntoHand();
}

sealed class GU37 : CardEffectBusyo
{
    public GU37()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Beside(Side.Own, KIHEI), Hook.AfterMove).Flag(UnitFlag.MoveRange);
    }
}

sealed class GU38 : CardEffectBusyo
{
    public GU38()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Beside(Side.Own), Hook.AfterMove).Action(1);
    }
}

sealed class GU39 : CardEffectBusyo
{
    public GU39()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Beside(Side.Own), Hook.AfterMove).Power(1).Action(1);
    }
}

sealed class GU40 : CardEffectBusyo { public GU40() => AfterFight(CutIn.Always, c => !c.Me.IsDead).Does(() => Fortify(1)); }

sealed class GU41 : CardEffectBusyo { public GU41() => Has(UnitFlag.ThroughEnemy).Shown(); }

sealed class GU42 : CardEffectBusyo { public GU42() => OnDeploy(CutIn.Always, () => Units(Side.Both, SOUHEI)).Life(-2); }

sealed class GU43 : CardEffectBusyo { public GU43() => OnDeploy(CutIn.IfAny, () => Beside(Side.Both).Where(unit => unit.IsChristian)).Buff(power: 1); }

sealed class GU44 : CardEffectBusyo { public GU44() => InCombat(c => c.Foe.IsSupported).Attacks(1); }

sealed class GU45 : CardEffectBusyo
{
    public GU45() => Aura(() => IsNew ? [SelfChara] : [], Hook.Execution, Hook.TurnStart).Flag(UnitFlag.InvalidAttackTarget).Shown();
}

sealed class GU46 : CardEffectBusyo { public GU46() => OnDeploy(CutIn.Always, () => Beside(Side.Foe)).Hold(move: 1, attack: 1); }

sealed class GU47 : CardEffectBusyo { public GU47() => InCombat(c => !c.Me.IsSupported).Gain(attack: 2, to: Both); }

sealed class GU48 : CardEffectBusyo { public GU48() => OnDeploy(CutIn.Always).Search(card => card.christian_flag == 1, 1); }

sealed class GU49 : CardEffectBusyo
{
    public GU49() => Aura(() => Units(Side.Own, TAISYO), Hook.BeforeTactics).Flag(UnitFlag.Christian).FromBeginning().Shown();
}
