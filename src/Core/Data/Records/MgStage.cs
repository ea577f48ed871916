using System.Text.Json.Serialization;

namespace Model;

/// <summary>A place to battle at.</summary>
public sealed class MgStage : ModelBase
{
    [Index(4)] public string name { get; set; } = "";
    [Index(5)] public string description { get; set; } = "";
    [Index(6)] public string mg_stage_map_id { get; set; } = "";
    [Index(7)] public string mg_stage_weather_id { get; set; } = "";
    [Index(8)] public bool online { get; set; }
    public MgStageMap mg_stage_map { get; set; } = new();

    /// <summary>Made for a lesson; nobody else fights there.</summary>
    [JsonIgnore] public bool IsLesson => name.StartsWith("チュートリアル", StringComparison.Ordinal);
}

/// <summary>The board of a stage.</summary>
public sealed class MgStageMap : ModelBase
{
    [Index(4)] public string map_ms_asset_manager_id { get; set; } = "";
    [Index(5)] public string name { get; set; } = "";
    [Index(6)] public string field_info { get; set; } = ""; // The terrain numbers of the 25 cells as the text of a JSON array
    [Index(7)] public string castle_info { get; set; } = "";
    [Index(9)] public bool flip { get; set; } // Whether the guest of an online battle sees the board turned over
    [Index(10)] public MsAssetManager map_ms_asset_manager { get; set; } = new();

    /// <summary>The terrain number of every cell in board order.</summary>
    [JsonIgnore]
    [Index(8)] public List<int> fieldInfoData
    {
        get => field ??= [.. Kiban.JsonHelper.FromJsonArray<int>(field_info)];
        set;
    }
}

/// <summary>With what chance each weather follows the present one.</summary>
public sealed class MgWeatherRatio : ModelBase
{
    [Index(4)] public string mg_weather_id { get; set; } = "";
    [Index(5)] public int type { get; set; } // The present weather
    [Index(6)] public int sunny { get; set; }
    [Index(7)] public int cloudy { get; set; }
    [Index(8)] public int rainy { get; set; }
    [Index(9)] public int thunderstorm { get; set; }
    [Index(10)] public int fog { get; set; }
    [Index(11)] public int snow { get; set; }
    [Index(12)] public int initial { get; set; } // 1: a battle starts with this weather

    /// <summary>The weathers that may follow, by number, each with its weight. No battle knows snow.</summary>
    public IEnumerable<(int Weather, int Weight)> Next() =>
        new[] { sunny, cloudy, rainy, thunderstorm, fog }.Select((weight, weather) => (weather, weight)).Where(next => next.weight > 0);
}

/// <summary>The strength of the four formations.</summary>
public sealed class MgAdjust : ModelBase
{
    public int jinkei_val_0 { get; set; }
    public int jinkei_val_1 { get; set; }
    public int jinkei_val_2 { get; set; }
    public int jinkei_val_3 { get; set; }
}
