namespace Battle.View;

/// <summary>An event of the combat that is on the screen.</summary>
internal abstract class CombatShow<TEvent> : Show<TEvent> where TEvent : CombatEvent
{
    protected CombatPanel? Panel => Table.Combat;
    protected StrikeStage? Strikes => Overlay.Children.OfType<StrikeStage>().LastOrDefault();

    protected static bool IsMine(CardInfoBattle side) => side.Player.IsLocal;

    /// <summary>The local person's side first.</summary>
    protected static (CardInfoBattle Mine, CardInfoBattle His) Sides(CombatEvent shown) => IsMine(shown.One) ? (shown.One, shown.Other) : (shown.Other, shown.One);

    protected void Set(CombatEvent shown)
    {
        var (mine, his) = Sides(shown);
        Panel?.Set(Of(mine), Of(his));

        Standing Of(CardInfoBattle side) => new(shown.Values(side), side.CanAttack(out _), side.Combat.IsInDanger(side));
    }
}
