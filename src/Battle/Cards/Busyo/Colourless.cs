namespace Battle;

// 今川義元：相手の支援・隊列・地形を無効
sealed class GC02 : CardEffectBusyo { public GC02() => InCombat().Strip(Corrections.All, Foe); }

// 曲直瀬道三：毎ターン、隣の味方を３回復
sealed class GC04 : CardEffectBusyo { public GC04() => OnTurnStart(() => Beside(Side.Own)).Life(3); }

// 太原雪斎：山札から計略・反計２枚を手札に
sealed class GC06 : CardEffectBusyo { public GC06() => OnDeploy(CutIn.Always).Search(IsKeiryaku, 2); }

/// <summary>There are many like it.</summary>
abstract class Nameless : CardEffectBusyo { internal override bool IsUnique => false; }

// 長柄足軽：同時に２体まで置ける
sealed class GC07 : Nameless;

// 持楯足軽：防御力＋１／同時に２体まで
sealed class GC08 : Nameless { public GC08() => InCombat().Gain(defence: 1); }

// 騎馬武者：同時に２体まで置ける
sealed class GC09 : Nameless;

// 母衣武者：単騎なら攻撃力＋２／同時に２体まで
sealed class GC10 : Nameless { public GC10() => InCombat(c => !c.Me.IsSupported).Gain(attack: 2); }

// 弓足軽：同時に２体まで置ける
sealed class GC11 : Nameless;

// 火矢足軽：相手の地形無効／同時に２体まで
sealed class GC12 : Nameless { public GC12() => InCombat(c => c.Foe.CombatCorrect.DefenceTerrain != 0).Strip(Corrections.Terrain, Foe); }
