using static Kiban.Config.CharacterType;

namespace Battle;

sealed class MU04 : CardEffectDenrei { public MU04() => InCombat(c => c.Me.Type == TEPPOU).Attacks(1); }

sealed class MU05 : Item { public MU05() => InCombat().Gain(attack: 2); }

sealed class MU09 : CardEffectDenrei { public MU09() => InCombat().CallOff(); }
