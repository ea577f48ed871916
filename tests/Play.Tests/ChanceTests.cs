using Battle;
using Battle.View;
using Client.Tests;
using Model;
using Server.Master;

namespace Play.Tests;

/// <summary>
/// Battles with real cards, led by chance: taps, drags and keys at any moment. Whatever is asked has to be seen, and every battle ends.
/// <c>BATTLES=5000 dotnet test tests/Play.Tests --filter Chance</c> plays more of them.
/// </summary>
public sealed class ChanceTests
{
    private static readonly MasterData Master = MasterData.Load(new(2026, 1, 1));

    [Fact]
    public void Battles_led_by_chance_hide_no_question_and_come_to_an_end()
    {
        var count = int.Parse(Environment.GetEnvironmentVariable("BATTLES") ?? "60");
        Parallel.For(1, count + 1, new() { MaxDegreeOfParallelism = 3 }, seed =>
        {
            using var game = new Game();
            game.Play(() => new ChanceBattle(seed).Play(game));
        });
    }

    private sealed class ChanceBattle(int seed) : BattleScene
    {
        private readonly Random _random = new(seed);
        private readonly Computer _adviser = new();
        private Question? _seen;
        private string? _fault;
        private bool _isOver;

        private string Where => $"battle {seed}, turn {Table.Battle.CurrentTurn}, {Table.Battle.CurrentPhase}, {Table.Person.Question}";

        public async Task Play(Game game)
        {
            Join(game.Scenes);
            game.Stage.Add(this);
            await Load();
            Shown();
            for (var i = 0; !_isOver; i++)
            {
                Assert.True(i < 20_000, "never ends: " + Where);
                if (Table.Person.Question is { } question && question != _seen && (question is ThrowAway || _random.Next(12) == 0)) await Look(_seen = question);
                await Act(game, Table.Person.Question);
                await game.Loop.Delay(_random.NextDouble() * 0.2);
            }
            Assert.Null(_fault);
        }

        protected override Task<int> CastleRank() => Task.FromResult(3);

        protected override Task<BattleSettings> Prepare(ICommander person)
        {
            var random = new LocalRandom(seed);
            return Task.FromResult(new BattleSettings
            {
                First = Side(PlayerType.PLAYER, new SelfWilled(person, new Computer())),
                Second = Side(PlayerType.NPC, new Computer()),
                Terrain = [.. random.Pick(Master.Stages).mg_stage_map.fieldInfoData.Select(type => (TerrainType)type)],
                LocalRandom = random,
                Log = line => _fault ??= line.Contains("Exception") ? $"battle {seed}: {line}" : null,
            });

            BattleSide Side(PlayerType type, ICommander leader)
            {
                List<MgCard> cards = [.. Master.Cards];
                random.Shuffle(cards);
                var taisyo = cards.Find(card => card is { type: Config.CardType.BUSYO, card_level: 1 })!;
                return new(type, leader, taisyo, [.. cards.Where(card => card != taisyo).Take(Config.DECK_LIMIT - 1)]);
            }
        }

        protected override Task<string> Report(Outcome outcome)
        {
            _isOver = true;
            return Task.FromResult("First");
        }

        /// <summary>Once all displays are over, a person has to see what is asked and where to answer.</summary>
        private async Task Look(Question question)
        {
            await Delay(4);
            if (question != Table.Person.Question || Children.Any(child => child.Modal)) return;
            Assert.True(question is UseMessengers || Engine.Reach.IsShown(Table.Hud.Guide), "asked in the dark: " + Where);
            Assert.True(question is not PlaceLeader { Formation: null } || Engine.Reach.IsShown(Table.Formations), "no formations: " + Where);
            Assert.True(question.CanExecute == Table.Hud.Bottom.Children.OfType<ExecuteButton>().Single().IsOn, "nothing to press: " + Where);
        }

        private async Task Act(Game game, Question? question)
        {
            var hand = Table.Battle.Player.Hand.Cards;
            Vector2 anywhere = new(_random.Next(720), _random.Next(1280)), execute = Table.Hud.ExecuteArea.Centre;
            var card = hand.Count > 0 ? Table.Hud.Hand.Place(hand[_random.Next(hand.Count)]).Position + new Vector2(15, 90) : anywhere;
            var cell = question is { Cells.IsEmpty: false } ? At(Table.Battle.LocalRandom.Pick(question.Cells)) : anywhere;
            if (Children.FirstOrDefault(child => child.Modal) is { } popup) game.Input.Press(popup is Confirm && _random.Next(2) == 0 ? Key.Left : popup is Confirm ? Key.A : Key.B);
            else if (question is UnitQuestion unit && _random.Next(3) > 0)
            {
                // As the computer would, or the battle is over too soon.
                var to = unit is MoveUnit ? await _adviser.Move(unit.Unit, unit.Cells) : await _adviser.Attack(unit.Unit, unit.Cells);
                await Tap(to.IsOnBoard ? At(to) : execute);
            }
            else
                switch (_random.Next(8))
                {
                    case 0: await Tap(cell); break;
                    case 1: await game.Drag(card, cell); break;
                    case 2: await game.Drag(card, anywhere); break;
                    case 3: await Tap(card); break;
                    case 4: await Tap(anywhere); break;
                    case 5: await Hold(anywhere); break;
                    case 6: game.Input.Press((Key)_random.Next((int)Key.MINUS)); break;
                    default: await Tap(execute); break;
                }

            Vector2 At(CellPosition place) => Table.Board.Centre(place) + Table.Board.Position;
            Task Tap(Vector2 at) => game.Tap(at.X, at.Y);

            async Task Hold(Vector2 at)
            {
                game.Input.Down(at);
                await game.Loop.Delay(Config.LONG_TAP_TIME + 0.1);
                game.Input.Up(at);
            }
        }
    }
}
