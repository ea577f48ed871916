namespace Battle;

/// <summary>How the two strike each other.</summary>
public sealed partial class Combat
{
    /// <summary>
    /// Who strikes first makes all its attacks before the other makes any. In a death match they go on
    /// until one falls or a whole bout has hurt nobody.
    /// </summary>
    private async Task ExchangeAttacks()
    {
        CardInfoBattle[] order = [First, Second];
        await battle.Show(new AttackStart(First));
        bool hurt;
        do
        {
            hurt = false;
            foreach (var side in order)
            {
                for (var attacks = 0; attacks < side.Character.AttackNumber; attacks++)
                {
                    if (side.CanAttack(out var refusal)) hurt |= await Attack(side, side.Foe);
                    else await battle.Show(new AttackRefused(side, refusal));
                    if (side.IsDead || side.Foe.IsDead) return;
                }
            }
        }
        while (IsDeathMatch && hurt && !order.All(side => side[CombatFlag.Invincible]));
    }

    /// <summary>Returns whether anybody lost armour or life.</summary>
    private async Task<bool> Attack(CardInfoBattle attacker, CardInfoBattle defender)
    {
        var damage = attacker.Attack;
        var reflected = damage * defender.Character.ReflectionRate / 100;
        if (defender.Character.ReflectionRate == 0 && defender[CombatFlag.Invincible])
        {
            damage = 0;
            attacker.AttackMissed = true;
        }
        damage -= reflected;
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
