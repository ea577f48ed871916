using Kiban;
using static Battle.BattlePhase;
using static Battle.BattleTopic;

namespace Battle;

/// <summary>Tells the other client that this one is still there, and notices when the other gives up or falls silent.</summary>
internal sealed class Presence : IDisposable
{
    private const double BeatTime = 5;
    private const double SecondLook = 0.5;
    private const int MostMissed = 3;

    private readonly CancellationTokenSource _end = new();
    private readonly MainLoop _loop;
    private readonly Courier _courier;
    private readonly Outcome _outcome;
    private int _missed;

    public Presence(MainLoop loop, Courier courier, Outcome outcome)
    {
        (_loop, _courier, _outcome) = (loop, courier, outcome);
        courier.Listen(CHECK_ALIVE, () => _missed = 0);
        courier.Listen(CONCEDE, () => outcome.WinByConcession("対戦相手が降参しました"));
        outcome.Ended.Register(Leave);
        _ = Beat(courier.Pulse(CHECK_ALIVE, "alive!", _end.Token));
    }

    /// <summary>The battle has been left.</summary>
    public void Dispose()
    {
        if (_end.IsCancellationRequested) return;
        _end.Cancel();
        _courier.Close();
    }

    /// <summary>The battle goes on for nobody when one side gives up or can't go on.</summary>
    private void Leave()
    {
        if (_outcome is { Phase: CONCEDE_LOSE, IsDisconnected: false }) _ = _courier.Tell(CONCEDE, "conceed"u8.ToArray());
        Dispose();
    }

    // Beats on after an end by the rules: the other client may still be showing what this one has seen.
    private async Task Beat(Action pulse)
    {
        var connected = _loop.Now;
        while (!_end.IsCancellationRequested)
        {
            if (_courier.IsConnect) connected = _loop.Now;
            pulse();
            await _loop.Delay(BeatTime, _end.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
            if (_end.IsCancellationRequested) return;
            if (++_missed <= MostMissed || _outcome.IsFinished) continue;
            // Both would win if each took its own lost connection for the other's. Signs that have waited at the broker come right after the answer.
            var isReached = await _courier.TestConnection();
            await _loop.Delay(SecondLook);
            if (_missed <= MostMissed) continue;
            if (isReached) _outcome.WinByConcession(Courier.Lost);
            // Else the next beat tells: a line that is back in time has not been missed.
            else if ((_loop.Now - connected).TotalSeconds > NetworkManager.Absence + BeatTime) _outcome.Disconnect();
        }
    }
}
