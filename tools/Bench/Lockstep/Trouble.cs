using Battle;
using Kiban;

namespace Bench;

/// <summary>What one of the two players has to put up with.</summary>
internal enum Trouble { None, SlowPictures, ComesLate, CutForTwoSeconds, BadLine, GivesUp, CutForGood }

/// <summary>Shows nothing of a battle, but makes trouble in it.</summary>
internal sealed class TroubledView(MainLoop loop, LocalRandom random, Trouble trouble, Player player, Action phaseBegins) : IBattleView
{
    private TimeSpan _nextCut;

    /// <summary>How the battle then ends for the player and for the other; without a word when it ends by the rules.</summary>
    public static (string Own, string Other) EndOf(Trouble trouble) => trouble switch
    {
        Trouble.GivesUp => ("降参しました", "対戦相手が降参しました"),
        Trouble.CutForGood => ("通信が切断されました", "対戦相手との通信が切断されました"),
        _ => ("", ""),
    };

    public async Task Show(BattleEvent shown)
    {
        if (shown is not PhaseStart)
        {
            if (trouble == Trouble.SlowPictures && random.OneIn(3)) await loop.Delay(random.Next(1000) / 1000.0);
            return;
        }
        if (!player.Battle!.Outcome.IsConceded) phaseBegins();
        switch (trouble)
        {
            case Trouble.ComesLate when random.OneIn(20):
                await loop.Delay(8);
                break;
            case Trouble.CutForTwoSeconds when loop.Now > _nextCut:
                _ = Cut();
                break;
            case Trouble.BadLine when _nextCut == default:
                _ = Flap();
                break;
            case Trouble.GivesUp when random.OneIn(60):
                player.Battle.Outcome.Concede();
                break;
            // Who is gone before the server has heard of him in the battle has never been there, and nobody wins.
            case Trouble.CutForGood when player.Battle.CurrentPhase > BattlePhase.INIT_SET_TAISYO && random.OneIn(60):
                player.Cable.Cut();
                break;
        }
    }

    /// <summary>Never away for long, never there for long.</summary>
    private async Task Flap()
    {
        _nextCut = loop.Now + TimeSpan.FromSeconds(1);
        while (!player.Battle!.Outcome.IsFinished)
        {
            player.Cable.Cut();
            await loop.Delay(0.5 + random.Next(2000) / 1000.0);
            player.Cable.Mend();
            await loop.Delay(2 + random.Next(3000) / 1000.0);
        }
    }

    private async Task Cut()
    {
        _nextCut = loop.Now + TimeSpan.FromSeconds(10 + random.Next(20));
        player.Cable.Cut();
        await loop.Delay(2);
        player.Cable.Mend();
    }
}
