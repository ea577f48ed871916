using Model;

namespace Screens.Friends;

/// <summary>The friends in pages, as keys lead through them.</summary>
public sealed class FriendPages(IScreen screen, FriendRoom room)
{
    public const int Rows = 6;

    /// <summary>Who has the keys keeps them when the list changes.</summary>
    private string _friend = "";

    public int Page { get; private set; }
    public int PageCount => (room.Count + Rows - 1) / Rows;

    /// <summary>The friend on the present page who has the keys.</summary>
    public int Selected { get; private set; }

    public IReadOnlyList<FriendData> Shown => [.. room.Ordered.Skip(Page * Rows).Take(Rows)];

    /// <summary>Who has the keys could fight now.</summary>
    public bool CanInvite => Shown.ElementAtOrDefault(Selected) is { } friend && FriendRoom.CanFight(friend);

    public async Task Press(Key key)
    {
        if (!room.Battle.IsFree) return;
        if (key is Key.Up or Key.Down) Move(key == Key.Up ? -1 : 1);
        else if (key is Key.Left or Key.Right) Turn(key == Key.Left ? -1 : 1);
        else if (key.IsOk && Shown.Count > 0) await room.Invite(Shown[Selected]);
        else if (key.IsCancel) room.Battle.Leave(SceneName.MAIN_MENU);
        else if (key == Key.X) room.Battle.Leave(SceneName.FRIEND_LIST);
        else if (key == Key.Y)
        {
            (Page, Selected, _friend) = (0, 0, "");
            await room.Reload();
        }
    }

    /// <summary>The list has changed.</summary>
    public void Update()
    {
        var at = room.Ordered.ToList().FindIndex(friend => friend.ug_root_id == _friend);
        if (at < 0) at = Math.Clamp(Page * Rows + Selected, 0, Math.Max(0, room.Count - 1));
        Select(at / Rows, at % Rows);
    }

    private void Select(int page, int row)
    {
        (Page, Selected) = (page, row);
        _friend = Shown.ElementAtOrDefault(row)?.ug_root_id ?? "";
    }

    private void Move(int by)
    {
        if (Shown.Count < 2) return;
        screen.Sound.PlaySE(Config.SE.CURSOR);
        Select(Page, Math.Clamp(Selected + by, 0, Shown.Count - 1));
    }

    private void Turn(int by)
    {
        if (PageCount < 2) return;
        screen.Sound.PlaySE(Config.SE.CURSOR);
        if (Page + by >= 0 && Page + by < PageCount) Select(Page + by, 0);
    }
}
