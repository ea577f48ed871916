namespace Server.Master;

/// <summary>The master data of the present day: a server that runs for long sees events come and go.</summary>
public sealed class Almanac(Func<DateOnly, MasterData> read, TimeProvider time)
{
    private readonly Lock _turn = new();
    private (DateOnly Day, MasterData Data)? _page;

    public MasterData Today
    {
        get
        {
            var today = DateOnly.FromDateTime(time.GetLocalNow().DateTime);
            lock (_turn)
            {
                if (_page?.Day != today) _page = (today, read(today));
                return _page.Value.Data;
            }
        }
    }
}
