namespace Client.Tests;

public sealed class ClosingTests : IDisposable
{
    private readonly Game _game = new(typeof(Desk), typeof(Letter));
    private bool _isOver;

    public ClosingTests() => _game.Stage.Leaving += () => _isOver = true;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void Closing_the_window_asks_who_would_lose_something(bool answer, bool ends) => _game.Play(async () =>
    {
        var desk = (Desk)await _game.Open(nameof(Desk));
        for (var i = 0; i < 2; i++)
        {
            var closing = _game.Stage.Close();
            await _game.Loop.Delay(0.3);
            Assert.False(_isOver);
            desk.Answer(answer);
            await closing;
            Assert.Equal(ends, _isOver);
            _isOver = false;
        }
    });

    [Fact]
    public void Closing_it_again_while_a_question_stands_ends_the_game_and_opens_no_second_one() => _game.Play(async () =>
    {
        var desk = (Desk)await _game.Open(nameof(Desk));
        var leaving = desk.MayLeave();
        await _game.Loop.Delay(0.3);
        _ = _game.Stage.Close();
        await _game.Loop.Delay(0.3);
        await _game.Stage.Close(); // a double click is one
        Assert.False(_isOver);
        await _game.Loop.Delay(0.3);
        Assert.Single(desk.Children.OfType<Confirm>());
        Assert.False(_isOver || leaving.IsCompleted);
        await _game.Stage.Close();
        Assert.True(_isOver);
    });

    [Theory]
    [InlineData("nothing to lose")]
    [InlineData("no input")]
    [InlineData("another screen comes")]
    [InlineData("an error covers it")]
    [InlineData("the question fails")]
    public void Nothing_else_keeps_the_window_open(string why) => _game.Play(async () =>
    {
        var desk = (Desk)await _game.Open(nameof(Desk));
        desk.HasWork = why != "nothing to lose";
        desk.IsBroken = why == "the question fails";
        using var noInput = why == "no input" ? _game.Input.Lock() : null;
        if (why == "another screen comes") _game.Scenes.ChangeScene("Second");
        if (why == "an error covers it") _ = _game.Scenes.ShowError("通信できません", next: "");
        await _game.Loop.Delay(0.3);
        await _game.Stage.Close();
        Assert.True(_isOver);
        _game.Scenes.ChangeScene("Second");
        await _game.Settled();
    });

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_being_written_goes_out_first_unless_that_takes_long(bool isAnswered) => _game.Play(async () =>
    {
        var letter = (Letter)await _game.Open(nameof(Letter));
        var answer = new TaskCompletionSource();
        var sent = "";
        var field = letter.Add(new TextField(400));
        field.Written += () => _ = letter.Send(_ =>
        {
            sent = field.Value;
            return answer.Task;
        });
        field.Focus();
        _game.Input.Type("信長");
        var closing = _game.Stage.Close();
        await _game.Loop.Delay(1);
        Assert.Equal(("信長", false), (sent, _isOver));
        if (isAnswered) answer.SetResult();
        await closing;
        Assert.True(_isOver);
    });

    [Scene(nameof(Letter))]
    private sealed class Letter : Screen;

    [Scene(nameof(Desk))]
    private sealed class Desk : Screen
    {
        public bool HasWork { get; set; } = true;
        public bool IsBroken { get; set; }

        public override async Task<bool> MayLeave() =>
            IsBroken ? throw new InvalidOperationException("There is nothing to ask about.") : !HasWork || await ((IScreen)this).Ask("捨てますか？");

        public void Answer(bool yes)
        {
            if (yes) Stage!.Input.Press(Key.Left);
            Stage!.Input.Press(yes ? Key.A : Key.B);
        }
    }
}
