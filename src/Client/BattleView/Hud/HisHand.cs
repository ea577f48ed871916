namespace Battle.View;

/// <summary>The other side's hand: how many cards it holds, nothing else.</summary>
internal sealed class HisHand : Node
{
    private const float Step = 47;

    private readonly BattlePlayer _side;

    public HisHand(BattlePlayer side)
    {
        _side = side;
        Size = new(0, 61);
    }

    public void Refresh()
    {
        if (Children.Count == _side.Hand.Count) return;
        // A large hand moves together rather than over the leaders.
        var step = Math.Min(Step, 166f / Math.Max(1, _side.Hand.Count));
        Clear();
        for (var i = 0; i < _side.Hand.Count; i++) Add(new Sprite("card_back")).At(i * step, 0);
        Size = new((_side.Hand.Count - 1) * step + 45, 61);
    }
}
