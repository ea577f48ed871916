using System.Globalization;

namespace Screens.Friends;

/// <summary>How long a player has been away, in words.</summary>
public static class LastLogin
{
    private const int Weeks = 4;

    public static string Text(string login, DateTimeOffset now) => "最終ログイン：" + Away(login, now) switch
    {
        { TotalHours: < 1 } away => Minutes(away),
        { TotalDays: < 1 } away => $"{away.Hours}時間前",
        { TotalDays: < 7 } away => $"{away.Days}日前",
        { TotalDays: < 7 * Weeks } away => $"{away.Days / 7}週間前",
        _ => $"{Weeks}週間以上前",
    };

    /// <summary>Who has only just left may soon be back; nothing is told of anybody else.</summary>
    public static string? JustNow(string login, DateTimeOffset now) => Away(login, now) is { TotalHours: < 1 } away ? Minutes(away) : null;

    private static string Minutes(TimeSpan away) => $"{away.Minutes}分前";

    /// <param name="login">As the server or another player wrote it; universal time unless it says otherwise.</param>
    private static TimeSpan Away(string login, DateTimeOffset now)
    {
        var away = DateTimeOffset.TryParse(login, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time) ? now - time : TimeSpan.MaxValue;
        return away < TimeSpan.Zero ? TimeSpan.Zero : away; // two clocks
    }
}
