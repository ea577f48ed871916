namespace Model;

/// <summary>A rank among invaders or among online players.</summary>
public sealed class MgClass : ModelBase
{
    [Index(4)] public string name { get; set; } = "";
    [Index(5)] public int battle_type { get; set; } // A ClassType
    [Index(6)] public string mg_battle_invasion_id { get; set; } = "";
    [Index(7)] public string mg_battle_online_id { get; set; } = "";
    [Index(8)] public int class_point { get; set; } // The invasion points at which the next class is reached
    [Index(9)] public int class_number { get; set; } // The place among the classes of its battle type
    [Index(10)] public int win { get; set; } // Online wins that lead up
    [Index(11)] public int lose { get; set; } // Online losses that lead down
}

/// <summary>Which of the two ladders of classes a class belongs to: the values of <see cref="MgClass.battle_type"/>.</summary>
public enum ClassType { INVASION, ONLINE }
