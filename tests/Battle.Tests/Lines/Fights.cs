using Kiban;
using Model;
using static Kiban.Config.CharacterType;

namespace Battle.Tests.Lines;

/// <summary>The same combat over and over, each time with something else about it.</summary>
sealed class Fights
{
    /// <summary>What is special, and how it comes about. The card's own general is "self", who it fights "foe".</summary>
    private static readonly (string Name, Action<Fights> SetUp)[] Special =
    [
        ("", _ => { }),
        ("attacking", fight => fight._attacks = true),
        ("against horse", fight => fight._foe.warload_type = KIHEI),
        ("against bow", fight => fight._foe.warload_type = YUMISYU),
        ("against gun", fight => fight._foe.warload_type = TEPPOU),
        ("against monk", fight => fight._foe.warload_type = SOUHEI),
        ("against maid", fight => fight._foe.warload_type = KOSHIMOTO),
        ("against ninja", fight => fight._foe.warload_type = NINJA),
        ("against leader", fight => fight._leads = true),
        ("against white", fight => fight._foe.card_number = "GW-99"),
        ("against blue", fight => fight._foe.card_number = "GU-99"),
        ("against rare", fight => fight._foe.mg_card_rarity = new() { name = "レア" }),
        ("against uncommon", fight => fight._foe.mg_card_rarity = new() { name = "アンコモン" }),
        ("against the unhurt", fight => fight._foe.card_number = "GG-35"),
        ("against woman", fight => fight._foe.sex = 1),
        ("against a risen one", fight => fight.Then(scene =>
        {
            var second = Scene.Card("GX-03");
            (second.card_level, second.warload_power) = (2, 6);
            Scene.Done(scene["foe"].RankUp(second));
        })),
        ("as horse", fight => fight._type = KIHEI),
        ("as bow", fight => fight._type = YUMISYU),
        ("as gun", fight => fight._type = TEPPOU),
        ("as maid", fight => fight._type = KOSHIMOTO),
        ("supported", fight => fight.Then(scene => scene.Put("friend", scene.Own, 2, 3))),
        ("in formation", fight => fight.Then(scene => scene.Put("friend", scene.Own, 2, 4))),
        ("foe supported", fight => fight.Then(scene => scene.Put("foe's friend", scene.Other, 2, 4))),
        ("foe in formation", fight => fight.Then(scene => scene.Put("foe's friend", scene.Other, 2, 3))),
        ("beside two monks", fight => fight.Then(scene => Pair(scene, SOUHEI))),
        ("beside two maids", fight => fight.Then(scene => Pair(scene, KOSHIMOTO))),
        ("beside partners", fight => fight.Then(scene =>
        {
            Partners(scene, (2, 4, "GW-01"), (4, 4, "GW-08"), (3, 5, "GG-13"));
            scene.Put("foe's friend", scene.Other, 3, 2);
        })),
        ("with the trio", fight => fight.Then(scene => Partners(scene, (1, 5, "GW-03"), (2, 5, "GW-05"), (3, 5, "GW-06")))),
        ("on water", fight => fight._ground = '~'),
        ("in a castle", fight => fight._ground = 'c'),
        ("in the woods", fight => fight._ground = 'w'),
        ("on a tower", fight => fight.Then(scene => scene.Battle.BattleMap.GetCell(new(3, 4)).TerrainType = TerrainType.SCAFFOLD)),
        ("foe in a castle", fight => fight.Then(scene => scene.Battle.BattleMap.GetCell(new(3, 3)).TerrainType = TerrainType.CASTLE)),
        ("at night", fight => fight.Then(scene => scene.Battle.CurrentTime = TimeType.NIGHT)),
        ("in rain", fight => fight.Then(scene => scene.Battle.SetWeather(WeatherType.RAINY, 1))),
        ("sending a messenger", fight => fight.Then(scene => Send(scene.Own, Cards.Denrei("MW-05", 3, 5)))),
        ("foe sends a messenger", fight => fight.Then(scene => Send(scene.Other, Cards.Denrei("MW-05", 3, 5)))),
        ("truce", fight => fight.Then(scene =>
        {
            Send(scene.Other, Cards.Denrei("MU-09", 3, 5));
            fight._toTurnEnd = true;
        })),
        ("with less life", fight => fight.Then(scene => scene["self"].AddLife(-10))),
        ("against less life", fight => fight.Then(scene => scene["foe"].AddLife(-10))),
        ("weaker", fight => fight.Then(scene => scene["foe"].AddBuffPower(4, 9, null))),
        ("slower", fight => fight.Then(scene => scene["foe"].AddBuffAction(3, 9, null))),
        ("five cards in hand", fight => fight.Then(scene => scene.Own.Hand.Add([Scene.Card("GX-60")]))),
        ("morale 12", fight => fight.Then(scene => scene.Own.Deck.GetTop(8))),
        ("morale 8", fight => fight.Then(scene => scene.Own.Deck.GetTop(12))),
        ("just come", fight => fight.Then(scene => scene.Battle.Effects.InvokeEffect(scene["self"].CardEffect, Hook.Execution))),
        ("after a move", fight => fight.Then(scene => scene["self"].IsMoved = true)),
        ("from afar", fight => fight._isFar = true),
        ("other luck", fight => fight._chance = 1),
        ("third luck", fight => fight._chance = 2),
        ("wins", fight => fight.Then(scene => scene["foe"].AddLife(-29))),
        ("falls", fight => fight.Then(scene => scene["self"].AddLife(-29))),
        ("falls among others", fight => fight.Then(scene =>
        {
            Pair(scene, ASHIGARU);
            scene["self"].AddLife(-29);
        })),
        ("leads", fight => fight._isLeader = true),
    ];

    /// <summary>Others fight, and the card's general only looks on.</summary>
    private static readonly (string Name, Action<Scene> SetUp)[] Others =
    [
        ("beside it", scene => scene.Put("friend", scene.Own, 2, 4)),
        ("gun beside it", scene => scene.Put("friend", scene.Own, 2, 4, Scene.Card("GX-50", TEPPOU))),
        ("leader beside it", scene => scene.PutLeader("friend", scene.Own, 2, 4)),
        ("Ishida beside it", scene => Partners(scene, (2, 4, "GU-29"))),
        ("beside it and falls", scene => scene.Put("friend", scene.Own, 2, 4).AddLife(-29)),
        ("horse elsewhere", scene => scene.Put("friend", scene.Own, 1, 4, Scene.Card("GX-50", KIHEI))),
    ];

    private readonly List<Action<Scene>> _then = [];
    private readonly MgCard _foe = Scene.Card("GX-02");
    private bool _attacks, _toTurnEnd, _isFar, _leads, _isLeader;
    private char _ground = '.';
    /// <summary>Who sends a messenger.</summary>
    private Config.CharacterType _type = ASHIGARU;
    private int _chance;

    private Fights(Action<Fights> setUp) => setUp(this);

    /// <summary>How the course of each differs with the card, those that are alike in one line.</summary>
    public static IEnumerable<string> Lines(MgCard card)
    {
        var blank = Blank(card);
        var told = Special.Select(one => (one.Name, Words: Compare(card, blank, self => new Fights(one.SetUp).Play(self)))).ToList();
        var usual = told[0].Words;
        if (usual != "") yield return $"fights: {usual}";
        foreach (var same in told.Where(one => one.Words != usual).GroupBy(one => one.Words))
            yield return $"fights {string.Join(" / ", same.Select(one => one.Name))}: {(same.Key == "" ? "nothing" : same.Key)}";
        if (card.type != Config.CardType.BUSYO) yield break;
        foreach (var same in Others.Select(one => (one.Name, Words: Compare(card, blank, self => Look(self, one.SetUp)))).Where(one => one.Words != "").GroupBy(one => one.Words))
            yield return $"others fight, {string.Join(" / ", same.Select(one => one.Name))}: {same.Key}";
    }

    private static string Compare(MgCard card, MgCard blank, Func<MgCard, (Scene Scene, Facts Facts)> play)
    {
        var (scene, facts) = play(card);
        return Facts.Words(facts.Against(play(blank).Facts), scene);
    }

    /// <summary>The same card with nothing printed on it.</summary>
    public static MgCard Blank(MgCard card) => card.type == Config.CardType.DENREI
        ? Cards.Denrei("MX-01", card.mg_card_orderly1!.action_cost, card.mg_card_orderly1.action_order)
        : new()
        {
            id = "blank", card_number = card.card_number[..2] + "-99", name = card.name, type = card.type, card_level = card.card_level, sex = card.sex,
            warload_type = card.warload_type, warload_action = card.warload_action, warload_power = card.warload_power, warload_life = card.warload_life,
            suigun_flag = card.suigun_flag, christian_flag = card.christian_flag, mg_card_rarity = card.mg_card_rarity, mg_card_warload1 = card.mg_card_warload1,
        };

    private (Scene, Facts) Play(MgCard card)
    {
        var scene = new Scene(_chance, string.Concat(Enumerable.Repeat(_ground, 25)));
        var isDenrei = card.type == Config.CardType.DENREI;
        var unit = isDenrei ? Scene.Card("GX-01", _type) : card;
        if (_isLeader) scene.PutLeader("self", scene.Own, 3, 4, unit);
        else
        {
            scene.Put("self", scene.Own, 3, 4, unit);
            scene.PutLeader("leader", scene.Own, 5, 5);
        }
        var foeY = _isFar ? 2 : 3;
        if (_isFar) _foe.warload_type = YUMISYU;
        if (_leads) scene.PutLeader("foe", scene.Other, 3, foeY, _foe);
        else
        {
            scene.Put("foe", scene.Other, 3, foeY, _foe);
            scene.PutLeader("foe's leader", scene.Other, 1, 1);
        }
        foreach (var then in _then) then(scene);
        if (isDenrei) Send(scene.Own, card);
        var (self, foe) = (scene["self"], scene["foe"]);
        return (scene, Fight(scene, _attacks ? self : foe, _attacks ? foe : self, toTurnEnd: isDenrei || _toTurnEnd));
    }

    private static (Scene, Facts) Look(MgCard card, Action<Scene> setUp)
    {
        var scene = new Scene();
        scene.Put("self", scene.Own, 3, 4, card);
        scene.PutLeader("foe's leader", scene.Other, 5, 1);
        setUp(scene);
        if (scene.Own.Taisyo == null) scene.PutLeader("leader", scene.Own, 5, 5);
        var friend = scene.Names.Keys.First(unit => scene.Names[unit] is "friend" or "GU-29");
        var foe = scene.Put("foe", scene.Other, friend.Pos.X, 3);
        return (scene, Fight(scene, foe, friend));
    }

    private static Facts Fight(Scene scene, BattleCharacter attacker, BattleCharacter defender, bool toTurnEnd = false)
    {
        var battle = scene.Battle;
        Scene.Done(battle.BattleMap.MoveCommit());
        var course = new Course(scene);
        if (attacker.Player == defender.Player) return course.End();
        scene.Watcher.Look = course.Look;
        Scene.Done(battle.Combat.BattleStart(CombatType.NORMAL, attacker, defender));
        Scene.Done(battle.EffectResult());
        if (toTurnEnd) Scene.Done(battle.Effects.TurnEnd());
        Assert.Empty(scene.Table.Lines);
        return course.End();
    }

    private static void Send(BattlePlayer side, MgCard card)
    {
        side.Hand.Add([card]);
        var commander = (ScriptedCommander)side.Commander;
        commander.Denrei = _ =>
        {
            if (side.Hand.Cards.Find(held => held.Card == card) is { } held) side.SetDenreiReserve(held);
            commander.Denrei = _ => { };
        };
    }

    private static void Pair(Scene scene, Config.CharacterType type)
    {
        scene.Put("friend", scene.Own, 2, 4, Scene.Card("GX-50", type));
        scene.Put("stranger", scene.Other, 4, 4, Scene.Card("GX-51", type));
    }

    /// <summary>Those whom other cards name, without their own skills.</summary>
    private static void Partners(Scene scene, params (int X, int Y, string Number)[] partners)
    {
        foreach (var (x, y, number) in partners) _ = scene.Put(number, scene.Own, x, y, Scene.Card(number)).AddSkillBanList("scene");
    }

    private void Then(Action<Scene> act) => _then.Add(act);
}
