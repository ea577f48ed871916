namespace Battle.View;

/// <summary>
/// Something that the local person decides: what is lit, and what each touch does. What a kind of question has no use for, it ignores.
/// </summary>
internal abstract class Question(Person person, BattlePlayer side)
{
    /// <summary>The cell that stands for all of them where a card needs none.</summary>
    public static readonly CellPosition Anywhere = new(3, 3);

    private readonly CancellationTokenSource _closed = new();

    public BattlePlayer Side => side;
    public Battle Battle => side.Battle;
    protected Person Person => person;

    /// <summary>What to do, told one line after the other.</summary>
    public virtual IReadOnlyList<string> Guide => [];

    /// <summary>The cells that answer a tap or take the card now held.</summary>
    public virtual BoardGrid Cells => BoardGrid.Empty;

    /// <summary>The card now held has no target: it may be dropped anywhere.</summary>
    public virtual bool NeedsNoCell => false;

    /// <summary>The cell that was tapped once: the second tap does it.</summary>
    public CellPosition Chosen { get; protected set; } = CellPosition.None;

    /// <summary>A card of the hand as it counts here.</summary>
    public virtual CardInfoItems InfoOf(HandCard card, bool isThumbNail = false) => new(card.Card, isThumbNail: isThumbNail);

    public virtual bool TakesCards => false;
    public virtual bool CanExecute => true;

    /// <summary>The card is of no use here.</summary>
    public virtual bool IsBanned(HandCard card) => false;
    public virtual bool CanDrag(HandCard card) => TakesCards && !card.IsReserve && !IsBanned(card);
    public virtual bool CanDiscard => false;
    public virtual bool CanUseFormation => false;

    public virtual void Select(HandCard card) { }
    public virtual void Tap(HandCard card) { }
    public virtual void Tap(CellPosition cell) { }
    public virtual void Drop(HandCard card, CellPosition cell) { }
    public virtual void Discard(HandCard card) => Person.Refuse("今は手札を捨てられません");
    public virtual void SwitchFormation() => Person.Refuse(Battle.Settings.Lesson > 0 ? "指南では陣形を使いません" : "陣形は戦略中に一度だけ発動できます");
    public abstract void Execute();

    /// <summary>The time is up. What is marked counts by itself.</summary>
    public virtual void TimeUp() { }

    /// <summary>Ends when the question isn't open any more.</summary>
    public CancellationToken Closed => _closed.Token;

    public void Close() => _closed.Cancel();

    /// <summary>The battle or the screen has ended: there will be no answer.</summary>
    public abstract void Cancel();
}

internal abstract class Question<T>(Person person, BattlePlayer side) : Question(person, side)
{
    private readonly TaskCompletionSource<T> _answer = new();

    public Task<T> Answer => _answer.Task;

    protected void Give(T answer) => _answer.TrySetResult(answer);

    public override void Cancel() => _answer.TrySetCanceled();
}
