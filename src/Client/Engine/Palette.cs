namespace Engine;

/// <summary>The colours of the house: ink, paper and gold leaf.</summary>
public static class Palette
{
    public static readonly Color Ink = new(0x1b, 0x15, 0x12);
    public static readonly Color Paper = new(0xef, 0xe3, 0xc8);
    public static readonly Color Gold = new(0xc9, 0xa1, 0x4a);
    /// <summary>Numbers on lacquer.</summary>
    public static readonly Color PaleGold = new(0xf0, 0xd8, 0x92);
    /// <summary>Notes on paper.</summary>
    public static readonly Color Note = new(0x6a, 0x50, 0x38);
    public static readonly Color Vermilion = new(0xb3, 0x26, 0x1e);
    public static readonly Color Indigo = new(0x1f, 0x3a, 0x5f);
    public static readonly Color Faded = new(169, 169, 169);
    /// <summary>Words that have the keys.</summary>
    public static readonly Color Focus = new(255, 202, 18);
    /// <summary>A price that the player can't pay.</summary>
    public static readonly Color TooDear = new(255, 60, 44);
    /// <summary>Pictures that stand back behind the chosen one.</summary>
    public static readonly Color Aside = new(120, 110, 115);
}
