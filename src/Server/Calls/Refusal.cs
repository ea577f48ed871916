namespace Server.Calls;

/// <summary>The server says no. The player's game shows why, where it has words for it.</summary>
public sealed class Refusal(int status, string message) : Exception(message)
{
    public int Status => status;

    public static Refusal BadField(string name) => new(StatusCodes.Status400BadRequest, $"bad {name}");

    public static Refusal BadToken() => new(StatusCodes.Status401Unauthorized, "log in again");

    public static Refusal OldGame() => new(StatusCodes.Status403Forbidden, "outdated version");

    public static Refusal Unknown(string what) => new(StatusCodes.Status404NotFound, $"unknown {what}");

    public static Refusal Because(string rule) => new(StatusCodes.Status409Conflict, rule);

    /// <summary>A refusal that the game knows by its number and tells the player with the other one's name.</summary>
    public static Refusal Numbered(int code, string name) => new(StatusCodes.Status409Conflict, $"{code},{name}");
}
