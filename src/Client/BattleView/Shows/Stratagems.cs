namespace Battle.View;

/// <summary>A stratagem stays on the table, so that it can be answered.</summary>
internal sealed class ShowKeiryakuOffered : CardShow<KeiryakuOffered>
{
    protected override async Task Play(KeiryakuOffered shown)
    {
        var (card, side) = (shown.Keiryaku.Card, shown.Keiryaku.Player);
        var name = NameOf(card);
        var open = await Lay(card, side, () => Sign.Of(card, name), new CardInfoItems(card).DescriptionSimple,
            () => Table.Voices.Card(card.name_voice_ms_asset_manager?.filename, card.type));
        await Task.WhenAll(open.Hush(), open.MakeRoom(Battle, side));
    }
}

/// <summary>A counter leaves the hand and is slammed down on the cards that it answers.</summary>
internal sealed class ShowHankei : CardShow<HankeiAnim>
{
    protected override async Task Play(HankeiAnim shown)
    {
        var (card, side) = (shown.Hankei.Card, shown.Hankei.Player);
        var (open, played) = (Open, new PlayedCard(new(card), side.IsLocal));
        var from = side.IsLocal ? Hud.Hand.View(card)?.Area.Centre ?? new(360, 1040) : new(360, 0);
        Table.Voices.Herald("hankei");
        await open.Answer(played, from, Random);
        using var pace = Table.Haste.Listen();
        var word = new GoldWord("反計", 290, 290);
        open.Tell(word, InkOf(side));
        _ = word.Slam();
        await pace.Wait(0.3);
        open.Tell(new CardInfoItems(card).DescriptionSimple);
        Table.Voices.Card(card.name_voice_ms_asset_manager?.filename);
        await pace.Wait(Table.Haste.IsKnown(card.card_number) ? 0.8 : 2.5);
        await Task.WhenAll(open.Hush(), open.MakeRoom(Battle, side));
    }
}

/// <summary>Cancelled cards break, those turned into a harm darken, and what still stands takes effect.</summary>
internal sealed class ShowHankeiResult : CardShow<HankeiResult>
{
    protected override async Task Play(HankeiResult shown)
    {
        var open = Open;
        await open.Rest(isSmall: false);
        using var pace = Table.Haste.Listen();
        var cards = open.Cards.ToArray();
        var played = shown.Hankei.Prepend(shown.Keiryaku).Zip(cards, (record, card) => (Record: record, Card: card)).ToArray();
        await Task.WhenAll(played.Skip(1).Where(one => !one.Record.Canceled).Select(one => Act(one.Card)));
        if (shown.Hankei.Count > 0) await pace.Wait(0.3);
        var lost = played.Where(one => one.Record.Canceled).ToArray();
        var harmed = played.Where(one => one.Record is { Debuff: true, Canceled: false } && one.Card.Parent != null).ToArray();
        if (lost.Length > 0) Sound.PlaySE("se_055");
        if (harmed.Length > 0) Sound.PlaySE("se_116");
        await Task.WhenAll(lost.Select(one => Lose(one.Card)).Concat(harmed.Select(one => one.Card.Weaken(pace.Wait))));
        if (!shown.Keiryaku.Canceled && played.Length > 0) await Act(played[0].Card);
        await open.Close();
    }

    private static async Task Act(PlayedCard card)
    {
        await card.Flash();
        await card.Vanish(0.1);
    }

    private static async Task Lose(PlayedCard card)
    {
        await card.Flash();
        var broken = card.Break();
        await broken.Grey();
        await broken.Fall();
    }
}
