using Battle;
using Model;

namespace Shots;

/// <summary>Events that a battle seldom has, for looking at their displays: <c>BATTLE="show=counter"</c>.</summary>
internal static class Moments
{
    private static readonly Dictionary<string, Func<global::Battle.Battle, Func<string, MgCard>, IEnumerable<BattleEvent>>> All = new()
    {
        ["counter"] = (battle, card) =>
        {
            var stratagem = new ReserveCard(battle.Enemy, card("SB-05")) { Canceled = true };
            ReserveCard[] answers = [new(battle.Player, card("SR-06")), new(battle.Enemy, card("SU-05")) { Canceled = true }, new(battle.Player, card("SG-10")) { Debuff = true }];
            return [new KeiryakuOffered(stratagem), .. answers.Select(answer => new HankeiAnim(answer)), new HankeiResult(stratagem, answers)];
        },
        ["skill"] = (battle, card) => [new UseCard(card("GR-18"), battle.Player, UseCardEffect.SKILL), new UseCard(card("GB-10"), battle.Enemy, UseCardEffect.LEVEL_UP), new UseJinkei(battle.Player, JinkeiType.LIFE)],
        ["turn"] = (battle, _) => [new PhaseStart(BattlePhase.TURN_START), new FightStart(), new PhaseStart(BattlePhase.USE_HAND), new PhaseStart(BattlePhase.ACTION_ORDER)],
        ["won"] = (_, _) => [new Result(BattlePhase.RESULT_PLAYER_WIN, "", "勝利_敵軍崩壊"), new PhaseStart(BattlePhase.END)],
        ["lost"] = (_, _) => [new Result(BattlePhase.RESULT_ENEMY_WIN, "", "敗北_士気崩壊"), new PhaseStart(BattlePhase.END)],
        ["drawn"] = (_, _) => [new Result(BattlePhase.RESULT_DRAW, "", "引分_士気崩壊"), new PhaseStart(BattlePhase.END)],
        ["left"] = (_, _) => [new Result(BattlePhase.CONCEED_LOSE, "降参しました", ""), new PhaseStart(BattlePhase.END)],
        ["page"] = (_, _) => [new TutorialPage("TutorialBattle/tutorial_c1_op01.dds"), new TutorialPage("TutorialBattle/tutorial_c1_op02.dds")],
        ["gains"] = (battle, _) =>
        [
            .. battle.Player.CharacterList.Take(1).SelectMany(unit => new BattleEvent[]
            {
                new ParamChangeAnim(unit, 1, -2, 3), new BusyoHealAnim(unit, 4), new BusyoDamageAnim(unit, 12), new CommonupAnim(unit), new RankUpBusyo(unit), new LevelDown(unit), new Dead(unit),
            }),
        ],
    };

    public static IEnumerable<BattleEvent> Of(string name, global::Battle.Battle battle, Func<string, MgCard> card) => All[name](battle, card);
}
