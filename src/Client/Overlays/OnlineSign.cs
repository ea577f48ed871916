namespace Overlays;

/// <summary>Tells the server that the player is here and whether he fights: his friends see it. It begins with the main menu.</summary>
public static class OnlineSign
{
    private const double Interval = 60;

    /// <summary>Every minute, and whenever a battle begins or ends.</summary>
    public static async Task Run(Session session, CancellationToken stop)
    {
        var (sent, due) = (Config.OnlineStatus.OFFLINE, TimeSpan.Zero);
        while (!stop.IsCancellationRequested)
        {
            var status = !session.Handover.IsLogin ? Config.OnlineStatus.OFFLINE
                : session.Handover.IsBattle ? Config.OnlineStatus.MATCH : Config.OnlineStatus.ONLINE;
            if (status != Config.OnlineStatus.OFFLINE && (status != sent || session.Loop.Now >= due))
            {
                (sent, due) = (status, session.Loop.Now + TimeSpan.FromSeconds(Interval));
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
