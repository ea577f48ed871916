namespace Battle;

/// <summary>
/// Everything that two clients must hold alike, in words: equal battles give equal lines,
/// and where two battles part, the first line that differs tells why.
/// </summary>
public static class BattleState
{
    public static List<string> Lines(Battle battle)
    {
        var lines = new List<string>
        {
            $"phase {battle.CurrentPhase}, turn {battle.CurrentTurn}, {battle.CurrentTime}, random at {battle.Random.Position}",
            $"weather {string.Join(" ", battle.BattleWeather.Queue)}, time held at {battle.FixedTime}",
            $"order {string.Join(" ", battle.BusyoOrder.MoveOrder)}, turned around by {string.Join(" ", battle.BusyoOrder.ReverseList)} for {battle.BusyoOrder.ReverseTurn}",
            $"numbers {string.Join(" ", battle.BattleMap.Characters.Select(unit => unit?.Pos.ToString() ?? "-"))}",
        };
        foreach (var cell in battle.BattleMap.Cells)
            lines.Add($"{cell.Pos} {cell.TerrainType} {cell.GetTerrainEffect()} ban {cell.BanTurn} {Unit(cell.Character)}");
        foreach (var side in battle.Sides)
        {
            lines.Add($"side {side.Index} formation {side.JinkeiType} {side.UseJinkei} {side.UsedJinkei}, lost {side.IsLose}");
            lines.Add($"side {side.Index} bans {side.BanDenrei} {side.BanHankeiTurn} {side.BanTurnStartDrawTurn}");
            lines.Add($"side {side.Index} buffs {side.Buffs}, generals {string.Join(" ", side.BusyoList)}");
            lines.Add($"side {side.Index} hand {string.Join(" ", side.Hand.Cards)}");
            lines.Add($"side {side.Index} deck {string.Join(" ", side.Deck.Cards.Select(card => card.CardNumber))}");
            lines.Add($"side {side.Index} discard {string.Join(" ", side.Deck.Discard.Select(card => card.CardNumber))}");
        }
        return lines;
    }

    private static string Unit(BattleCharacter? unit) => unit == null
        ? ""
        : $"{unit} side {unit.Player.Index} of {unit.Owner.Index} {unit.Token} action {unit.Action}/{unit.MaxAction} power {unit.Power} life {unit.Life}/{unit.MaxLife} " +
          $"attacks {unit.AttackNumber} set {unit.SetTurn} {unit.IsInitialBusyo} moved {unit.IsMoved} skill {unit.SkillActive} " +
          $"held {unit.MoveRestriction} {unit.AttackRestriction} {unit.BetrayalTurn} {unit.Flags} {unit.Buffs}";
}
