namespace Battle;

sealed class GG05 : CardEffectBusyo { public GG05() => InCombat(c => c.Me.Life > c.Foe.Life).Gain(attack: 4); }

sealed class GG13 : CardEffectBusyo { public GG13() => OnDeploy(CutIn.Always).Search(card => IsBusyo(card) && card.card_level > 1, 1); }

sealed class GG26 : CardEffectBusyo
{
    public GG26() => InOthersCombats(c => c.Me.IsTaisyo && Beside(Side.Own).Contains(c.Me.Character)).Gain(attack: 2, defence: 2);
}

sealed class GG41 : CardEffectBusyo { public GG41() => OnTurnStart(() => [SelfChara]).Buff(power: 1).Life(-1); }

sealed class GG46 : CardEffectBusyo { public GG46() => InCombat().DenreiCost(1); }
