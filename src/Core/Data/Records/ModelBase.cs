namespace Model;

/// <summary>What every record of the server starts with. All records keep the server's field names.</summary>
public abstract class ModelBase
{
    [Index(0)] public string id { get; set; } = "";
    [Index(1)] public string created { get; set; } = "";
    [Index(2)] public string modified { get; set; } = "";
    [Index(3)] public bool deleted { get; set; }
}
