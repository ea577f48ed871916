using Model;

namespace Screens.Friends;

/// <summary>A friend in a list: his favourite general on cloth of its colour, his name, how long he has been away, and both classes.</summary>
public class FriendRow : Row
{
    protected const float SecondLine = 84;

    private readonly FriendData _friend;
    private readonly Sprite _face = new(94, 102) { Cover = true, Keep = new(0.5f, 0.15f) };

    /// <param name="tap">Nothing, if the row only shows him.</param>
    public FriendRow(FriendData friend, Func<Task>? tap = null) : this(friend, tap, 534) =>
        Add(new LastLoginText(friend, 24, Palette.Note)).At(PaperLeft, SecondLine, 0, 0.5f);

    /// <param name="ranks">Where the badges begin.</param>
    protected FriendRow(FriendData friend, Func<Task>? tap, float ranks) : base("friend_row_white", tap)
    {
        _friend = friend;
        Add(_face).At(9, 10);
        Add(new Text(friend.name, 30, Palette.Ink) { Fit = ranks - PaperLeft - 12 }).At(PaperLeft, 40, 0, 0.5f);
        Add(new FriendRanks(friend)).At(ranks, 32);
        if (friend.favorite_flag) Add(new Sprite("friendbattle_menu_heart_on", 48, 48) { Layer = 2 }).Centre(8, 12);
    }

    protected override void Entered()
    {
        base.Entered();
        if (Stage!.Session.Services.MgCard.GetMgCard(_friend.favorite) is not { } general) return;
        Face = Icon.GetColored("friend_row", general.mg_card_color_id);
        _ = _face.Show(general.GetSprite(Stage.Textures));
    }
}

/// <summary>A friend who may be invited, if he is there.</summary>
public sealed class FriendMatchRow : FriendRow
{
    private static readonly Dictionary<Config.OnlineStatus, (string Lamp, string Text, Color Color)> States = new()
    {
        [Config.OnlineStatus.ONLINE] = ("friendbattle_menu_on", "オンライン", new(0x2c, 0x74, 0x38)),
        [Config.OnlineStatus.MATCH] = ("friendbattle_menu_now", "対戦中", Palette.Note),
        [Config.OnlineStatus.OFFLINE] = ("friendbattle_menu_off", "オフライン", Palette.Note),
    };

    public FriendMatchRow(FriendData friend, Func<Task> tap) : base(friend, tap, 384)
    {
        var state = States.GetValueOrDefault(friend.online_status, States[Config.OnlineStatus.OFFLINE]);
        Add(new Sprite(state.Lamp, 30, 30)).Centre(152, SecondLine + 2);
        Add(new StateText(friend, state.Text, state.Color)).At(176, SecondLine, 0, 0.5f);
        // The whole row takes the tap; the button only says so.
        if (FriendRoom.CanFight(friend)) Add(new Sprite("button_red", 128, 72)).At(524, 26).Add(new Text("誘う", 30) { StrokeWidth = 1.5f }).Centre(64, 34);
        if (friend.online_status == Config.OnlineStatus.OFFLINE) Add(new Sprite("row_cover", Width, Height) { Layer = 1 }).Faded(0.55f);
    }

    /// <summary>On wide screens it also tells who has only just left.</summary>
    private sealed class StateText(FriendData friend, string state, Color color) : Text(state, 24, color)
    {
        protected override void Entered()
        {
            if (friend.online_status == Config.OnlineStatus.OFFLINE && Scene!.IsWide)
                Value = LastLogin.JustNow(friend.last_login, Stage!.Session.Platform.Calendar.GetUtcNow()) ?? Value;
            base.Entered();
        }
    }
}

/// <summary>Both classes that a friend has reached: against people and against castles.</summary>
public sealed class FriendRanks(FriendData friend, float size = 56) : Node
{
    protected override void Entered()
    {
        var classes = Stage!.Session.Services.MgClass.classList;
        (string Class, Func<int, string> Icon)[] ranks = [(friend.online_rank_id, Icon.GetOnlineRank), (friend.invasion_rank_id, Icon.GetInvasionRank)];
        foreach (var (i, (id, icon)) in ranks.Index())
            if (classes.FirstOrDefault(each => each.id == id) is { } rank) Add(new Sprite(icon(rank.class_number), size, size)).At(i * size * 1.14f, 0);
    }
}

public sealed class LastLoginText(FriendData friend, float size, Color? color = null) : Text("", size, color)
{
    protected override void Entered()
    {
        Value = LastLogin.Text(friend.last_login, Stage!.Session.Platform.Calendar.GetUtcNow());
        base.Entered();
    }
}
