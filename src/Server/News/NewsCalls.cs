using Model;
using Server.Master;

namespace Server.News;

/// <summary>Shows the notices, and whether there are new ones.</summary>
internal static class NewsCalls
{
    public static object All(Ask ask)
    {
        ask.Player.NewsRead = ask.Now;
        ask.Keep();
        return Published(ask);
    }

    /// <summary>The game takes "true" for "nothing unread".</summary>
    public static object NothingUnread(Ask ask) =>
        Published(ask).All(notice => Period.Start(notice.publish_date_start) <= ask.Player.NewsRead) ? "true" : "false";

    private static List<MpInfo> Published(Ask ask) =>
        ask.Master.Notices.FindAll(notice => Period.Holds(notice.publish_date_start, notice.publish_date_end, ask.Now));
}
