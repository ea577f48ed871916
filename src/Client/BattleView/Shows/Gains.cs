namespace Battle.View;

/// <summary>Numbers that rise or fall over a unit: what it gains and what it loses, the latest nearest to it.</summary>
internal sealed class Gains : Node
{
    private const float Step = 58, Far = 90;

    private readonly List<Node> _column = [];

    public async Task Add(string kind, int value, Func<double, Task> wait)
    {
        var (isUp, start) = (value > 0, value > 0 ? 10f : -Far);
        var gain = Add(new Node()).At(0, start).Faded(0);
        gain.Add(new Sprite(kind == "武" ? "value_power" : "value_life", 46, 46)).Centre(-26, 0);
        gain.Add(new Text(kind, 28) { StrokeWidth = 2 }).Centre(-26, -1);
        gain.Add(new BitmapFont(isUp ? $"+{value}" : $"{value}", 56) { Color = isUp ? BitmapFont.COLOR_GREEN : BitmapFont.COLOR_RED }).At(0, 0, 0, 0.5f);
        _column.Add(gain);
        _ = gain.FadeTo(1, 0.2);
        foreach (var (i, one) in _column.Index()) _ = one.MoveTo(0, start + (isUp ? -Step : Step) * (_column.Count - i), 0.5);
        await wait(0.5);
    }

    public async Task Clear(double seconds)
    {
        await Task.WhenAll(_column.Select(gain => gain.FadeTo(0, seconds)));
        foreach (var gain in _column) gain.Remove();
        _column.Clear();
    }
}

/// <summary>An event that tells of a unit's numbers. Of units that the player doesn't see it tells nothing.</summary>
internal abstract class GainShow<TEvent> : Show<TEvent> where TEvent : UnitEvent
{
    protected sealed override async Task Play(TEvent shown)
    {
        var piece = Board.Piece(shown.Unit);
        piece.Refresh();
        if (!shown.Seen) return;
        using var pace = Table.Haste.Listen();
        var gains = Board.Effects.Add(new Gains()).At(piece.Position.X, piece.Position.Y);
        await Play(shown, gains, pace);
        gains.Remove();
    }

    protected abstract Task Play(TEvent shown, Gains gains, Pace pace);

    protected async Task Tell(Gains gains, Pace pace, params IEnumerable<(string Kind, int Value)> values)
    {
        foreach (var (kind, value) in values)
        {
            Sound.PlaySE(value > 0 ? "se_218" : "se_116");
            await gains.Add(kind, value, pace.Wait);
        }
    }
}

internal sealed class ShowHeal : GainShow<BusyoHealAnim>
{
    protected override async Task Play(BusyoHealAnim shown, Gains gains, Pace pace)
    {
        if (shown.Value < 1 || shown.Unit.Flags[UnitFlag.BanHeal]) return;
        await Tell(gains, pace, ("兵", shown.Value));
        await gains.Clear(0.33);
    }
}

internal sealed class ShowDamage : GainShow<BusyoDamageAnim>
{
    protected override async Task Play(BusyoDamageAnim shown, Gains gains, Pace pace)
    {
        if (shown.Value == 0) return;
        _ = Board.Piece(shown.Unit).Shake(10, 0.4);
        await Tell(gains, pace, ("兵", -Math.Abs(shown.Value)));
        await gains.Clear(0.33);
    }
}

/// <summary>First what the unit gains, then, in smoke, what it loses.</summary>
internal sealed class ShowParamChange : GainShow<ParamChangeAnim>
{
    protected override async Task Play(ParamChangeAnim shown, Gains gains, Pace pace)
    {
        (string Kind, int Value)[] values = [("動", shown.ActionBy), ("武", shown.PowerBy), ("兵", shown.LifeBy)];
        await Tell(gains, pace, values.Where(one => one.Value > 0));
        await pace.Wait(0.5);
        await gains.Clear(0.33);
        if (!Array.Exists(values, one => one.Value < 0)) return;
        await Smoke(gains, pace);
        await Tell(gains, pace, values.Where(one => one.Value < 0));
        await gains.Clear(0.33);
    }

    private async Task Smoke(Gains gains, Pace pace)
    {
        for (var i = 0; i < 8; i++)
        {
            var puff = gains.Add(new Sprite("smoke_3", 80, 75)).Centre(Random.Next(-60, 61), Random.Next(-30, 31)).Faded(0);
            puff.Rotation = Random.Next(360);
            _ = puff.ScaleTo(1.35f, 0.5);
            _ = Puff(puff);
            await pace.Wait(0.08);
        }
    }

    private static async Task Puff(Node puff)
    {
        await puff.FadeTo(0.8f, 0.08);
        await puff.Vanish(0.42);
    }
}

/// <summary>A unit gains something that is no number.</summary>
internal sealed class ShowCommonup : GainShow<CommonupAnim>
{
    protected override async Task Play(CommonupAnim shown, Gains gains, Pace pace)
    {
        Sound.PlaySE("se_218");
        var arrow = gains.Add(new Sprite("power_up", 75, 110)).Centre(0, 10).Faded(0);
        _ = arrow.FadeTo(1, 0.3);
        _ = arrow.MoveTo(0, -50, 0.5);
        await pace.Wait(0.5);
        await arrow.Vanish(0.33);
    }
}
