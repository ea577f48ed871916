using static Kiban.Config.CharacterType;

namespace Battle;

// 武田信玄：移動していなければ防御力＋２
sealed class GR01 : CardEffectBusyo { public GR01() => InCombat(_ => !SelfChara.IsMoved).Gain(defence: 2); }

// 武田勝頼：登場ターンに移動と攻撃ができる
sealed class GR02 : CardEffectBusyo
{
    public GR02() => Aura(() => IsNew ? [SelfChara] : [], Hook.Execution).Flag(UnitFlag.SetTurnMove, UnitFlag.SetTurnAttack).Shown();
}

// 武田勝頼：両軍とも登場ターンに行動できる
sealed class GR03 : CardEffectBusyo
{
    public GR03()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Units(Side.Both).Where(unit => unit.SetTurn == Battle.CurrentTurn), Hook.BeforeTactics).Flag(UnitFlag.SetTurnMove, UnitFlag.SetTurnAttack);
    }
}

// 武田信虎：自軍の大将の兵力－２
sealed class GR04 : CardEffectBusyo { public GR04() => OnDeploy(CutIn.Always, () => Units(Side.Own, TAISYO)).Life(-2); }

// 真田昌幸：相手の手札の伝令を奪って使う
sealed class GR05 : CardEffectBusyo { public GR05() => At(Hook.BeforeCombat, CutIn.Always).Does(StealDenrei); }

// 諏訪頼忠：天候を雨にする
sealed class GR06 : CardEffectBusyo { public GR06() => OnDeploy(CutIn.Always).Weather(WeatherType.RAINY); }

// 高坂昌信：２分の１で戦闘を中止する
sealed class GR07 : CardEffectBusyo { public GR07() => InCombat(_ => Battle.Random.Get() % 2 == 0).CallOff(); }

// 山本勘助：相手の防御補正を逆転させる
sealed class GR08 : CardEffectBusyo { public GR08() => InCombat(c => c.Foe.DefenceCorrect != 0).ReverseDefence(Foe); }

// 山県昌景：このターン、自軍が先に攻撃する
sealed class GR09 : CardEffectBusyo
{
    public GR09()
    {
        OnDeploy(CutIn.Always);
        InEveryCombat(_ => IsNew).StrikeFirst(duration: Duration.ForGood);
    }
}

// 山県昌景：自軍は必ず先に攻撃する
sealed class GR10 : CardEffectBusyo
{
    public GR10()
    {
        OnDeploy(CutIn.Always);
        InEveryCombat().StrikeFirst();
    }
}

// 飯富虎昌：必ず先に攻撃する
sealed class GR11 : CardEffectBusyo { public GR11() => InCombat().StrikeFirst(); }

// 内藤昌豊：後攻の騎馬が先に攻撃する
sealed class GR12 : CardEffectBusyo
{
    public GR12()
    {
        OnDeploy(CutIn.Always);
        InEveryCombat().StrikeFirst((_, side) => side.Type == KIHEI);
    }
}

// 秋山虎繁：足軽に攻撃力＋２
sealed class GR13 : CardEffectBusyo { public GR13() => InCombat(c => c.Foe.Type == ASHIGARU).Gain(attack: 2); }

// 秋山虎繁：足軽に攻撃力＋２、先に攻撃する
sealed class GR14 : CardEffectBusyo { public GR14() => InCombat(c => c.Foe.Type == ASHIGARU).Gain(attack: 2).StrikeFirst(); }

// 真田信之：防御力＋１
sealed class GR15 : CardEffectBusyo { public GR15() => InCombat().Gain(defence: 1); }

// 板垣信方：倒れた時、相手の手札を１枚捨てる
sealed class GR16 : CardEffectBusyo { public GR16() => AfterFight(CutIn.IfAny, c => c.Me.IsDead).Discard(Side.Foe, 1); }

// 出浦盛清：隠密、視界＋１
sealed class GR17 : CardEffectBusyo { public GR17() => Has(UnitFlag.Stealth).Vision(1); }

// 真田幸村：大将に攻撃力＋３、先に攻撃する
sealed class GR18 : CardEffectBusyo { public GR18() => InCombat(c => c.Foe.IsTaisyo).Gain(attack: 3).StrikeFirst(); }

// 武田信繁：隊列の補正があれば攻撃力＋２
sealed class GR19 : CardEffectBusyo { public GR19() => InCombat(c => c.Me.HasFormation).Gain(attack: 2); }

// 武田信繁：隊列の補正があれば攻撃力＋４
sealed class GR20 : CardEffectBusyo { public GR20() => InCombat(c => c.Me.HasFormation).Gain(attack: 4); }

// 曽根昌世：相手が伝令を使うと攻撃力＋２
sealed class GR21 : CardEffectBusyo
{
    public GR21()
    {
        InCombat();
        InAttack(c => c.Foe.IsUseDenrei).Gain(attack: 2);
    }
}

// 武田信廉：相手と攻撃力を入れ替える
sealed class GR22 : CardEffectBusyo
{
    public GR22()
    {
        InCombat().SettleAttack(Both);
        InCombatPer(c => c.Foe.Attack - c.Me.Attack).Gain(attack: 1).Lose(attack: 1, to: Foe);
    }
}

// 武田信廉：相手より弱い時、武力を入れ替える
sealed class GR23 : CardEffectBusyo
{
    public GR23() => InCombat(c => c.Me.Attack < c.Foe.Attack)
        .SettleAttack(Both, Duration.ForGood).Does(_ => Exchange(), Exchange).Status(true).Status(false, Foe);

    /// <summary>Power for the rest of the battle, and for this combat what is added to it.</summary>
    private Task Exchange()
    {
        var (me, foe) = Fight;
        var (power, mine, foes) = (me.Character.Power, me.AttackCorrect, foe.AttackCorrect);
        me.Character.SetPower(foe.Character.Power);
        foe.Character.SetPower(power);
        // Step by step, because a foe that follows this side's attack follows each of them.
        me.AddAttack(-mine);
        foe.AddAttack(-foe.AttackCorrect);
        me.AddAttack(foes);
        foe.AddAttack(mine);
        return Battle.Combat.ShowNumbers();
    }
}

// 真田信綱：騎馬に攻撃力・防御力＋２
sealed class GR24 : CardEffectBusyo { public GR24() => InCombat(c => c.Foe.Type == KIHEI).Gain(attack: 2, defence: 2); }

// 原虎胤：隣の敵の武力－２
sealed class GR25 : CardEffectBusyo
{
    public GR25()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Beside(Side.Foe), Hook.AfterMove).Power(-2);
    }
}

// 原昌胤：このマスの防御力＋２
sealed class GR26 : CardEffectBusyo { public GR26() => OnDeploy(CutIn.Always).Does(() => Fortify(2)); }

// 小松姫：男性武将に攻撃力＋２、先に攻撃
sealed class GR27 : CardEffectBusyo { public GR27() => InCombat(c => c.Foe.Card.sex == 0).Gain(attack: 2).StrikeFirst(); }

// 小山田信茂：相手が伝令を使うと兵力－２
sealed class GR28 : CardEffectBusyo
{
    public GR28()
    {
        InCombat();
        InAttack(c => c.Foe.IsUseDenrei).Life(-2, Foe);
    }
}

// 猿飛佐助：隠密
sealed class GR29 : CardEffectBusyo { public GR29() => Has(UnitFlag.Stealth); }

// 猿飛佐助：隠密／忍者以外より先に攻撃
sealed class GR30 : CardEffectBusyo
{
    public GR30()
    {
        Has(UnitFlag.Stealth);
        InCombat(c => c.Foe.Type != NINJA).StrikeFirst();
    }
}

// 土屋昌続：弓・鉄砲と戦うと倒れる
sealed class GR31 : CardEffectBusyo { public GR31() => InCombat(c => c.Foe.Character.IsShooter).Fall(); }

// 土屋昌続：弓・鉄砲から被害を受けない
sealed class GR32 : CardEffectBusyo { public GR32() => InCombat(c => c.Foe.Character.IsShooter).Unhurt(); }

// 望月千代女：山札から忍者１枚を手札に
sealed class GR33 : CardEffectBusyo { public GR33() => OnDeploy(CutIn.Always).Search(card => IsBusyo(card) && card.warload_type == NINJA, 1); }

// 仁科盛信：全手札を捨てる／倒れると相手も捨てる
sealed class GR34 : CardEffectBusyo
{
    public GR34()
    {
        OnDeploy(CutIn.Always).DiscardAll(Side.Own);
        AfterFight(CutIn.Always, c => c.Me.IsDead).DiscardAll(Side.Foe);
    }
}

// 跡部勝資：隣の武将の昇格を無効にする
sealed class GR35 : CardEffectBusyo { public GR35() => OnDeploy(CutIn.Always, () => Beside(Side.Both)).LevelDown(); }

// 跡部勝資：ほかの全武将の昇格を無効にする
sealed class GR36 : CardEffectBusyo { public GR36() => OnDeploy(CutIn.Always, () => Units(Side.Both).Where(unit => unit != SelfChara)).LevelDown(); }

// 霧隠才蔵：ダメージを受けない相手を倒す
sealed class GR37 : CardEffectBusyo
{
    public GR37()
    {
        InCombat();
        AfterFight(CutIn.Always, c => c.Me.AttackMissed && c.BothLive, c => [c.Foe.Character]).Kill();
    }
}

// 小幡信貞：支援も隊列もなければ先に攻撃する
sealed class GR38 : CardEffectBusyo { public GR38() => InCombat(c => !c.Me.IsSupported).StrikeFirst(); }

// 三好清海入道：隣の僧兵１体につき攻撃・行動＋１
sealed class GR39 : CardEffectBusyo { public GR39() => InCombatPer(_ => Beside(Side.Both, SOUHEI).Count).Gain(attack: 1, action: 1); }

// 快川紹喜：隣の僧兵の武力＋１
sealed class GR40 : CardEffectBusyo { public GR40() => OnDeploy(CutIn.IfAny, () => Beside(Side.Both, SOUHEI)).Buff(power: 1); }

// 木曽義昌：自分は伝令を使えない
sealed class GR41 : CardEffectBusyo { public GR41() => InCombat().BanDenrei(); }

// 馬場信春：平地で攻撃力＋２
sealed class GR42 : CardEffectBusyo { public GR42() => InCombat(_ => SelfChara.Terrain == TerrainType.FLAT).Gain(attack: 2); }

// 馬場信春：平地の騎馬の武力＋２
sealed class GR43 : CardEffectBusyo
{
    public GR43()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Units(Side.Both, KIHEI).Where(unit => unit.Terrain == TerrainType.FLAT), Hook.AfterMove).Power(2);
    }
}

// 横田高松：兵力で劣ると攻撃力＋２
sealed class GR44 : CardEffectBusyo { public GR44() => InCombat(c => c.Me.Life < c.Foe.Life).Gain(attack: 2); }

// 多田満頼：忍者・僧兵・腰元・大将に弱く他に無敵
sealed class GR45 : CardEffectBusyo
{
    public GR45()
    {
        InCombat(c => c.Foe.Type is NINJA or SOUHEI or KOSHIMOTO or TAISYO).Fall();
        InCombat(c => c.Foe.Type is ASHIGARU or KIHEI or YUMISYU or TEPPOU).Unhurt();
    }
}

// 諏訪御料人：登場時と倒れた時、天候を変える
sealed class GR46 : CardEffectBusyo
{
    public GR46()
    {
        OnDeploy(CutIn.Always).Does(ChangeWeather);
        AfterFight(CutIn.Always, c => c.Me.IsDead).Does(ChangeWeather);
    }

    private Task ChangeWeather() => SetWeather((WeatherType)Battle.Random.Other(Enum.GetValues<WeatherType>().Length, (int)Battle.CurrentWeather), 1);
}
