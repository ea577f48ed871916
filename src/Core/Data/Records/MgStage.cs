using System.Text.Json.Serialization;

namespace Model;

/// <summary>A place to battle at.</summary>
public sealed class MgStage : ModelBase
{
    public string name { get; set; } = "";
    public string description { get; set; } = "";
    public string mg_stage_map_id { get; set; } = "";
    public string mg_stage_weather_id { get; set; } = "";
    public bool online { get; set; }
    public MgStageMap mg_stage_map { get; set; } = new();
}

/// <summary>The board of a stage.</summary>
public sealed class MgStageMap : ModelBase
{
    public string map_ms_asset_manager_id { get; set; } = "";
    public string name { get; set; } = "";
    public string field_info { get; set; } = ""; // The terrain numbers of the 25 cells as the text of a JSON array
    public string castle_info { get; set; } = "";
    public bool flip { get; set; } // Whether the guest of an online battle sees the board turned over
    public MsAssetManager map_ms_asset_manager { get; set; } = new();

    /// <summary>The terrain number of every cell in board order.</summary>
    [JsonIgnore]
    public IReadOnlyList<int> fieldInfoData => field ??= Kiban.JsonHelper.FromJsonArray<int>(field_info);
}

/// <summary>With what chance each weather follows the present one.</summary>
public sealed class MgWeatherRatio : ModelBase
{
    public string mg_weather_id { get; set; } = "";
    public int type { get; set; } // The present weather
    public int sunny { get; set; }
    public int cloudy { get; set; }
    public int rainy { get; set; }
    public int thunderstorm { get; set; }
    public int fog { get; set; }
    public int snow { get; set; }
    public int initial { get; set; } // 1: a battle starts with this weather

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
