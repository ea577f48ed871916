using Art.Delivery;
using Kiban;
using Server.Master;

namespace Server.Delivery;

/// <summary>What the server orders from the studio: pictures for all of the master data, and the event's banner.</summary>
internal static class Orders
{
    /// <summary>The stories of the lessons and the names that stories use travel with the pictures, each under its path from here.</summary>
    private static readonly string Stories = Path.Combine(AppContext.BaseDirectory, "Delivery", "Stories");

    public static async Task Fill(string folder, string password, MasterData master, CancellationToken stop)
    {
        var banners = Directory.CreateDirectory(Path.Combine(folder, Warehouse.Banners)).FullName;
        if (master.Campaign is { } campaign) WholeFile.Write(Path.Combine(banners, campaign.banner), EventBanner.Draw(campaign));
        await Studio.Deliver(new(master.Cards, master.Stages, master.Packs, Scripts()), folder, password, stop);
    }

    private static (string, byte[])[] Scripts() => !Directory.Exists(Stories) ? [] :
    [
        .. Directory.GetFiles(Stories, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .Select(file => (Path.GetRelativePath(Stories, file).Replace('\\', '/'), File.ReadAllBytes(file))),
    ];
}
