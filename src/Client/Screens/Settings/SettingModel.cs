using System.Net;
using Service;

namespace Screens.Settings;

/// <summary>The player's own settings: how loud the game is, and what he is called.</summary>
public sealed class SettingModel(IScreen screen)
{
    private bool _isLeaving;

    public Volumes Volumes => field ??= new(screen.Session, screen.Sound);

    public string Name => screen.Session.Services.SaveData.Account.name;

    /// <summary>Takes a new name. False when it isn't one, in the game's eyes or in the server's.</summary>
    public async Task<bool> Rename(string text)
    {
        var name = GivenName.Of(text);
        var isName = name != null;
        if (isName) await screen.Send(async services => isName = await Put(services.SaveData, name!));
        if (!isName) screen.Sound.PlaySE(Config.SE.BEEP);
        return isName;
    }

    public async Task Leave()
    {
        if (_isLeaving) return;
        _isLeaving = true;
        screen.Sound.PlaySE(Config.SE.CANCEL);
        await Volumes.Save();
        screen.ChangeScene(SceneName.MAIN_MENU);
    }

    private static async Task<bool> Put(SaveData save, string name)
    {
        try
        {
            if (name != save.Account.name) await save.PutUser(name);
            return true;
        }
        catch (WebFailure failure) when (failure.Status == HttpStatusCode.BadRequest)
        {
            return false;
        }
    }
}
