namespace Screens.Title;

/// <summary>What has to be right before the player can go on from the title.</summary>
public sealed class TitleStart(IScreen screen)
{
    private const double RetryTime = 2;

    private Handover Handover => screen.Session.Handover;

    public bool IsReady => screen.Session.Network.IsConnect && !Handover.IsBootError;

    /// <summary>After a failed start the whole start is tried again.</summary>
    public async Task<bool> Connect()
    {
        if (IsReady) return true;
        if (!screen.Session.Network.Connect()) return false;
        if (!Handover.IsBootError) return true;
        await new Boot(screen.Session).Run();
        await screen.Session.Loop.Delay(RetryTime);
        return !Handover.IsBootError;
    }

    /// <summary>A server that has lost the account, or is another one, would end every start here. So the player may begin anew.</summary>
    public async Task<bool> HasAccount()
    {
        if (!Handover.IsAccountUnknown) return true;
        if (!await screen.Ask("このサーバーには、あなたの\nアカウントが見つかりません。\n新しく始めますか？\n（今までのデータは端末に残ります）")) return false;
        await screen.Session.Services.SaveData.Abandon();
        return true;
    }
}
