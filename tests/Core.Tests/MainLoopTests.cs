using Kiban;

namespace Core.Tests;

public class MainLoopTests
{
    private readonly MainLoop _loop = new(new JumpClock());

    [Fact]
    public void Delays_end_in_order_without_taking_time()
    {
        var log = new List<string>();
        _loop.Run(async () =>
        {
            async Task Say(string word, double after)
            {
                await _loop.Delay(after);
                log.Add($"{word} {_loop.Now.TotalSeconds}");
            }
            await Task.WhenAll(Say("late", 3600), Say("soon", 1), Say("also soon", 1));
        });
        Assert.Equal(["soon 1", "also soon 1", "late 3600"], log);
    }

    [Fact]
    public void Everything_resumes_on_the_one_thread_and_the_clock_waits_for_work_outside()
    {
        var main = Environment.CurrentManagedThreadId;
        _loop.Run(async () =>
        {
            var late = _loop.Delay(60);
            var worker = await _loop.Outside(async () =>
            {
                await Task.Delay(20);
                return Environment.CurrentManagedThreadId;
            });
            Assert.NotEqual(main, worker);
            Assert.Equal(main, Environment.CurrentManagedThreadId);
            Assert.False(late.IsCompleted);
            await late;
        });
    }

    [Fact]
    public void A_cancelled_delay_ends_at_once() => _loop.Run(async () =>
    {
        using var stop = new CancellationTokenSource();
        var wait = _loop.Delay(60, stop.Token);
        stop.Cancel();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => wait);
        await _loop.NextFrame();
        Assert.True(_loop.Now < TimeSpan.FromSeconds(1));
    });

    [Fact]
    public void A_game_that_waits_for_nothing_is_reported() =>
        Assert.Throws<InvalidOperationException>(() => _loop.Run(() => new TaskCompletionSource().Task));
}
