using Battle.View;
using Engine;
using Kiban;

namespace Shots;

[Scene("Strike")]
internal sealed class StrikeMoment : Moment
{
    [Demo]
    internal static Task Strike(App app) => Delivery.Show(app, "Strike");

    protected override async Task Play()
    {
        var (mine, his) = (new CardInfoItems(Card("GR-18")), new CardInfoItems(Card("GB-10")));
        mine.SetParams(2, 9, 5);
        his.SetParams(4, 6, 8);
        var stage = Add(new StrikeStage(mine, his));
        await stage.Come(isMineFirst: true);
        string[] weapons = ["Kihei", "Ashigaru", "Yumisyu", "Teppou", "Souhei", "Koshimoto", "Ninja", "Taisyo", "Himesyo"];
        foreach (var (i, weapon) in weapons.Index())
        {
            var isMine = i % 2 == 0;
            await stage.Turn(isMine);
            await stage.Strike(new(isMine, weapon is not ("Yumisyu" or "Teppou"), $"attack{weapon}", 9, (8, 8 - i), i, weapon == "Ninja" ? (12, 0) : null), Delay);
        }
        var broken = stage.Break(false);
        await broken.Grey();
        await broken.Fall();
        await stage.Go();
    }
}
