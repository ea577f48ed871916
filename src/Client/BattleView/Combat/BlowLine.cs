using Model;

namespace Battle.View;

/// <summary>The blow that is being struck, in one line: its power, and what it leaves of the other's defence.</summary>
internal sealed class BlowLine : Node
{
    private readonly Node _blue, _red;

    public BlowLine()
    {
        Size = new(Config.SCREEN_WIDTH, 126);
        _blue = Add(new Sprite("combat_correction_brush_blue"));
        _red = Add(new Sprite("combat_correction_brush_red"));
    }

    /// <summary>Compares the numbers with what is printed on the cards.</summary>
    public void Set(bool isMine, int power, int before, int after, MgCard attacker, MgCard defender)
    {
        (_blue.Visible, _red.Visible) = (isMine, !isMine);
        var row = isMine ? _blue : _red;
        row.Clear();
        float X(float x) => isMine ? x : Width - x;
        row.Add(new Text("武", 44) { Face = Face.Brush }).Centre(X(40), 44);
        row.Add(new BitmapFont(power.ToString(), power > 9 ? 104 : 128) { Color = BitmapFont.ColorOf(power, attacker.warload_power) }).Centre(X(116), 62);
        row.Add(new Text("防", 44) { Face = Face.Brush }).Centre(X(688), 44);
        if (before != after)
        {
            row.Add(new BitmapFont(before.ToString(), 70) { Color = Palette.Faded }).Centre(X(492), 66);
            row.Add(new Text(isMine ? "▶" : "◀", 34, Palette.Paper)).Centre(X(545), 64);
        }
        var now = row.Add(new BitmapFont(after.ToString(), after > 9 ? 104 : 128) { Color = BitmapFont.ColorOf(after, defender.warload_life) }).Centre(X(616), 62);
        if (before != after) _ = now.Animate("jump", 0.2, t => now.FontScale = 1.4f - 0.4f * t);
    }
}
