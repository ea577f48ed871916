namespace Screens.Versus;

/// <summary>What the player owns of something, and how much of it has just come or gone.</summary>
public sealed class AmountLine : Node
{
    private static readonly Color Loss = new(0x2a, 0x48, 0x78);

    private readonly Gain _gain;
    private readonly Node _change = new();
    private readonly Text _left, _amount;

    public AmountLine(Node sign, Gain gain)
    {
        _gain = gain;
        Size = new(656, 92);
        Add(sign).Centre(66, 46);
        var color = gain.Change < 0 ? Loss : Palette.Vermilion;
        Add(_change).Faded(0);
        _change.Add(new Text(gain.Change < 0 ? "−" : "+", 50, color)).At(132, 46, 0, 0.5f);
        _left = _change.Add(new Text(Commons.ToCommaNumber(Math.Abs(gain.Change)), 50, color) { Fit = 140 }).At(166, 46, 0, 0.5f);
        _amount = Add(new Text(Commons.ToCommaNumber(gain.Before), 66, Palette.Ink) { Fit = 300 }).At(632, 46, 1, 0.5f);
    }

    public void ShowChange()
    {
        if (_gain.Change != 0) _ = _change.FadeTo(1, 0.2);
    }

    /// <summary>The change goes over into the amount.</summary>
    public async Task Count(double seconds)
    {
        if (_gain.Change == 0) return;
        await Task.WhenAll(_amount.CountTo(_gain.Before, _gain.After, seconds), _left.CountTo(Math.Abs(_gain.Change), 0, seconds));
        _ = _change.FadeTo(0, 0.2);
    }
}
