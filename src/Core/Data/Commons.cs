/*
 * Turns counts, dates and byte sizes into text and back under the invariant culture, so that the
 * device's language doesn't change the result.
 */
using System.Globalization;

namespace Kiban;

/// <summary>Texts that many screens show.</summary>
public static class Commons
{
    public static string ToCommaNumber(int number) => number.ToString("#,0", CultureInfo.InvariantCulture);

    public static DateTime ToDate(string date) => TryDate(date, out var time) ? time : throw new FormatException($"Not a date: {date}");

    /// <summary>
    /// Tries the exact form first, then whatever else the invariant culture can parse.
    /// </summary>
    public static bool TryDate(string date, out DateTime time) =>
        DateTime.TryParseExact(date, "yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture, DateTimeStyles.None, out time)
            || DateTime.TryParse(date, CultureInfo.InvariantCulture, out time);

    /// <summary>A size for people: 1.5MB.</summary>
    public static string Unit(long bytes)
    {
        // The thresholds belong to the next lower unit: 1572864 bytes give 1.5MB, and 512 bytes
        // are still shown as 0.5KB.
        var (size, unit) = bytes switch { >= 1 << 30 => (1 << 30, "GB"), >= 1 << 20 => (1 << 20, "MB"), _ => (1 << 10, "KB") };
        return Math.Round((decimal)((float)bytes / size), 1).ToString("0.#", CultureInfo.InvariantCulture) + unit;
    }
}
