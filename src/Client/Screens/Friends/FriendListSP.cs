using Model;

namespace Screens.Friends;

/// <summary>Where players become friends: the own ID, a field for that of others, and who has asked whom.</summary>
[Scene(SceneName.FRIEND_LIST)]
public sealed class FriendListSP : FriendScreen
{
    private const float Top = 276, Foot = 1168, SearchHeight = 88;

    private static readonly (string Name, string Hint, string Empty)[] Tabs =
    [
        ("フレンド", "相手を選ぶと、フレンドから外せます", "まだ友がいません\n「申請中」で、友のIDを入れて探しましょう"),
        ("申請中", "相手を選ぶと、申請を取り消せます", "返事を待つ申請はありません"),
        ("承認待ち", "相手を選ぶと、返事ができます", "届いた申請はありません"),
    ];

    private readonly Tally _tally = new();
    private readonly Text _hint = new("", 26) { StrokeWidth = 1.5f }, _empty = new("", 28) { Align = 0.5f, StrokeWidth = 1.5f };
    private readonly TextField _input = new(480, hint: "友のIDを入力") { MaxLength = 10 };
    private readonly Node _search = new(), _place = new();
    private FriendList? _friends;
    private ToggleSet? _tabs;
    private ScrollList<FriendData>? _rows;

    public override async Task Load()
    {
        var friends = _friends = new(this);
        await friends.Load();
        Add(new Sprite("evening"));
        Add(_place);
        Add(new Curtain("友", "友の縁を結ぶ"));
        Add(_tally).At(488, 14);
        Add(new Sprite("purse", 672, 64)).At(24, 124);
        Add(new Text(friends.Id, 36) { StrokeWidth = 1, StrokeColor = Palette.Paper }).At(48, 155, 0, 0.5f);
        Add(new Text("この番号を友に伝えましょう", 24, Palette.PaleGold)).At(670, 155, 1, 0.5f);
        _tabs = Add(new ToggleSet([.. Tabs.Select(tab => tab.Name)], tab => Start(() => Choose(tab))) { Cue = "" }).At(24, 204);
        Add(_search).At(24, Top + 10);
        _search.Add(_input);
        _search.Add(new CustomButton("探す", Find, "button_red", 176, 72)).At(496, 0);
        _input.Entering += () => Start(Find);
        Add(_hint);
        Add(_empty).Centre(360, 640);
        Add(new Sill(friends.Leave)).At(0, Foot);
        Back = friends.Leave;
        friends.Changed += Update;
        Update();
    }

    public override void Shown()
    {
        base.Shown();
        _rows!.Rise();
    }

    private async Task Choose(int tab)
    {
        if (!await _friends!.Choose((FriendStatus)tab)) _tabs!.Selected = (int)_friends.Tab;
    }

    private async Task Find()
    {
        var text = _input.Value;
        _input.Value = "";
        if (!await _friends!.Find(text)) _input.Value = text;
    }

    private void Update()
    {
        var (tab, isSearch) = (Tabs[(int)_friends!.Tab], _friends.Tab == FriendStatus.APPLICATE);
        _tabs!.Selected = (int)_friends.Tab;
        _tabs.Mark((int)FriendStatus.ACCEPT, _friends.Of(FriendStatus.ACCEPT).Count);
        _tally.Show(_friends.Of(FriendStatus.FRIEND).Count, $"/{Config.FRIEND_LIMIT}");
        _search.Visible = isSearch;
        (_hint.Value, _empty.Value) = _friends.Shown.Count > 0 ? (tab.Hint, "") : ("", tab.Empty);
        var top = Top + (isSearch ? SearchHeight : 0);
        _hint.Centre(360, top + 24);
        _rows?.Remove();
        _rows = _place.Add(new ScrollList<FriendData>(720, Foot - top - 40, 136, friend => new FriendRow(friend, () => _friends.Tap(friend))) { Margin = new(24, 10), Items = _friends.Shown }).At(0, top + 40);
    }
}
