using static Kiban.Config.CharacterType;

namespace Battle;

sealed class MU01 : CardEffectDenrei { public MU01() => InCombat(c => c.Foe.IsUseDenrei).Unhurt(); }

sealed class MU02 : CardEffectDenrei
{
    public MU02() => AfterFight(CutIn.Always, c => c.Me.IsDead && !c.Me.IsTaisyo && c.Me.Character.ToGrave).Does(() => ComeBack(Fight.Me.Character));
}

sealed class MU03 : CardEffectDenrei { public MU03() => At(Hook.BeforeCombat, CutIn.Always, () => [Fight.Foe.Character]).LevelDown(); }

sealed class MU04 : CardEffectDenrei { public MU04() => InCombat(c => c.Me.Type == TEPPOU).Attacks(1); }

sealed class MU05 : Item { public MU05() => InCombat().Gain(attack: 2); }

sealed class MU06 : CardEffectDenrei { public MU06() => AfterFight(CutIn.Always, c => c.Foe.IsDead).DiscardAll(Side.Foe); }

sealed class MU07 : CardEffectDenrei { public MU07() => InCombat(c => c.Foe.Card.card_level > 1).Unhurt(); }

sealed class MU08 : CardEffectDenrei
{
    public MU08()
    {
        InCombat().Does(c => c.Me.MoraleAttack += 2);
        AfterFight(CutIn.Always, c => c.Foe.IsDead).Morale(Side.Foe, -2);
    }
}

sealed class MU09 : CardEffectDenrei { public MU09() => InCombat().CallOff(); }

sealed class MU10 : Item { public MU10() => Paying(IsBusyo).Gain(defence: 4); }
