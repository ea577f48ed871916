using Model;
using Screens.Friends;

namespace Overlays;

/// <summary>Waits for letters from friends who want to fight, and has them seen while they can still be answered.</summary>
public abstract class InvitationBox : Scene
{
    private const double LookTime = 0.5, WayTime = 2; // to the friends, where the request has to be fresh still

    /// <summary>Nothing calls the player away from these.</summary>
    private static readonly string[] Silent = [SceneName.BATTLE, SceneName.FRIEND, SceneName.ADVENTURE, SceneName.DOWNLOAD, SceneName.LOADING];

    private readonly MailStyle _style;
    private readonly List<IDisposable> _mail = [];
    private string _address = "";
    /// <summary>The one that has just come, and the one that the player sees; nothing once its sender has taken it back.</summary>
    private FriendDataSP? _request, _shown;

    protected InvitationBox(MailStyle style)
    {
        _style = style;
        Modal = false;
        (Layer, FillsWindow) = (60, true);
    }

    public override void Shown() => Start(async () =>
    {
        while (true)
        {
            Listen();
            if (_request is { } request && !Scenes.IsLoading && !Stage!.Input.IsLocked)
            {
                (_request, _shown) = (null, request);
                if (_address != "" && CanShow && request.CanAnswer(Session.Platform.Calendar.GetUtcNow()))
                {
                    IsAccepted = false;
                    if (CanAnswer) Stage.Input.Shortcut = (Key.MINUS, Accept);
                    await Show();
                    Stage.Input.Shortcut = null;
                }
            }
            await Delay(LookTime);
        }
    });

    /// <summary>It would not disturb now.</summary>
    protected virtual bool CanShow => true;

    protected abstract Task Show();

    protected bool CanAnswer => !Silent.Any(Scenes.ContainsScene);

    /// <summary>The player wants to answer.</summary>
    protected bool IsAccepted { get; private set; }

    /// <summary>Leads to the friends, where the request is answered. What the player is at is not thrown away without his yes.</summary>
    protected async Task Accept()
    {
        if (IsAccepted || !CanAnswer) return;
        IsAccepted = true;
        while (Session.Services.Http.isConnect || Scenes.IsChangeScene || Stage!.Input.IsLocked) await Stage!.Loop.NextFrame();
        if (!CanAnswer || !Session.Handover.IsLogin) return;
        if (Stage.Scenes.OfType<Screen>().FirstOrDefault() is { } screen)
        {
            if (!await screen.MayLeave()) return;
            if (!IsWanted)
            {
                await screen.Tell(_shown is null ? "対戦申し込みがキャンセルされました" : "返事が間に合いませんでした");
                return;
            }
        }
        if (CanAnswer) Scenes.ChangeScene(SceneName.FRIEND);
    }

    /// <summary>Gives the player so much time to accept.</summary>
    protected async Task Stay(double time)
    {
        for (var end = Stage!.Now.TotalSeconds + time; !IsAccepted && _shown is not null && Stage.Now.TotalSeconds < end;) await Stage.Loop.NextFrame();
    }

    /// <summary>The same, for as long as it makes sense.</summary>
    protected async Task StayOpen()
    {
        while (!IsAccepted && CanAnswer && IsWanted) await Stage!.Loop.NextFrame();
    }

    /// <summary>The friend still waits, and will until the player has come to him.</summary>
    private bool IsWanted => _shown?.CanAnswer(Session.Platform.Calendar.GetUtcNow().AddSeconds(WayTime)) == true;

    protected override void Left() => Close();

    /// <summary>Only who has come as far as the main menu gets letters, and only those to the present account.</summary>
    private void Listen()
    {
        var handover = Session.Handover;
        var address = handover.IsLogin && !handover.IsBoot && Session.Services.SaveData.User is { ug_root.id: var id } ? _style.MailboxOf(id) : "";
        if (address == _address) return;
        _address = address;
        Close();
        if (address == "") return;
        _mail.Add(Session.Mqtt.Subscribe(MqttTopic.FriendBattle, $"{address}/{FriendTopic.NOTIFICATION}", Read));
        _mail.Add(Session.Mqtt.Subscribe(MqttTopic.FriendBattle, $"{address}/{FriendTopic.CANCEL}", _ => (_request, _shown) = (null, null)));
    }

    private void Close()
    {
        foreach (var box in _mail) box.Dispose();
        _mail.Clear();
    }

    private void Read(byte[] letter)
    {
        try
        {
            _request = _style.Read(letter, Session.Services);
        }
        catch (InvalidDataException damage)
        {
            Session.Log.Error(nameof(Invitation), damage);
        }
    }
}
