using Model;

namespace Battle.View;

/// <summary>The battle is decided: that first, then by whom and how.</summary>
internal sealed class ShowResult : Show<Result>
{
    protected override async Task Play(Result shown)
    {
        // It may come in the middle of anything.
        foreach (var layer in new[] { Table.Middle, Overlay }) layer.Clear();
        Table.Middle.Alpha = 1;
        Table.Curtain.Rise();
        await Table.Music.Stop();
        if (shown.Banner == "")
        {
            await Left(shown);
            return;
        }
        var decided = await Decided();
        var isWon = shown.Phase == BattlePhase.RESULT_PLAYER_WIN;
        Sound.PlaySE(Config.SE.CANCEL);
        var (outcome, reason) = shown.Banner.Split('_') is [var first, var second] ? (first, second) : (shown.Banner, "");
        var (victor, loser) = shown.Phase switch
        {
            BattlePhase.RESULT_PLAYER_WIN => (Battle.Player, Battle.Enemy),
            BattlePhase.RESULT_ENEMY_WIN => (Battle.Enemy, Battle.Player),
            _ => (null, (BattlePlayer?)null),
        };
        var ending = Overlay.Add(new Ending(outcome, reason, victor == null ? [Battle.Player.TaisyoCard, Battle.Enemy.TaisyoCard] : [Table.Slayer ?? victor.TaisyoCard], loser is { Taisyo.IsDead: true } ? loser.TaisyoCard : null));
        _ = Table.Stage!.Run(async () =>
        {
            await ending.Later(1);
            Table.Music.End(isWon);
        });
        _ = decided.Vanish(0.2);
        await ending.Play();
    }

    /// <summary>Stays until the result covers it: the board isn't to light up in between.</summary>
    private async Task<Node> Decided()
    {
        var stage = Overlay.Add(new Node()).Sized(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT);
        stage.Add(new Box(stage.Width, stage.Height, new Color(Palette.Ink, 128)));
        var ribbon = stage.Add(new Ribbon(Palette.Ink, 300)).Centre(360, 540);
        var word = ribbon.Add(new GoldWord("決着", 320, 330)).Centre(360, 150);
        _ = ribbon.Open(0.2);
        _ = word.Slam(0.15);
        await stage.Later(0.5);
        Table.Voices.Herald("kettyaku");
        await Pause(1.2);
        return stage;
    }

    /// <summary>Somebody has given up, or the connection is gone.</summary>
    private async Task Left(Result shown)
    {
        Overlay.Add(new Box(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT, new Color(Palette.Ink, 160)));
        var ribbon = Overlay.Add(new Ribbon(Palette.Ink, 200)).Centre(360, 560);
        ribbon.Add(new Text(shown.Text, 52) { StrokeWidth = 3, Fit = 640, Align = 0.5f }).Centre(360, 100);
        await ribbon.Open(0.2);
        await ribbon.Later(2);
    }
}
