using Model;

namespace Screens.Friends;

/// <summary>The friends who can be invited to a battle.</summary>
[Scene(SceneName.FRIEND)]
public sealed class FriendSP : FriendScreen
{
    private readonly ScrollList<FriendData> _rows;
    private readonly Text _empty = new("", 28) { Align = 0.5f, StrokeWidth = 1.5f };
    private FriendRoom? _room;
    private ToggleSet? _tabs;

    public FriendSP() => _rows = new(720, 976, 136, friend => new FriendMatchRow(friend, () => _room!.Tap(friend))) { Margin = new(24, 15) };

    public override async Task Load()
    {
        var room = _room = new(this, Session.Mqtt, MailStyle.Upright);
        await room.Load();
        Add(new Sprite("evening"));
        Add(_rows).At(0, 187);
        Add(_empty).Centre(360, 560);
        Add(new Curtain("友戦", "友を誘って戦う"));
        _tabs = Add(new ToggleSet(["オンライン", "すべて"], Choose) { Cue = "" }).At(24, 120);
        var sill = Add(new Sill(GoBack)).At(0, 1168);
        sill.Second("更新", room.Reload);
        Back = GoBack;
        room.Changed += Update;
        room.Battle.Changed += () => sill.Back.IsEnable = room.Battle.IsFree;
        Update();
    }

    public override void Shown()
    {
        base.Shown();
        _rows.Rise();
        _room!.Open();
    }

    protected override void Left() => _room?.Battle.Dispose();

    private void GoBack() => _room!.Battle.Leave(SceneName.MAIN_MENU);

    private void Choose(int tab)
    {
        if (_room!.Choose(isOnlineOnly: tab == 0)) _rows.Rise();
        else _tabs!.Selected = _room.IsOnlineOnly ? 0 : 1;
    }

    private void Update()
    {
        _tabs!.Name(0, $"オンライン　{_room!.OnlineCount}");
        _tabs.Name(1, $"すべて　{_room.Count}");
        _rows.Items = _room.Shown;
        _empty.Value = _room switch
        {
            { Count: 0 } => "まだ友がいません\n「情報」の「友」で探しましょう",
            { Shown.Count: 0, IsAnyoneFighting: true } => "友は対戦中です\n終わればここに現れます",
            { Shown.Count: 0 } => "オンラインの友はいません",
            _ => "",
        };
    }
}
