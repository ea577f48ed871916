namespace Battle.View;

/// <summary>Tells that the other person is deciding: nothing is asked here, and nothing has been shown for a moment.</summary>
internal sealed class Waiting(Table table)
{
    private const double Patience = 0.5;
    private const string Text = "対戦プレイヤーが操作中です\nしばらくお待ちください";

    private int _showing, _run;
    private bool _isTold;

    private bool IsIdle => _showing == 0 && table.Person.Question == null && table.Battle.Enemy.PlayerType == PlayerType.ENEMY && !table.Battle.Outcome.IsFinished;

    /// <summary>Something is being shown until the result is disposed.</summary>
    public IDisposable Pause()
    {
        _showing++;
        Refresh();
        return new OnDispose(() =>
        {
            _showing--;
            Refresh();
        });
    }

    public void Refresh()
    {
        _run++;
        if (IsIdle) _ = table.Stage!.Run(() => Tell(_run));
        else if (_isTold)
        {
            _isTold = false;
            table.Message.Show("");
        }
    }

    private async Task Tell(int run)
    {
        if (_isTold) return;
        await table.Stage!.Loop.Delay(Patience, table.Lifetime);
        if (run != _run) return;
        _isTold = true;
        table.Message.Show(Text);
    }
}
