using Model;

namespace Screens.Market;

/// <summary>The packs for sale side by side, and the one that the player has come to.</summary>
public sealed class PackShelf(IScreen screen)
{
    public IReadOnlyList<MgPack> Packs { get; private set; } = [];

    public int Index { get; private set; }

    public MgPack? Current => Packs.ElementAtOrDefault(Index);

    public async Task Load() => (Packs, Index) = (await screen.Session.Services.MgPack.All(), 0);

    /// <summary>Goes one pack on or back. False at the ends.</summary>
    public bool Turn(int by)
    {
        if (Index + by < 0 || Index + by >= Packs.Count) return false;
        Index += by;
        return true;
    }
}
