using Model;

namespace Battle;

/// <summary>
/// Makes the effects of cards and calls their hooks. All units that act at one moment do so in a fair order that both clients share:
/// shuffled, then by the priority of their cards.
/// </summary>
public sealed class CardEffectController(Battle battle)
{
    /// <summary>Messengers that go on acting after their combat.</summary>
    private readonly List<CardEffect> _liveCards = [];
    /// <summary>The order of the last pass before or within a combat. What follows the combat keeps to it.</summary>
    private List<BattleCharacter> _combatCharacters = [];

    /// <summary>The effect of a general's card, or none when the card has none.</summary>
    internal CardEffectBusyo? CardEffectInstance(MgCard card, BattleCharacter unit)
    {
        var effect = CardEffectRegistry.Create<CardEffectBusyo>(card);
        effect?.Bind(unit);
        return effect;
    }

    /// <summary>Runs one hook to its end. An effect that fails is written to the log and doesn't stop the battle.</summary>
    public async Task InvokeEffect(CardEffect? effect, Hook hook)
    {
        if (effect == null) return;
        try
        {
            await effect.Invoke(hook);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            battle.Log($"{effect.Card.CardNumber} {hook}: {error}");
        }
    }

    public Task TurnStart() => Turn(Hook.TurnStart);
    public Task TurnEnd() => Turn(Hook.TurnEnd);
    public Task AfterMoveBusyoSkill() => RunSkills(Hook.AfterMove);
    public Task AfterExecuteBusyoSkill() => RunSkills(Hook.AfterBusyoExeSkill);

    /// <summary>The skills of the generals that came or rose in this turn, one after another; who dies of one doesn't use its own.</summary>
    public async Task BusyoExecute()
    {
        List<ReservedBusyo> order = [.. battle.Reservations.Busyo[0], .. battle.Reservations.Busyo[1], .. battle.Reservations.RankUps];
        battle.Random.Shuffle(order);
        Sort(order, busyo => Priority(busyo.Card));
        await battle.Link.ExecuteOrder(order);
        foreach (var busyo in order)
        {
            if (battle.BattleMap.GetCharacter(busyo.Pos) is not { SkillActiveAlive: true } unit) continue;
            await InvokeEffect(unit.CardEffect, Hook.Execution);
            var dead = battle.GetAllCharacter().FindAll(other => other.IsDead);
            if (dead.Count > 0) await battle.Together(dead, other => other.Dead());
            battle.UpdateVision();
        }
    }

    public async Task BeforeTacticsSkill()
    {
        foreach (var unit in battle.GetAllCharacter())
            if (unit.SkillActiveAlive) await InvokeEffect(unit.CardEffect, Hook.BeforeTactics);
    }

    public Task BeforeCombatSkill() => CombatSkill(Hook.BeforeCombat);
    public Task BeforeAttackSkill() => CombatSkill(Hook.BeforeAttack);

    /// <summary>The fallen take part with their last skill.</summary>
    public async Task AfterCombatSkill()
    {
        foreach (var unit in _combatCharacters)
            if (unit.SkillActive) await InvokeEffect(unit.CardEffect, OutSide(Hook.AfterCombat, unit));
    }

    public async Task EndCombatSkill()
    {
        foreach (var unit in _combatCharacters) await InvokeEffect(unit.CardEffect, OutSide(Hook.CombatClearance, unit));
    }

    /// <summary>Tells every effect of each unit that has newly died, and of those that die of this.</summary>
    public async Task DeadOther()
    {
        var all = battle.GetAllCharacter();
        var told = new HashSet<BattleCharacter>();
        for (var count = -1; count != told.Count;)
        {
            count = told.Count;
            foreach (var dead in all)
                if (dead.IsDead && told.Add(dead))
                    foreach (var unit in all)
                        if (unit != dead) await InvokeDeadOther(unit.CardEffect, dead);
        }
    }

    /// <summary>Carries out a stratagem on the targets in its record.</summary>
    public async Task ExecuteKeiryaku(ReserveCard keiryaku)
    {
        if (CardEffectRegistry.Create<CardEffectKeiryaku>(keiryaku.Card) is not { } effect) return;
        effect.Bind(battle, keiryaku);
        await InvokeEffect(effect, Hook.Execution);
    }

    public Task PrepareHankei(int hankeiIdx) => InvokeHankei(hankeiIdx, Hook.HankeiPrepare);
    public Task ExecuteHankei(int hankeiIdx) => InvokeHankei(hankeiIdx, Hook.Execution);

    internal CardEffectDenrei? CreateDenrei(ReserveCard denrei)
    {
        var effect = CardEffectRegistry.Create<CardEffectDenrei>(denrei.Card);
        effect?.Bind(battle, denrei);
        return effect;
    }

    internal void KeepIfLive(CardEffect effect)
    {
        if (effect.IsLive) _liveCards.Add(effect);
    }

    private async Task InvokeHankei(int hankeiIdx, Hook hook)
    {
        if (CardEffectRegistry.Create<CardEffectHankei>(battle.HankeiStack[hankeiIdx].Card) is not { } effect) return;
        effect.Bind(battle, hankeiIdx);
        await InvokeEffect(effect, hook);
    }

    private async Task Turn(Hook hook)
    {
        foreach (var effect in _liveCards.ToArray()) await InvokeEffect(effect, hook);
        _liveCards.RemoveAll(effect => !effect.IsLive);
        await RunSkills(hook);
        await battle.Together(battle.Sides, side => side.DiscardHand(side.Hand.Cards.FindAll(card => card.IsDiscardReserve)));
    }

    /// <summary>All skills act at one moment. A unit that an earlier one kills or bans still gets its turn.</summary>
    private async Task RunSkills(Hook hook)
    {
        var order = battle.GetAllCharacter();
        battle.Random.Shuffle(order);
        Sort(order, unit => Priority(unit.Card));
        await battle.Link.SkillOrder(order);
        await battle.Together(order.FindAll(unit => unit.SkillActiveAlive), unit => InvokeEffect(unit.CardEffect, hook));
    }

    /// <summary>One skill after another, equals of the side that strikes first before the others. Ends when the combat is called off.</summary>
    private async Task CombatSkill(Hook hook)
    {
        var first = battle.Combat.FirstPlayer;
        _combatCharacters = battle.GetAllCharacter();
        battle.Random.Shuffle(_combatCharacters);
        Sort(_combatCharacters, unit => Priority(unit.Card) * 2L + (unit.Player == first ? 0 : 1));
        foreach (var unit in _combatCharacters)
        {
            if (!unit.SkillActiveAlive) continue;
            await InvokeEffect(unit.CardEffect, OutSide(hook, unit));
            if (battle.Combat.IsCancelled) return;
        }
    }

    private async Task InvokeDeadOther(CardEffect? effect, BattleCharacter dead)
    {
        try
        {
            if (effect != null) await effect.DeadOther(dead);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            battle.Log($"{effect!.Card.CardNumber} {nameof(DeadOther)}: {error}");
        }
    }

    /// <summary>The two that fight get the hook itself, the others the one behind it.</summary>
    private static Hook OutSide(Hook hook, BattleCharacter unit) => unit.IsCombat ? hook : hook + 1;

    private static int Priority(MgCard card) => card.mg_card_warload1?.effect_priority ?? 0;

    /// <summary>Equals keep their order, which <see cref="List{T}.Sort()"/> doesn't promise.</summary>
    private static void Sort<T>(List<T> list, Func<T, long> key)
    {
        for (var i = 1; i < list.Count; i++)
            for (var j = i; j > 0 && key(list[j]) < key(list[j - 1]); j--) (list[j], list[j - 1]) = (list[j - 1], list[j]);
    }
}
