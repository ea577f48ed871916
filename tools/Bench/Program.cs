using Bench;

// Each measurement prints one line of figures.
var measurements = new Dictionary<string, Func<Options, Task<string>>>
{
    ["balance"] = Balance.Measure,
    ["battles"] = Battles.Measure,
    ["calls"] = _ => Calls.Measure(),
    ["screens"] = _ => Window.Screens(),
    ["battle"] = _ => Window.Battle(),
    ["hour"] = _ => Window.Hour(),
    ["lockstep"] = Lockstep.Measure,
    ["start"] = _ => Start.Measure(),
    ["bundle"] = _ => Bundle.Measure(),
};

if (args is [Start.Game, var home])
{
    Console.WriteLine(Start.Boot(home));
    return 0;
}
var options = new Options(args);
if (options.Names.Count == 0)
{
    // All of them together take more than an hour.
    Console.WriteLine($"Bench NAME... [--count 100] [--seed 1]\nMeasures: {string.Join(", ", measurements.Keys)}");
    return 0;
}
foreach (var name in options.Names)
{
    if (!measurements.TryGetValue(name, out var measure))
    {
        Console.Error.WriteLine($"There is no \"{name}\". Known: {string.Join(", ", measurements.Keys)}");
        return 1;
    }
    Console.WriteLine($"{name}: {await measure(options)}");
}
return 0;
