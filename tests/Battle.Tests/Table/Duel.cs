using Model;

namespace Battle.Tests;

/// <summary>Two units face to face: the first side's on (3, 4), the second side's on (3, 3), both leaders far away.</summary>
public sealed class Duel
{
    public Duel(MgCard me, MgCard foe, string? terrain = null, BattleRandom? random = null)
    {
        Table = new("""
            t . . . .
            . . . . .
            . . . . .
            . . . . .
            . . . . T
            """, terrain, random: random);
        Me = Add(First, me, 3, 4);
        Foe = Add(Second, foe, 3, 3);
    }

    public Table Table { get; }
    public Battle Battle => Table.Battle;
    public BattleCharacter Me { get; }
    public BattleCharacter Foe { get; }
    public BattlePlayer First => Table.First;
    public BattlePlayer Second => Table.Second;
    public CardInfoBattle MySide => Battle.Combat.GetCardInfo(First);
    public CardInfoBattle FoeSide => Battle.Combat.GetCardInfo(Second);

    public BattleCharacter Add(BattlePlayer side, MgCard card, int x, int y)
    {
        var unit = side.CreateBusyo(card, new(x, y));
        Battle.UpdateVision();
        return unit;
    }

    /// <summary>Brings a general whose skill acts as it comes.</summary>
    public BattleCharacter Deploy(MgCard card, int x, int y, bool second = false)
    {
        var unit = Add(second ? Second : First, card, x, y);
        Battle.Effects.InvokeEffect(unit.CardEffect, Hook.Execution);
        return unit;
    }

    /// <summary>Has a side play these messengers in the next combat; why one was refused is in the result.</summary>
    public List<string?> Send(BattlePlayer side, params MgCard[] cards)
    {
        var refusals = new List<string?>();
        side.Hand.Add(cards);
        ((ScriptedCommander)side.Commander).Denrei = _ =>
        {
            refusals.AddRange(cards.Select(card => side.SetDenreiReserve(side.Hand.Cards.Find(held => held.Card == card && !held.IsReserve)!)));
            ((ScriptedCommander)side.Commander).Denrei = _ => { };
        };
        return refusals;
    }

    /// <summary>Does something in the middle of the next combat, after the first skills.</summary>
    public Duel Midway(Action act)
    {
        First.Hand.Add([Cards.Denrei()]);
        ((ScriptedCommander)First.Commander).Denrei = _ => act();
        return this;
    }

    public Duel Fight(BattleCharacter? attacker = null, CombatType type = CombatType.NORMAL)
    {
        Table.Log.Shown.Clear();
        attacker ??= Me;
        var fight = Battle.Combat.BattleStart(type, attacker, attacker.Player == First ? Foe : Me);
        Assert.True(fight.IsCompletedSuccessfully, fight.Exception?.ToString());
        Assert.Empty(Table.Lines);
        return this;
    }

    /// <summary>Attack, action and defence with which the two went into the attacks.</summary>
    public string Numbers()
    {
        var start = Table.Log.Of<AttackStart>().Single();
        return $"{Draw(start.Values(MySide))} - {Draw(start.Values(FoeSide))}";

        static string Draw(CombatValues side) => $"{side.Attack} {side.Action} {side.Defence}";
    }

    /// <summary>Who struck whom for how much; what went back is behind the stroke.</summary>
    public string Attacks() => string.Join(" ", Table.Log.Of<Attack>().Select(attack =>
        $"{(attack.Attacker == MySide ? "me" : "foe")}:{attack.Damage}{(attack.Reflected > 0 ? $"/{attack.Reflected}" : "")}"));

    /// <summary>The cards that showed themselves, in order.</summary>
    public string Shown() => string.Join(" ", Table.Log.Of<UseCard>().Select(use => use.Card.CardNumber));
}
