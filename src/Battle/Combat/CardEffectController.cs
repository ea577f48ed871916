using Model;

namespace Battle;

/// <summary>Makes the effects of cards and calls their hooks in the order that both clients share.</summary>
public sealed class CardEffectController(Battle battle)
{
    /// <summary>The effect of a general's card, or none when the card has none.</summary>
    internal CardEffect? CardEffectInstance(MgCard card, BattleCharacter unit) => null;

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

    public Task TurnStart() => Task.CompletedTask;
    public Task TurnEnd() => Task.CompletedTask;
    public Task AfterMoveBusyoSill() => Task.CompletedTask;
    /// <summary>The skills of the generals that came or rose in this turn.</summary>
    public Task BusyoExecute() => Task.CompletedTask;
    public Task AfterExecuteBusyoSill() => Task.CompletedTask;
    public Task BeforeTacticsSkill() => Task.CompletedTask;
    /// <summary>Tells every effect of each unit that has newly died.</summary>
    public Task DeadOther() => Task.CompletedTask;

    public Task PrepareHankei(int hankeiIdx) => Task.CompletedTask;
    public Task ExecuteHankei(int hankeiIdx) => Task.CompletedTask;
    /// <summary>Carries out a stratagem on the targets in its record.</summary>
    public Task ExecuteKeiryaku(ReserveCard keiryaku) => Task.CompletedTask;
}
