using Microsoft.Xna.Framework.Input;

namespace Engine;

/// <summary>The keys that the game knows, by their names on a game pad, and those of a text field.</summary>
public enum Key
{
    Right, Left, Down, Up,
    A, B, X, Y, L, R, ZR, ZL, PLUS, MINUS,
    Enter, Escape, Backspace, Delete, Home, End, SelectAll,
    /// <summary>Any that the game has no use for. It closes an error, and does nothing else.</summary>
    Other,
}

public static class KeyName
{
    private static readonly Dictionary<Keys, Key> Names = new()
    {
        [Keys.Right] = Key.Right, [Keys.Left] = Key.Left, [Keys.Down] = Key.Down, [Keys.Up] = Key.Up,
        [Keys.A] = Key.A, [Keys.B] = Key.B, [Keys.X] = Key.X, [Keys.Y] = Key.Y, [Keys.L] = Key.L, [Keys.R] = Key.R,
        [Keys.T] = Key.ZR, [Keys.K] = Key.ZL, [Keys.OemMinus] = Key.MINUS, [Keys.Subtract] = Key.MINUS,
        [Keys.OemSemicolon] = Key.PLUS, [Keys.OemPlus] = Key.PLUS, [Keys.Add] = Key.PLUS,
        [Keys.Enter] = Key.Enter, [Keys.Space] = Key.A, [Keys.Escape] = Key.Escape, [Keys.Back] = Key.Backspace, [Keys.Delete] = Key.Delete,
        [Keys.Home] = Key.Home, [Keys.End] = Key.End,
    };

    /// <summary>Nothing for keys that only change others, and for those of the desktop.</summary>
    public static Key? Of(Keys key) => Names.TryGetValue(key, out var name) ? name
        : key is Keys.None or Keys.CapsLock or Keys.PrintScreen or (>= Keys.LeftWindows and <= Keys.Sleep) or (>= Keys.NumLock and <= Keys.LaunchApplication2) ? null
        : Key.Other;

    extension(Key key)
    {
        /// <summary>A on the pad, or what a keyboard player reaches for.</summary>
        public bool IsOk => key is Key.A or Key.Enter;

        public bool IsCancel => key is Key.B or Key.Escape;
    }
}
