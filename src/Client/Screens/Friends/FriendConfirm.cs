namespace Screens.Friends;

/// <summary>A friend, large, and what there is to ask or to tell about him.</summary>
public sealed class FriendConfirm(FriendQuestion question) : Popup<FriendAnswer>
{
    private const float Edge = 34, FaceTop = 202, FaceHeight = 300, ButtonHeight = 112;

    private readonly Sprite _face = new(620, FaceHeight) { Cover = true, Keep = new(0.5f, 0.42f) };

    private Node? _yes, _no;

    private bool IsMatch => question.Type is AnswerType.MATCH or AnswerType.MATCH_RELEASE;

    /// <summary>Without an answer; a plain question has its no for that.</summary>
    private bool CanClose => question.Type != AnswerType.NORMAL;

    protected override IReadOnlyList<Hint> Hints => question.Type == AnswerType.NONE ? [new("やめる", Key.B)] : [Hint.ChooseAcross, Hint.Ok, new(CanClose ? "戻る" : "いいえ", Key.B)];

    /// <summary>Who has to be quick is mostly glad to say yes.</summary>
    protected override Node? First => CanClose || question.Seconds > 0 ? _yes : _no;

    public void Close() => End(FriendAnswer.CLOSE);

    protected override void Build()
    {
        var friend = question.Friend;
        var (buttons, fuse) = (question.Type == AnswerType.NONE ? 0 : ButtonHeight + 24, question.Seconds > 0 ? 100 : 0);
        var window = Add(new Sprite("dialog", 688, FaceTop + FaceHeight + fuse + buttons + 38)).Centre(Width / 2, Height / 2 + 40);
        window.Add(new Text(friend.name, 48, Palette.Ink) { StrokeWidth = 1, StrokeColor = Palette.Ink, Fit = 540 }).Centre(344, 68);
        window.Add(new Text(question.Text, 30, Palette.Ink) { Align = 0.5f }).Centre(344, 146);
        window.Add(new Box(626, FaceHeight + 6, Palette.Gold)).At(Edge - 3, FaceTop - 3);
        window.Add(new Box(620, FaceHeight, Palette.Indigo)).At(Edge, FaceTop);
        window.Add(_face).At(Edge, FaceTop);
        window.Add(new Box(620, 84, new(Palette.Ink, 0)) { Bottom = new(Palette.Ink, 190) }).At(Edge, FaceTop + FaceHeight - 84);
        window.Add(new LastLoginText(friend, 26) { StrokeWidth = 1.5f }).At(Edge + 20, FaceTop + FaceHeight - 34, 0, 0.5f);
        window.Add(new FriendRanks(friend, 64)).At(514, FaceTop + FaceHeight - 78);
        if (Stage!.Session.Services.MgCard.GetMgCard(friend.favorite) is { } general) _ = _face.Show(general.GetViewerTexture(Stage.Textures));
        if (fuse > 0) window.Add(new Fuse()).At(46, FaceTop + FaceHeight + 20).Burn(question.Seconds);
        if (buttons > 0) AddButtons(window, FaceTop + FaceHeight + fuse + 24);
        if (CanClose) window.Add(CustomButton.Picture("close", () => Answer(FriendAnswer.CLOSE, Config.SE.CANCEL))).Centre(window.Width - 30, 30);
    }

    protected override bool Press(Key key)
    {
        if (!key.IsCancel) return false;
        Answer(CanClose ? FriendAnswer.CLOSE : FriendAnswer.NO, Config.SE.CANCEL);
        return true;
    }

    private void AddButtons(Node window, float top)
    {
        var (yes, no) = question.Type switch
        {
            AnswerType.ACCEPT => ("受諾", "断る"),
            AnswerType.MATCH => ("誘う", "お気に入り"),
            AnswerType.MATCH_RELEASE => ("誘う", "外す"),
            _ => ("はい", "いいえ"),
        };
        var first = window.Add(new CustomButton(yes, () => Answer(FriendAnswer.YES, Config.SE.OK), "button_red", 302, ButtonHeight)).At(Edge, top);
        var second = window.Add(new CustomButton(no, () => Answer(FriendAnswer.NO, IsMatch ? Config.SE.OK : Config.SE.CANCEL), "button", 302, ButtonHeight)).At(Edge + 318, top);
        (_yes, _no) = (first, second);
        Redden(first, second);
        if (!IsMatch) return;
        second.Label!.Fit = 190;
        second.Label.Centre(178, ButtonHeight / 2 - 2);
        second.Add(new Sprite(question.Type == AnswerType.MATCH ? "friendbattle_menu_heart_off" : "friendbattle_menu_heart_on")).Centre(50, ButtonHeight / 2 - 2);
    }
}
