using Bench;

// Each measurement prints one line of figures.
var measurements = new Dictionary<string, Func<Task<string>>>
{
    ["start"] = Start.Measure,
    ["calls"] = Calls.Measure,
};

if (args is [Start.Game, var home])
{
    Console.WriteLine(Start.Boot(home));
    return 0;
}
foreach (var name in args.Length > 0 ? args : [.. measurements.Keys])
{
    if (!measurements.TryGetValue(name, out var measure))
    {
        Console.Error.WriteLine($"There is no \"{name}\". Known: {string.Join(", ", measurements.Keys)}");
        return 1;
    }
    Console.WriteLine($"{name}: {await measure()}");
}
return 0;
