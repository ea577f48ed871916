using Kiban;
using Model;

namespace Battle;

// The byte forms of what two battling clients tell each other. Cells are as the sender sees them, PLAYER is the sender's side.

internal sealed class CellFormat
{
    [Index(0)] public int x { get; set; }
    [Index(1)] public int y { get; set; }
}

internal sealed class InitTaisyoFormat
{
    [Index(0)] public CellFormat? pos { get; set; }
    [Index(1)] public JinkeiType jinkeiType { get; set; }
}

internal sealed class MgCardPositionFormat
{
    [Index(0)] public string card { get; set; } = "";
    [Index(1)] public CellFormat? pos { get; set; }
}

internal sealed class MapCharacterFormat
{
    [Index(0)] public int num { get; set; }
    [Index(1)] public CellFormat? pos { get; set; } // none for a unit that has left the board
}

internal sealed class ReservedBusyoFormat
{
    [Index(0)] public CellFormat? pos { get; set; }
    [Index(1)] public string cardNumber { get; set; } = "";
    [Index(2)] public PlayerType playerType { get; set; }
}

internal sealed class ReserveCardFormat
{
    [Index(0)] public string cardNumber { get; set; } = "";
    [Index(1)] public PlayerType playerType { get; set; }
    [Index(2)] public List<int> targetBusyoList { get; set; } = [];
    [Index(3)] public List<CellFormat> targetCellList { get; set; } = [];
    [Index(4)] public bool canceled { get; set; }
    [Index(5)] public bool debuff { get; set; }
    [Index(6)] public int coefficient { get; set; } = 1;
    [Index(7)] public bool toDiscard { get; set; } = true;
    [Index(8)] public bool canEffectPlayerBusyo { get; set; } = true;
    [Index(9)] public bool canEffectEnemyBusyo { get; set; } = true;
    [Index(10)] public bool handReturn { get; set; }
    [Index(11)] public bool canEffectAction { get; set; } = true;
    [Index(12)] public bool canEffectPower { get; set; } = true;
    [Index(13)] public bool canEffectLife { get; set; } = true;
}

internal sealed class BattleDeckFormat
{
    [Index(0)] public List<string> deck { get; set; } = []; // the top first
    [Index(1)] public byte[] hand { get; set; } = []; // a HandFormat
    [Index(2)] public List<string> discard { get; set; } = [];
    [Index(3)] public bool useJinkei { get; set; }
}

internal sealed class HandFormat
{
    [Index(0)] public List<HandCardFormat> handList { get; set; } = [];
    [Index(1)] public int currentSelect { get; set; }
    [Index(2)] public bool isSelectPhase { get; set; }
    [Index(3)] public int handSpaceType { get; set; }
}

internal sealed class HandCardFormat
{
    [Index(0)] public bool isUseReserve { get; set; }
    [Index(1)] public CellFormat? reservePos { get; set; }
    [Index(2)] public bool isDiscardReseve { get; set; }
    [Index(3)] public List<CellFormat> keiryakuTarget { get; set; } = [];
    [Index(4)] public bool isBan { get; set; }
    [Index(5)] public bool useImage { get; set; } = true;
    [Index(6)] public bool useFrame { get; set; } = true;
    [Index(7)] public bool useNameplate { get; set; } = true;
    [Index(8)] public bool useIcon { get; set; } = true;
    [Index(9)] public bool useName { get; set; } = true;
    [Index(10)] public bool useParam { get; set; } = true;
    [Index(11)] public PlayerType type { get; set; }
    [Index(12)] public CardInfoItemsFormat cardInfoItems { get; set; } = new();
}

internal sealed class BattleWeatherFormat
{
    [Index(0)] public List<WeatherType> weatherQueue { get; set; } = [];
}

internal sealed class BattleRandomFormat
{
    [Index(0)] public int index { get; set; }
    [Index(1)] public int[] array { get; set; } = [];
}
