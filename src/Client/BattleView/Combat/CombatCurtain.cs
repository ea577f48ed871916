namespace Battle.View;

/// <summary>
/// A combat covers the board, which then needn't be drawn. What happens on the board meanwhile draws the combat aside for a moment.
/// </summary>
internal sealed class CombatCurtain(Table table)
{
    private const double Time = 0.15, MoraleTime = 0.8;

    private bool _isDown;
    private int _looks;

    /// <summary>The combat is all that is to be seen.</summary>
    public void Fall()
    {
        _isDown = true;
        ShowBoard(false);
    }

    /// <summary>The combat is over.</summary>
    public void Rise()
    {
        _isDown = false;
        ShowBoard(true);
    }

    public async Task Play(BattleEvent shown, Func<Task> play)
    {
        if (!_isDown || !IsOnBoard(shown))
        {
            await play();
            return;
        }
        using var aside = DrawAside();
        await Fade(0);
        await play();
        // Whoever is in a battle's midst needs a moment to find the number.
        if (shown is MoraleEffect) await table.Haste.Pause(MoraleTime);
    }

    /// <summary>This is asked about what the combat covers.</summary>
    public void Open(Question question)
    {
        if (!_isDown) return;
        question.Closed.Register(DrawAside().Dispose);
        _ = Fade(0);
    }

    /// <summary>The board is there until the result is disposed of.</summary>
    private OnDispose DrawAside()
    {
        _looks++;
        ShowBoard(true);
        return new(() =>
        {
            if (--_looks == 0) _ = table.Stage?.Run(Close);
        });
    }

    private static bool IsOnBoard(BattleEvent shown) => shown switch
    {
        Dead { Unit.IsCombat: true } => false,
        UnitEvent { Seen: var isSeen } => isSeen,
        PlayerDraw { Player.IsLocal: var isMine } => isMine,
        DiscardEffect { Player.IsLocal: var isMine } => isMine,
        _ => shown is MoraleEffect or TerrainTargetAnim,
    };

    /// <summary>Not between two things that happen one after the other.</summary>
    private async Task Close()
    {
        await table.Later(0.05);
        if (_looks > 0 || !_isDown) return;
        await Fade(1);
        if (_looks == 0 && _isDown) ShowBoard(false);
    }

    private Task Fade(float alpha) => Task.WhenAll(table.Overlay.Children.OfType<StrikeStage>().Append(table.Middle).Select(node => node.FadeTo(alpha, node.Alpha == alpha ? 0 : Time)));

    private void ShowBoard(bool isShown) => table.Board.Visible = table.Hud.Visible = isShown;
}
