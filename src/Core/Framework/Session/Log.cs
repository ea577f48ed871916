namespace Kiban;

/// <summary>What the game tells the one who looks for a fault. Silent until somebody listens; never holds a secret.</summary>
public sealed class Log
{
    public event Action<string>? Written;

    public void Write(string line) => Written?.Invoke(line);

    public void Error(string what, Exception error) => Write($"{what}: {error.GetType().Name}: {error.Message}");
}
