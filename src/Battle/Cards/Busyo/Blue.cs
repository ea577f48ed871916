using static Kiban.Config.CharacterType;

namespace Battle;

// 豊臣秀吉：天候を晴れにし、晴れ続ける
sealed class GU01 : CardEffectBusyo
{
    public GU01() => OnDeploy(CutIn.Always).Weather(WeatherType.SUNNY);

    internal override bool KeepsSun => true;
}

// 滝川一益：攻撃回数＋１
sealed class GU02 : CardEffectBusyo
{
    public GU02()
    {
        Has().Attacks(1);
        InCombat().Status(true);
    }
}

// 滝川一益：自身と隣で戦う鉄砲の攻撃回数＋１
sealed class GU03 : CardEffectBusyo
{
    public GU03()
    {
        OnDeploy(CutIn.Always);
        Has().Attacks(1);
        InCombat().Status(true);
        InEveryCombat().Attacks(1, (_, side) => side.Type == TEPPOU && FightsBeside(side));
    }
}

// 前田慶次：大将・腰元以外から被害なし
sealed class GU04 : CardEffectBusyo { public GU04() => InCombat(c => c.Foe.Type is not (TAISYO or KOSHIMOTO)).Unhurt(); }

// 蒲生氏郷：支援も隊列もなければ防御力＋２
sealed class GU05 : CardEffectBusyo { public GU05() => InCombat(c => !c.Me.IsSupported).Gain(defence: 2); }

// 丹羽長秀：防御力＋１
sealed class GU06 : CardEffectBusyo { public GU06() => InCombat().Gain(defence: 1); }

// 丹羽長秀：自身と隣で戦う味方の防御力＋１
sealed class GU07 : CardEffectBusyo
{
    public GU07()
    {
        OnDeploy(CutIn.Always);
        InEveryCombat(c => IsSelf(c.Me) || FightsBeside(c.Me)).Gain(defence: 1);
    }
}

// 佐久間盛政：先に攻撃する／手札を１枚捨てる
sealed class GU08 : CardEffectBusyo
{
    public GU08()
    {
        OnDeploy(CutIn.Always).Discard(Side.Own, 1);
        InCombat().StrikeFirst();
    }
}

// 簗田政綱：視界＋１
sealed class GU09 : CardEffectBusyo { public GU09() => Has().Vision(1); }

// 豊臣秀長：支援と隊列の補正２倍
sealed class GU10 : CardEffectBusyo { public GU10() => InCombat(c => c.Me.IsSupported).Double(Corrections.Company); }

// 豊臣秀長：自身と隣の足軽の支援・隊列２倍
sealed class GU11 : CardEffectBusyo
{
    public GU11()
    {
        OnDeploy(CutIn.Always);
        InEveryCombat().Double(Corrections.Company, (_, side) => side.IsSupported && (IsSelf(side) || side.Type == ASHIGARU && FightsBeside(side)));
    }
}

// 平手政秀：倒れた時、大将の行動力＋２
sealed class GU12 : CardEffectBusyo
{
    public GU12() => AfterFight(CutIn.Always, c => c.Me.IsDead && !c.Me.IsTaisyo, _ => Units(Side.Own, TAISYO)).Buff(action: 2);
}

// 柴田勝家：撃破で士気＋２／倒れると全手札を捨てる
sealed class GU13 : CardEffectBusyo
{
    public GU13()
    {
        AfterFight(CutIn.Always, c => c.IsWon).Morale(Side.Own, 2);
        AfterFight(CutIn.Always, c => c.Me.IsDead).DiscardAll(Side.Own);
    }
}

// 柴田勝家：相手を倒すと士気＋２
sealed class GU14 : CardEffectBusyo { public GU14() => AfterFight(CutIn.Always, c => c.IsWon).Morale(Side.Own, 2); }

// 竹中半兵衛：山札から計略・反計２枚を手札に
sealed class GU15 : CardEffectBusyo { public GU15() => OnDeploy(CutIn.Always).Search(IsKeiryaku, 2); }

// 橋本一巴：雨・雷雨でも射撃できる
sealed class GU16 : CardEffectBusyo { public GU16() => Has(UnitFlag.IgnoreWeatherAttack); }

// 寧々：毎ターン、隣の味方を１回復
sealed class GU17 : CardEffectBusyo { public GU17() => OnTurnStart(() => Beside(Side.Own)).Life(1); }

// 蜂須賀小六：夜や霧も見通す／夜は先に攻撃する
sealed class GU18 : CardEffectBusyo
{
    public GU18()
    {
        Has(UnitFlag.IgnoreWeatherTime);
        InCombat(_ => IsNight).StrikeFirst();
    }
}

// 明智光秀：敵軍の支援と隊列を無効
sealed class GU19 : CardEffectBusyo
{
    public GU19()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Units(Side.Foe), Hook.Execution, Hook.AfterBusyoExeSkill).Flag(UnitFlag.DisableSupport, UnitFlag.DisableFormation);
    }
}

// 黒田官兵衛：相手の伝令を打ち消す
sealed class GU20 : CardEffectBusyo { public GU20() => InCombat().Set(CombatFlag.CancelDenrei, Foe); }

// 黒田官兵衛：相手は伝令を使えない
sealed class GU21 : CardEffectBusyo
{
    public GU21()
    {
        OnDeploy(CutIn.Always);
        While(() => Player.Foe.BanDenrei.Add(this), () => Player.Foe.BanDenrei.Remove(this));
    }
}

// 織田信長：夜は被害を受けない
sealed class GU22 : CardEffectBusyo { public GU22() => InCombat(_ => IsNight).Unhurt(); }

// 織田信長：常に夜／夜は攻撃力・防御力＋２
sealed class GU23 : CardEffectBusyo
{
    public GU23()
    {
        HoldTime(TimeType.NIGHT);
        InCombat(_ => IsNight).Gain(attack: 2, defence: 2);
        OnDeploy(CutIn.Always);
    }
}

// 大島光義：視界＋１／櫓の上では先に攻撃
sealed class GU24 : CardEffectBusyo
{
    public GU24()
    {
        Has().Vision(1);
        InCombat(_ => SelfChara.Terrain == TerrainType.SCAFFOLD).StrikeFirst();
    }
}

// 荒木村重：倒れると手札に戻り士気－２
sealed class GU25 : CardEffectBusyo
{
    public GU25() => AfterFight(CutIn.Always, c => c.Me.IsDead && !c.Me.IsTaisyo).Does(ComeBack);

    /// <summary>Its card is drawn again, at the price of morale.</summary>
    private async Task ComeBack()
    {
        SelfChara.ToGrave = false;
        await DrawThese(SelfChara.Owner, [SelfChara.Card]);
        await SelfChara.Owner.DecreaseMorale(2);
        await DiscardToLimit(SelfChara.Owner);
    }
}

// 織田信雄：攻撃力が－２～＋２で変わる
sealed class GU26 : CardEffectBusyo
{
    public GU26()
    {
        InCombat();
        InCombatPer(_ => Mood()).Gain(attack: 1);
    }

    private int Mood()
    {
        var value = Battle.Random.Range(0, 2);
        return Battle.Random.Range(0, 1) == 0 ? -value : value;
    }
}

// 大谷吉継：被害の半分を相手に返す
sealed class GU27 : CardEffectBusyo
{
    public GU27()
    {
        Has().Reflect(50);
        InCombat();
    }
}

// 大谷吉継：被害をすべて返す／毎ターン－１
sealed class GU28 : CardEffectBusyo
{
    public GU28()
    {
        Has().Reflect(100);
        InCombat();
        OnTurnEnd(() => [SelfChara]).Life(-1);
    }
}

// 石田三成：両軍の支援と隊列を２倍
sealed class GU29 : CardEffectBusyo
{
    public GU29()
    {
        OnDeploy(CutIn.Always);
        InEveryCombat().Double(Corrections.Company, (_, side) => side.IsSupported);
    }
}

// 宮部継潤：毎ターン、大将以外の全武将－１
sealed class GU30 : CardEffectBusyo
{
    public GU30()
    {
        OnDeploy(CutIn.Always);
        OnTurnEnd(() => Units(Side.Both).Where(unit => !unit.IsTaisyo)).Life(-1);
    }
}

// 織田有楽斎：使った計略が戻る／生還で手札へ
sealed class GU31 : CardKeeper
{
    public GU31() => OnDeploy(CutIn.Always);

    /// <summary>Holds the stratagems of its side until the next ones come.</summary>
    public override Task AfterBusyoExeSkill()
    {
        LetGo();
        Keep(Battle.KeiryakuQueue.All.FindAll(keiryaku => keiryaku.Player == Player));
        return Task.CompletedTask;
    }

    public override async Task TurnEnd()
    {
        if (!IsNew) return;
        await IntoHand(keiryaku => !keiryaku.Canceled);
        LetGo();
    }

    /// <summary>Who survives goes home.</summary>
    public override async Task AfterCombat()
    {
        LetGo();
        if (SelfChara.IsDead || SelfChara.IsTaisyo) return;
        await UseCardAnim();
        await ReturnHand([SelfChara]);
    }
}

// 前田利家：兵力が減っていれば攻撃力＋２
sealed class GU32 : CardEffectBusyo { public GU32() => InCombat(c => c.Me.Life < c.Me.Character.MaxLife).Gain(attack: 2); }

// 島左近：隣の石田三成の攻撃・防御＋１
sealed class GU33 : CardEffectBusyo
{
    public GU33() => InOthersCombats(_ => IsBeside("GU-29")).Gain(attack: 1, defence: 1, to: (_, side) => side.Is("GU-29"));
}

// 福島正則：手札を２枚捨てる
sealed class GU34 : CardEffectBusyo { public GU34() => OnDeploy(CutIn.IfAny).Discard(Side.Own, 2); }

// 山内一豊：隣の敵１体を１ターン寝返らせる
sealed class GU35 : CardEffectBusyo
{
    /// <summary>Until the turn is over.</summary>
    public GU35() => OnDeploy(CutIn.IfAny, () => HasRoom ? Beside(Side.Foe).Where(unit => !unit.IsTaisyo) : [])
        .OneOfThem().Mark().ToUnits(units => units[0].Betrayal(1));
}

// 松井友閑：「和議の使者」を手札に加える
sealed class GU36 : CardKeeper
{
    public GU36() => InCombat();

    public override Task CombatClearance()
    {
        if (SelfChara.SkillActiveAlive) Keep(Battle.Combat.DenreiList.FindAll(denrei => denrei.Card.CardNumber == "MU-09"));
        return Task.CompletedTask;
    }

    public override Task TurnEnd() => IntoHand();
}

// 河尻秀隆：隣の騎馬の移動範囲拡大
sealed class GU37 : CardEffectBusyo
{
    public GU37()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Beside(Side.Own, KIHEI), Hook.AfterMove).Flag(UnitFlag.MoveRange);
    }
}

// 堀秀政：隣の味方の行動力＋１
sealed class GU38 : CardEffectBusyo
{
    public GU38()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Beside(Side.Own), Hook.AfterMove).Action(1);
    }
}

// 堀秀政：隣の味方の武力・行動力＋１
sealed class GU39 : CardEffectBusyo
{
    public GU39()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Beside(Side.Own), Hook.AfterMove).Power(1).Action(1);
    }
}

// 加藤清正：生き残ると戦ったマスの防御力＋１
sealed class GU40 : CardEffectBusyo { public GU40() => AfterFight(CutIn.Always, c => !c.Me.IsDead).Does(() => Fortify(1)); }

// 仙石秀久：敵を越えて移動できる
sealed class GU41 : CardEffectBusyo { public GU41() => Has(UnitFlag.ThroughEnemy).Shown(); }

// 佐久間信盛：すべての僧兵の兵力－２
sealed class GU42 : CardEffectBusyo { public GU42() => OnDeploy(CutIn.Always, () => Units(Side.Both, SOUHEI)).Life(-2); }

// 高山右近：隣の切支丹の武力＋１
sealed class GU43 : CardEffectBusyo { public GU43() => OnDeploy(CutIn.IfAny, () => Beside(Side.Both).Where(unit => unit.IsChristian)).Buff(power: 1); }

// 森長可：支援・隊列のある相手に攻撃回数＋１
sealed class GU44 : CardEffectBusyo { public GU44() => InCombat(c => c.Foe.IsSupported).Attacks(1); }

// 九鬼嘉隆：登場ターンは攻撃されない
sealed class GU45 : CardEffectBusyo
{
    public GU45() => Aura(() => IsNew ? [SelfChara] : [], Hook.Execution, Hook.TurnStart).Flag(UnitFlag.InvalidAttackTarget).Shown();
}

// お市の方：隣の敵は移動も攻撃もできない
sealed class GU46 : CardEffectBusyo { public GU46() => OnDeploy(CutIn.Always, () => Beside(Side.Foe)).Hold(move: 1, attack: 1); }

// 毛利新介：支援も隊列もなければ両者攻撃力＋２
sealed class GU47 : CardEffectBusyo { public GU47() => InCombat(c => !c.Me.IsSupported).Gain(attack: 2, to: Both); }

// 小西行長：山札から切支丹１枚を手札に
sealed class GU48 : CardEffectBusyo { public GU48() => OnDeploy(CutIn.Always).Search(card => card.christian_flag == 1, 1); }

// 細川ガラシャ：自軍の大将を切支丹として扱う
sealed class GU49 : CardEffectBusyo
{
    public GU49() => Aura(() => Units(Side.Own, TAISYO), Hook.BeforeTactics).Flag(UnitFlag.Christian).FromBeginning().Shown();
}
