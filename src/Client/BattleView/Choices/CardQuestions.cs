using Kiban;
using Model;

namespace Battle.View;

/// <summary>One counter to the stratagem that lies open, or none. It is played wherever it is dropped.</summary>
internal sealed class UseCounter(Person person, BattlePlayer side) : Question<bool>(person, side)
{
    private static readonly string[] Line = ["使用する反計を選択してください"];

    private HandCard? _held;

    public override IReadOnlyList<string> Guide => Line;
    public override BoardGrid Cells => _held != null ? BoardGrid.All : BoardGrid.Empty;
    public override bool TakesCards => true;
    public override bool IsBanned(HandCard card) => !card.IsReserve && (!card.Card.IsHankei() || Side.Hand.Cards.Exists(other => other.IsReserve));
    public override void Select(HandCard card) => _held = card.IsReserve || IsBanned(card) ? null : card;

    public override void Tap(HandCard card)
    {
        if (!card.IsUseReserve) return;
        Side.CancelReserve(card);
        Person.Sound.PlaySE(Config.SE.REMOVE);
        Select(card);
    }

    public override void Tap(CellPosition cell)
    {
        if (_held != null) Drop(_held, cell);
    }

    public override void Drop(HandCard card, CellPosition cell)
    {
        if (!Side.SetHankei(card)) return;
        Person.Sound.PlaySE(Config.SE.ADD);
        _held = null;
    }

    public override void Execute() => Give(true);
}

/// <summary>The messengers that the fighting unit sends for.</summary>
internal sealed class UseMessengers(Person person, BattlePlayer side) : Question<bool>(person, side)
{
    private static readonly string[] Line = ["使用する伝令カードを選んでください"];

    private HandCard? _held;

    public override IReadOnlyList<string> Guide => Line;
    public override BoardGrid Cells => _held != null ? BoardGrid.All : BoardGrid.Empty;
    public override bool TakesCards => true;
    public override bool IsBanned(HandCard card) => card.Card.type != Config.CardType.DENREI;
    public override void Select(HandCard card) => _held = card.IsReserve || IsBanned(card) ? null : card;

    public override void Tap(HandCard card)
    {
        if (!card.IsUseReserve) return;
        Side.CancelReserve(card);
        Person.Sound.PlaySE(Config.SE.REMOVE);
        Select(card);
    }

    public override void Tap(CellPosition cell)
    {
        if (Person.Selected is { } card) Drop(card, cell);
    }

    public override void Drop(HandCard card, CellPosition cell)
    {
        if (Side.SetDenreiReserve(card) is { } refusal)
        {
            Person.Refuse(refusal);
            return;
        }
        Person.Sound.PlaySE(Config.SE.ADD);
        _held = null;
    }

    public override void Execute() => Give(true);
}

/// <summary>What goes until five cards are left.</summary>
internal sealed class ThrowAway(Person person, BattlePlayer side) : Question<bool>(person, side)
{
    private static readonly string[] Lines =
        ["手札が5枚以下になるまで捨ててください", "カードを画面下までスワイプするとカードを捨てます", "捨てるカードを選んで実行ボタンをタップして下さい"];

    private bool _asking;

    public override IReadOnlyList<string> Guide => Lines;
    public override bool TakesCards => true;
    public override bool CanDiscard => true;
    public override bool CanExecute => !_asking;

    public override void Tap(HandCard card) => Discard(card);

    public override void Discard(HandCard card)
    {
        if (_asking) return;
        Person.Sound.PlaySE("se_008");
        card.IsDiscardReserve = !card.IsDiscardReserve;
    }

    public override void Execute() => _ = ThrowMarked();

    private async Task ThrowMarked()
    {
        var marked = Side.Hand.Cards.FindAll(card => card.IsDiscardReserve);
        if (marked.Count == 0)
        {
            Person.Sound.PlaySE(Config.SE.BEEP);
            return;
        }
        _asking = true;
        try
        {
            if (!await Person.Screen.Ask("選択した手札を捨ててよろしいですか？") || Closed.IsCancellationRequested) return;
            await Side.DiscardHand(marked);
            if (Side.Hand.Count <= BattleAdjust.HandLimit) Give(true);
        }
        catch (OperationCanceledException)
        {
            // Too late, or the battle is over.
        }
        finally
        {
            _asking = false;
            Person.Update();
        }
    }
}
