using Screens.Friends;
using Story;

namespace Screens.Versus;

/// <summary>How the battle ended, and below it on a sheet what it has brought.</summary>
[Scene(SceneName.BATTLE_RESULT)]
public sealed class BattleResultSP : Screen, IResultView
{
    private const double WaitTime = 0.5, CountTime = 1;

    private static readonly Dictionary<Config.BattleResult, (string Name, Color Light)> Looks = new()
    {
        [Config.BattleResult.WIN] = ("win", Color.White),
        [Config.BattleResult.LOSE] = ("lose", new(0x8c, 0x9c, 0xb4)),
        [Config.BattleResult.DRAW] = ("draw", new(0xd0, 0xcc, 0xc4)),
    };

    private readonly BattleResultModel _model;
    private readonly Node _content = new();
    private readonly List<AmountLine> _amounts = [];
    private readonly List<StreakView> _streaks = [];
    private readonly CustomButton _next;
    private Sprite _outcome = null!;
    private ClassView? _class;

    public BattleResultSP()
    {
        _model = new(this);
        _next = new("次へ", Next, "button_red", 420, 92) { IsEnable = false };
        Back = () => Start(Next);
        _model.Changed += () => _next.IsEnable = _model.CanLeave;
    }

    /// <summary>There is one way on, whichever key is pressed.</summary>
    public override bool TakeKey(Key key) => base.TakeKey(key.IsOk ? Key.B : key);

    public override async Task Load()
    {
        await _model.Load();
        Add(new Box(Width, Height, Palette.Ink));
        Add(_content).Hidden(_model.Story != "");
        var (name, light) = Looks[_model.Outcome];
        _content.Add(new Sprite($"result_{name}"));
        var stand = _content.Add(new Node { Clip = true }).Sized(Width, 700);
        if (_model.Leader is { } leader) _ = stand.Add(new Sprite(Width, 810) { Color = light }).At(0, -40).Show(leader.GetCutinTexture(Stage!.Textures, left: true));
        if (_model.Outcome == Config.BattleResult.LOSE) stand.Add(new Rain(stand.Size)).Faded(0.5f);
        _content.Add(new Box(Width, 120, new(Palette.Ink, 0)) { Bottom = Palette.Ink }).At(0, 640);
        _outcome = _content.Add(new Sprite($"result_{name}_text")).Centre(360, 546).Faded(0);
        AddSheet(_content.Add(new Sprite("panel", 704, 512)).At(8, 652));
        _content.Add(_next).Centre(360, 1220);
    }

    public override void Shown() => Start(async () =>
    {
        await Scenes.CloseLoading();
        if (_model.Story != "")
        {
            await Scenes.TellScript(_model.Story);
            await _content.ShowAnimation(0.3);
        }
        await _model.Show(this);
    });

    private Task Next() => _model.Next(question => new FriendConfirm(question).Show(this));

    async Task IResultView.ShowOutcome()
    {
        await Delay(WaitTime);
        _outcome.Scale = new(1.3f);
        _ = _outcome.ScaleTo(1, WaitTime / 2);
        await _outcome.FadeTo(1, WaitTime);
    }

    async Task IResultView.ShowGains()
    {
        foreach (var amount in _amounts) amount.ShowChange();
        await Delay(WaitTime);
        foreach (var streak in _streaks) streak.Stamp();
    }

    Task IResultView.CountUp() => Task.WhenAll(_amounts.Select(amount => amount.Count(CountTime)));

    Task IResultView.ChangeClass() => _class?.Change() ?? Task.CompletedTask;

    private void AddSheet(Node sheet)
    {
        var gains = _model.Gains;
        if (gains.Wins is { } wins && gains.Losses is { } losses)
        {
            _class = sheet.Add(new ClassView(gains, Icon.GetOnlineRankBig)).At(24, 22);
            _streaks.Add(sheet.Add(new StreakView("昇級まで", "勝", "mark_win", wins)).At(44, 236));
            _streaks.Add(sheet.Add(new StreakView("降級まで", "敗", "mark_lose", losses)).At(380, 236));
        }
        else if (gains.OldClass is not null) _class = sheet.Add(new ClassView(gains, Icon.GetInvasionRankBig)).At(24, 22);
        else
        {
            sheet.Add(new Sprite("entry_online", 132, 132)).Centre(352, 92);
            sheet.Add(new Text(Session.Services.MgCampaign.mgCampaign?.name ?? "", 40, Palette.Ink) { Face = Face.Brush, Fit = 600 }).Centre(352, 190);
        }
        if (gains.Points is { } points) _amounts.Add(sheet.Add(new AmountLine(new Text(gains.PointName, 34, Palette.Ink) { Fit = 110 }, points)).At(24, 246));
        if (gains.IsBooked) _amounts.Add(sheet.Add(new AmountLine(new Sprite("koban_big", 54, 78), gains.Koban)).At(24, 384));
        else sheet.Add(new Text("この対戦は記録されませんでした", 34, Palette.Ink)).Centre(352, 428);
        foreach (var y in new[] { 222, 366 }) sheet.Add(new Box(608, 1.5f, new(Palette.Note, 150))).At(48, y);
    }
}
