using Microsoft.Xna.Framework.Input;

namespace Client.Tests;

public sealed class PadTests : IDisposable
{
    private readonly DirectoryInfo _home = Directory.CreateTempSubdirectory("gojin");
    private int _pressed = -1;

    public void Dispose() => _home.Delete(recursive: true);

    [Fact]
    public void A_game_pad_writes_keys_and_held_ones_repeat()
    {
        var pad = new PadReader();
        var strokes = new List<string>();
        for (var frame = 0; frame < 40; frame++)
        {
            var held = frame switch { < 35 => Buttons.DPadDown | Buttons.A, < 37 => default, _ => Buttons.A | Buttons.Start };
            strokes.AddRange(pad.Read(Held(held), TimeSpan.FromSeconds(frame / 60.0)).Select(stroke => $"{stroke.Key}{(stroke.IsRepeated ? "+" : "")}"));
        }
        Assert.Equal("Down A Down+ A+ Down+ A+ A PLUS", string.Join(' ', strokes));
    }

    [Fact]
    public void In_a_match_a_pad_stays_with_who_plays_with_it_though_another_window_is_in_front()
    {
        using Pads behind = Window(), front = Window();
        Assert.Equal((false, true), Press(0, isMatch: false, hasBehind: true, hasFront: false));
        Assert.Equal((false, true), Press(0, isMatch: true, hasBehind: false, hasFront: false)); // he takes one up
        Assert.Equal((true, false), Press(0, isMatch: true, hasBehind: true, hasFront: false));
        Assert.Equal((false, true), Press(1, isMatch: false, hasBehind: true, hasFront: false));
        Assert.Equal((false, true), Press(1, isMatch: true, hasBehind: true, hasFront: true)); // each has his own
        Assert.Equal((true, false), Press(0, isMatch: true, hasBehind: true, hasFront: true));

        (bool Behind, bool Front) Press(int pad, bool isMatch, bool hasBehind, bool hasFront) =>
            Hear(pad, () => (IsHeard(behind, isMatch, hasBehind, false), IsHeard(front, isMatch, hasFront, true)));
    }

    [Fact]
    public void A_pad_that_was_used_in_both_windows_plays_only_one_of_them_in_a_match()
    {
        using Pads first = Window(), second = Window();
        Assert.Equal((true, false), Press(0, isMatch: false, isFirstInFront: true));
        Assert.Equal((false, true), Press(0, isMatch: false, isFirstInFront: false));
        Assert.Equal((false, true), Press(0, isMatch: true, isFirstInFront: false));
        IsHeard(second, isMatch: true, isInUse: false, isInFront: true); // he has taken the mouse for a moment
        Assert.Equal((false, true), Press(0, isMatch: true, isFirstInFront: false));
        Assert.Equal((false, false), Press(1, isMatch: true, isFirstInFront: false)); // the first one finds another pad,
        Assert.Equal((true, false), Press(1, isMatch: true, isFirstInFront: true)); // and clicks on his own window
        Assert.Equal((false, true), Press(0, isMatch: true, isFirstInFront: true));

        (bool First, bool Second) Press(int pad, bool isMatch, bool isFirstInFront) =>
            Hear(pad, () => (IsHeard(first, isMatch, true, isFirstInFront), IsHeard(second, isMatch, true, !isFirstInFront)));
    }

    private Pads Window() => new(Path.Combine(_home.FullName, "pad"), pad => Held(pad == _pressed ? Buttons.A : default));

    private (bool, bool) Hear(int pad, Func<(bool, bool)> hear)
    {
        _pressed = -1;
        hear();
        _pressed = pad;
        return hear();
    }

    private static bool IsHeard(Pads window, bool isMatch, bool isInUse, bool isInFront) => window.Read(isMatch, isInUse, isInFront, default).ToList().Count > 0;

    private static GamePadState Held(Buttons buttons) => new(default, default, new GamePadButtons(buttons), default);
}
