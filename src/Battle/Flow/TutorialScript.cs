using static Battle.BattlePhase;

namespace Battle;

/// <summary>The pages that explain the game during the lessons. Each is shown once.</summary>
internal sealed class TutorialScript(Battle battle)
{
    private static readonly Dictionary<(int Lesson, BattlePhase Phase), string[]> Pages = new()
    {
        [(1, INIT_SET_TAISYO)] = ["c1_op01", "c1_op02"],
        [(1, USE_HAND)] = ["c1_str01"],
        [(1, ACTION_ORDER)] = ["c1_tac01"],
        [(1, COMBAT)] = ["c1_btl01"],
        [(2, INIT_SET_TAISYO)] = ["c2_op01", "c2_op02"],
        [(3, INIT_SET_TAISYO)] = ["c3_op01", "c3_op02"],
        [(3, USE_HAND)] = ["c3_str01", "c3_str02"],
        [(4, USE_HAND)] = ["c4_str01"],
    };

    private readonly HashSet<BattlePhase> _shown = [];

    /// <summary>Shows the pages due in the present phase, one after another.</summary>
    public async Task Update()
    {
        if (!Pages.TryGetValue((battle.Settings.Lesson, battle.CurrentPhase), out var pages) || !_shown.Add(battle.CurrentPhase)) return;
        foreach (var page in pages) await battle.Show(new TutorialPage($"TutorialBattle/tutorial_{page}.dds"));
    }
}
