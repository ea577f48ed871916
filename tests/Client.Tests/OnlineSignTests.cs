using Client.Tests.Screens;
using Overlays;

namespace Client.Tests;

public sealed class OnlineSignTests
{
    [Fact]
    public void Friends_see_at_once_whose_laptop_is_open_again()
    {
        var calendar = new Calendar();
        using var screen = new FakeScreen(calendar: calendar);
        screen.Server["app/up_friend/online/"] = "";
        screen.Play(async () =>
        {
            using var stop = new CancellationTokenSource();
            screen.Session.Handover.IsLogin = true;
            _ = OnlineSign.Run(screen.Session, stop.Token);
            foreach (var signs in new[] { 1, 2 })
            {
                await screen.Session.Loop.Delay(2);
                Assert.Equal(signs, screen.Server.Paths.Count(path => path == "app/up_friend/online/"));
                calendar.Now += TimeSpan.FromHours(1); // the game's own clock has stood still
            }
            stop.Cancel();
        });
    }
}
