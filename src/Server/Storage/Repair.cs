using System.Text.Json;
using Kiban;
using Model;
using Server.Master;

namespace Server.Storage;

/// <summary>What was wrong with a database, and what became of it.</summary>
/// <param name="CopyFrom">When the copy was made that had to help out; none, if there was none.</param>
public sealed record Repair(Exception Damage, DateTime? CopyFrom)
{
    private const int DaysTold = 14;

    /// <summary>Writes it down for the players, who are told at this start and the next ones.</summary>
    public void Note(string folder, TimeProvider time, ILogger log)
    {
        log.LogError(Damage, "The database was damaged, and is kept aside as game.db.bad. What could be read of it goes on; the rest is from {What}", CopyFrom is { } made ? $"the copy of {made:yyyy-MM-dd HH:mm}" : "nowhere, as there was no copy");
        if (CopyFrom is not { } from) return; // who has lost the account is told by the title
        var now = time.GetLocalNow().DateTime;
        WholeFile.Write(NoticeIn(folder), JsonSerializer.SerializeToUtf8Bytes(new List<MpInfo>
        {
            new()
            {
                id = "repair",
                subject = "記録の一部を控えから戻しました",
                body = $"サーバーの記録に壊れた所がありました。\n読めるものはそのまま残し、読めなくなったものは{from:M月d日H時m分}の控えから戻しています。",
                publish_date_start = $"{now:yyyy-MM-dd HH:mm:ss}",
                publish_date_end = $"{now.AddDays(DaysTold):yyyy-MM-dd HH:mm:ss}",
                mp_info_category = new() { name = "お知らせ" },
            },
        }, JsonHelper.Options));
    }

    public static void Announce(string folder, Almanac almanac)
    {
        try
        {
            if (File.Exists(NoticeIn(folder))) JsonHelper.FromJson<List<MpInfo>>(File.ReadAllBytes(NoticeIn(folder))).ForEach(almanac.Announce);
        }
        catch (Exception error) when (error is JsonException or IOException)
        {
            // A notice is not worth a server.
        }
    }

    private static string NoticeIn(string folder) => Path.Combine(folder, "repair.json");
}
