using Kiban;

namespace Battle;

/// <summary>Puts questions to the local person, who has little time to decide, and hardly any without a connection.</summary>
internal sealed class LimitedTime(MainLoop loop, Courier courier, ICommander person)
{
    private const double Look = 0.25;

    private TimeSpan _turnEnd;

    public ICommander Commander => person;

    /// <summary>What is left of the time that a unit's turn has.</summary>
    public double TurnTimeLeft => (_turnEnd - loop.Now).TotalSeconds;

    public void StartTurn(double seconds) => _turnEnd = loop.Now + TimeSpan.FromSeconds(seconds);

    /// <summary>What the person has marked when the time is up counts.</summary>
    public Task Ask(BattlePlayer side, double seconds, Func<ICommander, Task> question) => Ask(side, seconds, async commander =>
    {
        await question(commander);
        return true;
    }, () => true);

    public async Task<T> Ask<T>(BattlePlayer side, double seconds, Func<ICommander, Task<T>> question, Func<T> otherwise)
    {
        if (seconds <= 0) return otherwise();
        var outcome = side.Battle.Outcome;
        var end = loop.Now + TimeSpan.FromSeconds(seconds);
        var lastConnect = loop.Now;
        var answer = question(person);
        if (!answer.IsCompleted) person.StartTimer(seconds);
        while (!answer.IsCompleted && loop.Now < end)
        {
            if (courier.IsConnect) lastConnect = loop.Now;
            else if ((loop.Now - lastConnect).TotalSeconds > NetworkManager.Absence) outcome.Disconnect();
            await Task.WhenAny(answer, loop.Delay(Math.Min(Look, (end - loop.Now).TotalSeconds), outcome.Ended));
            outcome.Ended.ThrowIfCancellationRequested();
        }
        if (!answer.IsCompleted) person.TimeUp();
        return answer.IsCompleted ? await answer : otherwise();
    }
}
