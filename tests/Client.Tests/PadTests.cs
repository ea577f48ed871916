using Microsoft.Xna.Framework.Input;

namespace Client.Tests;

public class PadTests
{
    [Fact]
    public void A_game_pad_writes_keys_and_held_ones_repeat()
    {
        var pad = new PadReader();
        var strokes = new List<string>();
        for (var frame = 0; frame < 40; frame++)
        {
            var held = frame switch { < 35 => Buttons.DPadDown | Buttons.A, < 37 => default, _ => Buttons.A | Buttons.Start };
            var state = new GamePadState(default, default, new GamePadButtons(held), default);
            strokes.AddRange(pad.Read(state, TimeSpan.FromSeconds(frame / 60.0)).Select(stroke => $"{stroke.Key}{(stroke.IsRepeated ? "+" : "")}"));
        }
        Assert.Equal("Down A Down+ A+ Down+ A+ A PLUS", string.Join(' ', strokes));
    }
}
