/*
 * Picks the event of a month and builds it with its opponents. The constructor reads both tables
 * once; Of then chooses a row from the date alone, so the same month gives the same event and ids.
 * Stages, weather, scenarios and computers are looked up in MasterFiles only when Of runs, and
 * must be set by then.
 */
using System.Globalization;
using Model;

namespace Server.Master;

/// <summary>Makes the event of a month. Events take turns, so that one is always on, and each begins anew when it returns.</summary>
sealed class EventReader
{
    private readonly MasterFiles _files;
    private readonly List<Row> _events;
    private readonly ILookup<string, Row> _opponents;

    public EventReader(MasterFiles files)
    {
        _files = files;
        _events = [.. files.Table("campaigns")];
        // Each key maps to itself, so that Word can look up a stage row's campaign and give back
        // the same key.
        var keys = _events.ToDictionary(row => row["key"], row => row["key"]);
        _opponents = files.Table("campaign-stages", keys: 0).ToLookup(row => row.Word("campaign", keys));
    }

    public int Count => _events.Count;

    /// <summary>When the month of this day begins and ends, as records tell it.</summary>
    public static (string Start, string End) Month(DateOnly day)
    {
        var first = new DateOnly(day.Year, day.Month, 1);
        return (Text(first), Text(first.AddMonths(1).AddDays(-1)));
    }

    public (MgCampaign Campaign, List<InvasionResult> Opponents) Of(DateOnly day)
    {
        // Months are counted through, so the turn also goes on from December (2025 × 12 + 12 =
        // 24312) to January (24313). There must be at least one event, as a remainder by zero
        // throws.
        var row = _events[(day.Year * 12 + day.Month) % _events.Count];
        // Year and month are part of the key, so an event that returns has new ids and old
        // progress does not count for it.
        var key = $"{row["key"]}/{day.Year}-{day.Month}";
        var (start, end) = Month(day);
        var campaign = new MgCampaign
        {
            id = MasterId.Of("campaign", key), name = row["name"], description = row["description"],
            match_type = row.Word("kind", Words.CampaignKinds), point_name = row["point"],
            win_point = row.Number("win"), draw_point = row.Number("draw"), lose_point = row.Number("lose"),
            campaign_date_start = start, campaign_date_end = end, mission_date_end = end,
            banner = $"campaign_{row["key"]}.webp", banner_original = $"campaign_{row["key"]}.webp",
        };
        // The index follows the order of the rows, so moving an opponent within its event changes
        // its progress id.
        return (campaign, [.. _opponents[row["key"]].Select((opponent, index) => Opponent(opponent, $"{key}/{index}"))]);
    }

    /// <summary>
    /// The roots are those of the computer itself and not copies, so events share them with each
    /// other and with MasterData.
    /// </summary>
    private InvasionResult Opponent(Row row, string key)
    {
        var computer = row.Word("opponent", _files.Computers);
        return new()
        {
            up_root = computer.up_root, ug_root = computer.ug_root,
            mg_stage_id = row.Word("stage", _files.Stages).id,
            mg_weather_id = row.Word("weather", _files.Weather)[0].mg_weather_id,
            mg_campaign_progress_id = MasterId.Of("progress", key),
            mg_scenario_id_before = row.Has("before") ? row.Word("before", _files.Scenarios).id : "",
            mg_scenario_id_after = row.Has("after") ? row.Word("after", _files.Scenarios).id : "",
            scenario_name = row.Optional("name"),
        };
    }

    private static string Text(DateOnly day) => day.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
}
