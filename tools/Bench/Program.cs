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
foreach (var name in options.Names.Count > 0 ? options.Names : [.. measurements.Keys])
{
    if (!measurements.TryGetValue(name, out var measure))
    {
        Console.Error.WriteLine($"There is no \"{name}\". Known: {string.Join(", ", measurements.Keys)}");
        return 1;
    }
    Console.WriteLine($"{name}: {await measure(options)}");
}
return 0;
