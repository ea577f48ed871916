namespace Ui;

/// <summary>What keys do now: <c>new Hint("決定", Key.A)</c>.</summary>
public sealed record Hint(string Word, params Key[] Keys)
{
    public static readonly Hint Choose = new("選ぶ", Key.Left, Key.Right, Key.Up, Key.Down),
        ChooseAcross = new("選ぶ", Key.Left, Key.Right), ChooseDown = new("選ぶ", Key.Up, Key.Down),
        Ok = new("決定", Key.A), Back = new("戻る", Key.B);

    /// <summary>In a text field A and B are letters.</summary>
    public static readonly Hint[] Writing = [new("決定", Key.Enter), new("取り消す", Key.Escape)];
}

/// <summary>Tells at the foot of a wide screen which keys do something now, in the looks of what the player has in his hands.</summary>
public sealed class KeyLine : Node
{
    private const float Cap = 56, Apart = 46;

    private static readonly Dictionary<Key, string> OnKeyboard = new() { [Key.ZL] = "K", [Key.ZR] = "T", [Key.PLUS] = ";", [Key.MINUS] = "-", [Key.Escape] = "Esc" };

    private IReadOnlyList<Hint> _hints = [];

    public Color TextColor { get; init; } = Palette.Paper;

    public void Show(IReadOnlyList<Hint> hints)
    {
        if (hints.SequenceEqual(_hints)) return;
        _hints = hints;
        if (Stage != null) Write();
    }

    protected override void Entered()
    {
        Stage!.Input.DeviceChanged += Write;
        Write();
    }

    protected override void Left() => Stage!.Input.DeviceChanged -= Write;

    private void Write()
    {
        Clear();
        var x = 0f;
        foreach (var hint in _hints)
        {
            foreach (var (sprite, letter) in Caps(hint.Keys))
            {
                var cap = Add(new Sprite(sprite, Cap, Cap)).At(x, 0);
                cap.Add(new Text(letter, letter.Length > 1 ? 26 : 32, Palette.Ink) { StrokeWidth = 1, StrokeColor = Palette.Ink, Fit = 44 }).Centre(Cap / 2, Cap / 2 - 1);
                x += Cap + 4;
            }
            x += 10 + Add(new Text(hint.Word, 30, TextColor)).At(x + 10, Cap / 2 - 1, 0, 0.5f).Width + Apart;
        }
        Size = new(Math.Max(0, x - Apart), Cap);
    }

    private IEnumerable<(string Sprite, string Letter)> Caps(Key[] keys)
    {
        var (isAcross, isDown) = (keys.Contains(Key.Left), keys.Contains(Key.Up));
        if (isAcross || isDown) yield return (isAcross && isDown ? "cross" : isAcross ? "cross_h" : "cross_v", "");
        foreach (var key in keys.Where(key => key > Key.Up))
            yield return !Stage!.Input.IsPad ? ("cap_key", OnKeyboard.GetValueOrDefault(key, $"{key}"))
                : key is Key.L or Key.R or Key.ZL or Key.ZR ? ("cap_shoulder", $"{key}")
                : ("cap", key switch { Key.PLUS => "+", Key.MINUS => "−", Key.Enter => "A", Key.Escape => "B", _ => $"{key}" });
    }
}
