using Server.Master;

namespace Server.Storage;

/// <summary>What has become of a damaged database.</summary>
/// <param name="CopyFrom">When the copy was made that the server goes on with; without one it begins anew.</param>
public sealed record Repair(Exception Damage, DateTime? CopyFrom)
{
    public void Tell(Almanac almanac, TimeProvider time, ILogger log)
    {
        log.LogError(Damage, "The database is damaged and kept aside as game.db.bad; the server goes on with {What}", CopyFrom is { } made ? $"the copy of {made:yyyy-MM-dd HH:mm}" : "a new one");
        if (CopyFrom is not { } from) return; // nobody's account is left, which the title tells
        almanac.Announce(new()
        {
            id = "repair",
            subject = "控えの記録に戻しました",
            body = $"サーバーの記録が壊れていたため、{from:M月d日H時m分}の控えに戻しました。\nそれより後のことは、残念ながら残っていません。",
            publish_date_start = $"{time.GetLocalNow():yyyy-MM-dd HH:mm:ss}",
            mp_info_category = new() { name = "お知らせ" },
        });
    }
}
