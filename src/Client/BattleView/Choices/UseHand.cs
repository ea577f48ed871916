namespace Battle.View;

/// <summary>Which cards are played in this turn and where, which are thrown away, and whether the formation is used.</summary>
internal sealed class UseHand : Question<bool>
{
    private const string Keiryaku = "計略カード：タップして使用対象にスワイプして下さい";

    private static readonly string[] Lines =
    [
        "武将カード：タップして配置場所にスワイプして下さい",
        Keiryaku,
        "カードを画面下までスワイプするとカードを捨てます",
        "右下の実行ボタンをタップするとカードが実行されます",
    ];

    private readonly List<CellPosition> _targets = [];
    private HandCard? _card;
    private CardUse _use = CardUse.No;

    public UseHand(Person person, BattlePlayer side) : base(person, side)
    {
        if (person.Selected is { } card && side.Hand.Cards.Contains(card) && !IsBanned(card)) Select(card);
    }

    /// <summary>The first lessons have no stratagems yet.</summary>
    public override IReadOnlyList<string> Guide =>
        Battle.Settings.Lesson == 0 || Side.Hand.Cards.Exists(card => card.Card.type == Config.CardType.KEIRYAKU) ? Lines : [.. Lines.Where(line => line != Keiryaku)];

    /// <summary>A stratagem without a target takes the whole board.</summary>
    public override BoardGrid Cells => _card == null || !_use.CanUse ? BoardGrid.Empty : NeedsNoCell ? BoardGrid.All : _use.Cells;
    public override bool NeedsNoCell => _card != null && _use is { CanUse: true, Targets: 0 };

    /// <summary>The targets chosen so far for a stratagem that needs more of them.</summary>
    public IReadOnlyList<CellPosition> Targets => _targets;

    public override bool TakesCards => true;
    public override bool CanDiscard => true;
    public override bool CanUseFormation => Battle.Settings.Lesson == 0 && !Side.UsedJinkei;

    public override bool IsBanned(HandCard card) => !card.IsReserve && !Side.CanUseCard(card.Card).CanUse;

    /// <summary>What can't be played can still be thrown away.</summary>
    public override bool CanDrag(HandCard card) => !card.IsReserve;

    public override void Select(HandCard card)
    {
        Drop();
        if (card.IsReserve) return;
        (_card, _use) = (card, Side.CanUseCard(card.Card));
        if (_use.Refusal is { } refusal) Person.Refuse(refusal != "" ? refusal : LaterUse(card.Card));
    }

    /// <summary>What has its time in another phase, or finds nobody to be used on.</summary>
    private static string LaterUse(Model.MgCard card) =>
        card.type == Config.CardType.DENREI ? "伝令カードは戦闘中に使用します" : card.IsHankei() ? "反計カードは相手の計略に対して使用します" : "使用できる対象がいません";

    /// <summary>Takes back what was planned with the card.</summary>
    public override void Tap(HandCard card)
    {
        if (!card.IsReserve) return;
        Person.Sound.PlaySE(Config.SE.REMOVE);
        if (card.IsUseReserve) Side.CancelReserve(card);
        card.IsDiscardReserve = false;
        Select(card);
    }

    public override void Tap(CellPosition cell)
    {
        if (_card != null) Drop(_card, cell);
    }

    public override void Drop(HandCard card, CellPosition cell)
    {
        if (card != _card) Select(card);
        if (!Cells[cell]) return;
        if (_use.Targets > 0 && !_targets.Remove(cell)) _targets.Add(cell);
        if (_targets.Count < _use.Targets || !Side.SetReserve(card, [.. _targets])) return;
        Person.Sound.PlaySE(Config.SE.ADD);
        Drop();
    }

    public override void Discard(HandCard card)
    {
        if (card.IsUseReserve)
        {
            Person.Refuse("使用を取り消してから捨ててください");
            return;
        }
        Person.Sound.PlaySE("se_008");
        card.IsDiscardReserve = !card.IsDiscardReserve;
        Drop();
    }

    public override void SwitchFormation()
    {
        if (!CanUseFormation)
        {
            base.SwitchFormation();
            return;
        }
        Side.UseJinkei = !Side.UseJinkei;
        Person.Sound.PlaySE(Side.UseJinkei ? Config.SE.ADD : Config.SE.REMOVE);
    }

    public override void Execute() => Give(true);

    /// <summary>No card is held any more.</summary>
    private void Drop()
    {
        _card = null;
        _targets.Clear();
    }
}
