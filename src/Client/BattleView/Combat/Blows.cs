namespace Battle.View;

internal sealed class ShowAttackStart : CombatShow<AttackStart>
{
    protected override async Task Play(AttackStart shown)
    {
        var (mine, his) = Sides(shown);
        await Overlay.Add(new StrikeStage(Card(shown, mine), Card(shown, his))).Come(IsMine(shown.First));
        Panel?.Hidden();
    }

    /// <summary>The card with its numbers in this combat.</summary>
    private static CardInfoItems Card(AttackStart shown, CardInfoBattle side)
    {
        var card = new CardInfoItems(side.Card, side.IsTaisyo);
        var values = shown.Values(side);
        card.SetParams(values.Action, values.Attack, values.Defence);
        return card;
    }
}

internal sealed class ShowAttack : CombatShow<Attack>
{
    protected override async Task Play(Attack shown)
    {
        if (Strikes is not { } stage || Panel is not { } panel) return;
        var isMine = IsMine(shown.Attacker);
        var (attacker, defender) = (shown.Attacker.Character, shown.Defender.Character);
        var before = isMine ? panel.Shown.His : panel.Shown.Mine;
        var arms = Arms.Of(attacker);
        await stage.Turn(isMine);
        _ = Strike();
        using var pace = Table.Haste.Listen();
        var patience = Table.Haste.IsKnown(nameof(Attack)) ? 0.6 : 1;
        await stage.Strike(new(isMine, shown.IsCharge, arms.Picture, shown.Values(shown.Attacker).Attack,
            (before.Values.Defence, shown.Values(shown.Defender).Defence), shown.Damage, defender.ReflectionRate > 0 ? (shown.Reflected, shown.Values(shown.Attacker).Defence) : null), seconds => pace.Wait(patience * seconds));
        Set(shown);

        async Task Strike()
        {
            await stage.Later(0.2);
            Sound.PlaySE(arms.Sound);
            if (shown.Damage > 0 && shown.Values(shown.Defender).Life > 0) Table.Voices.Hurt(defender);
        }
    }
}

/// <summary>A blow that can't be struck, and why.</summary>
internal sealed class ShowAttackRefused : CombatShow<AttackRefused>
{
    protected override async Task Play(AttackRefused shown)
    {
        Sound.PlaySE(Config.SE.BEEP);
        if (Strikes is { } stage) await stage.Turn(IsMine(shown.Side));
        var band = Overlay.Add(new Node()).Sized(Config.SCREEN_WIDTH, 150).Centre(360, 900).Faded(0);
        band.Add(new Sprite("brush", 760, 170) { Color = Palette.Ink }).Centre(360, 75);
        band.Add(new Text(shown.Text, 32) { Fit = 660 }).Centre(360, 75);
        _ = band.FadeTo(1, 0.15);
        await Pause(1);
        _ = band.Vanish(0.2);
    }
}

internal sealed class ShowCombatCardLost : CombatShow<CombatCardLost>
{
    protected override async Task Play(CombatCardLost shown)
    {
        if (shown.Side.IsTaisyo) Table.Slayer = shown.Side.Foe.Card;
        Table.Voices.Fall(shown.Side.Character);
        if (Strikes is not { } stage)
        {
            await (Panel?.Corner(IsMine(shown.Side)).Fall() ?? Task.CompletedTask);
            return;
        }
        var card = stage.Break(IsMine(shown.Side));
        await card.Grey();
        Sound.PlaySE("se_055");
        await card.Fall();
    }
}
