using static Kiban.Config.CharacterType;

namespace Battle;

sealed class GR05 : CardEffectBusyo { public GR05() => At(Hook.BeforeCombat, CutIn.Always).Does(StealDenrei); }

sealed class GR07 : CardEffectBusyo { public GR07() => InCombat(_ => Battle.Random.Get() % 2 == 0).CallOff(); }

sealed class GR31 : CardEffectBusyo { public GR31() => InCombat(c => c.Foe.Type is YUMISYU or TEPPOU).Fall(); }

sealed class GR41 : CardEffectBusyo { public GR41() => InCombat().BanDenrei(); }
