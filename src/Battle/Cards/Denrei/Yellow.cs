using static Kiban.Config.CharacterType;

namespace Battle;

sealed class MY01 : Item { public MY01() => InCombat().Gain(attack: 3).YieldFirst(); }

sealed class MY02 : CardEffectDenrei { public MY02() => InCombat().StrikeFirst(); }

sealed class MY03 : CardEffectDenrei { public MY03() => InCombat().Life(5); }

sealed class MY04 : CardEffectDenrei { public MY04() => AfterFight(CutIn.IfAny, c => c.Me.IsDead, c => [c.Foe.Character]).Life(-4); }

sealed class MY05 : CardEffectDenrei { public MY05() => At(Hook.BeforeCombat, CutIn.Always).Does(StealDenrei); }

sealed class MY06 : CardEffectDenrei { public MY06() => InCombat(c => c.Me.Type == YUMISYU).Gain(attack: 2).StripDefence(Foe); }

sealed class MY07 : Item { public MY07() => InCombat().Life(1); }

sealed class MY08 : CardEffectDenrei
{
    /// <summary>Who sends it strikes second, also with a unit that is closed to messengers.</summary>
    public MY08() => InCombat().Set(CombatFlag.CancelDenrei, Foe).Does(c => c.Me.IsFirst ? c.Combat.ChangeFirstAttack() : Task.CompletedTask);
}

sealed class MY09 : CardEffectDenrei
{
    /// <summary>For the rest of the battle, if chance will have it.</summary>
    public MY09() => AfterFight(CutIn.Always, c => HasRoom && !c.Foe.IsTaisyo && c.Foe.Character.Player != Player && CanEffect(c.Foe.Character) && Battle.Random.OneIn(2))
        .Does(() => Fight.Foe.Character.Betrayal(Turns.Forever));
}

sealed class MY10 : Item { public MY10() => Paying(IsKeiryaku).Life(-2, Foe); }
