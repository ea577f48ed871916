namespace Screens.Title;

/// <summary>What has to be right before the player can go on from the title.</summary>
public sealed class TitleStart(IScreen screen)
{
    private const double RetryTime = 2;

    private StaticVars Vars => screen.Session.StaticVars;

    public bool IsReady => screen.Session.Network.IsConnect && !Vars.IsBootError;

    /// <summary>After a failed start the whole start is tried again.</summary>
    public async Task<bool> Connect()
    {
        if (IsReady) return true;
        if (!screen.Session.Network.Connect()) return false;
        if (!Vars.IsBootError) return true;
        await new Boot(screen.Session).Run();
        await screen.Session.Loop.Delay(RetryTime);
        return !Vars.IsBootError;
    }

    /// <summary>A server that has lost the account, or is another one, would end every start here. So the player may begin anew.</summary>
    public async Task<bool> HasAccount()
    {
        if (!Vars.IsAccountUnknown) return true;
        if (!await screen.Ask("このサーバーには、あなたの\nアカウントが見つかりません。\n新しく始めますか？\n（今までのデータは端末に残ります）")) return false;
        await screen.Session.Services.SaveData.Abandon();
        return true;
    }
}
