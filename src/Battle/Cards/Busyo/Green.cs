using static Kiban.Config.CharacterType;

namespace Battle;

// 鬼小島弥太郎：両軍とも伝令を使えない
sealed class GG01 : CardEffectBusyo { public GG01() => InCombat().BanDenrei(Both); }

// 成田長親：城では攻撃力・行動力＋３
sealed class GG02 : CardEffectBusyo { public GG02() => InCombat(_ => SelfChara.Terrain == TerrainType.CASTLE).Gain(attack: 3, action: 3); }

// 本庄繁長：手札を１枚捨てる／倒れると手札へ
sealed class GG03 : CardEffectBusyo
{
    public GG03()
    {
        OnDeploy(CutIn.Always).Discard(Side.Own, 1);
        AfterFight(CutIn.Always, c => c.Me.IsDead && !c.Me.IsTaisyo).Does(() => ComeBack(SelfChara));
    }
}

// 北条氏政：兵力で勝ると攻撃力－２
sealed class GG04 : CardEffectBusyo { public GG04() => InCombat(c => c.Me.Life > c.Foe.Life).Lose(attack: 2); }

// 北条氏政：兵力で勝ると攻撃力＋４
sealed class GG05 : CardEffectBusyo { public GG05() => InCombat(c => c.Me.Life > c.Foe.Life).Gain(attack: 4); }

// 甲斐姫：自軍の腰元と僧兵の数だけ強くなる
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

// 北条氏康：相手を倒すたび武力＋２
sealed class GG07 : GrowingBusyo { public GG07() => AfterFight(CutIn.Always, c => c.IsWon).Does(() => Grow(2)); }

// 上杉謙信：士気が４回復する
sealed class GG08 : CardEffectBusyo { public GG08() => OnDeploy(CutIn.IfAny).Morale(Side.Own, 4); }

// 上杉謙信：毎ターン、士気が２回復する
sealed class GG09 : CardEffectBusyo { public GG09() => OnTurnStart().Morale(Side.Own, 2); }

// 風魔小太郎：両軍は伝令を１枚捨てる
sealed class GG10 : CardEffectBusyo { public GG10() => OnDeploy(CutIn.Always).Discard(Side.Both, 1, IsDenrei); }

// 風魔小太郎：相手は伝令を１枚捨てる
sealed class GG11 : CardEffectBusyo { public GG11() => OnDeploy(CutIn.Always).Discard(Side.Foe, 1, IsDenrei); }

// 中条景泰：倒れた時、隣の全武将の兵力－２
sealed class GG12 : CardEffectBusyo { public GG12() => AfterFight(CutIn.IfAny, c => c.Me.IsDead, _ => Beside(Side.Both)).Life(-2); }

// 上杉景勝：山札から昇格札１枚を手札に
sealed class GG13 : CardEffectBusyo { public GG13() => OnDeploy(CutIn.Always).Search(card => IsBusyo(card) && card.card_level > 1, 1); }

// 上杉景勝：２ターンごとに武力＋１
sealed class GG14 : GrowingBusyo
{
    /// <summary>In the turn after it came, and in every second one from then on.</summary>
    public override Task TurnEnd() => (Battle.CurrentTurn - SelfChara.SetTurn) % 2 == 1 ? Grow(1) : Task.CompletedTask;
}

// 長尾政景：倒れた時、天候を雨にする
sealed class GG15 : CardEffectBusyo { public GG15() => AfterFight(CutIn.Always, c => c.Me.IsDead).Weather(WeatherType.RAINY); }

// 仙桃院：自軍の大将の兵力を２回復
sealed class GG16 : CardEffectBusyo { public GG16() => OnDeploy(CutIn.Always, () => Units(Side.Own, TAISYO)).Life(2); }

// 上杉憲政：レア以上に攻撃力・行動力－２
sealed class GG17 : CardEffectBusyo { public GG17() => InCombat(c => IsRare(c.Foe.Card)).Lose(attack: 2, action: 2); }

// 北条綱成：士気１５未満なら攻撃力＋２
sealed class GG18 : CardEffectBusyo { public GG18() => InCombat(_ => Player.Morale < 15).Gain(attack: 2); }

// 北条綱成：士気１０未満なら攻撃＋３、先に攻撃
sealed class GG19 : CardEffectBusyo { public GG19() => InCombat(_ => Player.Morale < 10).Gain(attack: 3).StrikeFirst(); }

// 長野業正：相手の防御補正を無効
sealed class GG20 : CardEffectBusyo { public GG20() => InCombat(c => c.Foe.DefenceCorrect != 0).StripDefence(Foe); }

// 宇佐美定満：雨・雷雨で攻撃力・防御力＋２
sealed class GG21 : CardEffectBusyo { public GG21() => InCombat(_ => Battle.IsRaining).Gain(attack: 2, defence: 2); }

// 長尾為景：僧兵より先に攻撃する
sealed class GG22 : CardEffectBusyo { public GG22() => InCombat(c => c.Foe.Type == SOUHEI).StrikeFirst(); }

// 長尾為景：僧兵から被害を受けない
sealed class GG23 : CardEffectBusyo { public GG23() => InCombat(c => c.Foe.Type == SOUHEI).Unhurt(); }

// 七里頼周：隣の僧兵１体につき攻撃・行動＋１
sealed class GG24 : CardEffectBusyo { public GG24() => InCombatPer(_ => Beside(Side.Both, SOUHEI).Count).Gain(attack: 1, action: 1); }

// 直江兼続：上杉景勝が隣なら攻撃・防御＋１
sealed class GG25 : CardEffectBusyo { public GG25() => InCombat(_ => IsBeside("GG-13", "GG-14")).Gain(attack: 1, defence: 1); }

// 多目元忠：隣の大将が戦う時、攻撃・防御＋２
sealed class GG26 : CardEffectBusyo
{
    public GG26() => InOthersCombats(c => c.Me.IsTaisyo && Beside(Side.Own).Contains(c.Me.Character)).Gain(attack: 2, defence: 2);
}

// 多目元忠：大将の隣なら互いに攻撃・防御＋２
sealed class GG27 : CardEffectBusyo
{
    public GG27() => InEveryCombat(c => (c.Me.IsTaisyo || IsSelf(c.Me)) && Beside(Side.Own, TAISYO).Count > 0).Gain(attack: 2, defence: 2);
}

// 甘糟景持：両者が生き残ると相手の兵力－２
sealed class GG28 : CardEffectBusyo { public GG28() => AfterFight(CutIn.Always, c => c.BothLive, c => [c.Foe.Character]).Life(-2); }

// 北条氏照：相手を倒すと敵軍の士気－１
sealed class GG29 : CardEffectBusyo { public GG29() => AfterFight(CutIn.Always, c => c.IsWon).Morale(Side.Foe, -1); }

// 北条氏照：相手を倒すと敵軍の士気－２
sealed class GG30 : CardEffectBusyo { public GG30() => AfterFight(CutIn.Always, c => c.IsWon).Morale(Side.Foe, -2); }

// 松田憲秀：相手の行動力－３
sealed class GG31 : CardEffectBusyo { public GG31() => InCombat().Lose(action: 3, to: Foe); }

// 河田長親：青の武将の攻撃力－３
sealed class GG32 : CardEffectBusyo { public GG32() => InCombat(c => c.Foe.Is("GU")).Lose(attack: 3, to: Foe); }

// 新発田重家：先に攻撃／倒れると手札を２枚捨てる
sealed class GG33 : CardEffectBusyo
{
    public GG33()
    {
        InCombat().StrikeFirst();
        AfterFight(CutIn.IfAny, c => c.Me.IsDead).Discard(Side.Own, 2);
    }
}

// 水原親憲：４分の１で被害を受けない
sealed class GG34 : CardEffectBusyo { public GG34() => InCombat(_ => Battle.Random.OneIn(4)).Unhurt(); }

// 水原親憲：２分の１で被害を受けない
sealed class GG35 : CardEffectBusyo { public GG35() => InCombat(_ => Battle.Random.OneIn(2)).Unhurt(); }

// 北条氏規：離れた相手に防御力＋２
sealed class GG36 : CardEffectBusyo { public GG36() => InCombat(c => !SelfChara.GetSide(Side.Foe).Contains(c.Foe.Character)).Gain(defence: 2); }

// 北条氏規：離れた相手から被害なし
sealed class GG37 : CardEffectBusyo { public GG37() => InCombat(c => !SelfChara.GetSide(Side.Foe).Contains(c.Foe.Character)).Unhurt(); }

// 柿崎景家：足軽より先に攻撃する
sealed class GG38 : CardEffectBusyo { public GG38() => InCombat(c => c.Foe.Type == ASHIGARU).StrikeFirst(); }

// 北条早雲：時刻が常に朝になる
sealed class GG39 : CardEffectBusyo
{
    public GG39()
    {
        HoldTime(TimeType.MORNING);
        OnDeploy(CutIn.Always);
    }
}

// 北条幻庵：足軽・騎馬・弓に攻撃力＋２
sealed class GG40 : CardEffectBusyo { public GG40() => InCombat(c => c.Foe.Type is ASHIGARU or KIHEI or YUMISYU).Gain(attack: 2); }

// 上杉景虎：毎ターン、武力＋１、兵力－１
sealed class GG41 : CardEffectBusyo { public GG41() => OnTurnStart(() => [SelfChara]).Buff(power: 1).Life(-1); }

// 妙印尼：支援も隊列もなければ攻撃・防御＋１
sealed class GG42 : CardEffectBusyo { public GG42() => InCombat(c => !c.Me.IsSupported).Gain(attack: 1, defence: 1); }

// 小田氏治：毎ターン、両軍の士気－１
sealed class GG43 : CardEffectBusyo { public GG43() => OnTurnStart().Morale(Side.Both, -1); }

// 梶原景宗：水上で攻撃力・行動力＋２
sealed class GG44 : CardEffectBusyo { public GG44() => InCombat(_ => SelfChara.IsOnWater).Gain(attack: 2, action: 2); }

// 板部岡江雪斎：両軍の伝令の消費が１になる
sealed class GG45 : CardEffectBusyo { public GG45() => InCombat().DenreiCost(1, Both); }

// 板部岡江雪斎：自軍の伝令の消費が１になる
sealed class GG46 : CardEffectBusyo { public GG46() => InCombat().DenreiCost(1); }
