using Model;

namespace Server.Master;

/// <summary>The master data of the present day: a server that runs for long sees events come and go.</summary>
public sealed class Almanac(Func<DateOnly, MasterData> read, TimeProvider time)
{
    private readonly Lock _turn = new();
    private readonly List<MpInfo> _news = [];
    private (DateOnly Day, MasterData Data)? _page;

    public MasterData Today
    {
        get
        {
            var today = DateOnly.FromDateTime(time.GetLocalNow().DateTime);
            lock (_turn)
            {
                if (_page?.Day == today) return _page.Value.Data;
                MasterData data;
                try
                {
                    data = read(today);
                    data.Notices.InsertRange(0, _news);
                }
                catch (Exception error) when (_page is not null && error is MasterDataException or IOException)
                {
                    data = _page!.Value.Data; // the game was built anew meanwhile, with tables for a newer server than this one
                }
                _page = (today, data);
                return data;
            }
        }
    }

    /// <summary>Puts a notice of the server's own before the others, for as long as it runs.</summary>
    public void Announce(MpInfo notice)
    {
        lock (_turn)
        {
            _news.Insert(0, notice);
            _page = null;
        }
    }
}
