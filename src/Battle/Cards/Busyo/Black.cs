using static Kiban.Config.CharacterType;

namespace Battle;

// 徳川家康：後攻なら攻撃力＋３
sealed class GB01 : CardEffectBusyo { public GB01() => InCombat(c => !c.Me.IsFirst).Gain(attack: 3); }

// 本多正信：このターンの計略をすべて打ち消す
sealed class GB02 : CardEffectBusyo { public GB02() => OnDeploy(CutIn.Always).Does(() => Battle.KeiryakuQueue.All.ForEach(keiryaku => keiryaku.Canceled = true)); }

// 義姫：毎ターン、隣の全武将の兵力－３
sealed class GB03 : CardEffectBusyo { public GB03() => OnTurnEnd(() => Beside(Side.Both)).Life(-3); }

// 大久保彦左衛門：敵軍の計略・反計を受けない
sealed class GB04 : CardEffectBusyo { public GB04() => Has(UnitFlag.NoKeiryakuEffectEnemy); }

// 片倉小十郎：敵軍の計略・反計の対象にならない
sealed class GB05 : CardEffectBusyo { public GB05() => Has(UnitFlag.NoKeiryakuTargetEnemy); }

// 片倉小十郎：自軍は敵軍の計略・反計の対象にならない
sealed class GB06 : CardEffectBusyo
{
    public GB06()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Units(Side.Own), Hook.AfterBusyoExeSkill).Flag(UnitFlag.NoKeiryakuTargetEnemy).Growing();
    }
}

// 酒井忠次：隣の味方の行動力＋２
sealed class GB07 : CardEffectBusyo { public GB07() => OnDeploy(CutIn.IfAny, () => Beside(Side.Own)).Buff(action: 2); }

// 酒井忠次：自軍の行動力＋２
sealed class GB08 : CardEffectBusyo
{
    public GB08()
    {
        OnDeploy(CutIn.Always, () => Units(Side.Own)).ToUnits(units => Battle.Together(units, unit => Battle.Show(new ParamChangeAnim(unit, 2, 0, 0))));
        Aura(() => Units(Side.Own), Hook.Execution, Hook.AfterBusyoExeSkill).Action(2).Growing();
    }
}

// 井伊直政：相手の支援と隊列を無効
sealed class GB09 : CardEffectBusyo { public GB09() => InCombat().Strip(Corrections.Company, Foe); }

// 井伊直政：相手の支援・隊列・地形を無効
sealed class GB10 : CardEffectBusyo { public GB10() => InCombat().Strip(Corrections.All, Foe); }

// 服部半蔵：このターン、相手は伝令を使えない
sealed class GB11 : CardEffectBusyo { public GB11() => OnDeploy(CutIn.Always).Does(() => Player.Foe.BanDenrei.Add(this, 1)); }

// 伊奈忠次：相手の地形補正を無効
sealed class GB12 : CardEffectBusyo { public GB12() => InCombat(c => c.Foe.CombatCorrect.DefenceTerrain != 0).Strip(Corrections.Terrain, Foe); }

// 水野勝成：毎ターン手札を捨てる、無ければ倒れる
sealed class GB13 : CardEffectBusyo
{
    /// <summary>The card is thrown away when all skills of this moment have acted. Who has none left to pay with loses the general.</summary>
    public override Task TurnStart()
    {
        var cards = Player.Hand.Cards.FindAll(card => !card.IsDiscardReserve);
        if (cards.Count == 0) return Kill([SelfChara]);
        Battle.Random.Pick(cards).IsDiscardReserve = true;
        return Task.CompletedTask;
    }
}

// 南光坊天海：両軍の計略・反計を受けない
sealed class GB14 : CardEffectBusyo { public GB14() => Has(UnitFlag.NoKeiryakuEffectPlayer, UnitFlag.NoKeiryakuEffectEnemy); }

// 本多正純：相手の計略・反計をすべて捨てさせる
sealed class GB15 : CardEffectBusyo { public GB15() => OnDeploy(CutIn.Always).DiscardAll(Side.Foe, IsKeiryaku); }

// 阿茶局：自軍の兵力を３回復
sealed class GB16 : CardEffectBusyo { public GB16() => OnDeploy(CutIn.Always, () => Units(Side.Own)).Life(3); }

// 阿茶局：自軍の兵力を５回復
sealed class GB17 : CardEffectBusyo { public GB17() => OnDeploy(CutIn.Always, () => Units(Side.Own)).Life(5); }

// 大久保長安：士気－４
sealed class GB18 : CardEffectBusyo { public GB18() => OnDeploy(CutIn.IfAny).Morale(Side.Own, -4); }

// 大久保長安：手札が５枚になるまで引く
sealed class GB19 : CardEffectBusyo
{
    private int Missing => BattleAdjust.HandLimit - Player.Hand.Count;

    public GB19() => OnDeploy(CutIn.IfAny).Does(() => Player.DrawCard(Missing), () => Missing > 0);
}

// 九戸政実：生き残るたび手札を１枚捨てる
sealed class GB20 : CardEffectBusyo { public GB20() => AfterFight(CutIn.IfAny, c => !c.Me.IsDead).Discard(Side.Own, 1); }

// 榊原康政：戦闘前、両軍は計略・反計を１枚捨てる
sealed class GB21 : CardEffectBusyo { public GB21() => At(Hook.BeforeCombat, CutIn.IfAny).Discard(Side.Both, 1, IsKeiryaku); }

// 榊原康政：戦闘前、両軍は計略・反計をすべて捨てる
sealed class GB22 : CardEffectBusyo { public GB22() => At(Hook.BeforeCombat, CutIn.IfAny).DiscardAll(Side.Both, IsKeiryaku); }

// 伊達成実：防御力＋１／生き残ると相手－３
sealed class GB23 : CardEffectBusyo
{
    public GB23()
    {
        InCombat().Gain(defence: 1);
        AfterFight(CutIn.Always, c => c.BothLive, c => [c.Foe.Character]).Life(-3);
    }
}

// 鬼庭左月斎：自分は伝令を使えない
sealed class GB24 : CardEffectBusyo { public GB24() => InCombat().BanDenrei(); }

// 愛姫：隣の味方の兵力を２回復
sealed class GB25 : CardEffectBusyo { public GB25() => OnDeploy(CutIn.IfAny, () => Beside(Side.Own)).Life(2); }

// 南部信直：両軍は計略・反計を１枚捨てる
sealed class GB26 : CardEffectBusyo { public GB26() => OnDeploy(CutIn.Always).Discard(Side.Both, 1, IsKeiryaku); }

// 津軽為信：両軍はカードを１枚しか引けない
sealed class GB27 : CardEffectBusyo
{
    public GB27()
    {
        OnDeploy(CutIn.Always);
        While(() => SetDrawBuff(-4), () => SetDrawBuff(0));
    }

    /// <summary>Instead of whatever other cards have given or taken.</summary>
    private void SetDrawBuff(int value)
    {
        foreach (var side in Players(Side.Both))
        {
            side.Buffs.Clear(SideBuff.Draw);
            if (value != 0) side.Buffs.Add(SideBuff.Draw, value, Turns.Forever);
        }
    }
}

// 最上義光：このターン、両軍は反計を使えない
sealed class GB28 : CardEffectBusyo
{
    public GB28() => OnDeploy(CutIn.Always).Does(() => Players(Side.Both).ForEach(side => side.BanHankei(1, Card)));
}

// 最上義光：両軍は反計を使えない
sealed class GB29 : CardEffectBusyo
{
    public GB29()
    {
        OnDeploy(CutIn.Always);
        While(() => Players(Side.Both).ForEach(side => side.BanHankei(Turns.Forever, Card)), () => Players(Side.Both).ForEach(side => side.BanHankeiTurn = 0));
    }
}

// 本多忠勝：コモン・アンコモンから被害なし
sealed class GB30 : CardEffectBusyo { public GB30() => InCombat(c => !IsRare(c.Foe.Card)).Unhurt(); }

// 本多忠勝：レア・レジェンドから被害なし
sealed class GB31 : CardEffectBusyo { public GB31() => InCombat(c => IsRare(c.Foe.Card)).Unhurt(); }

// 伊達政宗：天候を雷雨にする
sealed class GB32 : CardEffectBusyo { public GB32() => OnDeploy(CutIn.Always).Weather(WeatherType.THUNDERSTORM); }

// 伊達政宗：雨・雷雨で攻撃力＋２
sealed class GB33 : CardEffectBusyo { public GB33() => InCombat(_ => Battle.IsRaining).Gain(attack: 2); }

// 茂庭綱元：戦闘のたび、相手の行動力と武力を交換
sealed class GB34 : CardEffectBusyo
{
    public GB34() => InCombat().SettleAttack(Foe, Duration.ForGood).Does(_ => Exchange(), Exchange).Status(false, Foe);

    /// <summary>Action points and power for the rest of the battle, and for this combat what is added to them.</summary>
    private Task Exchange()
    {
        var (foe, unit) = (Fight.Foe, Fight.Foe.Character);
        var (action, power) = (unit.Action, unit.Power);
        unit.SetAction(power);
        unit.SetPower(action);
        var more = foe.AttackCorrect - foe.ActionCorrect;
        foe.AddAction(more);
        foe.AddAttack(-more);
        return Battle.Combat.ShowNumbers();
    }
}

// 大久保忠世：隊列のある相手に攻撃力＋２
sealed class GB35 : CardEffectBusyo { public GB35() => InCombat(c => c.Foe.HasFormation).Gain(attack: 2); }

// 大久保忠世：隊列のある相手に攻撃力＋３
sealed class GB36 : CardEffectBusyo { public GB36() => InCombat(c => c.Foe.HasFormation).Gain(attack: 3); }

// 本多作左衛門：両軍の伝令を受けない
sealed class GB37 : CardEffectBusyo
{
    public GB37()
    {
        Has(UnitFlag.NoDenreiEffectPlayer, UnitFlag.NoDenreiEffectEnemy);
        InCombat();
    }
}

// 五郎八姫：天候を晴れにする
sealed class GB38 : CardEffectBusyo { public GB38() => OnDeploy(CutIn.Always).Weather(WeatherType.SUNNY); }

// 於大の方：毎ターン、隣の味方を１回復
sealed class GB39 : CardEffectBusyo { public GB39() => OnTurnStart(() => Beside(Side.Own)).Life(1); }

// 渡辺守綱：手札の武将をすべて捨てる
sealed class GB40 : CardEffectBusyo { public GB40() => OnDeploy(CutIn.Always).DiscardAll(Side.Own, IsBusyo); }

// 渡辺守綱：隣の敵武将１体を倒す
sealed class GB41 : CardEffectBusyo
{
    public GB41() => OnDeploy(CutIn.Always, () => Beside(Side.Foe).Where(unit => !unit.IsTaisyo)).OneOfThem().Kill();
}

// 井伊直虎：隣のレア以上の武力＋２
sealed class GB42 : CardEffectBusyo
{
    public GB42()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Beside(Side.Own).Where(unit => IsRare(unit.Card)), Hook.AfterMove).Power(2);
    }
}

// 石川家成：すべての僧兵の武力－３
sealed class GB43 : CardEffectBusyo
{
    public GB43()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Units(Side.Both, SOUHEI), Hook.AfterMove).Power(-3);
    }
}

// 松平忠直：操作不可／自分は伝令を使えない
sealed class GB44 : CardEffectBusyo
{
    public GB44()
    {
        Has(UnitFlag.CantControl).Shown();
        InCombat().BanDenrei(duration: Duration.WholeCombat);
    }
}

// 井伊直虎：隣のレア以上の行動力＋２
sealed class GB45 : CardEffectBusyo
{
    public GB45()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Beside(Side.Own).Where(unit => IsRare(unit.Card)), Hook.AfterMove).Action(2);
    }
}
