using static Kiban.Config.CharacterType;

namespace Battle;

sealed class GW01 : CardEffectBusyo { public GW01() => InCombat(_ => IsBeside("GW-08", "GW-09")).StrikeFirst(); }

sealed class GW02 : CardEffectBusyo
{
    public GW02() => InCombat(_ => IsBeside("GW-08", "GW-09")).BanSkills(c => [c.Foe.Character], Duration.CombatOrSkill).Strip(Corrections.All, Foe);
}

sealed class GW03 : CardEffectBusyo { public GW03() => InEveryCombat(_ => TrioOnField()).Gain(defence: 2, to: Trio); }

sealed class GW04 : CardEffectBusyo { public GW04() => InCombat(c => c.Foe.IsSupported).Gain(attack: 2); }

sealed class GW10 : CardEffectBusyo { public GW10() => AfterFight(CutIn.Always, c => c.Me.IsDead).Morale(Side.Own, -2); }

sealed class GW14 : CardEffectBusyo { public GW14() => InCombat().StrikeFirst(); }

sealed class GW15 : CardEffectBusyo { public GW15() => InCombat(c => IsRare(c.Foe.Card)).Gain(attack: 2, action: 2); }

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

sealed class GW27 : CardEffectBusyo { public GW27() => InCombat().Life(-1, Foe); }

sealed class GW37 : CardEffectBusyo { public GW37() => InCombat(c => !c.Foe.Is("GW")).Gain(attack: 2).StrikeFirst(); }

sealed class GW38 : CardEffectBusyo
{
    public GW38()
    {
        InCombat();
        InAttack(c => c.Foe.IsUseDenrei).Gain(attack: 2, defence: 2);
    }
}

sealed class GW42 : CardEffectBusyo { public GW42() => HasAsGeneral(UnitFlag.AttackRange).Shown(); }

sealed class GW49 : CardEffectBusyo
{
    public GW49()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Battle.CurrentTime == TimeType.NIGHT ? Units(Side.Own) : [], Hook.Execution, Hook.TurnStart, Hook.AfterBusyoExeSkill).Power(1);
    }
}

sealed class GW51 : CardEffectBusyo
{
    public GW51() => InCombat().BanSkills(_ => Units(Side.Both).Where(unit => unit != SelfChara), Duration.WholeCombat);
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
