/*
 * Carries one opponent as JSON only, having no indexes for the byte form; the initial values keep
 * whatever the server leaves out from being null.
 */
namespace Model;

/// <summary>An opponent for an invasion with the deck to beat.</summary>
public sealed class InvasionResult
{
    public UpRoot up_root { get; set; } = new();
    public UgRoot ug_root { get; set; } = new();
    public string mg_stage_id { get; set; } = "";
    public string mg_weather_id { get; set; } = "";
    public string mg_campaign_progress_id { get; set; } = "";
    public string mg_scenario_id_before { get; set; } = "";
    public string mg_scenario_id_after { get; set; } = "";
    public string scenario_name { get; set; } = "";
}
