namespace Service;

/// <summary>A list that is asked for once and then kept for the rest of the game. A failure leaves it to be asked for again.</summary>
internal sealed class Held<T>(Func<Task<T>> load) where T : class
{
    private Task<T>? _load;

    public T? Value { get; private set; }

    public async Task<T> Get()
    {
        if (Value is not null) return Value;
        var mine = _load ??= load();
        try
        {
            return Value = await mine;
        }
        finally
        {
            if (_load == mine) _load = null;
        }
    }
}
