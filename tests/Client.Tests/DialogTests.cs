namespace Client.Tests;

public sealed class DialogTests : IDisposable
{
    private readonly Game _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(true, "A", false, "se_003")]
    [InlineData(true, "Left A", true, "se_216 se_002")]
    [InlineData(true, "Left Right Enter", false, "se_216 se_216 se_003")]
    [InlineData(true, "Left B", false, "se_216 se_003")]
    [InlineData(false, "Left A", false, "se_018 se_003")]
    public void Keys_answer_a_question(bool canYes, string keys, bool answer, string sounds) => _game.Play(async () =>
    {
        var scene = await _game.Open();
        var asked = scene.Ask("よろしいですか？", canYes);
        _game.Input.Press(Key.A);
        await _game.Loop.Delay(0.25);
        foreach (var key in keys.Split(' ')) _game.Input.Press(Enum.Parse<Key>(key));
        Assert.Equal(answer, await asked);
        Assert.Equal(sounds, string.Join(' ', _game.Sound.Heard));
    });

    [Fact]
    public void Taps_answer_a_question_and_reach_nothing_behind_it() => _game.Play(async () =>
    {
        var scene = await _game.Open();
        var behind = 0;
        scene.OnTap(() => behind++);
        foreach (var (yes, canYes) in new[] { (true, true), (false, true), (true, false) })
        {
            var dialog = new Confirm("よろしいですか？", canYes);
            var asked = dialog.Show(scene);
            await _game.Loop.Delay(0.25);
            var buttons = Find<CustomButton>(dialog).ToArray();
            var at = buttons[yes ? 0 : 1].Area.Centre;
            await _game.Tap(5, 5);
            await _game.Tap(at.X, at.Y);
            if (canYes) Assert.Equal(yes, await asked);
            else Assert.False(asked.IsCompleted);
            await _game.Tap(at.X, at.Y);
        }
        Assert.Equal(0, behind);
    });

    [Theory]
    [InlineData("", "はい")]
    [InlineData("Down", "いいえ")]
    [InlineData("Down Left", "はい")]
    [InlineData("Down Left Right", "いいえ")]
    public void Vermilion_is_the_answer_that_a_key_would_give(string keys, string red) => _game.Play(async () =>
    {
        var scene = await _game.Open();
        var pressed = keys.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<Key>).ToArray();
        if (pressed.Length > 0) _game.Input.Press(pressed[0]);
        var dialog = new Confirm("よろしいですか？");
        _ = dialog.Show(scene);
        await _game.Loop.Delay(0.25);
        foreach (var key in pressed.Skip(1)) _game.Input.Press(key);
        await _game.Loop.NextFrame();
        Assert.Equal([red], Find<CustomButton>(dialog).Where(button => button.Children.OfType<Sprite>().First().Name == "button_red").Select(button => button.Label!.Value));
    });

    [Theory]
    [InlineData(0, 0)]
    [InlineData(5, 5)]
    public void Without_an_answer_in_time_it_is_no(int seconds, double until) => _game.Play(async () =>
    {
        var scene = await _game.Open();
        var start = _game.Loop.Now;
        Assert.False(await scene.Ask("受けますか？", seconds));
        Assert.Equal(until, (_game.Loop.Now - start).TotalSeconds, 0.1);
    });

    [Fact]
    public void A_message_closes_by_a_tap_anywhere_and_a_question_ends_with_its_scene() => _game.Play(async () =>
    {
        var scene = await _game.Open();
        var told = scene.Tell("終わりました");
        await _game.Loop.Delay(0.25);
        await _game.Tap(3, 3);
        await told;
        var asked = scene.Ask("よろしいですか？");
        _game.Scenes.ChangeScene("Second");
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => asked);
    });

    private static IEnumerable<T> Find<T>(Node node) => node.Children.SelectMany(child => child is T found ? [found] : Find<T>(child));

    [Fact]
    public void On_a_wide_screen_a_question_leads_the_player_until_it_is_answered()
    {
        using var game = new Game(typeof(WideRoom));
        game.Play(async () =>
        {
            var scene = await game.Open("WideRoom");
            var guide = Guide.Of(scene);
            guide.Keys(new Hint("選ぶ"));
            var asked = scene.Ask("よろしいですか？");
            // What is still at work below takes nothing away from the question.
            guide.Keys(new Hint("並順"));
            Assert.Equal(["選ぶ", "決定", "いいえ"], Words());
            await game.Loop.Delay(0.25);
            foreach (var key in new[] { Key.Left, Key.Right, Key.Left, Key.A }) game.Input.Press(key, isPad: true);
            Assert.True(await asked);
            Assert.Equal(["並順"], Words());

            IEnumerable<string> Words() => Find<KeyLine>(scene).Single().Children.OfType<Text>().Select(text => text.Value);
        });
    }

    [Fact]
    public void Between_the_boards_a_key_player_sees_what_he_would_press_and_what_else_counts() => _game.Play(async () =>
    {
        var scene = await _game.Open();
        var button = scene.Add(new CustomButton("侵攻", () => { })).At(40, 40);
        Sides.Flank(scene);
        await _game.Loop.NextFrame();
        Assert.Null(_game.Input.Selected);
        _game.Input.Press(Key.X);
        await _game.Loop.NextFrame();
        Assert.Same(button, _game.Input.Selected);
        Assert.Equal(["選ぶ", "決定", "戻る"], Words());
        var told = scene.Tell("終わりました");
        await _game.Loop.Delay(0.25);
        Assert.Null(_game.Input.Selected);
        Assert.Equal(["決定"], Words());
        _game.Input.Press(Key.A);
        await told;
        await _game.Loop.Delay(0.25);
        Assert.Same(button, _game.Input.Selected);
        Assert.Equal(["選ぶ", "決定", "戻る"], Words());
        // In a field A and B are letters.
        scene.Add(new TextField(400)).Focus();
        await _game.Loop.NextFrame();
        Assert.Equal(["Enter", "決定", "Esc", "取り消す"], Find<KeyLine>(scene).SelectMany(line => Find<Text>(line)).Select(text => text.Value));

        IEnumerable<string> Words() => Find<KeyLine>(scene).SelectMany(line => line.Children.OfType<Text>()).Select(text => text.Value);
    });

    [Fact]
    public void What_covers_a_screen_hides_the_key_cursor_too() => _game.Play(async () =>
    {
        var scene = await _game.Open();
        var button = scene.Add(new CustomButton("攻める", () => { })).At(40, 40);
        _game.Input.Press(Key.Down);
        Assert.Same(button, _game.Input.Framed);
        var cover = scene.Add(new Node { Modal = true });
        Assert.Null(_game.Input.Framed);
        cover.Remove();
        Assert.Same(button, _game.Input.Framed);
        // Who has taken the mouse for the answer plays with it from then on.
        _ = scene.Tell("負けました");
        await _game.Loop.Delay(0.5);
        await _game.Tap(360, 640);
        await _game.Loop.Delay(0.5);
        Assert.Null(_game.Input.Framed);
    });

    [Scene("WideRoom")]
    private sealed class WideRoom() : Scene(Wide);

    [Theory]
    [InlineData("Right Down A Down A", Service.SortCondition.POWER, 1)]
    [InlineData("Up Left A A", Service.SortCondition.NAME, 0)]
    [InlineData("Down Down Down Right Right A Down B A A", Service.SortCondition.LIFE, 1)]
    [InlineData("Right A Down B B", null, 0)]
    public void Keys_choose_an_order(string keys, Service.SortCondition? condition, int order) => _game.Play(async () =>
    {
        var asked = new DeckSort(Service.SortCondition.DECK).Show(await _game.Open());
        await _game.Loop.Delay(0.25);
        foreach (var key in keys.Split(' ')) _game.Input.Press(Enum.Parse<Key>(key));
        Assert.Equal(condition is { } chosen ? (chosen, order) : null, await asked);
    });
}
