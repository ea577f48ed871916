/*
 * Declares what each general numbered GY does in battle, one class to a card. Constructors add
 * abilities by way of the shared words, and their lambdas read the hand, morale, water or fighters
 * when the ability's moment comes. Some effects are overrides instead: GY02 and GY05 answer a
 * property when asked, while GY01 and GY39 act in hooks called during the battle. Calls chained to
 * one word share its moment and condition; a new word starts a separate ability.
 */
using static Kiban.Config.CharacterType;

namespace Battle;

// 高橋紹運：隣の味方が倒れると共に倒れる
sealed class GY01 : CardEffectBusyo
{
    /// <summary>Follows a neighbour of its side into death, also with its skill off.</summary>
    public override async Task DeadOther(BattleCharacter deadChara)
    {
        // All three tests must pass: this unit still lives, the fallen one was on its side, and
        // the two stood on neighbouring cells. The first also ends chains, since a unit that has
        // already followed another into death doesn't react again.
        if (SelfChara.IsDead || deadChara.Player != Player || !deadChara.GetPosition().IsBeside(SelfChara.GetPosition())) return;
        // Shows the card before the death it causes. If the card has already shown itself at this
        // moment, the call returns at once.
        await UseCardAnim();
        // Takes off the full MaxLife, so the life left doesn't matter. The unit stays on the board
        // until the battle next looks after its dead.
        await Kill([SelfChara]);
    }
}

// 島津豊久：隣の敵は移動できない
sealed class GY02 : CardEffectBusyo { internal override bool HoldsEnemies => true; }

// 小早川隆景：視界＋１
sealed class GY03 : CardEffectBusyo { public GY03() => Has().Vision(1); }

// 小早川隆景：自軍の視界＋２
sealed class GY04 : CardEffectBusyo { public GY04() => Aura(() => Units(Side.Own), Hook.Execution, Hook.AfterBusyoExeSkill).Vision(2).Growing(); }

// 来島通総：水上にいれば視界＋２
sealed class GY05 : CardEffectBusyo { internal override int Vision => SelfChara.IsOnWater ? 2 : 0; }

// 甲斐宗運：天候を霧にする
sealed class GY06 : CardEffectBusyo { public GY06() => OnDeploy(CutIn.Always).Weather(WeatherType.FOG); }

// 安国寺恵瓊：視界が天候と時刻に左右されない
sealed class GY07 : CardEffectBusyo { public GY07() => Has(UnitFlag.IgnoreWeatherTime); }

// 安国寺恵瓊：自軍の視界が天候と時刻に左右されない
sealed class GY08 : CardEffectBusyo
{
    /// <summary>
    /// Units that join the side later are covered because the list is looked up again after
    /// generals' skills have run, not just when this card is played.
    /// </summary>
    public GY08() => Aura(() => Units(Side.Own), Hook.Execution, Hook.AfterBusyoExeSkill).Flag(UnitFlag.IgnoreWeatherTime).Growing();
}

// 龍造寺隆信：手札が５枚なら攻撃・行動＋２
sealed class GY09 : CardEffectBusyo { public GY09() => InCombat(_ => Player.Hand.Count == 5).Gain(attack: 2, action: 2); }

// 龍造寺隆信：手札が５枚なら被害なし
sealed class GY10 : CardEffectBusyo { public GY10() => InCombat(_ => Player.Hand.Count == 5).Unhurt(); }

// 立花道雪：自軍の行動力＋１
sealed class GY11 : CardEffectBusyo { public GY11() => OnDeploy(CutIn.Always, () => Units(Side.Own)).Buff(action: 1); }

// 鶴姫：水上では先に攻撃する
sealed class GY12 : CardEffectBusyo { public GY12() => InCombat(_ => SelfChara.IsOnWater).StrikeFirst(); }

// 吉川広家：両軍の伝令を受けない
sealed class GY13 : CardEffectBusyo
{
    public GY13()
    {
        // Messengers of the own side and of the enemy have separate flags, so both are needed;
        // helpful ones are kept off as well.
        Has(UnitFlag.NoDenreiEffectPlayer, UnitFlag.NoDenreiEffectEnemy);
        // Adds no change to the combat; it lets the card show itself before the messengers, which
        // the flags alone wouldn't do.
        InCombat();
    }
}

// 立花宗茂：攻撃回数＋２
sealed class GY14 : CardEffectBusyo
{
    public GY14()
    {
        Has().Attacks(2);
        InCombat();
    }
}

// 品川大膳：すべての弓の視界＋１、移動拡大
sealed class GY15 : CardEffectBusyo
{
    public GY15()
    {
        OnDeploy(CutIn.Always);
        // One Aura carries both gains, so they reach the same archers, on either side. OnDeploy
        // above changes nothing and serves the cut-in.
        Aura(() => Units(Side.Both, YUMISYU), Hook.Execution, Hook.AfterBusyoExeSkill).Vision(1).Flag(UnitFlag.MoveRange).Growing();
    }
}

// 山中鹿介：毎ターン、兵力が２回復する
sealed class GY16 : CardEffectBusyo { public GY16() => OnTurnStart(() => [SelfChara]).Life(2); }

// 山中鹿介：毎ターン、自軍の兵力が２回復する
sealed class GY17 : CardEffectBusyo { public GY17() => OnTurnStart(() => Units(Side.Own)).Life(2); }

// 志賀親次：生き残るたび兵力が１回復する
sealed class GY18 : CardEffectBusyo { public GY18() => AfterFight(CutIn.Always, c => !c.Me.IsDead, c => [c.Me.Character]).Life(1); }

// 島津家久：兵力で劣ると攻撃力＋２
sealed class GY19 : CardEffectBusyo { public GY19() => InCombat(c => c.Me.Life < c.Foe.Life).Gain(attack: 2); }

// 長宗我部元親：山札から武将２枚を手札に
sealed class GY20 : CardEffectBusyo { public GY20() => OnDeploy(CutIn.Always).Search(IsBusyo, 2); }

// 清水宗治：防御力＋２
sealed class GY21 : CardEffectBusyo { public GY21() => InCombat().Gain(defence: 2); }

// 清水宗治：被害を受けない／戦闘後、兵力－２
sealed class GY22 : CardEffectBusyo
{
    public GY22()
    {
        InCombat().Unhurt();
        // Runs after the combat, so Unhurt above doesn't stop it. A unit with 5 life is left with
        // 3. One that is dead by then is skipped.
        AfterFight(CutIn.Always, c => !c.Me.IsDead, c => [c.Me.Character]).Life(-2);
    }
}

// 種子島時尭：雨・雷雨でも射撃できる
sealed class GY23 : CardEffectBusyo { public GY23() => Has(UnitFlag.IgnoreWeatherAttack); }

// 種子島時尭：雨でも射撃でき、攻撃回数＋１
sealed class GY24 : CardEffectBusyo
{
    public GY24()
    {
        // The list holds just the unit itself and is looked up when the card is played. The flag
        // and the extra attack come and go together, as parts of one Aura.
        Aura(() => [SelfChara], Hook.Execution).Flag(UnitFlag.IgnoreWeatherAttack).Attacks(1);
        InCombat().Status(true);
    }
}

// 陶晴賢：手札を２枚捨てる
sealed class GY25 : CardEffectBusyo { public GY25() => OnDeploy(CutIn.IfAny).Discard(Side.Own, 2); }

// 大友宗麟：攻撃範囲拡大（大将は無効）
sealed class GY26 : CardEffectBusyo { public GY26() => HasAsGeneral(UnitFlag.AttackRange).Shown(); }

// 大友宗麟：雨でも射撃、移動拡大（大将は無効）
sealed class GY27 : CardEffectBusyo
{
    public GY27()
    {
        OnDeploy(CutIn.Always);
        // Both flags go through one HasAsGeneral call and so obey the same rule about rank.
        HasAsGeneral(UnitFlag.IgnoreWeatherAttack, UnitFlag.MoveRange);
    }
}

// 大内義隆：特技と伝令で攻撃・行動が増減しない
sealed class GY28 : CardEffectBusyo
{
    /// <summary>
    /// Both accepts either fighter, so the unit gives up its own attack and action changes along
    /// with the foe's. The two flags are independent, and each needs its own Set.
    /// </summary>
    public GY28() => InCombat().Set(CombatFlag.DisableAttackBuff, Both).Set(CombatFlag.DisableActionBuff, Both);
}

// 宇喜多直家：隣の敵大将の兵力－２
sealed class GY29 : CardEffectBusyo { public GY29() => OnDeploy(CutIn.IfAny, () => Beside(Side.Foe, TAISYO)).Life(-2); }

// 吉岡妙林尼：敵１体はこのターン移動できない
sealed class GY30 : CardEffectBusyo { public GY30() => OnDeploy(CutIn.IfAny, () => Units(Side.Foe)).OneOfThem().Mark().Hold(move: 1); }

// 吉川元春：支援があれば攻撃＋２、先に攻撃
sealed class GY31 : CardEffectBusyo { public GY31() => InCombat(c => c.Me.CombatCorrect.AttackSupport > 0).Gain(attack: 2).StrikeFirst(); }

// 島津義弘：敵を越えて移動（大将は無効）
sealed class GY32 : CardEffectBusyo
{
    public GY32()
    {
        OnDeploy(CutIn.Always);
        HasAsGeneral(UnitFlag.ThroughEnemy);
    }
}

// 島津義弘：敵を越え移動範囲拡大（大将は無効）
sealed class GY33 : CardEffectBusyo
{
    public GY33()
    {
        OnDeploy(CutIn.Always);
        HasAsGeneral(UnitFlag.ThroughEnemy, UnitFlag.MoveRange);
    }
}

// 村上武吉：水上で攻撃力＋２
sealed class GY34 : CardEffectBusyo { public GY34() => InCombat(_ => SelfChara.IsOnWater).Gain(attack: 2); }

// 村上武吉：自軍は水軍になり、水上で攻撃力＋２
sealed class GY35 : CardEffectBusyo
{
    public GY35()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Units(Side.Own), Hook.AfterBusyoExeSkill).Flag(UnitFlag.Suigun);
        // Also covers combats this unit takes no part in. Me is then whichever of the side's units
        // is fighting, so the water test must ask c.Me.Character; SelfChara would test this unit's
        // cell instead.
        InEveryCombat(c => c.Me.Character.IsOnWater).Gain(attack: 2);
    }
}

// 鍋島直茂：相手と同じだけ攻撃力が増減する
sealed class GY36 : CardEffectBusyo { public GY36() => InCombat().Set(CombatFlag.SyncAttackBuff); }

// 柏木源藤：すべての鉄砲が雨でも射撃できる
sealed class GY37 : CardEffectBusyo
{
    public GY37()
    {
        OnDeploy(CutIn.Always);
        // Looked up again after movement, for matchlock units of both sides.
        Aura(() => Units(Side.Both, TEPPOU), Hook.AfterMove).Flag(UnitFlag.IgnoreWeatherAttack);
    }
}

// 毛利元就：敵大将はこのターン移動できない
sealed class GY38 : CardEffectBusyo { public GY38() => OnDeploy(CutIn.IfAny, () => Units(Side.Foe, TAISYO)).Mark().Hold(move: 1); }

// 毛利元就：敵大将は最後に行動／大将に攻撃＋２
sealed class GY39 : CardEffectBusyo
{
    public GY39()
    {
        OnDeploy(CutIn.Always);
        InCombat(c => c.Foe.IsTaisyo).Gain(attack: 2);
    }

    /// <summary>
    /// Runs the same step as the hook below, so a change to the reordering there applies here too.
    /// </summary>
    public override Task ActiveEffect() => AfterBusyoExeSkill();

    /// <summary>The other leader acts last, in each turn anew.</summary>
    public override Task AfterBusyoExeSkill()
    {
        // Changes the order shared by the whole battle. Units leaves out a leader that is dead or
        // that the card can't touch, and with an empty list nothing is moved.
        Units(Side.Foe, TAISYO).ForEach(Battle.BusyoOrder.ToBottom);
        return Task.CompletedTask;
    }
}

// 尼子経久：士気１５以上なら攻撃力＋２
sealed class GY40 : CardEffectBusyo { public GY40() => InCombat(_ => Player.Morale >= 15).Gain(attack: 2); }

// 奈多夫人：ほかの腰元１体を倒す
sealed class GY41 : CardEffectBusyo
{
    /// <summary>
    /// Without the filter the unit could be picked as its own victim. Ladies of the own side can be
    /// picked too. Kill shows nothing for units outside combat, so Mark is what points out the
    /// victim.
    /// </summary>
    public GY41() => OnDeploy(CutIn.IfAny, () => Units(Side.Both, KOSHIMOTO).Where(unit => unit != SelfChara)).OneOfThem().Mark().Kill();
}

// 長宗我部信親：回復しない／毎ターン、兵力－１
sealed class GY42 : CardEffectBusyo
{
    public GY42()
    {
        Has(UnitFlag.BanHeal);
        // Names the unit directly instead of going through Units, so the tests for living and
        // touchable units aren't applied to this list. The card doesn't show itself for the loss.
        OnTurnStart(() => [SelfChara]).Life(-1);
    }
}

// 立花誾千代：相手の地形補正を無効
sealed class GY43 : CardEffectBusyo { public GY43() => InCombat(c => c.Foe.CombatCorrect.DefenceTerrain != 0).Strip(Corrections.Terrain, Foe); }

// 島津義久：自軍が５体以上なら毎ターン３回復
sealed class GY44 : CardEffectBusyo { public GY44() => OnTurnStart(() => Player.CharacterCount >= 5 ? [SelfChara] : []).Life(3); }
