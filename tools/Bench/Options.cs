namespace Bench;

/// <summary>What was asked for: names of measurements, then numbers such as --count 100.</summary>
internal sealed class Options(string[] args)
{
    public List<string> Names { get; } = [.. args.TakeWhile(arg => !arg.StartsWith("--", StringComparison.Ordinal))];

    public int Number(string name, int otherwise) =>
        Array.IndexOf(args, $"--{name}") is >= 0 and var at && at + 1 < args.Length ? int.Parse(args[at + 1]) : otherwise;
}
