using System.Globalization;

namespace Screens.Friends;

/// <summary>How long a player has been away, in words.</summary>
public static class LastLogin
{
    private const int Weeks = 4;

    /// <param name="login">As the server or another player wrote it; universal time unless it says otherwise.</param>
    public static string Text(string login, DateTimeOffset now)
    {
        var away = DateTimeOffset.TryParse(login, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time) ? now - time : TimeSpan.MaxValue;
        if (away < TimeSpan.Zero) away = TimeSpan.Zero; // two clocks
        return "最終ログイン：" + away switch
        {
            { TotalHours: < 1 } => $"{away.Minutes}分前",
            { TotalDays: < 1 } => $"{away.Hours}時間前",
            { TotalDays: < 7 } => $"{away.Days}日前",
            { TotalDays: < 7 * Weeks } => $"{away.Days / 7}週間前",
            _ => $"{Weeks}週間以上前",
        };
    }
}
