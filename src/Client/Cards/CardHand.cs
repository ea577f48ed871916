using Model;

namespace Cards;

/// <summary>
/// What fingers do with the cards of a pool and a tray: a touch tells, two touches or a drag move a card, a long one shows it whole.
/// </summary>
internal sealed class CardHand(CardLists lists, CardTray tray, Func<MgCard, bool, CardSlot?> find)
{
    private const double FlyTime = 0.15;
    private static readonly TimeSpan DoubleTapTime = TimeSpan.FromSeconds(0.5);

    private (DeckCardSub? Entry, TimeSpan Time) _lastTap;
    private CardInfo? _dragged;

    /// <summary>A finger has come down on a card.</summary>
    public event Action<MgCard>? Touched;

    public CardSlot Take(CardSlot slot, bool isPicked)
    {
        slot.Touch = new()
        {
            Press = down => { if (down && slot.Entry is { } entry) Touched?.Invoke(entry.Card); },
            Tap = Touches.Async(() => Tap(slot, isPicked)),
            Hold = () => ShowCardDetail(slot, isPicked),
            Key = key =>
            {
                if (key == Key.X) _ = slot.Stage!.Run(() => ShowCardDetail(slot, isPicked));
                return key == Key.X;
            },
            DragStart = _ => lists.CanMove && slot.Entry is not null,
            Drag = drag => Drag(slot, isPicked, drag),
            DragEnd = (drag, _) => Drop(slot, isPicked, drag),
        };
        return slot;
    }

    private void Tap(CardSlot slot, bool isPicked)
    {
        if (slot.Entry is not { Card: var card } entry) return;
        var now = slot.Stage!.Now;
        // Keys touch nothing before they tap.
        Touched?.Invoke(card);
        if (lists.Choose is { } choose)
        {
            choose(card);
            return;
        }
        // Keys are pressed at leisure.
        var isSecond = _lastTap.Entry == entry && (slot.Stage.Input.HasKeys || now - _lastTap.Time <= DoubleTapTime);
        // The next tap begins anew.
        _lastTap = isSecond ? default : (entry, now);
        if (!isSecond) return;
        var flying = Lift(slot, card);
        Land(flying, card, Move(card, isPicked) ? !isPicked : isPicked);
    }

    private bool Move(MgCard card, bool isPicked) => isPicked ? lists.SubPickList(card) : lists.AddPickList(card);

    private void Drag(CardSlot slot, bool isPicked, Drag drag)
    {
        if (slot.Entry is not { Card: var card }) return;
        _dragged ??= Lift(slot, card);
        _dragged.Position = drag.Position;
        _dragged.Rotation = Math.Clamp(_dragged.Rotation * 0.8f + drag.Step.X * 0.25f, -10, 10);
        tray.Color = !isPicked && IsOver(drag) ? new(255, 235, 170) : Color.White;
    }

    private void Drop(CardSlot slot, bool isPicked, Drag drag)
    {
        if (_dragged is not { Card: { } card } flying) return;
        _dragged = null;
        tray.Color = Color.White;
        var moved = IsOver(drag) != isPicked && Move(card, isPicked);
        Land(flying, card, moved ? !isPicked : isPicked);
    }

    private bool IsOver(Drag drag) => tray.Area.Contains(drag.Position);

    private static CardInfo Lift(CardSlot slot, MgCard card)
    {
        var flying = slot.Scene!.Add(new CardInfo(CardSlot.SlotWidth * 1.15f) { Layer = 50, Alpha = 0.85f, HasLight = false });
        flying.SetCard(new(card, isThumbNail: true));
        return flying.Centre(slot.Area.Centre.X, slot.Area.Centre.Y);
    }

    /// <summary>The card flies to where it lies now.</summary>
    private void Land(CardInfo flying, MgCard card, bool isPicked) => _ = flying.Stage!.Run(async () =>
    {
        // On another page there is no place to be seen.
        if (find(card, isPicked) is { Area: var area })
        {
            _ = flying.ScaleTo(area.Width / flying.Width, FlyTime);
            _ = flying.RotateTo(0, FlyTime);
            await flying.MoveTo(area.Centre.X, area.Centre.Y, FlyTime);
        }
        flying.Remove();
    });

    private async Task ShowCardDetail(CardSlot slot, bool isPicked)
    {
        if (slot.Entry is not { Card: var card }) return;
        var list = isPicked ? lists.Pick : lists.Pool;
        await new CardDetail(lists.InfoOf(card, isPicked)) { Neighbour = (from, by) => lists.InfoOf(lists.Neighbour(list, from.Card, by), isPicked), Turned = Turned }.Show(slot.Scene!);

        void Turned(MgCard to)
        {
            Touched?.Invoke(to);
            lists.Show(list, to);
        }
    }
}
