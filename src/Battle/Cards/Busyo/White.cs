/*
 * Declares what each general numbered GW does in battle, one class to a card. A constructor
 * usually changes nothing itself: words such as InCombat, OnDeploy and Aura add an ability to the
 * card's list, and the calls chained to a word shape that one ability. Conditions and unit lists
 * are lambdas, so they read the weather, the neighbours or the fighters when the ability's moment
 * comes, not when the card is built. Two words in one constructor make two independent abilities,
 * each with its own condition and moment. Where the words don't suffice, a class overrides a hook
 * or property, or hands a method to Does.
 */
using static Kiban.Config.CharacterType;

namespace Battle;

// 足利義輝：細川藤孝が隣なら先に攻撃する
sealed class GW01 : CardEffectBusyo { public GW01() => InCombat(_ => IsBeside("GW-08", "GW-09")).StrikeFirst(); }

// 足利義輝：細川藤孝が隣なら相手の補正と特技無効
sealed class GW02 : CardEffectBusyo
{
    /// <summary>
    /// Both effects hang on the one neighbour condition, since they are chained to the same
    /// InCombat. It is checked before the messengers act, so the foe's skills are banned by then.
    /// c.Foe is the opposing fighter, while the bare Foe is the test that picks whose corrections
    /// are stripped.
    /// </summary>
    public GW02() => InCombat(_ => IsBeside("GW-08", "GW-09")).BanSkills(c => [c.Foe.Character], Duration.CombatOrSkill).Strip(Corrections.All, Foe);
}

// 三好長逸：三人衆が揃えば防御力＋２
sealed class GW03 : CardEffectBusyo { public GW03() => InEveryCombat(_ => TrioOnField()).Gain(defence: 2, to: Trio); }

// 三好長慶：支援・隊列のある相手に攻撃力＋２
sealed class GW04 : CardEffectBusyo { public GW04() => InCombat(c => c.Foe.IsSupported).Gain(attack: 2); }

// 三好宗渭：三人衆が揃えば攻撃力＋２
sealed class GW05 : CardEffectBusyo { public GW05() => InEveryCombat(_ => TrioOnField()).Gain(attack: 2, to: Trio); }

// 岩成友通：三人衆が揃えば行動力＋２
sealed class GW06 : CardEffectBusyo { public GW06() => InEveryCombat(_ => TrioOnField()).Gain(action: 2, to: Trio); }

// 石川五右衛門：相手の手札を１枚捨てさせる
sealed class GW07 : CardEffectBusyo { public GW07() => OnDeploy(CutIn.Always).Discard(Side.Foe, 1); }

// 細川藤孝：足利義輝が隣なら攻撃・防御＋１
sealed class GW08 : CardEffectBusyo { public GW08() => InCombat(_ => IsBeside("GW-01", "GW-02")).Gain(attack: 1, defence: 1); }

// 細川藤孝：足利義輝が隣なら被害なし
sealed class GW09 : CardEffectBusyo { public GW09() => InCombat(_ => IsBeside("GW-01", "GW-02")).Unhurt(); }

// 三好実休：倒れると士気－２
sealed class GW10 : CardEffectBusyo { public GW10() => AfterFight(CutIn.Always, c => c.Me.IsDead).Morale(Side.Own, -2); }

// 十河一存：倒れると手札を１枚捨てる
sealed class GW11 : CardEffectBusyo { public GW11() => AfterFight(CutIn.IfAny, c => c.Me.IsDead).Discard(Side.Own, 1); }

// 筒井順慶：相手より弱いと攻撃力－３
sealed class GW12 : CardEffectBusyo { public GW12() => InCombat(c => c.Me.Attack < c.Foe.Attack).Lose(attack: 3); }

// 佐々木小次郎：支援も隊列もない相手に攻撃力＋２
sealed class GW13 : CardEffectBusyo { public GW13() => InCombat(c => !c.Foe.IsSupported).Gain(attack: 2); }

// 林崎甚助：必ず先に攻撃する
sealed class GW14 : CardEffectBusyo { public GW14() => InCombat().StrikeFirst(); }

// 宮本武蔵：レア以上に攻撃力・行動力＋２
sealed class GW15 : CardEffectBusyo { public GW15() => InCombat(c => IsRare(c.Foe.Card)).Gain(attack: 2, action: 2); }

// 宮本武蔵：レア以上に攻撃力・行動力＋３
sealed class GW16 : CardEffectBusyo { public GW16() => InCombat(c => IsRare(c.Foe.Card)).Gain(attack: 3, action: 3); }

// 近衛前久：山札から伝令１枚を手札に
sealed class GW17 : CardEffectBusyo { public GW17() => OnDeploy(CutIn.Always).Search(IsDenrei, 1); }

// 小野お通：使った伝令を手札に戻す
sealed class GW18 : CardEffectBusyo
{
    /// <summary>
    /// An InCombat without more lets the card show itself before the messengers; the real work
    /// waits for AfterCombat, when it is known which messengers were used and whether the unit
    /// lived.
    /// </summary>
    public GW18() => InCombat();

    /// <summary>If it fell, the messengers only go back onto the draw pile.</summary>
    public override async Task AfterCombat()
    {
        // Survival decides where the cards go: into the hand if the unit lives, onto the draw pile
        // if it fell. The return below keeps the two ways apart, as a messenger can be taken just
        // once.
        if (!SelfChara.IsDead)
        {
            // Does nothing when no messenger can be taken. Otherwise the cards go onto the draw
            // pile and are drawn from there, two messengers meaning two draws, and the hand then
            // discards down to its limit.
            await BringDenreiBack();
            return;
        }
        // TakeDenrei marks the messengers as returned and keeps them from the discard pile before
        // they are laid here, so another card can't take them again. Cancelled ones are left out.
        // Laid one after another, the last in the list ends on top.
        foreach (var card in TakeDenrei(Player)) Player.Deck.PutOnTop(card);
        await Player.ShowMorale();
    }
}

// 塙団右衛門：後攻だと攻撃力－３
sealed class GW19 : CardEffectBusyo { public GW19() => InCombat(c => !c.Me.IsFirst).Lose(attack: 3); }

// 柳生石舟斎：相手は伝令を使えない
sealed class GW20 : CardEffectBusyo { public GW20() => InCombat().BanDenrei(Foe); }

// 伊東一刀斎：晴れなら先に攻撃する
sealed class GW21 : CardEffectBusyo { public GW21() => InCombat(_ => Battle.CurrentWeather == WeatherType.SUNNY).StrikeFirst(); }

// 後藤又兵衛：支援も隊列もなければ攻撃力＋２
sealed class GW22 : CardEffectBusyo { public GW22() => InCombat(c => !c.Me.IsSupported).Gain(attack: 2); }

// 松永久秀：倒れると隣の武将をすべて倒す
sealed class GW24 : CardEffectBusyo
{
    /// <summary>Shows itself for those who fell with it, too.</summary>
    public GW24() => AfterFight(CutIn.IfAny, c => c.Me.IsDead, _ => SelfChara.GetSide(Side.Both).Where(unit => !unit.IsTaisyo)).Kill();
}

// 出雲阿国：隣の腰元１体につき攻撃・行動＋１
sealed class GW25 : CardEffectBusyo { public GW25() => InCombatPer(_ => Beside(Side.Both, KOSHIMOTO).Count).Gain(attack: 1, action: 1); }

// 春日局：すべての腰元の武力・行動力＋１
sealed class GW26 : CardEffectBusyo
{
    public GW26()
    {
        // Has no deed chained to it, so it changes no unit; it is there for the card's cut-in when
        // played. The lasting effect is the Aura below.
        OnDeploy(CutIn.Always);
        // The list is looked up again at both hooks, so units that arrive later can be included.
        // Units skips the dead and those the card can't touch. Nothing here excludes this unit or
        // the enemy's side.
        Aura(() => Units(Side.Both, KOSHIMOTO), Hook.Execution, Hook.AfterBusyoExeSkill).Power(1).Action(1).Growing();
    }
}

// 宝蔵院胤栄：戦闘開始時、相手の兵力－１
sealed class GW27 : CardEffectBusyo { public GW27() => InCombat().Life(-1, Foe); }

// 宝蔵院胤栄：戦闘開始時、相手の兵力－２
sealed class GW28 : CardEffectBusyo { public GW28() => InCombat().Life(-2, Foe); }

// 富田勢源：夜なら先に攻撃する
sealed class GW29 : CardEffectBusyo { public GW29() => InCombat(_ => IsNight).StrikeFirst(); }

// 上泉信綱：相手より弱い時、攻撃力＋２
sealed class GW30 : CardEffectBusyo { public GW30() => InCombat(c => c.Me.Attack < c.Foe.Attack).Gain(attack: 2); }

// 木村重成：倒れた時、相手の兵力－３
sealed class GW31 : CardEffectBusyo { public GW31() => AfterFight(CutIn.Always, c => c.Me.IsDead, c => [c.Foe.Character]).Life(-3); }

// 木村重成：倒れた時、相手の武将も倒す
sealed class GW32 : CardEffectBusyo { public GW32() => AfterFight(CutIn.Always, c => c.Me.IsDead && !c.Foe.IsTaisyo, c => [c.Foe.Character]).Kill(); }

// 塚原卜伝：両軍に支援も隊列もなければ被害なし
sealed class GW33 : CardEffectBusyo { public GW33() => InCombat(c => !c.Me.IsSupported && !c.Foe.IsSupported).Unhurt(); }

// 稲富祐直：鉄砲から被害を受けない
sealed class GW34 : CardEffectBusyo { public GW34() => InCombat(c => c.Foe.Type == TEPPOU).Unhurt(); }

// 六角承禎：相手より弱いと攻撃力－２
sealed class GW35 : CardEffectBusyo { public GW35() => InCombat(c => c.Me.Attack < c.Foe.Attack).Lose(attack: 2); }

// 雑賀孫市：白以外の武将に攻撃力＋２
sealed class GW36 : CardEffectBusyo { public GW36() => InCombat(c => !c.Foe.Is("GW")).Gain(attack: 2); }

// 雑賀孫市：白以外に攻撃力＋２、先に攻撃
sealed class GW37 : CardEffectBusyo { public GW37() => InCombat(c => !c.Foe.Is("GW")).Gain(attack: 2).StrikeFirst(); }

// 加藤段蔵：相手が伝令を使うと攻撃・防御＋２
sealed class GW38 : CardEffectBusyo
{
    public GW38()
    {
        InCombat();
        // Needs the later hook of InAttack: whether the foe uses a messenger isn't settled until
        // the messengers have had their turn. The bare InCombat above shows the card before that.
        InAttack(c => c.Foe.IsUseDenrei).Gain(attack: 2, defence: 2);
    }
}

// 可児才蔵：弓・鉄砲より先に攻撃する
sealed class GW39 : CardEffectBusyo { public GW39() => InCombat(c => c.Foe.Character.IsShooter).StrikeFirst(); }

// 小幡景憲：山札から計略・反計１枚を手札に
sealed class GW40 : CardEffectBusyo { public GW40() => OnDeploy(CutIn.Always).Search(IsKeiryaku, 1); }

// 果心居士：このターン、全武将は攻撃できない
sealed class GW41 : CardEffectBusyo { public GW41() => OnDeploy(CutIn.Always, () => Units(Side.Both)).Hold(attack: 1); }

// 三浦按針：攻撃範囲拡大（大将は無効）
sealed class GW42 : CardEffectBusyo
{
    public GW42() => HasAsGeneral(UnitFlag.AttackRange).Shown();

    /// <summary>
    /// A fixed answer that looks at neither rank nor skill, unlike the flag in the constructor,
    /// which is given through HasAsGeneral. A change to one doesn't alter the other.
    /// </summary>
    internal override bool IsGunnerLike => true;
}

// 百地丹波：隠密、攻撃範囲拡大
sealed class GW43 : CardEffectBusyo
{
    public GW43()
    {
        Has(UnitFlag.Stealth);
        // Kept apart from Stealth above, because this flag is bound to the unit's rank by
        // HasAsGeneral and Stealth is not.
        HasAsGeneral(UnitFlag.AttackRange).Shown();
    }

    internal override bool IsGunnerLike => true;
}

// 薄田兼相：足軽より先に攻撃する
sealed class GW44 : CardEffectBusyo { public GW44() => InCombat(c => c.Foe.Type == ASHIGARU).StrikeFirst(); }

// 足利義昭：白の武将から被害を受けない
sealed class GW45 : CardEffectBusyo { public GW45() => InCombat(c => c.Foe.Is("GW")).Unhurt(); }

// 北畠具教：コモンの武将に攻撃力＋２
sealed class GW46 : CardEffectBusyo { public GW46() => InCombat(c => IsCommon(c.Foe.Card)).Gain(attack: 2); }

// 中井正清：このマスの防御力＋２
sealed class GW47 : CardEffectBusyo { public GW47() => OnDeploy(CutIn.Always).Does(() => Fortify(2)); }

// 賀茂在昌：視界が天候と時刻に左右されない
sealed class GW48 : CardEffectBusyo { public GW48() => Has(UnitFlag.IgnoreWeatherTime); }

// 多羅尾光俊：夜の間、自軍の武力＋１
sealed class GW49 : CardEffectBusyo
{
    public GW49()
    {
        OnDeploy(CutIn.Always);
        // By day the lambda yields an empty list, so nobody holds the bonus; by night it yields
        // the side's living units. TurnStart is among the renewal moments because the time of day
        // can change between turns without a card being played.
        Aura(() => IsNight ? Units(Side.Own) : [], Hook.Execution, Hook.TurnStart, Hook.AfterBusyoExeSkill).Power(1);
    }
}

// 杉谷善住坊：兵力で劣ると先に攻撃する
sealed class GW50 : CardEffectBusyo { public GW50() => InCombat(c => c.Me.Life < c.Foe.Life).StrikeFirst(); }

// 沢庵宗彭：戦闘中、ほかの武将の特技を無効
sealed class GW51 : CardEffectBusyo
{
    /// <summary>
    /// Reaches bystanders of both sides as well as the opponent. The unit itself must be filtered
    /// out, or it would ban the very skill that does this.
    /// </summary>
    public GW51() => InCombat().BanSkills(_ => Units(Side.Both).Where(unit => unit != SelfChara), Duration.WholeCombat);
}

// 土御門久脩：夜や霧も見通す／夜は攻撃・防御＋１
sealed class GW52 : CardEffectBusyo
{
    public GW52()
    {
        Has(UnitFlag.IgnoreWeatherTime);
        // The night condition belongs to this bonus alone; the flag above is held by day too.
        // Night is checked before each of the unit's own combats.
        InCombat(_ => IsNight).Gain(attack: 1, defence: 1);
    }
}

// 下間頼廉：騎馬に防御力＋２
sealed class GW53 : CardEffectBusyo { public GW53() => InCombat(c => c.Foe.Type == KIHEI).Gain(defence: 2); }

// 千利休：相手に先攻を譲る
sealed class GW54 : CardEffectBusyo { public GW54() => InCombat().YieldFirst(); }

// 千利休：先攻を譲る／忍者・僧兵・腰元から被害なし
sealed class GW55 : CardEffectBusyo
{
    public GW55()
    {
        InCombat().YieldFirst();
        // A separate InCombat, so that its type condition doesn't touch the yielding above, which
        // applies against any foe. Chained to the first one, Unhurt would lose the condition.
        InCombat(c => c.Foe.Type is NINJA or SOUHEI or KOSHIMOTO).Unhurt();
    }
}

// 斎藤道三：このターン、行動順を逆にする
sealed class GW56 : CardEffectBusyo
{
    public GW56() => OnDeploy(CutIn.Always).Does(ReverseOrder);

    /// <summary>For this turn.</summary>
    private Task ReverseOrder()
    {
        // Takes the larger value so that a longer reversal already running isn't cut short: 0
        // becomes 1, while 3 stays 3. A second such card in the same turn leaves 1 at 1 and so
        // doesn't turn the order back.
        Battle.BusyoOrder.ReverseTurn = Math.Max(Battle.BusyoOrder.ReverseTurn, 1);
        return Task.CompletedTask;
    }
}

// 斎藤道三：行動順を逆にする
sealed class GW57 : CardEffectBusyo
{
    public GW57()
    {
        // On and off must name the same Source, so that switching this skill off takes out its own
        // entry and leaves those of other cards in place.
        While(() => Battle.BusyoOrder.ReverseList.Add(Source), () => Battle.BusyoOrder.ReverseList.Remove(Source));
        OnDeploy(CutIn.Always);
    }
}

// 本願寺顕如：両軍の大将の兵力－２
sealed class GW58 : CardEffectBusyo { public GW58() => OnDeploy(CutIn.IfAny, () => Units(Side.Both, TAISYO)).Life(-2); }

// 明石全登：自軍の切支丹の武力＋１
sealed class GW59 : CardEffectBusyo
{
    public GW59()
    {
        OnDeploy(CutIn.Always);
        // Christians is asked again after movement, so the bonus follows the units that qualify at
        // that moment and not a list fixed when the card was played.
        Aura(() => Christians(Side.Own), Hook.AfterMove).Power(1);
    }
}

// 明石全登：自軍の切支丹の武力・行動力＋１
sealed class GW60 : CardEffectBusyo
{
    public GW60()
    {
        OnDeploy(CutIn.Always);
        // Power and Action share one Aura and therefore one list of units; whoever gains or loses
        // the one does so with the other.
        Aura(() => Christians(Side.Own), Hook.AfterMove).Power(1).Action(1);
    }
}

// 朝山日乗：すべての切支丹の兵力－２
sealed class GW61 : CardEffectBusyo { public GW61() => OnDeploy(CutIn.Always, () => Christians(Side.Both)).Life(-2); }

// 木食応其：毎ターン、すべての僧兵を１回復
sealed class GW62 : CardEffectBusyo { public GW62() => OnTurnStart(() => Units(Side.Both, SOUHEI)).Life(1); }

// 木食応其：僧兵の武力＋１、毎ターン１回復
sealed class GW63 : CardEffectBusyo
{
    public GW63()
    {
        OnDeploy(CutIn.Always);
        // Covers the monks of both sides, so the enemy's gain as well.
        Aura(() => Units(Side.Both, SOUHEI), Hook.Execution, Hook.AfterBusyoExeSkill).Power(1);
        // Independent of the Aura: the monks are looked up afresh at each turn's start, and the
        // card doesn't show itself for it, since OnTurnStart uses CutIn.Never.
        OnTurnStart(() => Units(Side.Both, SOUHEI)).Life(1);
    }
}
