using Kiban;

namespace Battle;

/// <summary>Turns the stratagem against its purpose.</summary>
sealed class SW02 : CardEffectHankei
{
    /// <summary>Stratagems with a number that is a benefit or a harm.</summary>
    private static readonly string[] CoefficientTarget =
        ["SB-10", "SG-03", "SG-06", "SG-12", "SR-06", "SR-11", "SW-03", "SW-07", "SW-09", "SW-11", "SW-14", "SY-04", "SY-06", "SY-10", "SY-12"];

    public override Task HankeiPrepare()
    {
        Countered.Coefficient = -Countered.Coefficient;
        Countered.Debuff |= Countered.Coefficient < 0 && CoefficientTarget.Contains(Countered.Card.CardNumber);
        return Task.CompletedTask;
    }
}

sealed class SW03 : CardEffectKeiryaku { public override Task Execution() => ChangeLife(Targets, 3 * Coefficient); }

sealed class SW04 : CardEffectHankei { public override Task HankeiPrepare() => Cancel(Below); }

sealed class SW08 : CardEffectKeiryaku { public override Task Execution() => Targets is [var one, var other] ? ChangePlaces(one, other) : Task.CompletedTask; }

/// <summary>Plays the same stratagem for its own side, on targets that chance picks.</summary>
sealed class SW15 : CardEffectHankei
{
    public override Task Execution()
    {
        var replay = new ReserveCard(Player, Countered.Card);
        var rule = Keiryaku.Of(Countered.Card);
        if (rule.IsAimedAtUnits) replay.TargetBusyoList.AddRange(Pick(rule.NeedTargetCount, Units(rule)));
        else if (rule.NeedTargetCount > 0) replay.TargetCellList.AddRange(Pick(rule.NeedTargetCount, Cells(rule)));
        return replay.TargetBusyoList.Count + replay.TargetCellList.Count < rule.NeedTargetCount ? Task.CompletedTask : Battle.Effects.ExecuteKeiryaku(replay);
    }

    private List<int> Units(Keiryaku rule) => Battle.GetAllCharacter()
        .FindAll(unit => !unit.IsDead && rule.IsFor(unit, Player)).ConvertAll(unit => unit.CharacterNum);

    private List<CellPosition> Cells(Keiryaku rule)
    {
        var cells = new List<CellPosition>();
        foreach (var pos in rule.Targets(Player)) cells.Add(pos);
        return cells;
    }

    private List<T> Pick<T>(int num, List<T> from)
    {
        var picked = new List<T>();
        while (picked.Count < num && from.Count > 0)
        {
            var index = Battle.Random.Index(from.Count);
            picked.Add(from[index]);
            from.RemoveAt(index);
        }
        return picked;
    }
}
