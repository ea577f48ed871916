using Art.Delivery;
using Kiban;
using Server.Master;

namespace Server.Delivery;

/// <summary>What the server orders from the studio: pictures for all of the master data.</summary>
internal static class Orders
{
    public static async Task Fill(string folder, string password, MasterData master, Action<float> progress, CancellationToken stop)
    {
        var banners = Directory.CreateDirectory(Path.Combine(folder, Studio.Banners)).FullName;
        var inTheNews = master.Packs.FindAll(pack => master.Notices.Exists(notice => notice.body.Contains(pack.name, StringComparison.Ordinal)));
        WholeFile.Write(Path.Combine(banners, Warehouse.NewPacks), NewsPicture.Draw(inTheNews, master.Cards));
        await Studio.Deliver(new(master.Cards, master.Stages, master.Packs, master.StoryFiles), folder, password, progress, stop);
    }
}
