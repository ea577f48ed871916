namespace Battle;

/// <summary>Who a side is for this client. The remote person and the computer count as one side.</summary>
public enum PlayerType
{
    /// <summary>The local person.</summary>
    PLAYER,
    /// <summary>The remote person.</summary>
    ENEMY,
    /// <summary>The computer.</summary>
    NPC,
}
