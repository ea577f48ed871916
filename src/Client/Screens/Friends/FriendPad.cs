namespace Screens.Friends;

/// <summary>The friends on a wide screen, to be invited to a battle with keys.</summary>
[Scene(SceneName.FRIEND, IsPad = true)]
public sealed class FriendPad() : FriendScreen(Wide)
{
    private const float Step = 133;

    private readonly Node _list = new(), _portrait = new();
    private readonly Sprite _focus = new("focus", Row.StandardWidth + 22, 150);
    private readonly Text _page = new("", 40, Palette.PaleGold), _empty = new("", 40) { StrokeWidth = 2 };
    private FriendRoom? _room;
    private FriendPages _pages = null!;
    private string _told = "";

    public override async Task Load()
    {
        var room = _room = new(this, Session.Mqtt, MailStyle.Wide);
        _pages = new(this, room);
        await room.Load();
        WideScreen.LayOn(this, "友戦", "wide_evening");
        Add(_list).At(152, 150);
        Add(_portrait);
        Add(_page).At(824, 84, 1, 0.5f);
        Add(_empty).At(166, 200);
        room.Changed += Fill;
        Fill();
    }

    public override void Shown()
    {
        base.Shown();
        _room!.Open();
    }

    protected override void Left() => _room?.Battle.Dispose();

    public override bool TakeKey(Key key)
    {
        Start(async () =>
        {
            var page = _pages.Page;
            var done = _pages.Press(key);
            if (page != _pages.Page) Fill();
            else Point();
            await done;
        });
        return true;
    }

    private void Fill()
    {
        _pages.Update();
        _list.Clear();
        foreach (var (i, friend) in _pages.Shown.Index()) _list.Add(new FriendMatchRow(friend, () => _room!.Invite(friend))).At(0, i * Step);
        _page.Value = _pages.PageCount > 0 ? $"{_pages.Page + 1}/{_pages.PageCount}" : "";
        _empty.Value = _pages.PageCount > 0 ? "" : "フレンドが登録されていません";
        Point();
    }

    private void Point()
    {
        Guide.Of(this).Keys([.. Hints()]);
        if (_pages.Shown.Count == 0)
        {
            Guide.Of(this).Point(null);
            _portrait.Clear();
            return;
        }
        var friend = _pages.Shown[_pages.Selected];
        _list.Add(_focus).At(-11, _pages.Selected * Step - 12);
        Guide.Of(this).Point(_list.Children[_pages.Selected]);
        if (_told == friend.ug_root_id && _portrait.Children.Count > 0) return;
        _told = friend.ug_root_id;
        _portrait.Clear();
        if (Session.Services.MgCard.GetMgCard(friend.favorite) is { } general) _portrait.Add(new HangingScroll(general)).Centre(1380, 510);
    }

    private IEnumerable<Hint> Hints()
    {
        if (_pages.PageCount > 0) yield return Hint.ChooseDown;
        if (_pages.PageCount > 1) yield return new("頁", Key.Left, Key.Right);
        if (_pages.CanInvite) yield return new("誘う", Key.A);
        yield return Hint.Back;
        yield return new("友を探す", Key.X);
        yield return new("更新", Key.Y);
    }
}
