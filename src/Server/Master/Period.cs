using Kiban;

namespace Server.Master;

/// <summary>Reads the dates of the master data. An empty one sets no limit; a last day counts whole.</summary>
internal static class Period
{
    public static bool Holds(string start, string end, DateTime now) => now >= Start(start) && now < End(end);

    public static DateTime Start(string date) => date == "" ? DateTime.MinValue : Commons.ToDate(date);

    public static DateTime End(string date)
    {
        if (date == "") return DateTime.MaxValue;
        var end = Commons.ToDate(date);
        return end.TimeOfDay == TimeSpan.Zero ? end.AddDays(1) : end;
    }
}
