namespace Story;

/// <summary>
/// What stories may have the game do. Scripts also come from outside, so they reach what is entered here and nothing else.
/// </summary>
public sealed class CallTable
{
    private readonly Dictionary<(string Class, string Operation), Action<IReadOnlyList<string>>> _entries = [];

    public void Add(string className, string operation, Action<IReadOnlyList<string>> handler) => _entries[(className, operation)] = handler;

    public void Call(string className, string operation, IReadOnlyList<string> arguments) =>
        (_entries.GetValueOrDefault((className, operation)) ?? throw new InvalidOperationException($"No story may call {className}.{operation}."))(arguments);
}
