namespace Overlays;

/// <summary>Tells the server that the player is here and whether he fights: his friends see it. It begins with the main menu.</summary>
public static class OnlineSign
{
    private const double Interval = 60;

    /// <summary>Every minute, and whenever a battle begins or ends.</summary>
    public static async Task Run(Session session, CancellationToken stop)
    {
        var (sent, when) = (Config.OnlineStatus.OFFLINE, default(DateTimeOffset));
        while (!stop.IsCancellationRequested)
        {
            var status = !session.Handover.IsLogin ? Config.OnlineStatus.OFFLINE
                : session.Handover.IsBattle ? Config.OnlineStatus.MATCH : Config.OnlineStatus.ONLINE;
            // By the calendar: the loop's clock stands still while the machine sleeps, and the friends have missed him meanwhile.
            var now = session.Platform.Calendar.GetUtcNow();
            if (status != Config.OnlineStatus.OFFLINE && (status != sent || (now - when).Duration().TotalSeconds >= Interval))
            {
                (sent, when) = (status, now);
                await Send(session, status);
            }
            await session.Loop.Delay(0.5, stop);
        }
    }

    private static async Task Send(Session session, Config.OnlineStatus status)
    {
        try
        {
            await session.Services.UpFriend.OnlineStatus(status);
        }
        catch (Service.WebFailure)
        {
            // The log has it; the next sign comes in a minute.
        }
    }
}
