namespace Battle.View;

/// <summary>The time left for an answer, in whole seconds.</summary>
internal sealed class Countdown(MainLoop loop, ISound sound)
{
    private const int LastSeconds = 5;

    private int _run;

    public event Action? Changed;

    /// <summary>Nothing while there is no limit.</summary>
    public int? Seconds { get; private set; }

    /// <summary>Counts from here; what was counted before is forgotten.</summary>
    public void Start(double seconds) => _ = Count(++_run, loop.Now + TimeSpan.FromSeconds(seconds));

    /// <summary>The time has run out.</summary>
    public void End()
    {
        if (Seconds is > 0) Tick(0);
        _run++;
    }

    public void Stop()
    {
        _run++;
        Seconds = null;
        Changed?.Invoke();
    }

    private async Task Count(int run, TimeSpan end)
    {
        Seconds = Left();
        Changed?.Invoke();
        while (Seconds > 0)
        {
            await loop.Delay(end - loop.Now - TimeSpan.FromSeconds(Seconds.Value - 1));
            if (run != _run) return;
            Tick(Seconds.Value - 1);
        }

        int Left() => (int)Math.Ceiling((end - loop.Now).TotalSeconds);
    }

    private void Tick(int seconds)
    {
        Seconds = seconds;
        if (seconds <= LastSeconds) sound.PlaySE("se_219");
        Changed?.Invoke();
    }
}
