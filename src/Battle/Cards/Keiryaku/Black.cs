using static Kiban.Config.CharacterType;

namespace Battle;

// 改易：武将１体の昇格を無効にする
sealed class SB01() : CardEffectKeiryaku(Keiryaku.Unit) { public override Task Execution() => LevelDown(Targets); }

// 神隠し：武将１体を無作為なマスへ移動
sealed class SB02() : CardEffectKeiryaku(Keiryaku.Unit)
{
    public override async Task Execution()
    {
        if (Targets is not [var unit]) return;
        await TargetAnim(unit);
        List<CellPosition> free = [.. BoardGrid.Where(pos => Battle.BattleMap.GetCell(pos) is { CanInvation: true, Character: null })];
        Battle.BattleMap.MoveCharacter(unit.Pos, Battle.Random.Pick(free));
        await MoveCommit(unit);
    }
}

// 密談の始末：このターン、相手は反計を使えない
sealed class SB03 : CardEffectKeiryaku
{
    public override Task Execution()
    {
        Player.Foe.BanHankei(1, Card);
        return Task.CompletedTask;
    }
}

// 内応：計略の対象の敵を１ターン寝返らせる
sealed class SB04 : CardEffectHankei
{
    /// <summary>The stratagem's target changes sides until the turn is over.</summary>
    public override Task Execution() => Targets is [{ CharacterType: not TAISYO } unit, ..] && unit.Player != Player && CanEffect(unit) && HasRoom
        ? Mark([unit], _ => unit.Betrayal(1))
        : Task.CompletedTask;
}

// 早馬の手配：山札から伝令を２枚まで引く
sealed class SB05 : CardEffectKeiryaku { public override Task Execution() => Search(IsDenrei, 2); }

// 手の内の代価：計略を打ち消し、相手は２枚引く
sealed class SB06 : CardEffectHankei
{
    public override Task HankeiPrepare() => Cancel(Countered);

    public override async Task Execution()
    {
        await Player.Foe.DrawCard(2);
        await DiscardToLimit(Player.Foe);
    }
}

// 大混戦：全武将の位置を入れ替える
sealed class SB07 : CardEffectKeiryaku
{
    /// <summary>Each takes the place of the next one.</summary>
    public override async Task Execution()
    {
        var units = Units(Side.Both);
        Battle.Random.Shuffle(units);
        await TargetAnim(units);
        for (var i = 1; i < units.Count; i++) Battle.BattleMap.ChangeCharacter(units[i - 1].CharacterNum, units[i].CharacterNum);
        await MoveCommit(units);
    }
}

// 不忠の詮議：昇格武将への計略と昇格を無効
sealed class SB08 : CardEffectHankei
{
    private List<BattleCharacter> Risen => Targets.FindAll(unit => CanTarget(unit) && unit.Card.card_level > 1);

    public override Task HankeiPrepare() => Cancel(Risen.Count > 0 ? Countered : SelfHankei);
    public override Task Execution() => LevelDown(Risen);
}

// 暗闇の陣：支援・隊列・特技を無効にする
sealed class SB09 : CardEffectKeiryaku
{
    public override Task Execution() => Mark(Units(Side.Both), async units =>
    {
        await Give(units, UnitFlag.DisableSupport, UnitFlag.DisableFormation);
        await BanSkills(units);
    });
}

// 槍衾：すべての足軽の武力＋２
sealed class SB10() : CardEffectKeiryaku(canTurn: true) { public override Task Execution() => AddBuff(Units(Side.Both, ASHIGARU), power: 2 * Coefficient, turn: 1); }

// 明鏡止水：計略による能力の変化を防ぐ
sealed class SB11 : CardEffectHankei
{
    public override Task Execution()
    {
        Countered.CanEffectAction = Countered.CanEffectPower = Countered.CanEffectLife = false;
        return Task.CompletedTask;
    }
}

// 黒装束：武将１体を隠密にする
sealed class SB12() : CardEffectKeiryaku(Keiryaku.Unit)
{
    /// <summary>Until its rank changes.</summary>
    public override Task Execution()
    {
        if (Played.CanEffectPower) Targets.ForEach(unit => unit.Flags.Add(UnitFlag.Stealth, Source));
        Battle.UpdateVision();
        return Task.CompletedTask;
    }
}
