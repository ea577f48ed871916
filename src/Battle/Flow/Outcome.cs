using static Battle.BattlePhase;

namespace Battle;

/// <summary>How a battle ends: by the rules, because someone gives up, or because the connection is lost. Only the first end counts.</summary>
public sealed class Outcome(Battle battle)
{
    private readonly CancellationTokenSource _ended = new();

    public bool IsFinished => Phase != INIT;

    /// <summary>The result phase as the local person sees it; INIT while the battle goes on.</summary>
    public BattlePhase Phase { get; private set; }

    /// <summary>Ended by giving up or by a lost connection.</summary>
    public bool IsConceded => Phase is CONCEDE_WIN or CONCEDE_LOSE;

    /// <summary>This client has lost its connection: nothing can be reported.</summary>
    public bool IsDisconnected { get; private set; }

    /// <summary>What is told about an end that didn't come by the rules.</summary>
    public string Text { get; private set; } = "";

    /// <summary>The end of everything that still waits for a choice or for the other client.</summary>
    public CancellationToken Ended => _ended.Token;

    /// <summary>A side without its leader has lost. True when the battle is over.</summary>
    public bool Check()
    {
        foreach (var side in battle.Sides) side.IsLose |= side.Taisyo is { IsDead: true };
        if (!IsFinished && battle.Sides.Any(side => side.IsLose))
            Phase = !battle.Enemy.IsLose ? RESULT_ENEMY_WIN : battle.Player.IsLose ? RESULT_DRAW : RESULT_PLAYER_WIN;
        return IsFinished;
    }

    /// <summary>At the time advance a side without morale has lost, too.</summary>
    internal bool CheckWithMorale()
    {
        foreach (var side in battle.Sides) side.IsLose |= side.Morale < 1;
        return Check();
    }

    /// <summary>The local person gives up.</summary>
    public void Concede() => End(CONCEDE_LOSE, "降参しました");

    /// <summary>The other person has given up, gone silent, or cheated.</summary>
    public void WinByConcession(string text) => End(CONCEDE_WIN, text);

    public void Disconnect()
    {
        if (IsFinished) return;
        IsDisconnected = true;
        End(CONCEDE_LOSE, "通信が切断されました");
    }

    private void End(BattlePhase phase, string text)
    {
        if (IsFinished) return;
        (Phase, Text) = (phase, text);
        _ended.Cancel();
    }
}
