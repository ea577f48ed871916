namespace Battle;

/// <summary>The end of a turn: morale counts, everything given for some turns ages, weather and time of day go on.</summary>
internal sealed class TimeAdvance(Battle battle)
{
    /// <summary>In the first two lessons the sun doesn't move.</summary>
    private bool IsQuietLesson => battle.Settings.Lesson is 1 or 2;

    public async Task Advance()
    {
        if (battle.Outcome.CheckWithMorale()) return;
        battle.BusyoOrder.NextTurn();
        // A unit on loan goes home now, so who ages is settled before.
        List<BattleCharacter> units = [.. battle.Sides[0].CharacterList, .. battle.Sides[1].CharacterList];
        await battle.Together(units, unit => unit.NextTurn());
        foreach (var side in battle.Sides) side.NextTurn();
        if (battle.Link.Decides)
            battle.BattleWeather.ChangeWeather(battle.LocalRandom, IsQuietLesson || battle.GetAllCharacter().Exists(unit => unit.LiveSkill is { KeepsSun: true }));
        await battle.Link.Weather();
        battle.CurrentTurn++;
        battle.BattleMap.NextTurn();
        battle.CurrentTime = IsQuietLesson ? battle.CurrentTime : TimeNext();
        battle.UpdateVision();
    }

    private TimeType TimeNext() =>
        battle.FixedTime ?? (battle.CurrentTime == TimeType.NIGHT ? TimeType.MORNING : battle.CurrentTime + 1);
}
