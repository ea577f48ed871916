using static Kiban.Config.CharacterType;

namespace Battle;

sealed class GR05 : CardEffectBusyo { public GR05() => At(Hook.BeforeCombat, CutIn.Always).Does(StealDenrei); }

sealed class GR06 : CardEffectBusyo { public GR06() => OnDeploy(CutIn.Always).Weather(WeatherType.RAINY); }

sealed class GR07 : CardEffectBusyo { public GR07() => InCombat(_ => Battle.Random.Get() % 2 == 0).CallOff(); }

sealed class GR26 : CardEffectBusyo { public GR26() => OnDeploy(CutIn.Always).Does(() => Fortify(2)); }

sealed class GR31 : CardEffectBusyo { public GR31() => InCombat(c => c.Foe.Type is YUMISYU or TEPPOU).Fall(); }

sealed class GR34 : CardEffectBusyo
{
    public GR34()
    {
        OnDeploy(CutIn.Always).DiscardAll(Side.Own);
        AfterFight(CutIn.Always, c => c.Me.IsDead).DiscardAll(Side.Foe);
    }
}

sealed class GR35 : CardEffectBusyo { public GR35() => OnDeploy(CutIn.Always, () => Beside(Side.Both)).LevelDown(); }

sealed class GR41 : CardEffectBusyo { public GR41() => InCombat().BanDenrei(); }
