namespace Battle.View;

/// <summary>Which piece is played when.</summary>
internal sealed class Music(ISound sound, Random random)
{
    private readonly HashSet<string> _begun = [];
    private readonly string _strategy = $"M{13 + random.Next(4)}", _tactics = $"M{17 + random.Next(4)}";

    public void Placement() => Play("M12");
    public void Strategy() => Play(_strategy);
    public void Tactics() => Play(_tactics);
    public void Combat(CardInfoBattle mine, CardInfoBattle his) => Play(OfCombat(mine, his));

    /// <summary>The end: the music says before the banner who has won.</summary>
    public void End(bool isWon) => _ = sound.PlayBGM(isWon ? "M25" : "M26", loop: false);

    public Task Stop() => sound.StopBGM();

    /// <summary>What a combat has interrupted goes on after it.</summary>
    private void Play(string cue) => _ = sound.PlayBGM(cue, goOn: !_begun.Add(cue));

    private static string OfCombat(CardInfoBattle mine, CardInfoBattle his)
    {
        if (mine.IsTaisyo || his.IsTaisyo) return "M24";
        var (attack, defence) = (mine.Attack + mine.CombatCorrect.AttackTotal, mine.Defence + mine.CombatCorrect.DefenceTotal);
        var (against, resistance) = (his.Attack + his.CombatCorrect.AttackTotal, his.Defence + his.CombatCorrect.DefenceTotal);
        return OfFight(mine.IsFirst, isDanger: against >= defence, isDeadly: attack >= resistance, mine.CanAttack(out _), his.CanAttack(out _));
    }

    /// <summary>Danger, an even fight or a sure win, as the two stand when everything is counted in.</summary>
    /// <param name="isDanger">One blow of his would be enough.</param>
    /// <param name="isDeadly">One of mine would.</param>
    internal static string OfFight(bool isMineFirst, bool isDanger, bool isDeadly, bool canStrike, bool canBeStruck) => (isDanger, isDeadly) switch
    {
        (true, _) when !isMineFirst => "M22",
        (true, false) when canBeStruck => "M22",
        (false, true) when isMineFirst || canStrike => "M21",
        _ => "M23",
    };
}
