using Battle;
using Kiban;

namespace Bench;

/// <summary>Takes his time to answer: mostly little, now and then all there is, or more.</summary>
internal sealed class Hesitant(MainLoop loop, LocalRandom random, ICommander own) : ICommander
{
    private TaskCompletionSource _thought = new();

    public void StartTimer(double seconds) => _ = Think(_thought, seconds);

    /// <summary>Who is too late doesn't answer any more.</summary>
    public void TimeUp() => _thought = new();

    public Task<InitTaisyoData> PlaceTaisyo(BattlePlayer side, BoardGrid cells) => Answer(() => own.PlaceTaisyo(side, cells));
    public Task Discard(BattlePlayer side) => Answer(() => own.Discard(side));
    public Task UseHand(BattlePlayer side) => Answer(() => own.UseHand(side));
    public Task UseHankei(BattlePlayer side) => Answer(() => own.UseHankei(side));
    public Task UseDenrei(BattlePlayer side) => Answer(() => own.UseDenrei(side));
    public Task<CellPosition> Move(BattleCharacter unit, BoardGrid cells) => Answer(() => own.Move(unit, cells));
    public Task<CellPosition> Attack(BattleCharacter unit, BoardGrid targets) => Answer(() => own.Attack(unit, targets));

    private async Task Think(TaskCompletionSource thought, double seconds)
    {
        var hesitation = random.Next(1000) / 1000.0;
        await loop.Delay(random.OneIn(30) ? seconds - 0.5 + hesitation : hesitation);
        thought.TrySetResult();
    }

    private Task Answer(Func<Task> answer) => Answer(async () =>
    {
        await answer();
        return true;
    });

    private async Task<T> Answer<T>(Func<Task<T>> answer)
    {
        var thought = _thought = new();
        await thought.Task;
        return thought == _thought ? await answer() : await new TaskCompletionSource<T>().Task;
    }
}
