using static Kiban.Config.CharacterType;

namespace Battle;

// 豪雪：すべての武将は移動できない
sealed class SG01 : CardEffectKeiryaku { public override Task Execution() => Mark(Units(Side.Both), units => Hold(units, move: 1)); }

// 乱れ太鼓：全武将の行動力を入れ替える
sealed class SG02 : CardEffectKeiryaku
{
    /// <summary>Each gets the action points of the next one, for the rest of the battle.</summary>
    public override async Task Execution()
    {
        if (!Played.CanEffectAction) return;
        var units = Units(Side.Both);
        if (units.Count < 2) return;
        Battle.Random.Shuffle(units);
        var before = units.ConvertAll(unit => unit.Action);
        await Battle.Together(units, unit =>
        {
            var index = units.IndexOf(unit);
            var action = before[(index + 1) % units.Count];
            unit.SetAction(action);
            return Battle.Show(new ParamChangeAnim(unit, ActionBy: action - before[index]));
        });
    }
}

// 厭戦：両軍の士気－３
sealed class SG03() : CardEffectKeiryaku(canTurn: true) { public override Task Execution() => ChangeMorale(Side.Both, -3 * Coefficient); }

// 流言：計略の対象を無作為に変える
sealed class SG04 : CardEffectHankei
{
    public override Task Execution()
    {
        // Also at a kind of unit or ground that it isn't made for: then it does nothing.
        var rule = Keiryaku.Of(Countered.Card) with { TargetType = null };
        if (rule.IsAimedAtUnits)
        {
            var units = Battle.GetAllCharacter().FindAll(unit => CanTarget(unit) && rule.IsFor(unit, Countered.Player));
            if (units.Count < rule.NeedTargetCount) return Task.CompletedTask;
            Battle.Random.Shuffle(units);
            units = units[..rule.NeedTargetCount];
            Aim(units.ConvertAll(unit => unit.CharacterNum), units.ConvertAll(unit => unit.Pos));
        }
        else if (rule.NeedTargetCount > 0)
        {
            Aim([], [new(Battle.Random.Range(1, CellPosition.Size), Battle.Random.Range(1, CellPosition.Size))]);
        }
        return Task.CompletedTask;
    }

    private void Aim(List<int> units, List<CellPosition> cells)
    {
        Countered.TargetBusyoList.Clear();
        Countered.TargetBusyoList.AddRange(units);
        Countered.TargetCellList.Clear();
        Countered.TargetCellList.AddRange(cells);
    }
}

// 仕切り直し：手札をすべて捨て、５枚引く
sealed class SG05 : CardEffectKeiryaku
{
    public override async Task Execution()
    {
        await DiscardAll(Side.Both);
        await Battle.Together(Players(Side.Both), side => side.DrawCard(5));
    }
}

// 土塁：マス１つの防御力＋１
sealed class SG06() : CardEffectKeiryaku(Keiryaku.Cell, canTurn: true) { public override Task Execution() => AddBuff(TargetPos, CellBuff.Defence, Coefficient); }

// 突き返し：計略を打ち消し、手札に戻す
sealed class SG07 : CardEffectHankei
{
    public override Task HankeiPrepare() => Cancel(Countered);

    /// <summary>Back into its owner's hand.</summary>
    public override Task Execution() => TakeKeiryaku() ? TakeIntoHand(Countered.Player, [Countered.Card]) : Task.CompletedTask;
}

// 形勢逆転：敵軍の武力－２、自軍＋２
sealed class SG08 : CardEffectHankei
{
    public override Task Execution() => Battle.Together([(Side.Foe, -2), (Side.Own, 2)], one => AddBuff(Units(one.Item1), power: one.Item2, turn: 1));
}

// 間者：相手は手札を１枚捨てる
sealed class SG09 : CardEffectKeiryaku { public override Task Execution() => DiscardRandom(Side.Foe, 1); }

// 引き揚げの貝：計略の対象の武将を手札に戻す
sealed class SG10 : CardEffectHankei
{
    public override Task HankeiPrepare() => Need(Returning().Count > 0);
    public override Task Execution() => ReturnHand(Returning());

    /// <summary>The stratagem's targets for which their owners' hands have room.</summary>
    private List<BattleCharacter> Returning()
    {
        var units = new List<BattleCharacter>();
        foreach (var unit in Targets)
            if (!unit.IsTaisyo && CanEffect(unit) && unit.Owner.Hand.Count + units.Count(other => other.Owner == unit.Owner) < BattleAdjust.HandLimit) units.Add(unit);
        return units;
    }
}

// 大将の檄：自軍の行動力と武力が大将と同じに
sealed class SG11 : CardEffectKeiryaku
{
    public override Task Execution() => Battle.Together(Units(Side.Own).FindAll(unit => !unit.IsTaisyo),
        unit => AddBuff([unit], Player.Taisyo!.Action - unit.Action, Player.Taisyo.Power - unit.Power, turn: 1));
}

// 忍びの遺言：忍者を失い、自軍の行動力＋２
sealed class SG12() : CardEffectKeiryaku(new(1, Side.Own, NINJA), canTurn: true)
{
    public override async Task Execution()
    {
        if (Targets is not [{ CharacterType: NINJA } ninja]) return;
        await Kill([ninja]);
        await AddBuff(Units(Side.Own), action: 2 * Coefficient);
    }
}
