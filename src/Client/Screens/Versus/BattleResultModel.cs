using System.Net;
using Model;
using Screens.Friends;
using Service;

namespace Screens.Versus;

/// <summary>What the window shows of a result, one thing after the other.</summary>
public interface IResultView
{
    /// <summary>The great word of how it ended.</summary>
    Task ShowOutcome();
    /// <summary>What has been won or lost appears, and is to be seen for a moment.</summary>
    Task ShowGains();
    Task CountUp();
    Task ChangeClass();
}

/// <summary>What a battle against a person or a stored deck has brought, and the way back to where it was chosen.</summary>
public sealed class BattleResultModel(IScreen screen)
{
    private const string CountSound = "se_031";

    private bool _isShown, _isLeaving;

    public Config.BattleResult Outcome => Handover.BattleResult;
    public BattleGains Gains { get; private set; } = new(new Gain());

    /// <summary>The player's own leader; nothing when the deck has gone.</summary>
    public MgCard? Leader { get; private set; }

    /// <summary>The script of the story that a victory in an event is followed by.</summary>
    public string Story { get; private set; } = "";

    public bool CanLeave => _isShown && !_isLeaving;
    public event Action? Changed;

    private Handover Handover => screen.Session.Handover;
    private NextBattle Fought => Handover.Battle;
    private Service.Services Services => screen.Session.Services;
    private bool IsWon => Outcome == Config.BattleResult.WIN;

    /// <summary>Compares the account as it was with what the server has made of it.</summary>
    public async Task Load()
    {
        var (old, koban, oldPoints) = (Services.SaveData.Account.ug_root, Services.SaveData.Point, Services.UgCampaign.ugCampaign?.point ?? 0);
        await Services.SaveData.UpdateUser();
        var now = Services.SaveData.Account.ug_root;
        var gains = new BattleGains(new(koban, Services.SaveData.Point));
        Gains = Fought.IsOnline ? await Online(gains, old.ug_battle_online, now.ug_battle_online)
            : Fought.IsCampaign && await Campaign(gains, oldPoints) is { } inEvent ? inEvent
            : await Invasion(gains, old.ug_battle_invasion, now.ug_battle_invasion);
        if (IsWon && Fought is { IsOnline: false, IsCampaign: true, ScenarioId: not "" }) Story = (await Services.MgScenario.Get(Fought.ScenarioId)).GetScript();
        var deck = (await Services.UgDeck.GetUgDeck()).Find(deck => deck.number == Fought.Player.DeckNumber);
        Leader = Services.MgCard.GetMgCard(deck?.mg_card_id_general ?? "");
    }

    public async Task Show(IResultView view)
    {
        _ = screen.Sound.PlayBGM("M04");
        await view.ShowOutcome();
        if (IsWon) screen.Sound.PlaySE(Config.SE.CANCEL);
        await view.ShowGains();
        if (Gains.Koban.Change != 0 || Gains.Points is { Change: not 0 })
        {
            screen.Sound.PlaySE(CountSound, loop: true);
            try
            {
                await view.CountUp();
            }
            finally
            {
                screen.Sound.StopSe(CountSound);
            }
        }
        if (Gains.IsClassChanged)
        {
            await view.ChangeClass();
            if (Gains.IsPromotion) screen.Sound.PlaySE("se_adv1");
            else screen.Sound.PlaySE("shibou_2", "SV_MALE");
        }
        _isShown = true;
        Changed?.Invoke();
    }

    /// <summary>Offers to make a friend of the opponent, if he can be one, and goes back to where the battle was chosen.</summary>
    /// <param name="ask">Puts the question to the player.</param>
    public async Task Next(Func<FriendQuestion, Task<FriendAnswer>> ask)
    {
        if (!CanLeave) return;
        _isLeaving = true;
        Changed?.Invoke();
        screen.Sound.PlaySE(Config.SE.OK);
        if (await Friend() is not { } friend || await ask(FriendQuestion.Request(friend)) != FriendAnswer.YES || await Request(friend)) Leave();
    }

    private void Leave()
    {
        screen.Sound.PlaySE(Config.SE.OK);
        screen.ChangeScene(Fought.Origin);
    }

    /// <summary>The opponent, or nothing if he can't be asked, for whatever reason.</summary>
    private async Task<FriendData?> Friend()
    {
        try
        {
            return await screen.Await(Services.UpFriend.PreRequest(Fought.Enemy.Id));
        }
        catch (WebFailure)
        {
            return null;
        }
    }

    /// <summary>False when the player is on the way to the title.</summary>
    private async Task<bool> Request(FriendData friend)
    {
        try
        {
            await screen.Await(Services.UpFriend.Request(friend.view_id));
            return true;
        }
        catch (WebFailure failure) when (FriendRefusal.Text(failure) is not "" and var reason)
        {
            await screen.Tell(reason);
            return true;
        }
        catch (WebFailure)
        {
            await screen.Disconnected();
            return false;
        }
    }

    /// <summary>A battle that the server doesn't count moves nothing here, either.</summary>
    private async Task<BattleGains> Online(BattleGains gains, UgBattleOnline old, UgBattleOnline now)
    {
        var (oldClass, newClass) = await Classes(old.mg_class_id, now.mg_class_id);
        var (wins, losses) = Services.MgClass.WaysOut(oldClass);
        return gains with
        {
            OldClass = oldClass, NewClass = newClass,
            IsBooked = Handover.IsMatchBooked,
            Wins = new(wins ?? 0, old.win, now.win_total > old.win_total),
            Losses = new(losses ?? 0, old.lose, now.lose_total > old.lose_total),
        };
    }

    private async Task<BattleGains> Invasion(BattleGains gains, UgBattleInvasion old, UgBattleInvasion now)
    {
        var (oldClass, newClass) = await Classes(old.mg_class_id, now.mg_class_id);
        return gains with { OldClass = oldClass, NewClass = newClass, Points = new(old.class_point, now.class_point) };
    }

    /// <summary>Nothing when the event ended during the battle: that counts like any other then.</summary>
    private async Task<BattleGains?> Campaign(BattleGains gains, int oldPoints)
    {
        var name = Services.MgCampaign.mgCampaign?.point_name;
        try
        {
            var now = await Services.UgCampaign.Get(Fought.CampaignId);
            return gains with { Points = new(oldPoints, now.point), PointName = name is null or "" ? "ポイント" : name };
        }
        catch (WebFailure failure) when (failure.Status == HttpStatusCode.NotFound)
        {
            return null;
        }
    }

    private async Task<(MgClass? Old, MgClass? New)> Classes(string old, string now) => (await Services.MgClass.Get(old), await Services.MgClass.Get(now));
}
