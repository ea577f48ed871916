using static Kiban.Config.CharacterType;

namespace Battle;

sealed class GG01 : CardEffectBusyo { public GG01() => InCombat().BanDenrei(Both); }

sealed class GG02 : CardEffectBusyo { public GG02() => InCombat(_ => SelfChara.Terrain == TerrainType.CASTLE).Gain(attack: 3, action: 3); }

sealed class GG03 : CardEffectBusyo
{
    public GG03()
    {
        OnDeploy(CutIn.Always).Discard(Side.Own, 1);
        AfterFight(CutIn.Always, c => c.Me.IsDead && !c.Me.IsTaisyo).Does(() => ComeBack(SelfChara));
    }
}

sealed class GG04 : CardEffectBusyo { public GG04() => InCombat(c => c.Me.Life > c.Foe.Life).Lose(attack: 2); }

sealed class GG05 : CardEffectBusyo { public GG05() => InCombat(c => c.Me.Life > c.Foe.Life).Gain(attack: 4); }

sealed class GG06 : CardEffectBusyo
{
    public GG06() => InCombatPer(_ => Units(Side.Own, KOSHIMOTO).Count + Units(Side.Own, SOUHEI).Count).Gain(attack: 1, action: 1);
}

/// <summary>Grows stronger as long as nobody switches its skill off.</summary>
abstract class GrowingBusyo : CardEffectBusyo
{
    protected Task Grow(int power)
    {
        SelfChara.AddBuffPower(power, Turns.Forever, Source);
        return Battle.Show(SelfChara.IsCombat ? new CombatStatus(Battle.Combat.GetCardInfo(Player), true) : new ParamChangeAnim(SelfChara, 0, power, 0));
    }

    public override Task DisableEffect()
    {
        while (SelfChara.RemoveBuff(UnitBuff.Power, Source)) { }
        return Task.CompletedTask;
    }
}

sealed class GG07 : GrowingBusyo { public GG07() => AfterFight(CutIn.Always, c => c.IsWon).Does(() => Grow(2)); }

sealed class GG08 : CardEffectBusyo { public GG08() => OnDeploy(CutIn.IfAny).Morale(Side.Own, 4); }

sealed class GG09 : CardEffectBusyo { public GG09() => OnTurnStart().Morale(Side.Own, 2); }

sealed class GG10 : CardEffectBusyo { public GG10() => OnDeploy(CutIn.Always).Discard(Side.Both, 1, IsDenrei); }

sealed class GG11 : CardEffectBusyo { public GG11() => OnDeploy(CutIn.Always).Discard(Side.Foe, 1, IsDenrei); }

sealed class GG12 : CardEffectBusyo { public GG12() => AfterFight(CutIn.IfAny, c => c.Me.IsDead, _ => Beside(Side.Both)).Life(-2); }

sealed class GG13 : CardEffectBusyo { public GG13() => OnDeploy(CutIn.Always).Search(card => IsBusyo(card) && card.card_level > 1, 1); }

sealed class GG14 : GrowingBusyo
{
    /// <summary>In the turn after it came, and in every second one from then on.</summary>
    public override Task TurnEnd() => (Battle.CurrentTurn - SelfChara.SetTurn) % 2 == 1 ? Grow(1) : Task.CompletedTask;
}

sealed class GG15 : CardEffectBusyo { public GG15() => AfterFight(CutIn.Always, c => c.Me.IsDead).Weather(WeatherType.RAINY); }

sealed class GG16 : CardEffectBusyo { public GG16() => OnDeploy(CutIn.Always, () => Units(Side.Own, TAISYO)).Life(2); }

sealed class GG17 : CardEffectBusyo { public GG17() => InCombat(c => IsRare(c.Foe.Card)).Lose(attack: 2, action: 2); }

sealed class GG18 : CardEffectBusyo { public GG18() => InCombat(_ => Player.Morale < 15).Gain(attack: 2); }

sealed class GG19 : CardEffectBusyo { public GG19() => InCombat(_ => Player.Morale < 10).Gain(attack: 3).StrikeFirst(); }

sealed class GG20 : CardEffectBusyo { public GG20() => InCombat(c => c.Foe.DefenceCorrect != 0).StripDefence(Foe); }

sealed class GG21 : CardEffectBusyo { public GG21() => InCombat(_ => Battle.IsRaining).Gain(attack: 2, defence: 2); }

sealed class GG22 : CardEffectBusyo { public GG22() => InCombat(c => c.Foe.Type == SOUHEI).StrikeFirst(); }

sealed class GG23 : CardEffectBusyo { public GG23() => InCombat(c => c.Foe.Type == SOUHEI).Unhurt(); }

sealed class GG24 : CardEffectBusyo { public GG24() => InCombatPer(_ => Beside(Side.Both, SOUHEI).Count).Gain(attack: 1, action: 1); }

sealed class GG25 : CardEffectBusyo { public GG25() => InCombat(_ => IsBeside("GG-13", "GG-14")).Gain(attack: 1, defence: 1); }

sealed class GG26 : CardEffectBusyo
{
    public GG26() => InOthersCombats(c => c.Me.IsTaisyo && Beside(Side.Own).Contains(c.Me.Character)).Gain(attack: 2, defence: 2);
}

sealed class GG27 : CardEffectBusyo
{
    public GG27() => InEveryCombat(c => (c.Me.IsTaisyo || IsSelf(c.Me)) && Beside(Side.Own, TAISYO).Count > 0).Gain(attack: 2, defence: 2);
}

sealed class GG28 : CardEffectBusyo { public GG28() => AfterFight(CutIn.Always, c => c.BothLive, c => [c.Foe.Character]).Life(-2); }

sealed class GG29 : CardEffectBusyo { public GG29() => AfterFight(CutIn.Always, c => c.IsWon).Morale(Side.Foe, -1); }

sealed class GG30 : CardEffectBusyo { public GG30() => AfterFight(CutIn.Always, c => c.IsWon).Morale(Side.Foe, -2); }

sealed class GG31 : CardEffectBusyo { public GG31() => InCombat().Lose(action: 3, to: Foe); }

sealed class GG32 : CardEffectBusyo { public GG32() => InCombat(c => c.Foe.Is("GU")).Lose(attack: 3, to: Foe); }

sealed class GG33 : CardEffectBusyo
{
    public GG33()
    {
        InCombat().StrikeFirst();
        AfterFight(CutIn.IfAny, c => c.Me.IsDead).Discard(Side.Own, 2);
    }
}

sealed class GG34 : CardEffectBusyo { public GG34() => InCombat(_ => Battle.Random.OneIn(4)).Unhurt(); }

sealed class GG35 : CardEffectBusyo { public GG35() => InCombat(_ => Battle.Random.OneIn(2)).Unhurt(); }

sealed class GG36 : CardEffectBusyo { public GG36() => InCombat(c => !Beside(Side.Foe).Contains(c.Foe.Character)).Gain(defence: 2); }

sealed class GG37 : CardEffectBusyo { public GG37() => InCombat(c => !Beside(Side.Foe).Contains(c.Foe.Character)).Unhurt(); }

sealed class GG38 : CardEffectBusyo { public GG38() => InCombat(c => c.Foe.Type == ASHIGARU).StrikeFirst(); }

sealed class GG39 : CardEffectBusyo
{
    public GG39()
    {
        HoldTime(TimeType.MORNING);
        OnDeploy(CutIn.Always);
    }
}

sealed class GG40 : CardEffectBusyo { public GG40() => InCombat(c => c.Foe.Type is ASHIGARU or KIHEI or YUMISYU).Gain(attack: 2); }

sealed class GG41 : CardEffectBusyo { public GG41() => OnTurnStart(() => [SelfChara]).Buff(power: 1).Life(-1); }

sealed class GG42 : CardEffectBusyo { public GG42() => InCombat(c => !c.Me.IsSupported).Gain(attack: 1, defence: 1); }

sealed class GG43 : CardEffectBusyo { public GG43() => OnTurnStart().Morale(Side.Both, -1); }

sealed class GG44 : CardEffectBusyo { public GG44() => InCombat(_ => SelfChara.IsOnWater).Gain(attack: 2, action: 2); }

sealed class GG45 : CardEffectBusyo { public GG45() => InCombat().DenreiCost(1, Both); }

sealed class GG46 : CardEffectBusyo { public GG46() => InCombat().DenreiCost(1); }
