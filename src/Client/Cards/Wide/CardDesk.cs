/*
 * Press sends a key either to the menu or to the cards, depending on IsInMenu, and Mode supplies
 * the actions for A, B and X. Picks go to CardLists, whose Changed event leads back to Update;
 * that rebuilds Entries and the cursor's Count, then raises the desk's own Changed for listeners
 * to redraw. Entries, Cursor and Current belong to the open tab, so a change of tab has to go
 * through Show.
 */
using Model;

namespace Cards;

/// <summary>
/// Cards in pages and a menu beside them, of which one has the keys. All wide screens with cards are played in this way;
/// each says what A and B do with a card.
/// </summary>
public sealed class CardDesk
{
    private readonly IScreen _screen;
    private readonly CardLists _lists;

    public CardDesk(IScreen screen, CardLists lists, params IReadOnlyList<CardTab> tabs)
    {
        (_screen, _lists, Tabs) = (screen, lists, tabs);
        // Mode and Free start as the same object; a screen may put another mode in place and
        // return to Free later.
        Mode = Free = new(Take, Drop) { WordA = "入れる", WordB = "外す" };
        lists.Changed += Update;
    }

    public IReadOnlyList<CardTab> Tabs { get; }
    public int Tab { get; private set; }
    public CardTab Open => Tabs[Tab];
    public CardGridCursor Cursor => Open.Cursor;

    /// <summary>All cards of the open kind.</summary>
    public IReadOnlyList<DeckCardSub> Entries { get; private set; } = [];
    /// <summary>
    /// Pages count from 1: page 2 with a size of 10 skips ten entries. Behind the last page the
    /// result is empty.
    /// </summary>
    public IEnumerable<DeckCardSub> Shown => Entries.Skip((Cursor.Page - 1) * Cursor.PageSize).Take(Cursor.PageSize);

    /// <summary>The card under the cursor.</summary>
    public DeckCardSub? Current => Cursor.IsFilled ? Entries[Cursor.Index] : null;

    /// <summary>What there is to know about it.</summary>
    public CardInfoItems? Told => Current is { Card: var card } ? _lists.InfoOf(card, Open.IsPick) : null;

    public IReadOnlyList<DeskItem> Menu { get; init; } = [];
    public bool IsRound { get; init; }
    public int MenuItem { get; private set; }
    public bool IsInMenu { get; private set; }

    public DeskMode Mode { get; set; }

    /// <summary>Cards are picked and given back.</summary>
    public DeskMode Free { get; }

    public event Action? Changed;

    /// <summary>
    /// A picked card's count is set to 0, which makes CardSlot hide its count tag.
    /// </summary>
    public CardMark Mark(DeckCardSub entry) => Open.IsPick ? _lists.Mark(entry, true) with { Count = 0 } : _lists.Mark(entry, false);

    public void Show(int tab)
    {
        Tab = tab;
        // Only column and row go back to the first card; the page stays as the tab's cursor had
        // it.
        Cursor.Home();
        Update();
    }

    /// <summary>The player has chosen another order.</summary>
    public void Sort()
    {
        foreach (var tab in Tabs) tab.Cursor.Restart();
        _lists.Sort();
    }

    /// <summary>
    /// The item isn't checked and must be an index in Menu, because PressInMenu reads
    /// Menu[MenuItem].
    /// </summary>
    public void OpenMenu(int item)
    {
        (IsInMenu, MenuItem) = (true, item);
        Changed?.Invoke();
    }

    /// <summary>
    /// Without an item MenuItem is kept, so that Leave later opens the menu at the same entry.
    /// </summary>
    public void CloseMenu(int? item = null)
    {
        (IsInMenu, MenuItem) = (false, item ?? MenuItem);
        Changed?.Invoke();
    }

    /// <summary>The player wants to see a card whole.</summary>
    public event Action<CardInfoItems>? Looked;

    public Task Press(Key key)
    {
        // The menu takes each key while it is open, so the cards can't move underneath.
        if (IsInMenu) return PressInMenu(key);
        switch (key)
        {
            case Key.Left or Key.Right or Key.Up or Key.Down: Step(key); break;
            case Key.ZL or Key.ZR: Turn(key == Key.ZL ? -1 : 1); break;
            case Key.L or Key.R when Mode.IsFree: ChangeTab(key == Key.L ? -1 : 1); break;
            case Key.PLUS or Key.MINUS when Mode.IsFree && Menu.Count > 0: Leave(); break;
            case Key.X: Look(); break;
            case var ok when ok.IsOk: Do(Mode.A); break;
            case var cancel when cancel.IsCancel: Mode.B(); break;
        }
        return Task.CompletedTask;
    }

    private Task PressInMenu(Key key)
    {
        if (key.IsOk) return Menu[MenuItem].Do();
        // The last entry leads out.
        if (key.IsCancel) return Menu[^1].Do();
        if (key is Key.Up or Key.Down)
        {
            var next = MenuItem + (key == Key.Up ? -1 : 1);
            Play(Config.SE.CURSOR);
            // With four entries, Up from the first gives -1: a round menu goes to (-1 + 4) % 4 =
            // 3, another stays at 0.
            OpenMenu(IsRound ? (next + Menu.Count) % Menu.Count : Math.Clamp(next, 0, Menu.Count - 1));
        }
        else if (key is Key.Right or Key.PLUS or Key.MINUS)
        {
            Play(Config.SE.CURSOR);
            CloseMenu();
        }
        return Task.CompletedTask;
    }

    private void Step(Key key)
    {
        var step = Cursor.Move(key);
        // At the left edge the mode's rule decides: Menu leaves the cards, Sound plays the cue
        // though the cursor stays, anything else is silent. A refused step is silent too.
        if (step == GridStep.LeftEdge && Mode.Edge == EdgeRule.Menu) Leave();
        else if (step == GridStep.Moved || step == GridStep.LeftEdge && Mode.Edge == EdgeRule.Sound)
        {
            Play(Config.SE.CURSOR);
            Changed?.Invoke();
        }
    }

    private void Leave()
    {
        Play(Config.SE.CURSOR);
        Mode.Left?.Invoke();
        OpenMenu(MenuItem);
    }

    private void Turn(int by)
    {
        Play(Cursor.Turn(by) ? Config.SE.PAGE : Config.SE.BEEP);
        Changed?.Invoke();
    }

    private void ChangeTab(int by)
    {
        Play(Config.SE.PAGE);
        // Tabs set apart are left out of the round, which works by index and so needs them to
        // stand last. With three others, L from tab 0 gives (0 - 1 + 3) % 3 = 2.
        var tabs = Tabs.Count(tab => !tab.IsApart);
        Show((Tab + by + tabs) % tabs);
    }

    private void Do(Action<MgCard>? action)
    {
        // An empty list stays silent; the beep is for an empty place in a list that has cards.
        if (action is null || Entries.Count == 0) return;
        if (Current is { } entry) action(entry.Card);
        else Play(Config.SE.BEEP);
    }

    private void Look()
    {
        if (Mode.X is not null) Do(Mode.X);
        else
        {
            Play(Current is null ? Config.SE.BEEP : Config.SE.ADD);
            if (Told is { } info) Looked?.Invoke(info);
        }
    }

    private void Take(MgCard card)
    {
        if (!Open.IsPick) _lists.AddPickList(card);
    }

    /// <summary>Gives a copy of the card under the cursor back.</summary>
    private void Drop()
    {
        if (Current is null) Play(Config.SE.BEEP);
        else if (_lists.SubPickList(Current.Card) && Open.IsPick)
        {
            // Moves only if the place under the cursor is now empty. With two rows and eleven
            // cards, losing the one at index 10 leads to index 9, the last place of page 1.
            // Listeners must then hear of the new place.
            Cursor.StepBack();
            Changed?.Invoke();
        }
    }

    private void Update()
    {
        var entries = Open.Entries().ToArray();
        // Each card once: the sort needs no copies, and ToDictionary below would throw on a
        // repeated key.
        var cards = entries.Select(entry => entry.Card).Distinct().ToList();
        var handover = _screen.Session.Handover;
        Service.CardOrder.Sort(cards, handover.SortCondition, handover.SortOrder == 1, Open.IsPick ? _lists.FirstCardNumber : null);
        var places = cards.Index().ToDictionary(card => card.Item, card => card.Index);
        // OrderBy is stable, so entries with the same card keep the order in which the tab gave
        // them.
        Entries = [.. entries.OrderBy(entry => places[entry.Card])];
        // Set before Changed is raised, so that listeners find a cursor that matches Entries. The
        // cursor itself isn't moved and may now stand on an empty place, where Current is null.
        Cursor.Count = Entries.Count;
        Changed?.Invoke();
    }

    private void Play(string cue) => _screen.Sound.PlaySE(cue);
}
