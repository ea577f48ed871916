namespace Model;

/// <summary>A rank among invaders or among online players.</summary>
public sealed class MgClass : ModelBase
{
    public string name { get; set; } = "";
    public int battle_type { get; set; } // 0 invasion, 1 online
    public string mg_battle_invasion_id { get; set; } = "";
    public string mg_battle_online_id { get; set; } = "";
    public int class_point { get; set; } // The invasion points at which the next class is reached
    public int class_number { get; set; } // The place among the classes of its battle type
    public int win { get; set; } // Online wins that lead up
    public int lose { get; set; } // Online losses that lead down
}
