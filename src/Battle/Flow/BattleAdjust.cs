using Model;

namespace Battle;

/// <summary>The numbers by which battles are tuned. The server sets those of the formations.</summary>
public sealed record BattleAdjust
{
    public const int HandLimit = 5;
    public const int BusyoLimit = 5;
    public const int InitialBusyo = 2;
    public const int TaisyoLifeBuff = 4;

    /// <summary>The most units that MOVE speeds up.</summary>
    public int JinkeiMove { get; init; } = 3;
    public int JinkeiPower { get; init; } = 2;
    /// <summary>The cards that MORALE brings back.</summary>
    public int JinkeiMorale { get; init; } = 8;
    public int JinkeiLife { get; init; } = 4;

    /// <summary>What the server says, where it says anything.</summary>
    public static BattleAdjust Of(MgAdjust adjust)
    {
        var usual = new BattleAdjust();
        return new()
        {
            JinkeiMove = adjust.jinkei_val_0 > 0 ? adjust.jinkei_val_0 : usual.JinkeiMove,
            JinkeiPower = adjust.jinkei_val_1 > 0 ? adjust.jinkei_val_1 : usual.JinkeiPower,
            JinkeiMorale = adjust.jinkei_val_2 > 0 ? adjust.jinkei_val_2 : usual.JinkeiMorale,
            JinkeiLife = adjust.jinkei_val_3 > 0 ? adjust.jinkei_val_3 : usual.JinkeiLife,
        };
    }

    /// <summary>What a formation does, in a few words.</summary>
    public string Tell(JinkeiType formation) => formation switch
    {
        JinkeiType.MOVE => $"自軍{JinkeiMove}体の移動範囲拡大",
        JinkeiType.POWER => $"自軍の武力＋{JinkeiPower}",
        JinkeiType.MORALE => $"士気を{JinkeiMorale}回復",
        _ => $"自軍の兵力を{JinkeiLife}回復",
    };
}
