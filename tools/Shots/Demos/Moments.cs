using Battle;
using Model;

namespace Shots;

/// <summary>Events that a battle seldom has, for looking at their displays: <c>BATTLE="show=counter"</c>.</summary>
internal static class Moments
{
    private delegate IEnumerable<BattleEvent> Script(global::Battle.Battle battle, List<MgCard> cards);

    private static readonly Dictionary<string, Script> All = new()
    {
        ["counter"] = (battle, cards) =>
        {
            var (stratagem, counters) = (cards.Find(card => card.type == 2 && !card.IsHankei())!, cards.FindAll(card => card.IsHankei()));
            var offered = new ReserveCard(battle.Enemy, stratagem) { Canceled = true };
            ReserveCard[] answers = [new(battle.Player, counters[0]), new(battle.Enemy, counters[5]) { Canceled = true }, new(battle.Player, counters[9]) { Debuff = true }];
            return [new KeiryakuOffered(offered), .. answers.Select(answer => new HankeiAnim(answer)), new HankeiResult(offered, answers)];
        },
        ["skill"] = (battle, cards) =>
        [
            new UseCard(cards.Find(card => card.card_number == "GR-18")!, battle.Player, UseCardEffect.SKILL),
            new UseCard(cards.Find(card => card.card_number == "GB-10")!, battle.Enemy, UseCardEffect.LEVEL_UP), new UseJinkei(battle.Player, JinkeiType.LIFE),
        ],
        ["felled"] = (battle, _) =>
        {
            battle.Enemy.Taisyo!.AddLife(-99);
            return [new Result(BattlePhase.RESULT_PLAYER_WIN, "", "勝利_大将撃破"), new PhaseStart(BattlePhase.END)];
        },
        ["turn"] = (battle, _) => [new PhaseStart(BattlePhase.TURN_START), new FightStart(), new PhaseStart(BattlePhase.USE_HAND), new PhaseStart(BattlePhase.ACTION_ORDER)],
        ["won"] = (_, _) => [new Result(BattlePhase.RESULT_PLAYER_WIN, "", "勝利_敵軍崩壊"), new PhaseStart(BattlePhase.END)],
        ["lost"] = (_, _) => [new Result(BattlePhase.RESULT_ENEMY_WIN, "", "敗北_士気崩壊"), new PhaseStart(BattlePhase.END)],
        ["drawn"] = (_, _) => [new Result(BattlePhase.RESULT_DRAW, "", "引分_士気崩壊"), new PhaseStart(BattlePhase.END)],
        ["left"] = (_, _) => [new Result(BattlePhase.CONCEDE_LOSE, "降参しました", ""), new PhaseStart(BattlePhase.END)],
        ["page"] = (_, _) => [new TutorialPage("TutorialBattle/tutorial_c1_op01.dds"), new TutorialPage("TutorialBattle/tutorial_c1_op02.dds")],
        ["gains"] = (battle, _) =>
        [
            .. battle.Player.CharacterList.Take(1).SelectMany(unit => new BattleEvent[]
            {
                new ParamChangeAnim(unit, 1, -2, 3), new BusyoHealAnim(unit, 4), new BusyoDamageAnim(unit, 12), new CommonupAnim(unit), new RankUpBusyo(unit), new LevelDown(unit), new Dead(unit),
            }),
        ],
    };

    public static IEnumerable<BattleEvent> Of(string name, global::Battle.Battle battle, List<MgCard> cards) => All[name](battle, cards);
}
