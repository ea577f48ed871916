namespace Battle.View;

/// <summary>
/// The local person: what he is asked now, and what a tap, a drag or a key means while he is. Holds no picture; the window shows
/// what this knows and passes on what is touched.
/// </summary>
/// <param name="castleRank">The highest formation he may use.</param>
internal sealed class Person(IScreen screen, int castleRank, CancellationToken gone) : ICommander
{
    private bool _isPassing, _hasLeft;
    private CellPosition _target = CellPosition.None;

    /// <summary>Something that the window shows is different now.</summary>
    public event Action? Changed;

    public IScreen Screen => screen;
    public ISound Sound => screen.Sound;
    public Countdown Countdown { get; } = new(screen.Session.Loop, screen.Sound);

    /// <summary>What is asked now, or nothing.</summary>
    public Question? Question { get; private set; }

    /// <summary>The card of the hand that was touched last.</summary>
    public HandCard? Selected { get; private set; }

    /// <summary>Why something can't be done. Stays until the next touch.</summary>
    public string Refusal { get; private set; } = "";

    public void StartTimer(double seconds) => Countdown.Start(seconds);

    public void TimeUp()
    {
        Countdown.End();
        Question?.TimeUp();
        Close();
    }

    /// <summary>Nobody is there any more to answer: the time of every question is up.</summary>
    public void Leave()
    {
        _hasLeft = true;
        TimeUp();
    }

    public Task<InitTaisyoData> PlaceTaisyo(BattlePlayer side, BoardGrid cells) => Ask(new PlaceLeader(this, side, cells, castleRank));
    public Task Discard(BattlePlayer side) => side.Hand.Count > BattleAdjust.HandLimit ? Ask(new ThrowAway(this, side)) : Task.CompletedTask;
    public Task UseHand(BattlePlayer side) => Ask(new UseHand(this, side));
    public Task UseHankei(BattlePlayer side) => Ask(new UseCounter(this, side));
    public Task UseDenrei(BattlePlayer side) => Ask(new UseMessengers(this, side));
    public async Task<CellPosition> Move(BattleCharacter unit, BoardGrid cells)
    {
        _target = CellPosition.None;
        if (cells == BoardGrid.Of(unit.Pos)) return unit.Pos;
        var question = new MoveUnit(this, unit, cells);
        var to = await Ask(question);
        _target = question.Target;
        return to;
    }

    /// <summary>Isn't asked when the move has answered it.</summary>
    public Task<CellPosition> Attack(BattleCharacter unit, BoardGrid targets) =>
        targets.IsEmpty ? Task.FromResult(CellPosition.None) : targets[_target] ? Task.FromResult(_target) : Ask(new AttackTarget(this, unit, targets));

    /// <summary>The finger came down on a card.</summary>
    /// <param name="inPassing">The key cursor only goes over it: what the card can't do isn't worth a word yet.</param>
    public void Select(HandCard card, bool inPassing = false)
    {
        (Selected, Refusal, _isPassing) = (card, "", inPassing);
        Question?.Select(card);
        _isPassing = false;
        Update();
    }

    /// <summary>The finger has left the card that it selected. What was refused then stays to be read.</summary>
    public void Tap(HandCard card)
    {
        Question?.Tap(card);
        Update();
    }

    public void Tap(CellPosition cell) => Touch(() => Question?.Tap(cell));
    public void Drop(HandCard card, CellPosition cell) => Touch(() => Question?.Drop(card, cell));
    public void Discard(HandCard card) => Touch(() => Question?.Discard(card));
    public void SwitchFormation() => Touch(() => Question?.SwitchFormation());

    /// <summary>The execute button: what is marked so far is the answer.</summary>
    public void Execute()
    {
        if (Question is { } question) Touch(question.CanExecute ? question.Execute : () => Refuse(question.Guide[0]));
    }

    public void Refuse(string reason)
    {
        if (_isPassing) return;
        Sound.PlaySE(Config.SE.BEEP);
        Refusal = reason;
    }

    /// <summary>The player has found something better to do.</summary>
    public void ClearRefusal()
    {
        Refusal = "";
        Update();
    }

    public void Update() => Changed?.Invoke();

    private void Touch(Action touch)
    {
        Refusal = "";
        touch();
        Update();
    }

    private async Task<T> Ask<T>(Question<T> question)
    {
        // A card still raised from before would look chosen.
        if (question is ThrowAway or PlayAnywhere) Selected = null;
        Question = question;
        using var left = gone.Register(question.Cancel);
        using var ended = question.Battle.Outcome.Ended.Register(question.Cancel);
        Update();
        if (_hasLeft) TimeUp();
        try
        {
            return await question.Answer;
        }
        finally
        {
            if (Question == question) Close();
        }
    }

    private void Close()
    {
        Countdown.Stop();
        Question?.Close();
        (Question, Refusal) = (null, "");
        Update();
    }
}
