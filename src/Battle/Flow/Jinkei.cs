namespace Battle;

/// <summary>What the four formations do for a side's living units.</summary>
internal static class Jinkei
{
    public static Task Use(BattlePlayer side) => side.JinkeiType switch
    {
        JinkeiType.MOVE => Move(side),
        JinkeiType.POWER => Each(side, async (unit, value) =>
        {
            unit.AddBuffPower(value, 1, null);
            await side.Battle.Show(new ParamChangeAnim(unit, PowerBy: value));
        }, side.Battle.Adjust.JinkeiPower),
        JinkeiType.MORALE => side.RecoverMorale(side.Battle.Adjust.JinkeiMorale),
        _ => Each(side, async (unit, value) =>
        {
            await side.Battle.Show(new BusyoHealAnim(unit, unit.AddLife(value)));
        }, side.Battle.Adjust.JinkeiLife),
    };

    /// <summary>Some units, by chance, move further in this turn. The dead take a draw, too, but no place.</summary>
    private static Task Move(BattlePlayer side)
    {
        var candidates = side.CharacterList;
        var chosen = new List<BattleCharacter>();
        while (candidates.Count > 0 && chosen.Count < side.Battle.Adjust.JinkeiMove)
        {
            var index = side.Battle.Random.Index(candidates.Count);
            if (!candidates[index].IsDead) chosen.Add(candidates[index]);
            candidates.RemoveAt(index);
        }
        return side.Battle.Together(chosen, unit =>
        {
            unit.Flags.SetTurns(UnitFlag.MoveRange, 1);
            return side.Battle.Show(new CommonupAnim(unit));
        });
    }

    private static Task Each(BattlePlayer side, Func<BattleCharacter, int, Task> change, int value) =>
        side.Battle.Together(side.CharacterList.FindAll(unit => !unit.IsDead), unit => change(unit, value));
}
