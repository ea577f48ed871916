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
    private string _address = "";
    private IDisposable? _mail;
    private FriendDataSP? _request;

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
            if (_request is { } request && !Scenes.IsLoading)
            {
                _request = null;
                if (_address != "" && CanShow && request.CanAnswer(Session.Platform.Calendar.GetUtcNow()))
                {
                    IsAccepted = false;
                    await Show(request);
                }
            }
            await Delay(LookTime);
        }
    });

    /// <summary>It would not disturb now.</summary>
    protected virtual bool CanShow => true;

    protected abstract Task Show(FriendDataSP request);

    protected bool CanAnswer => !Silent.Any(Scenes.ContainsScene);

    /// <summary>The player wants to answer.</summary>
    protected bool IsAccepted { get; private set; }

    /// <summary>Leads to the friends, where the request is answered. What the player is at is not thrown away without his yes.</summary>
    protected async Task Accept()
    {
        if (IsAccepted || !CanAnswer) return;
        IsAccepted = true;
        while (Session.Services.Http.isConnect || Scenes.IsChangeScene) await Stage!.Loop.NextFrame();
        if (Stage!.Scenes.OfType<Screen>().FirstOrDefault() is { } screen && !await screen.MayLeave()) return;
        if (CanAnswer && Session.Handover.IsLogin) Scenes.ChangeScene(SceneName.FRIEND);
    }

    /// <summary>Gives the player so much time to accept.</summary>
    protected async Task Stay(double time)
    {
        for (var end = Stage!.Now.TotalSeconds + time; !IsAccepted && Stage.Now.TotalSeconds < end;) await Stage.Loop.NextFrame();
    }

    /// <summary>The same, for as long as it makes sense.</summary>
    protected async Task StayOpen(FriendDataSP request)
    {
        while (!IsAccepted && CanAnswer && request.CanAnswer(Session.Platform.Calendar.GetUtcNow().AddSeconds(WayTime))) await Stage!.Loop.NextFrame();
    }

    protected override void Left() => _mail?.Dispose();

    /// <summary>Only who has come as far as the main menu gets letters, and only those to the present account.</summary>
    private void Listen()
    {
        var handover = Session.Handover;
        var address = handover.IsLogin && !handover.IsBoot && Session.Services.SaveData.User is { ug_root.id: var id } ? $"{_style.MailboxOf(id)}/{FriendTopic.NOTIFICATION}" : "";
        if (address == _address) return;
        _address = address;
        _mail?.Dispose();
        _mail = address == "" ? null : Session.Mqtt.Subscribe(MqttTopic.FriendBattle, address, Read);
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
