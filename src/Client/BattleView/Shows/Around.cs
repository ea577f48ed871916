namespace Battle.View;

/// <summary>Who is seen now, and what of the ground.</summary>
internal sealed class ShowVision : Show<VisionChanged>
{
    protected override Task Play(VisionChanged shown)
    {
        Board.Refresh();
        Hud.Order.Refresh();
        return Task.CompletedTask;
    }
}

/// <summary>The light changes slowly; the battle doesn't wait for it.</summary>
internal sealed class ShowSky : Show<TimeWeatherChanged>
{
    protected override Task Play(TimeWeatherChanged shown)
    {
        Hud.Sky.Refresh();
        Board.ShowSky(2);
        return Task.CompletedTask;
    }
}

/// <summary>Before the units act their numbers may be read for a moment. While cards are chosen only the pieces bear them.</summary>
internal sealed class ShowOrder : Show<MoveOrder>
{
    protected override async Task Play(MoveOrder shown)
    {
        if (Battle.CurrentPhase != BattlePhase.ACTION_ORDER)
        {
            Hud.Order.Set(shown.Units);
            return;
        }
        await Hud.Order.Show(shown.Units);
        Hud.Refresh();
        await Pause(0.4);
    }
}

/// <summary>Cards slide into the hand one after the other.</summary>
internal sealed class ShowDraw : Show<PlayerDraw>
{
    protected override async Task Play(PlayerDraw shown)
    {
        Hud.HisHand.Refresh();
        if (!shown.Player.IsLocal) return;
        for (var coming = shown.Cards.Count - 1; coming >= 0; coming--)
        {
            Hud.Hand.Coming = coming;
            Hud.Hand.Refresh(isSunk: false);
            Sound.PlaySE(Config.SE.CURSOR);
            await Pause(0.15);
        }
    }
}

/// <summary>Thrown cards burn away.</summary>
internal sealed class ShowDiscard : Show<DiscardEffect>
{
    protected override async Task Play(DiscardEffect shown)
    {
        Sound.PlaySE("se_061_sp");
        if (!shown.Player.IsLocal)
        {
            await Pause(0.3);
            return;
        }
        await Task.WhenAll(shown.Cards.Select(Hud.Hand.View).OfType<HandCardView>().Select(Throw));
    }

    private static async Task Throw(HandCardView card)
    {
        _ = card.MoveTo(card.Position.X, 150, 0.35, Eases.In);
        await card.FadeTo(0, 0.35);
    }
}

/// <summary>The number changes at once; the difference stands beside it for a moment.</summary>
internal sealed class ShowMorale : Show<MoraleEffect>
{
    protected override Task Play(MoraleEffect shown)
    {
        Hud.Plate(shown.Player).SetMorale(shown.Morale, shown.Value);
        return Task.CompletedTask;
    }
}

/// <summary>Why the local person can't choose now, or what has become of his choice. What is known is told as long as it takes to read.</summary>
internal sealed class ShowNotice : Show<Notice>
{
    /// <summary>For each letter.</summary>
    private const double ReadingTime = 0.045;

    protected override async Task Play(Notice shown)
    {
        if (!shown.Player.IsLocal) return;
        var text = shown.By is { } card ? $"{shown.Text}\n{Reason(new(card))}" : shown.Text;
        Table.Message.Show(text);
        await Pause(Table.Haste.IsKnown(text.ReplaceLineEndings("")) ? ReadingTime * text.Length : 1.6);
        Table.Message.Show("");
    }

    private static string Reason(CardInfoItems by) => by.Heading == by.Card.name ? $"「{by.Card.name}」" : $"{by.Card.name}「{by.Heading}」";
}
