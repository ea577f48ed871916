namespace Battle;

sealed class SG07 : CardEffectHankei
{
    public override Task HankeiPrepare() => Cancel(Countered);

    /// <summary>Back into its owner's hand.</summary>
    public override Task Execution() => TakeKeiryaku() ? TakeIntoHand(Countered.Player, [Countered.Card]) : Task.CompletedTask;
}
