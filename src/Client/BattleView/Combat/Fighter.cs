using Model;

namespace Battle.View;

/// <summary>What the screen must know of one side of a combat besides its numbers.</summary>
/// <param name="Strikes">How often it strikes before the other does; 0 when it can't.</param>
internal readonly record struct Fighter(MgCard Card, CombatCorrect Correct, int Strikes = 1, bool IsTaisyo = false)
{
    public static Fighter Of(CardInfoBattle side) =>
        new(side.Card, side.CombatCorrect, side.CanAttack(out _) ? side.Character.AttackNumber : 0, side.IsTaisyo);
}
