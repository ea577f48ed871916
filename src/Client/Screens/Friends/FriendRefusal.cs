namespace Screens.Friends;

/// <summary>Why the server refuses to make two players friends, in words for the player.</summary>
public static class FriendRefusal
{
    /// <summary>Empty when it was no refusal but a failure.</summary>
    public static string Text(Service.WebFailure failure)
    {
        // A name may hold commas, too.
        var parts = failure.Reason.Split(',', 2);
        var name = parts.ElementAtOrDefault(1) ?? "";
        return parts[0] switch
        {
            "-1001" => "存在しないIDです\nIDを再度ご確認ください",
            "-1002" => $"{name}はフレンド登録されています",
            "-1003" => $"{name}にフレンド申請済みです",
            "-1004" => $"{name}からフレンド申請を受けています",
            "-1005" => $"{name}のフレンド枠がいっぱいです",
            "-1006" => "フレンド枠がいっぱいです",
            _ => "",
        };
    }
}
