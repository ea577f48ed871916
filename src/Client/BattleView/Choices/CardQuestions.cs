using Model;

namespace Battle.View;

/// <summary>
/// Cards that need no cell: they are played wherever they are dropped, or by a second tap on them, and taken back by another.
/// </summary>
internal abstract class PlayAnywhere(Person person, BattlePlayer side, string prompt) : Question<bool>(person, side)
{
    private bool _isHolding, _isSecond;
    private HandCard? _touched;

    public override IReadOnlyList<string> Guide =>
        [!_isHolding ? prompt : Warning != "" ? Warning + "使うならもう一度タップ" : "もう一度タップで使用。実行だけでは使われません"];

    /// <summary>What speaks against the card that another tap plays, without forbidding it.</summary>
    public virtual string Warning => "";

    public override BoardGrid Cells => _isHolding ? BoardGrid.All : BoardGrid.Empty;
    public override bool NeedsNoCell => _isHolding;
    public override bool TakesCards => true;

    /// <summary>The card that another tap plays.</summary>
    protected HandCard? Held => _isHolding ? _touched : null;

    public override void Select(HandCard card)
    {
        _isHolding = !card.IsReserve && !IsBanned(card);
        (_isSecond, _touched) = (_touched == card, card);
    }

    public override void Tap(HandCard card)
    {
        if (!card.IsUseReserve)
        {
            if (_isSecond && !card.IsReserve || IsBanned(card)) Drop(card, Anywhere);
            return;
        }
        Side.CancelReserve(card);
        Person.Sound.PlaySE(Config.SE.REMOVE);
        Select(card);
    }

    /// <summary>Only for a card that was touched since the question came: a tap may still have been meant to hasten what was shown before.</summary>
    public override void Tap(CellPosition cell)
    {
        if (_isHolding) Drop(_touched!, cell);
    }

    public override void Drop(HandCard card, CellPosition cell)
    {
        if (Mark(card) is { } refusal)
        {
            if (refusal != "") Person.Refuse(refusal);
            return;
        }
        Person.Sound.PlaySE(Config.SE.ADD);
        _isHolding = false;
    }

    public override void Execute() => Give(true);

    /// <summary>Gives the reason when the rules forbid the card.</summary>
    protected abstract string? Mark(HandCard card);
}

/// <summary>One counter to the stratagem that lies open, or none.</summary>
internal sealed class UseCounter(Person person, BattlePlayer side) : PlayAnywhere(person, side, "使用する反計を選択してください")
{
    /// <summary>The card that lies on top.</summary>
    public MgCard Countered => (Battle.HankeiStack.LastOrDefault() ?? Battle.KeiryakuQueue.Current!).Card;

    public override bool IsBanned(HandCard card) => !card.IsReserve && (!card.Card.IsHankei() || Side.Hand.Cards.Exists(other => other.IsReserve));
    protected override string? Mark(HandCard card) => Side.SetHankei(card) ? null : card.Card.IsHankei() ? "反計カードは一枚だけ使用できます" : "反計カードではありません";
}

/// <summary>The messengers that the fighting unit sends for.</summary>
internal sealed class UseMessengers(Person person, BattlePlayer side) : PlayAnywhere(person, side, "使用する伝令カードを選んでください")
{
    /// <summary>A cure for nobody isn't forbidden: some cards only count how many messengers come.</summary>
    public override string Warning => Held is { Card: var card } && Battle.Combat.HasNobodyToHeal(Side, card) ? "兵力は減っていません。" : "";

    /// <summary>A general may have made it cheaper.</summary>
    public override CardInfoItems InfoOf(HandCard card, bool isThumbNail = false) =>
        new(card.Card, isThumbNail: isThumbNail) { DenreiCost = Battle.Combat.GetCardInfo(Side).DenreiCost(card.Card) };

    public override bool IsBanned(HandCard card) => card.Card.type != Config.CardType.DENREI;
    protected override string? Mark(HandCard card) => Side.SetDenreiReserve(card);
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

    public override void Drop(HandCard card, CellPosition cell) => Person.Refuse("先に手札を5枚まで減らしてください");

    public override void Discard(HandCard card)
    {
        if (_asking) return;
        Person.Sound.PlaySE("se_008");
        card.IsDiscardReserve = !card.IsDiscardReserve;
    }

    public override void Execute() => _ = ThrowMarked();

    /// <summary>What is too much goes by chance.</summary>
    public override void TimeUp() => Give(true);

    private async Task ThrowMarked()
    {
        var marked = Side.Hand.Cards.FindAll(card => card.IsDiscardReserve);
        if (marked.Count == 0)
        {
            Person.Refuse(Lines[^1]);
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
