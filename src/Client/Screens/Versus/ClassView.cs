using Model;

namespace Screens.Versus;

/// <summary>The player's class, and how it gives way to another one.</summary>
public sealed class ClassView : Node
{
    private const float Aside = 187;
    private const double Time = 0.5;

    private readonly BattleGains _gains;
    private readonly Func<int, string> _badge;
    private readonly Node _old;

    /// <param name="badge">Gives the sprite for a class number.</param>
    public ClassView(BattleGains gains, Func<int, string> badge)
    {
        (_gains, _badge) = (gains, badge);
        Size = new(656, 196);
        _old = Add(Badge(gains.OldClass)).Centre(328, 98);
    }

    public async Task Change()
    {
        await _old.MoveTo(328 - Aside, 98, Time);
        _ = _old.FadeTo(0.55f, Time);
        var (word, color) = _gains.IsPromotion ? ("昇級", Palette.Vermilion) : ("降級", Palette.Indigo);
        var sign = Add(new Node()).Faded(0);
        sign.Add(new Text(word, 52, color) { Face = Face.Brush, StrokeWidth = 1, StrokeColor = color }).Centre(328, 46);
        sign.Add(new Sprite("arrow_right")).Centre(328, 116);
        var now = Badge(_gains.NewClass).Centre(328 + Aside, 98).Faded(0);
        if (_gains.IsPromotion) Add(new Sprite("glow", 300, 300)).Centre(328 + Aside, 76).Faded(0).Blink(0.3f, 0.9f);
        Add(now);
        _ = sign.FadeTo(1, Time);
        await now.FadeTo(1, Time);
    }

    private Node Badge(MgClass? rank)
    {
        var badge = new Node().Sized(200, 196);
        if (rank is null) return badge;
        badge.Add(new Sprite(_badge(rank.class_number), 140, 140)).Centre(100, 76);
        badge.Add(new Text(rank.name, 32, Palette.Ink) { Fit = 190 }).Centre(100, 172);
        return badge;
    }
}
