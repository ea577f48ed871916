namespace Battle.View;

/// <summary>Which piece is played when.</summary>
internal sealed class Music(ISound sound, Random random)
{
    private readonly string _strategy = $"M{13 + random.Next(4)}", _tactics = $"M{17 + random.Next(4)}";

    public void Placement() => Play("M12");
    public void Strategy() => Play(_strategy);
    public void Tactics() => Play(_tactics);
    public void Combat(CardInfoBattle mine, CardInfoBattle his) => Play(OfCombat(mine, his));

    /// <summary>The end: the music says before the banner who has won.</summary>
    public void End(bool isWon) => _ = sound.PlayBGM(isWon ? "M25" : "M26", loop: false);

    public Task Stop() => sound.StopBGM();

    private void Play(string cue) => _ = sound.PlayBGM(cue);

    /// <summary>Danger, an even fight or a sure win, as the two stand when everything is counted in; and a piece of their own for leaders.</summary>
    internal static string OfCombat(CardInfoBattle mine, CardInfoBattle his)
    {
        if (mine.IsTaisyo || his.IsTaisyo) return "M24";
        var isDanger = his.Attack + his.CombatCorrect.AttackTotal >= mine.Defence + mine.CombatCorrect.DefenceTotal;
        var isDeadly = mine.Attack + mine.CombatCorrect.AttackTotal >= his.Defence + his.CombatCorrect.DefenceTotal;
        return (isDanger, isDeadly) switch
        {
            (true, _) when !mine.IsFirst => "M22",
            (true, true) => "M23",
            (true, false) => his.CanAttack(out _) ? "M22" : "M23",
            (false, true) => mine.IsFirst || mine.CanAttack(out _) ? "M21" : "M23",
            _ => "M23",
        };
    }
}
