namespace Kiban;

/// <summary>Where the game keeps what belongs to the person at this machine.</summary>
public static class UserFolder
{
    /// <summary>Names another folder, for a second installation or a test.</summary>
    public const string Variable = "GOJIN_HOME";

    public static string Home { get; } = Environment.GetEnvironmentVariable(Variable) is { Length: > 0 } folder
        ? Path.GetFullPath(folder)
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "gojin");
}
