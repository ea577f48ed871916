namespace Kiban;

/// <summary>What the game tells the one who looks for a fault. Silent until somebody listens; never holds a secret.</summary>
public sealed class Log
{
    public event Action<string>? Written;

    public void Write(string line) => Written?.Invoke(line);

    /// <summary>A server that fails is told in a line; anything else shows where it happened.</summary>
    public void Error(string what, Exception error) => Write($"{what}: {(error is Service.WebFailure ? error.Message : error)}");
}
