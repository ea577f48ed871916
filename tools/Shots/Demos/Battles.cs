using Battle;
using Battle.View;
using Engine;
using Kiban;

namespace Shots;

/// <summary>
/// A battle against the computer with the first decks of two colours. The words of the variable BATTLE change it:
/// <c>seed=3 mine=blue his=red stage=4 turn=2 phase=TACTICS time=NIGHT weather=FOG hand=8 cards=SW-04 foe=SW-03 auto show=counter lesson=1</c>.
/// Until the given turn and phase the computer plays both sides, unseen; with <c>auto</c> it goes on to do so.
/// </summary>
[Scene("Battle")]
internal sealed class Battles : BattleScene
{
    private readonly Dictionary<string, string> _wishes = (Environment.GetEnvironmentVariable("BATTLE") ?? "")
        .Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => word.Split('=')).ToDictionary(word => word[0], word => word[^1]);

    [Demo]
    internal static Task Battle(App app) => Delivery.Show(app, "Battle");

    protected override Task<BattleSettings> Prepare(ICommander person)
    {
        var master = Delivery.Master(this);
        var random = new LocalRandom(Wish("seed", 1));
        var stage = master.Stages[Wish("stage", 0)];
        Session.Handover.Battle = new(new(), new(), stage);
        return Task.FromResult(new BattleSettings
        {
            First = Side(PlayerType.PLAYER, new Late(person, battle => HasCome(battle) && !_wishes.ContainsKey("auto")), "藤吉郎", Wish("mine", "blue")),
            Second = Side(PlayerType.NPC, new Computer(), "甲斐の虎", Wish("his", "red")),
            Terrain = [.. stage.mg_stage_map.fieldInfoData.Select(type => (TerrainType)type)],
            Adjust = BattleAdjust.Of(master.Adjust),
            Lesson = Wish("lesson", 0),
            LocalRandom = random,
            Log = Session.Log.Write,
        });

        BattleSide Side(PlayerType type, ICommander commander, string name, string color)
        {
            var deck = master.Starters.Values.First(deck => Config.colors[deck.mg_card_color_id] == Colors[color]);
            var cards = deck.CardNumbers().Select(number => master.CardOfNumber(number)!).ToList();
            var taisyo = cards.Find(card => card.card_number == deck.mg_card_id_general)!;
            cards.Remove(taisyo);
            random.Shuffle(cards);
            return new(type, commander, taisyo, cards) { Name = name, TeamColor = Colors[color] };
        }
    }

    protected override IBattleView View(IBattleView director) => new LateView(this, director);

    protected override Task<int> CastleRank() => Task.FromResult(Wish("castle", 3));

    protected override Task<string> Report(Outcome outcome) => Task.FromResult("Battle");

    private static readonly Dictionary<string, string> Colors = new() { ["red"] = "赤", ["blue"] = "青", ["green"] = "緑", ["black"] = "黒", ["yellow"] = "黄" };

    private string Wish(string name, string otherwise) => _wishes.GetValueOrDefault(name, otherwise);

    private int Wish(string name, int otherwise) => _wishes.TryGetValue(name, out var value) ? int.Parse(value) : otherwise;

    /// <summary>The wished state is reached: from here on the battle is seen and led.</summary>
    private bool HasCome(global::Battle.Battle battle)
    {
        if (!_wishes.ContainsKey("turn") && !_wishes.ContainsKey("phase")) return true;
        var phase = Enum.Parse<BattlePhase>(Wish("phase", nameof(BattlePhase.TURN_START)));
        // The turn is counted before its first phase begins.
        return battle.CurrentPhase != BattlePhase.ADVANCE_TIME && (battle.CurrentTurn, battle.CurrentPhase).CompareTo((Wish("turn", 1), phase)) >= 0;
    }

    private sealed class LateView(Battles scene, IBattleView director) : IBattleView
    {
        private bool _begun;
        private Task _before = Task.CompletedTask;

        public async Task Show(BattleEvent shown)
        {
            var battle = scene.Table.Battle;
            if (!_begun)
            {
                if (!scene.HasCome(battle)) return;
                _begun = true;
                if (scene._wishes.TryGetValue("time", out var time)) battle.CurrentTime = Enum.Parse<TimeType>(time);
                if (scene._wishes.TryGetValue("weather", out var weather)) battle.SetWeather(Enum.Parse<WeatherType>(weather), 9);
                if (scene.Wish("hand", 0) is var cards and > 0)
                {
                    battle.Player.Hand.Cards.Clear();
                    battle.Player.Hand.Add(battle.Player.Deck.GetTop(cards));
                }
                foreach (var (name, side) in new[] { ("cards", battle.Player), ("foe", battle.Enemy) })
                    if (scene._wishes.TryGetValue(name, out var numbers)) side.Hand.Add(numbers.Split(',').Select(number => Delivery.Master(scene).CardOfNumber(number)!));
                scene.Table.Refresh();
                if (scene._wishes.TryGetValue("show", out var moment)) _before = Play(Moments.Of(moment, battle, Delivery.Master(scene).Cards));
            }
            await _before;
            await director.Show(shown);
        }

        private async Task Play(IEnumerable<BattleEvent> events)
        {
            foreach (var shown in events) await director.Show(shown);
        }
    }

    /// <summary>The computer, until the person takes over.</summary>
    private sealed class Late(ICommander person, Func<global::Battle.Battle, bool> hasCome) : ICommander
    {
        private readonly Computer _computer = new();

        public Task<InitTaisyoData> PlaceTaisyo(BattlePlayer side, BoardGrid cells) => Who(side).PlaceTaisyo(side, cells);
        public Task Discard(BattlePlayer side) => Who(side).Discard(side);
        public Task UseHand(BattlePlayer side) => Who(side).UseHand(side);
        public Task UseHankei(BattlePlayer side) => Who(side).UseHankei(side);
        public Task<CellPosition> Move(BattleCharacter unit, BoardGrid cells) => Who(unit.Player).Move(unit, cells);
        public Task<CellPosition> Attack(BattleCharacter unit, BoardGrid targets) => Who(unit.Player).Attack(unit, targets);
        public Task UseDenrei(BattlePlayer side) => Who(side).UseDenrei(side);

        private ICommander Who(BattlePlayer side) => hasCome(side.Battle) ? person : _computer;
    }
}
