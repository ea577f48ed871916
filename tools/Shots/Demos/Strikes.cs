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
        await stage.Strike(true, true, "attackKihei", 9, (8, 3), 5, null, Delay);
        await stage.Turn(false);
        await stage.Strike(false, false, "attackTeppou", 16, (5, 0), 16, 3, Delay);
        var broken = stage.Break(true);
        await broken.Grey();
        await broken.Fall();
        await stage.Go();
    }
}
