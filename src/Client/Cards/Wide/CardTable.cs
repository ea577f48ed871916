namespace Cards;

/// <summary>The playing part of a wide card screen: menu, tabs, cards. It passes keys to the desk and shows what that says.</summary>
public sealed class CardTable : Node
{
    private const float TabWidth = 138;

    private readonly CardDesk _desk;
    private readonly MenuColumn? _menu;
    private readonly ToggleSet _tabs;
    private readonly CardPage _page;
    private readonly Text _sort = new("", 32);

    /// <param name="left">Where the cards begin.</param>
    /// <param name="tabLeft">Where the tabs begin, if not above the first card.</param>
    public CardTable(CardDesk desk, float left = 500, float? tabLeft = null)
    {
        _desk = desk;
        var start = tabLeft ?? left;
        var names = desk.Tabs.Where(tab => !tab.IsApart).Select(tab => tab.Name).ToArray();
        if (desk.Menu.Count > 0) _menu = Add(new MenuColumn(desk.Menu.Select(item => item.Name))).At(152, 118);
        Add(new Box(left + CardPage.RowWidth - start, 6, Palette.Paper)).At(start, 107);
        _tabs = Add(new ToggleSet(names, OpenTab, names.Length * TabWidth - 5) { Cue = Config.SE.PAGE }).At(start, 44);
        Add(_sort).At(left + CardPage.RowWidth, 80, 1, 0.5f);
        _page = Add(new CardPage(desk)).At(left, 120);
        desk.Changed += Update;
        desk.Looked += info => _ = Stage!.Run(() => new CardDetail(info).Show(Scene!));
    }

    public bool TakeKey(Key key)
    {
        _ = Stage!.Run(() => key == Key.Y ? Sort() : _desk.Press(key));
        return true;
    }

    protected override void Entered() => Update();

    private async Task Sort()
    {
        var handover = Stage!.Session.Handover;
        if (await new DeckSort(handover.SortCondition).Show(Scene!) is not var (condition, order) || (condition, order) == (handover.SortCondition, handover.SortOrder)) return;
        (handover.SortCondition, handover.SortOrder) = (condition, order);
        _desk.Sort();
    }

    private void OpenTab(int tab)
    {
        if (_desk.Mode.IsFree) _desk.Show(tab);
        else Update();
    }

    private void Update()
    {
        if (Stage is null) return;
        var name = DeckSortSP.Types.FirstOrDefault(type => type.Key == Stage.Session.Handover.SortCondition).Name;
        _sort.Value = name is null ? "" : $"並順：{name}";
        _tabs.Selected = _desk.Open.IsApart ? -1 : _desk.Tab;
        _page.Show();
        _menu?.Show(_desk.MenuItem, _desk.IsInMenu);
        var guide = Guide.Of(Scene!);
        if (!_desk.IsInMenu) guide.Point(_page.Focus, atFoot: true);
        guide.Keys([.. _desk.IsInMenu ? MenuHints : CardHints]);
    }

    private IEnumerable<Hint> MenuHints => [Hint.ChooseDown, Hint.Ok, new(_desk.Menu[^1].Name, Key.B), new("並順", Key.Y), new("カードを選ぶ", Key.PLUS)];

    private IEnumerable<Hint> CardHints
    {
        get
        {
            var mode = _desk.Mode;
            yield return Hint.Choose;
            if (mode.WordA != "" && !(mode == _desk.Free && _desk.Open.IsPick)) yield return new(mode.WordA, Key.A);
            if (mode.WordB != "") yield return new(mode.WordB, Key.B);
            if (mode.WordX != "") yield return new(mode.WordX, Key.X);
            yield return new("並順", Key.Y);
            if (mode.IsFree) yield return new("種類", Key.L, Key.R);
            if (_desk.Cursor.MaxPage > 1) yield return new("頁", Key.ZL, Key.ZR);
            if (mode.IsFree && _menu is not null) yield return new("メニュー", Key.PLUS);
        }
    }
}
