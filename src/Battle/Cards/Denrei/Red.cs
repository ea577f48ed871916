using static Kiban.Config.CharacterType;

namespace Battle;

sealed class MR01 : CardEffectDenrei { public MR01() => InCombat(c => c.BothLive && !c.Foe.IsTaisyo).Fall((_, side) => side.Attack < side.Foe.Attack); }

sealed class MR02 : Item { public MR02() => InCombat().Gain(attack: 1, defence: 1); }

sealed class MR03 : CardEffectDenrei { public MR03() => InCombat().StripDefence(Foe); }

sealed class MR04 : CardEffectDenrei
{
    public MR04()
    {
        InCombat().Gain(attack: 4);
        AfterFight(CutIn.IfAny, units: c => [c.Me.Character]).Kill();
    }
}

sealed class MR05 : CardEffectDenrei { public MR05() => InCombat(c => !c.Me.IsSupported).Gain(attack: 2, defence: 2); }

sealed class MR06 : CardEffectDenrei { public MR06() => InCombat(c => c.Me.Type == KIHEI).Gain(attack: 2).StrikeFirst(); }

sealed class MR07 : CardEffectDenrei { public MR07() => InCombatPer(c => c.Me.Action - c.Me.Attack).Gain(attack: 1); }

sealed class MR08 : CardEffectDenrei { public MR08() => InCombat(_ => IsNight).Unhurt(); }

sealed class MR09 : CardEffectDenrei
{
    public MR09()
    {
        InCombat().StrikeAnywhere();
        InCombat(c => c.Foe.Character.IsShooter).Unhurt();
    }
}

sealed class MR10 : Item { public MR10() => InCombat().Life(-2).StrikeFirst(); }
