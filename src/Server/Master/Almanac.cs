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
                if (_page?.Day != today) _page = (today, Read(today));
                return _page.Value.Data;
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

    private MasterData Read(DateOnly day)
    {
        try
        {
            var data = read(day);
            data.Notices.InsertRange(0, _news);
            return data;
        }
        catch (Exception) when (_page is not null)
        {
            // The game was built anew while this server runs, and the tables are for a newer one: it goes on with its own.
            return _page.Value.Data;
        }
    }
}
