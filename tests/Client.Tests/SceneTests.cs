namespace Client.Tests;

public sealed class SceneTests : IDisposable
{
    private readonly Game _game = new(typeof(Desk));

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Changes_follow_each_other_and_the_newest_wins() => _game.Play(async () =>
    {
        var first = await _game.Open("First");
        var taps = 0;
        first.OnTap(() => taps++);
        _game.Scenes.ChangeScene("Second");
        _game.Scenes.ChangeScene("Broken");
        _game.Scenes.ChangeScene("First");
        Assert.True(_game.Input.IsLocked);
        await _game.Tap(360, 640);
        await _game.Settled();
        Assert.Equal(["First"], _game.Shown);
        Assert.Equal(0, taps);
        Assert.True(first.Lifetime.IsCancellationRequested);
        Assert.False(_game.Input.IsLocked);
    });

    [Theory]
    [InlineData("Broken", SceneName.TITLE)]
    [InlineData("Closed", "Second")]
    public void A_screen_that_cannot_open_gives_the_input_back_and_leads_elsewhere(string screen, string next) => _game.Play(async () =>
    {
        _game.Scenes.ChangeScene(screen);
        await _game.Settled();
        await _game.Loop.Delay(0.1);
        Assert.True(_game.Scenes.IsError);
        Assert.False(_game.Input.IsLocked);
        await _game.Loop.Delay(1.1);
        await _game.Tap(10, 10);
        await _game.Settled();
        Assert.Equal([next], _game.Shown);
    });

    [Fact]
    public void The_loading_overlay_never_stays_when_closed_early() => _game.Play(async () =>
    {
        await _game.Open();
        _ = _game.Scenes.ShowLoading();
        await _game.Scenes.CloseLoading();
        Assert.Equal(["First"], _game.Shown);
        Assert.False(_game.Scenes.IsLoading);

        _game.Scenes.ChangeScene("Second", showLoading: true);
        await _game.Settled();
        Assert.Equal(["Second", SceneName.LOADING], _game.Shown);
        _ = _game.Scenes.CloseLoading();
        await _game.Scenes.ShowLoading();
        Assert.Equal(["Second", SceneName.LOADING], _game.Shown);
        await _game.Scenes.CloseLoading();
        Assert.Equal(["Second"], _game.Shown);
    });

    [Fact]
    public void An_error_is_shown_alone_and_long_enough_to_be_read() => _game.Play(async () =>
    {
        await _game.Open();
        var first = _game.Scenes.ShowError("一つ目", next: "");
        await _game.Scenes.ShowError("二つ目");
        await _game.Loop.Delay(0.8);
        await _game.Tap(10, 10);
        Assert.False(first.IsCompleted);
        await _game.Loop.Delay(0.3);
        // Even a change of the screen must not keep the player from closing it.
        using (_game.Input.Lock()) await _game.Tap(10, 10);
        await first;
        Assert.Equal(["First"], _game.Shown);
    });

    [Fact]
    public void A_key_without_a_meaning_closes_an_error_and_does_nothing_else() => _game.Play(async () =>
    {
        var desk = await _game.Open(nameof(Desk));
        desk.Add(new CustomButton("", () => { }));
        _game.Input.Press(Key.Other);
        Assert.Equal((false, null), (_game.Input.HasKeys, _game.Input.Selected));
        _ = _game.Scenes.ShowError("", next: "");
        await _game.Loop.Delay(1.1);
        _game.Input.Press(Key.Other);
        await _game.Loop.NextFrame();
        Assert.False(_game.Scenes.IsError);
    });

    [Fact]
    public void Who_waits_long_for_another_player_is_shown_so() => _game.Play(async () =>
    {
        using var stop = new CancellationTokenSource();
        _ = Overlays.Waiting.Run(_game.Scenes, _game.Stage, stop.Token);
        var (desk, answer) = ((Screen)await _game.Open(nameof(Desk)), new TaskCompletionSource());
        var waiting = desk.Await(answer.Task);
        await _game.Loop.Delay(0.5);
        Assert.DoesNotContain(SceneName.WAITING, _game.Shown);
        await _game.Loop.Delay(1);
        Assert.Contains(SceneName.WAITING, _game.Shown);
        answer.SetResult();
        await waiting;
        await _game.Loop.Delay(0.5);
        Assert.Equal([nameof(Desk)], _game.Shown);
    });

    [Theory]
    [InlineData(720, 1280, 0, 0, 1)]
    [InlineData(1080, 1920, 0, 0, 1.5)]
    [InlineData(768, 1024, 96, 0, 0.8)]
    [InlineData(1080, 2340, 0, 210, 1.5)]
    public void The_screen_keeps_its_shape_in_any_window(int width, int height, float left, float top, float scale) => _game.Play(async () =>
    {
        var scene = await _game.Open();
        _game.Stage.Resize(width, height);
        Assert.Equal(new Vector2(left, top), Vector2.Transform(default, scene.ToWindow));
        Assert.True(Vector2.Distance(new(100), scene.FromWindow(new(left + 100 * scale, top + 100 * scale))) < 0.01);
    });

    [Fact]
    public void Motions_end_with_their_scene_but_outlive_their_node() => _game.Play(async () =>
    {
        var scene = await _game.Open();
        var (leaving, lost) = (scene.Add(new Node()), scene.Add(new Node()));
        var (ends, never) = (leaving.MoveTo(100, 0, 10), lost.FadeTo(0, 10));
        leaving.Remove();
        await ends;
        Assert.Equal(100, leaving.Position.X);
        _game.Scenes.ChangeScene("Second");
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => never);
    });

    [Fact]
    public void What_fails_by_itself_stops_nothing_else()
    {
        var (heard, moved) = (0, 0f);
        _game.Loop.Post(_ => throw new InvalidOperationException("The handler of a key."), null);
        _game.Loop.Post(_ => heard++, null);
        for (var i = 0; i < 2; i++) _game.Stage.Frame();
        Assert.Equal(1, heard);

        _game.Play(async () =>
        {
            var scene = await _game.Open();
            scene.EachFrame("broken", _ => throw new InvalidOperationException("A step."));
            await scene.Animate("whole", 0.1, t => moved = t);
            Assert.Equal(1, moved);
        });
    }

    [Fact]
    public void A_name_may_have_an_upright_and_a_wide_scene_but_no_two_of_a_kind() => _game.Play(async () =>
    {
        foreach (var (isPad, type) in new[] { (false, typeof(First)), (true, typeof(WideFirst)) })
        {
            var scenes = new SceneManager(_game.Stage, isPad, typeof(WideFirst), typeof(First), typeof(Second));
            Assert.IsType(type, await scenes.SceneAdd("First"));
            await scenes.SceneAdd("Second");
        }
        var error = Assert.Throws<InvalidOperationException>(() => new SceneManager(_game.Stage, isPad: false, typeof(First), typeof(SecondFirst)));
        Assert.Contains(nameof(SecondFirst), error.Message);
    });

    [Scene("First", IsPad = true)]
    private sealed class WideFirst() : Scene(Wide);

    [Scene("First")]
    private sealed class SecondFirst : Scene;

    [Scene(nameof(Desk))]
    private sealed class Desk : Screen;
}
