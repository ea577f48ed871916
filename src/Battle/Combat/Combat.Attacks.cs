namespace Battle;

/// <summary>How the two strike each other.</summary>
public sealed partial class Combat
{
    /// <summary>Whether the side falls if the two strike each other now, with the numbers as they are.</summary>
    public bool IsInDanger(CardInfoBattle side)
    {
        var left = Array.ConvertAll(_sides, one => one.Defence);
        bool hurt;
        do
        {
            hurt = false;
            foreach (var striker in Bout(First))
            {
                if (left.Min() < 1) break;
                if (!striker.CanAttack(out _)) continue;
                var (damage, reflected) = striker.Blow;
                left[striker.Foe.Player.Index] -= damage;
                left[striker.Player.Index] -= reflected;
                hurt |= damage + reflected > 0;
            }
        }
        while (left.Min() > 0 && GoesOn(hurt));
        return !side.IsDead && left[side.Player.Index] < 1;
    }

    /// <summary>Whose turn it is to strike, blow by blow: who strikes first makes all its attacks before the other makes any.</summary>
    private static IEnumerable<CardInfoBattle> Bout(CardInfoBattle first)
    {
        foreach (var side in new[] { first, first.Foe })
            for (var attacks = 0; attacks < side.Character.AttackNumber; attacks++) yield return side;
    }

    /// <summary>Whether another bout follows, if none has fallen: in a death match, until a whole one has hurt nobody.</summary>
    private bool GoesOn(bool hurt) => IsDeathMatch && hurt && !_sides.All(side => side[CombatFlag.Invincible]);

    private async Task ExchangeAttacks()
    {
        var first = First;
        await battle.Show(new AttackStart(first));
        bool hurt;
        do
        {
            hurt = false;
            foreach (var side in Bout(first))
            {
                if (side.CanAttack(out var refusal)) hurt |= await Attack(side, side.Foe);
                else await battle.Show(new AttackRefused(side, refusal));
                if (side.IsDead || side.Foe.IsDead) return;
            }
        }
        while (GoesOn(hurt));
    }

    /// <summary>Returns whether anybody lost armour or life.</summary>
    private async Task<bool> Attack(CardInfoBattle attacker, CardInfoBattle defender)
    {
        var (damage, reflected) = attacker.Blow;
        attacker.AttackMissed |= defender.IsUnhurt;
        defender.LifeDamage(damage);
        attacker.LifeDamage(reflected);
        await battle.Show(new Attack(attacker, defender, damage, reflected));
        if (attacker.MoraleAttack > 0) await defender.Player.DecreaseMorale(attacker.MoraleAttack);
        else if (attacker.MoraleAttack < 0) await defender.Player.RecoverMorale(attacker.MoraleAttack);
        return damage + reflected > 0;
    }

    /// <summary>Plays the loss of each combatant that has newly fallen. True when one of them is dead.</summary>
    private async Task<bool> CardLostCheck()
    {
        if (!_sides[0].IsDead && !_sides[1].IsDead) return false;
        await battle.Together(_sides.Where(side => side.IsDead && !side.Character.DeadFlg).ToList(), async side =>
        {
            await battle.Show(new CombatCardLost(side));
            await side.Character.Dead();
        });
        return true;
    }
}
