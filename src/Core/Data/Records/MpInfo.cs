/*
 * Carries a notice with its text, its publishing dates as plain strings, and its category both as
 * an id and as a nested record that starts blank rather than null.
 */
namespace Model;

/// <summary>A notice.</summary>
public sealed class MpInfo : ModelBase
{
    public string mp_info_category_id { get; set; } = "";
    public string subject { get; set; } = "";
    public string body { get; set; } = "";
    public string publish_date_start { get; set; } = "";
    public string publish_date_end { get; set; } = "";
    public string url { get; set; } = "";
    public MpInfoCategory mp_info_category { get; set; } = new();
}

/// <summary>A group of notices.</summary>
public sealed class MpInfoCategory : ModelBase
{
    public string name { get; set; } = "";
    public int sort { get; set; }
}
