using Model;

namespace Battle.View;

/// <summary>One attack as it is to be seen.</summary>
/// <param name="IsCharge">The attacker runs at its target.</param>
/// <param name="Weapon">The picture of what it strikes with.</param>
/// <param name="Defence">The other's, before and after.</param>
/// <param name="Reflected">What comes back, if anything can, and what it leaves of the attacker's defence.</param>
internal readonly record struct Blow(bool IsMine, bool IsCharge, string Weapon, int Power, (int Before, int After) Defence, int Damage, (int Damage, int Left)? Reflected = null);

/// <summary>Where the two cards clash: the attacker strikes, and the wound is the largest thing on the screen.</summary>
internal sealed class StrikeStage : Node
{
    private const float CardWidth = 380, Rest = 580, Away = 620;

    private readonly Sprite _blue = new("strike_blue"), _red = new("strike_red");
    private readonly Node _effects = new();
    private readonly Duelist _mine, _his;
    private readonly BlowLine _line = new();

    public StrikeStage(CardInfoItems mine, CardInfoItems his)
    {
        Size = new(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT);
        Add(new Box(Width, Height, new Color(Palette.Ink, 205)));
        Add(_red).At(0, 130).Faded(0);
        Add(_blue).At(0, 130).Faded(0);
        _his = Add(new Duelist(his, isMine: false));
        _mine = Add(new Duelist(mine, isMine: true));
        Add(_effects).Sized(Width, Height);
        Add(_line).At(0, 1092).Faded(0);
    }

    public async Task Come(bool isMineFirst)
    {
        Alpha = 0;
        (isMineFirst ? _blue : _red).Alpha = 1;
        _mine.At(190 - Away, Rest, 0.5f, 0.5f);
        _his.At(530 + Away, Rest, 0.5f, 0.5f);
        await this.FadeTo(1, 0.1);
        await Task.WhenAll(_mine.Return(0.3), _his.Return(0.3));
    }

    /// <summary>The ground takes the colour of who strikes.</summary>
    public Task Turn(bool isMine) => Task.WhenAll(_blue.FadeTo(isMine ? 1 : 0, 0.2), _red.FadeTo(isMine ? 0 : 1, 0.2));

    /// <summary>One attack. Ends when the wound has been seen.</summary>
    public async Task Strike(Blow blow, Func<double, Task> wait)
    {
        var (isMine, isCharge, weapon, power, left, damage, reflected) = blow;
        var (attacker, target) = isMine ? (_mine, _his) : (_his, _mine);
        var forward = isMine ? 1 : -1;
        _line.Set(isMine, power, left.Before, left.Before, attacker.Card, target.Card);
        _ = _line.FadeTo(1, 0.1);
        if (isCharge)
        {
            Add(attacker);
            Add(_effects);
            Add(_line);
            _ = attacker.RotateTo(-8 * forward, 0.1);
            await attacker.MoveTo(attacker.Home - 100 * forward, Rest, 0.1);
            _ = attacker.RotateTo(12 * forward, 0.1, Eases.In);
            await attacker.MoveTo(attacker.Home + 170 * forward, Rest, 0.1, Eases.In);
        }
        else await this.Later(0.15);
        Hit(weapon, isMine, damage);
        if (reflected is var (back, _)) Hit(weapon, !isMine, back);
        _ = target.RotateTo(8 * forward, 0.08);
        _ = target.Shake(damage > 0 ? 50 : 12, 0.5);
        await this.Later(0.12);
        if (isCharge) _ = attacker.Return(0.15);
        _line.Set(isMine, power, left.Before, left.After, attacker.Card, target.Card);
        target.Life = left.After;
        if (reflected is var (_, rest)) attacker.Life = rest;
        await wait(0.75);
        _ = target.Return(0.2);
        foreach (var effect in _effects.Children) _ = effect.FadeTo(0, 0.16);
        await this.Later(0.17);
        _effects.Clear();
        await wait(0.35);
    }

    public BrokenCard Break(bool isMine) => (isMine ? _mine : _his).Break();

    public async Task Go()
    {
        _ = _line.FadeTo(0, 0.2);
        await Task.WhenAll(_mine.MoveTo(190 - Away, Rest, 0.4, Eases.In), _his.MoveTo(530 + Away, Rest, 0.4, Eases.In), this.FadeTo(0, 0.4, Eases.In));
        Remove();
    }

    private void Hit(string weapon, bool fromLeft, int damage)
    {
        var (x, toLeft) = (fromLeft ? 548f : 172f, fromLeft ? 1 : -1);
        if (damage > 0)
        {
            var burst = _effects.Add(new Sprite("burst_leaf", 520, 520)).Centre(x - 70 * toLeft, 790);
            burst.Scale = new(0.7f);
            _ = burst.ScaleTo(1, 0.08);
        }
        var blow = _effects.Add(new Sprite(weapon, 620, 344)).Centre(360 - 360 * toLeft, Rest - 30);
        blow.Scale = new(toLeft, 1);
        _ = blow.MoveTo(360 - 60 * toLeft, Rest - 10, 0.12);
        var cut = _effects.Add(new Sprite("cut")).Centre(x + 10 * toLeft, 600);
        cut.Scale = new(toLeft, 1);
        cut.Filled = 0;
        _ = cut.Animate("cut", 0.1, t => cut.Filled = t);
        var number = _effects.Add(new DamageNumber(damage)).Centre(x, 830);
        number.Scale = new(1.5f);
        _ = number.ScaleTo(1, 0.17);
    }

    /// <summary>A card that fights.</summary>
    private sealed class Duelist : Node
    {
        private readonly CardInfo _card = new(CardWidth);

        public Duelist(CardInfoItems card, bool isMine)
        {
            Home = isMine ? 190 : 530;
            Size = _card.Size;
            Add(_card).SetCard(card);
        }

        public float Home { get; }
        public MgCard Card => _card.CardInfoItems!.Card;

        public int Life
        {
            set
            {
                var shown = _card.CardInfoItems!;
                shown.SetParams(shown.Action, shown.Power, value);
                _card.SetCard(shown);
            }
        }

        public Task Return(double seconds) => Task.WhenAll(this.MoveTo(Home, Rest, seconds), this.RotateTo(0, seconds));

        public BrokenCard Break() => new(_card, CardInfo.FaceSize.X / CardWidth);
    }
}
