using Model;
using Service;
using Story;

namespace Client.Tests;

public sealed class StoryTests : IDisposable
{
    private readonly Game _game = new();
    private readonly List<string> _log = [];

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(@"年貢は\N七割。", 1, "年貢は")]
    [InlineData(@"年貢は\MW[1000]七割。", 1.05, "年貢は")]
    [InlineData(@"年貢は\MW[1000]七割。", 1.28, "年貢は七割")]
    [InlineData(@"年 貢\Rは\C1七\SE3割\。\n\\", 9, "年貢\nは七割。\n\\")]
    [InlineData("年貢は七割。", 0.16, "年貢は")]
    [InlineData(@"\u5e74貢\N", 9, "年貢")]
    public void A_message_appears_as_its_codes_want(string written, double seconds, string seen)
    {
        var message = new Message(written);
        for (var t = 0.0; t < seconds; t += 0.01) message.Advance(0.01);
        Assert.Equal(seen, message.Text[..message.Shown]);
    }

    [Fact]
    public void A_tap_shows_what_comes_before_the_next_wait_and_ends_the_wait()
    {
        var message = new Message(@"一つ。\MW[5000]大将は奥へ。\N二つ。\C2\N三つ。");
        message.Tap();
        message.Advance(0.01);
        Assert.Equal("一つ。大将は奥へ。", message.Text[..message.Shown]);
        Assert.True(message.IsTapWait);
        message.Tap();
        message.Advance(0.01);
        Assert.Equal(10, message.Shown);
        message.Tap();
        message.Advance(0.01);
        Assert.True(message is { IsTapWait: true, Shown: 12 });
        message.Tap();
        for (var i = 0; i < 20; i++) message.Advance(0.05);
        Assert.True(message.IsComplete);
        Assert.Equal([(12, 2)], message.Colors);
    }

    [Fact]
    public void A_story_waits_for_its_reader_and_goes_where_he_chooses() => Tell(
        [
            Scene("始まり", Row("MSG", name: "軍師", message: "殿。", p2: "軍師"), Row("SELECT", p2: "行く", p3: "山"), Row("SELECT", p2: "待つ", p3: "川"), Row("END")),
            Scene("山", Row("EXIT")),
            Scene("川", Row("MSG", message: "水が冷たい。"), Row("EXIT")),
        ], async (scene, story) =>
        {
            await _game.Loop.Delay(1);
            await _game.Tap(360, 430); // There is nothing to choose yet: this tap reads the message.
            await _game.Loop.Delay(0.5);
            await _game.Tap(360, 1000);
            Assert.False(story.IsCompleted);
            await _game.Tap(360, 430);
            await _game.Loop.Delay(0.1);
            Assert.Equal("水が冷たい。", scene.Window.Message.Text);
            await _game.Tap(360, 1000); // Shows the rest
            await _game.Loop.Delay(0.1);
            Assert.False(story.IsCompleted);
            await _game.Tap(360, 1000);
            await _game.Loop.Delay(0.1);
            Assert.True(story.IsCompleted);
        });

    [Fact]
    public void A_choice_may_be_taken_while_the_question_is_still_being_said() => Tell(
        [
            Scene("始まり", Row("SELECT", p2: "行く", p3: "山"), Row("SELECT", p2: "待つ", p3: "川"), Row("MSG", message: @"山か。\N川か。"), Row("MSG", message: "さあ。"), Row("END")),
            Scene("川", Row("MSG", message: "水が冷たい。"), Row("EXIT")),
        ], async (scene, story) =>
        {
            await _game.Loop.Delay(0.1);
            await _game.Tap(360, 430);
            await _game.Loop.Delay(0.1);
            Assert.Equal("水が冷たい。", scene.Window.Message.Text);
            Assert.False(story.IsCompleted);
        });

    [Fact]
    public void With_keys_the_question_is_read_before_a_choice_is_taken() => Tell(
        [
            Scene("始まり", Row("SELECT", p2: "行く", p3: "山"), Row("MSG", message: @"山か。\N川か。"), Row("END")),
            Scene("山", Row("MSG", message: "風が強い。"), Row("EXIT")),
        ], async (scene, _) =>
        {
            for (var i = 0; i < 4; i++)
            {
                await _game.Loop.Delay(1);
                Assert.Equal("山か。川か。", scene.Window.Message.Text);
                _game.Input.Press(Key.A);
            }
            await _game.Loop.Delay(0.1);
            Assert.Equal("風が強い。", scene.Window.Message.Text);
        });

    [Fact]
    public void Blanks_where_a_line_breaks_cost_no_other_sign() => Tell(
        [Scene("始まり", Row("MSG", message: "一　二　三　四　五　六　七　八　九　十　甲　乙　丙　丁　戊　己　庚　辛　壬　癸"), Row("EXIT"))],
        async (scene, _) =>
        {
            await _game.Loop.Delay(4);
            Assert.True(scene.Window.Message.IsComplete);
            Assert.EndsWith("一二三四五六七八九十甲乙丙丁戊己庚辛壬癸", string.Concat(Texts(scene.Window)).Replace("　", ""));
        });

    [Fact]
    public void Whoever_skips_needs_no_taps() => Tell(
        [Scene("始まり", Row("WAIT", "60000"), Row("EFFECT", "2"), Row("MSG", message: @"長い\N長い\MW[9000]話。"), Row("MSG", message: "まだ続く。"), Row("EXIT"))],
        async (_, story) =>
        {
            await _game.Tap(600, 1222);
            await _game.Loop.Delay(0.5);
            Assert.True(story.IsCompleted);
        });

    [Fact]
    public void What_a_story_calls_for_in_vain_is_logged_and_left_out() => Tell(
        [
            Scene("始まり", Row("DANCE"), Row("BG", "月"), Row("PLAY_BGM", "月"), Row("PLAY_SE", "月"), Row("CHR", "月", "月", "roof"), Row("CHR", "月", "月", "left"), Row("EFFECT", "9"),
                Row("GO", "月"), Row("CALL", "System.IO.File", "Delete", "x"), Row("MSG_COLOR", "赤", "#ff0000"), Row("MSG", name: "兵", message: "それでも。"), Row("END")),
        ], async (_, story) =>
        {
            await _game.Loop.Delay(4);
            await _game.Tap(360, 1000);
            await _game.Loop.Delay(0.1);
            Assert.True(story.IsCompleted); // An end without choices is the end.
            string[] expected = ["定義されていないスクリプト関数です\nDANCE", "未定義の背景です\n月", "月 : 未定義のBGMです。", "月 : 未定義のSEです。", "未定義のキャラクター位置", "9 : 未定義のエフェクトです。", "存在しないシーンです\n月", "[エラー]\nCALL", "[エラー]\nMSG_COLOR"];
            Assert.Empty(expected.Except(_log));
        });

    [Fact]
    public void A_story_that_cannot_be_read_is_over_at_once() => _game.Play(async () =>
    {
        await _game.Open();
        await _game.Scenes.TellScript("これは物語ではない");
        await _game.Scenes.TellScript("[]");
        Assert.Equal(["First"], _game.Shown);
        var scene = (ScenarioCtr)await _game.Scenes.SceneAdd(SceneName.ADVENTURE);
        await scene.Tell(() => throw new InvalidDataException("Its file is damaged."));
        await scene.Tell(() => throw new WebFailure("It can't be fetched anew."));
    });

    [Fact]
    public void A_story_ends_with_the_screen_that_it_is_told_over() => Tell([Scene("始まり", Row("MSG", message: "長い話。"), Row("EXIT"))], async (_, story) =>
    {
        _game.Scenes.ChangeScene("Second");
        await _game.Settled();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => story);
        Assert.Equal(["Second"], _game.Shown);
    });

    private void Tell(List<ScenarioScene> scenes, Func<ScenarioCtr, Task, Task> read) => _game.Play(async () =>
    {
        await _game.Open();
        _game.Stage.Session.Log.Written += _log.Add;
        var scene = (ScenarioCtr)await _game.Scenes.SceneAdd(SceneName.ADVENTURE);
        await read(scene, scene.Tell(() => Task.FromResult(new StoryBook(scenes, new(), _game.Stage.Session.Log))));
    });

    private static IEnumerable<string> Texts(Node node) => node.Children.SelectMany(child => child is Text text ? [text.Value] : Texts(child));

    private static ScenarioScene Scene(string name, params ScenarioScript[] rows) => new() { scene = name, script = [.. rows] };

    private static ScenarioScript Row(string function, string p1 = "", string p2 = "", string p3 = "", string name = "", string message = "") =>
        new() { Function = function, Name = name, Message = message, Param1 = p1, Param2 = p2, Param3 = p3 };
}
