namespace Battle.View;

/// <summary>One card of the hand with the stamp of what is to become of it.</summary>
internal sealed class HandCardView : Node
{
    public const float CardWidth = 131;

    private static readonly Color Veil = new(0x10, 0x0c, 0x10);

    private readonly Box _veil = new(CardWidth - 4, 186, Veil);
    private readonly CardInfo _face = new(CardWidth);
    private readonly Sprite _stamp = new(74, 74), _ban = new("stamp_ban", 46, 46);

    public HandCardView(HandCard card, Question? question = null)
    {
        Card = card;
        Size = new(CardWidth, 190);
        Add(_face);
        _face.SetFontScale(1.2f);
        _face.SetCard(question?.InfoOf(card, isThumbNail: true) ?? new(card.Card, isThumbNail: true));
        Add(_veil).At(2, 2).Faded(0);
        Add(_stamp).Centre(CardWidth / 2, 95).Hidden();
        Add(_ban).Centre(CardWidth / 2, 104).Hidden();
    }

    public HandCard Card { get; }

    /// <summary>Where the card is on its way to.</summary>
    public Vector2 Goal { get; private set; }

    /// <summary>It has been taken out of the hand and is shown elsewhere.</summary>
    public bool IsAway { set => Alpha = value ? 0.35f : 1; }

    public void Refresh(Question? question, bool isSunk)
    {
        _stamp.Visible = Card.IsReserve;
        if (Card.IsReserve) _stamp.Name = Card.IsUseReserve ? "stamp_use" : "stamp_discard";
        _ban.Visible = !Card.IsReserve && question is { TakesCards: true } && question.IsBanned(Card);
        if (question?.InfoOf(Card, isThumbNail: true) is { } info && info.DenreiCost != _face.CardInfoItems!.DenreiCost) _face.SetCard(info);
        _veil.Alpha = Card.IsReserve ? 0.6f : isSunk || _ban.Visible ? 0.4f : 0;
    }

    public void Go(float x, float y, double seconds)
    {
        if (Goal == new Vector2(x, y)) return;
        Goal = new(x, y);
        _ = this.MoveTo(x, y, seconds);
    }
}
