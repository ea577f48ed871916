using Microsoft.Xna.Framework.Input;

namespace Engine;

/// <summary>Makes key strokes of a game pad's buttons and stick. A held direction repeats, as on a keyboard.</summary>
internal sealed class PadReader
{
    private static readonly TimeSpan FirstRepeat = TimeSpan.FromSeconds(0.4), NextRepeat = TimeSpan.FromSeconds(0.1);

    private static readonly (Buttons Button, Key Key)[] Names =
    [
        (Buttons.DPadRight | Buttons.LeftThumbstickRight, Key.Right), (Buttons.DPadLeft | Buttons.LeftThumbstickLeft, Key.Left),
        (Buttons.DPadDown | Buttons.LeftThumbstickDown, Key.Down), (Buttons.DPadUp | Buttons.LeftThumbstickUp, Key.Up),
        (Buttons.A, Key.A), (Buttons.B, Key.B), (Buttons.X, Key.X), (Buttons.Y, Key.Y),
        (Buttons.LeftShoulder, Key.L), (Buttons.RightShoulder, Key.R), (Buttons.LeftTrigger, Key.ZL), (Buttons.RightTrigger, Key.ZR),
        (Buttons.Start, Key.PLUS), (Buttons.Back, Key.MINUS),
    ];

    /// <summary>When each held key counts again.</summary>
    private readonly Dictionary<Key, TimeSpan> _held = [];

    /// <summary>The keys that went down since the last frame or repeat in this one.</summary>
    public IEnumerable<(Key Key, bool IsRepeated)> Read(GamePadState pad, TimeSpan now)
    {
        foreach (var (buttons, key) in Names)
        {
            if (!IsDown(pad, buttons)) _held.Remove(key);
            else if (!_held.TryGetValue(key, out var next))
            {
                _held[key] = now + FirstRepeat;
                yield return (key, false);
            }
            else if (now >= next)
            {
                _held[key] = now + NextRepeat;
                yield return (key, true);
            }
        }
    }

    private static bool IsDown(GamePadState pad, Buttons any)
    {
        for (var left = (int)any; left != 0; left &= left - 1)
            if (pad.IsButtonDown((Buttons)(left & -left))) return true;
        return false;
    }
}
