using Engine;

namespace Client.Tests;

public sealed class WindowTests
{
    private const int TitleBar = 40;

    [Theory]
    [InlineData(1366, 768)]
    [InlineData(1280, 1024)]
    [InlineData(1920, 1080)]
    [InlineData(2560, 1440)]
    public void Every_window_is_whole_on_the_screen_and_covers_no_other(int width, int height)
    {
        var room = new Rect(60, 30, width - 60, height - 30);
        foreach (var size in new[] { Scene.Upright, Scene.Wide })
        {
            var windows = Enumerable.Range(0, 4).Select(others => GameWindow.Place(size, room, others)).ToList();
            Assert.All(windows, window =>
            {
                Assert.True(room.Grow(1).Contains(window.Position) && room.Grow(1).Contains(new(window.Right, window.Bottom + TitleBar)));
                Assert.Equal(size.X / size.Y, window.Width / window.Height, 0.01f);
                Assert.DoesNotContain(windows, other => other != window && Math.Abs(other.X - window.X) < 100 && Math.Abs(other.Y - window.Y) < TitleBar / 2);
            });
        }
    }
}
