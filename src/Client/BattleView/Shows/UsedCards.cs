using Model;

namespace Battle.View;

/// <summary>An event that lays a card open.</summary>
internal abstract class CardShow<TEvent> : Show<TEvent> where TEvent : BattleEvent
{
    /// <summary>The cards that lie open now.</summary>
    protected OpenCards Open => Overlay.Children.OfType<OpenCards>().LastOrDefault() ?? Overlay.Add(new OpenCards());

    protected static Color InkOf(BattlePlayer side) => side.IsLocal ? Ribbon.Blue : Ribbon.Red;

    protected Task<Image> NameOf(MgCard card) => card.GetEffectTexture(Table.Stage!.Textures);

    /// <summary>The card flies in and tells what it does. From its landing on a press cuts that short. Card and words stay.</summary>
    /// <param name="name">Asked for once the card has landed.</param>
    protected async Task<OpenCards> Lay(MgCard card, BattlePlayer side, Func<Sign> name, string? text, Action voice, double hold = 2.5)
    {
        var isKnown = Table.Haste.IsKnown(card.card_number + text?.ReplaceLineEndings(""));
        var open = Open;
        var played = new PlayedCard(new(card), side.IsLocal);
        // Both end in a stroke, just when the card lands.
        Sound.PlaySE(isKnown ? "se_215" : "se_214");
        await open.Play(played, isKnown ? 0.35 : 0.6);
        using var pace = Table.Haste.Listen();
        _ = played.Glow();
        await pace.Wait(isKnown ? 0.1 : 0.5);
        open.Tell(name(), InkOf(side));
        await pace.Wait(isKnown ? 0.1 : 0.5);
        if (text != null)
        {
            open.Tell(text);
            await pace.Wait(isKnown ? 0.1 : 0.3);
        }
        voice();
        await pace.Wait(isKnown ? 0.65 : hold);
        return open;
    }
}

/// <summary>A messenger, a general's skill or a new rank.</summary>
internal sealed class ShowUseCard : CardShow<UseCard>
{
    private readonly SemaphoreSlim _table = new(1);

    /// <summary>What acts at one moment is still told one after the other.</summary>
    protected override async Task Play(UseCard shown)
    {
        await _table.WaitAsync(Table.Lifetime);
        try
        {
            await Tell(shown);
        }
        finally
        {
            _table.Release();
        }
    }

    private async Task Tell(UseCard shown)
    {
        var card = shown.Card;
        var name = NameOf(card);
        var open = await (shown.Effect == UseCardEffect.LEVEL_UP
            ? Lay(card, shown.Player, () => Sign.Of("combat_text_up_01"), null, () => Table.Voices.Card("syokaku"), hold: 1)
            : Lay(card, shown.Player, () => Sign.Of(card, name), new CardInfoItems(card).DescriptionSimple,
                () => Table.Voices.Card((shown.Effect == UseCardEffect.SKILL ? card.effect_voice_ms_asset_manager : card.name_voice_ms_asset_manager)?.filename, card.type)));
        if (card.type == Config.CardType.DENREI) Table.Combat?.Corner(shown.Player.IsLocal).Send(card);
        await open.Close();
    }
}

internal sealed class ShowUseJinkei : CardShow<UseJinkei>
{
    private static readonly Dictionary<JinkeiType, (string Name, string Text)> Words = new()
    {
        [JinkeiType.MOVE] = ("formA_name", "ターン終了時まで、無作為な自軍武将３体の移動範囲が１増加する"),
        [JinkeiType.POWER] = ("formB_name", "ターン終了時まで、すべての自軍武将の攻撃力が２増加する"),
        [JinkeiType.MORALE] = ("formC_name", "あなたの士気が８回復する"),
        [JinkeiType.LIFE] = ("formD_name", "すべての自軍武将の兵力が４回復する"),
    };

    protected override async Task Play(UseJinkei shown)
    {
        var (name, text) = Words[shown.JinkeiType];
        var side = shown.Player;
        var open = await Lay(side.TaisyoCard, side, () => Sign.Of(name), text, () =>
        {
            if (side.Taisyo is { } leader) Table.Voices.Enter(leader);
        });
        await open.Close();
    }
}
