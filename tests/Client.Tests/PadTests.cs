using Microsoft.Xna.Framework.Input;

namespace Client.Tests;

public sealed class PadTests : IDisposable
{
    private readonly DirectoryInfo _home = Directory.CreateTempSubdirectory("gojin");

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
        var pressed = -1;
        using Pads behind = Window(), front = Window();
        Assert.Equal((false, true), Press(0, isMatch: false, hasBehind: true, hasFront: false));
        Assert.Equal((false, true), Press(0, isMatch: true, hasBehind: false, hasFront: false)); // he takes one up
        Assert.Equal((true, false), Press(0, isMatch: true, hasBehind: true, hasFront: false));
        Assert.Equal((false, true), Press(1, isMatch: false, hasBehind: true, hasFront: false));
        Assert.Equal((false, true), Press(1, isMatch: true, hasBehind: true, hasFront: true)); // each has his own
        Assert.Equal((true, false), Press(0, isMatch: true, hasBehind: true, hasFront: true));

        (bool Behind, bool Front) Press(int pad, bool isMatch, bool hasBehind, bool hasFront)
        {
            pressed = -1;
            Hear();
            pressed = pad;
            return Hear();

            (bool, bool) Hear() => (IsHeard(behind, hasBehind, false), IsHeard(front, hasFront, true));
            bool IsHeard(Pads window, bool hasPad, bool isInFront) => window.Read(isMatch, hasPad, isInFront, default).ToList().Count > 0;
        }

        Pads Window() => new(Path.Combine(_home.FullName, "pad"), pad => Held(pad == pressed ? Buttons.A : default));
    }

    private static GamePadState Held(Buttons buttons) => new(default, default, new GamePadButtons(buttons), default);
}
