using Model;

namespace Cards;

/// <summary>The half of a screen from which the player picks cards, and his hand between it and the tray that the screen has put above.</summary>
public sealed class CardListUI : Node
{
    private readonly CardPool _pool;

    /// <param name="price">What a card costs or brings, where cards are traded.</param>
    public CardListUI(CardLists lists, CardTray tray, Func<MgCard, int>? price = null)
    {
        Size = new(672, 568);
        var hand = tray.Hand = new(lists, tray, (card, isPicked) => (isPicked ? tray.Slots : _pool!.Slots).FirstOrDefault(slot => slot.Entry!.Card == card));
        var slip = Add(new CardSlip("2回タップかスワイプで出し入れ、長押しで詳細", price));
        _pool = Add(new CardPool(lists, () => hand.Take(new(), isPicked: false))).At(0, 104);
        hand.Touched += card =>
        {
            _pool.Selected = card;
            slip.SetCard(card);
        };
        lists.Changed += () => Show(0);
        lists.Turned += (list, by) => { if (list == lists.Pick) Show(by); };

        void Show(int turn)
        {
            if (tray.Stage is not null) tray.Show(lists, turn);
        }
    }
}
