namespace Cards;

/// <summary>What a card's numbers are, large enough to read their names: a general's three, a messenger's cost.</summary>
public sealed class CardMedals(float size, Vector2 step) : Node
{
    public void SetCard(CardInfoItems info)
    {
        Clear();
        (string Name, int Value)[] values = info.Card.type switch
        {
            Config.CardType.BUSYO => [("action", info.Action), ("power", info.Power), ("life", info.Life)],
            Config.CardType.DENREI => [("cost", info.DenreiCost)],
            _ => [],
        };
        foreach (var (i, (name, value)) in values.Index())
        {
            var medal = Add(new Sprite($"medal_{name}", size, size)).Centre(i * step.X, i * step.Y);
            medal.Add(new BitmapFont($"{value}", size * 0.6f)).Centre(size / 2, size * 0.42f);
        }
    }
}
