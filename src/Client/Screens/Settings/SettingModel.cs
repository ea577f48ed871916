using Service;

namespace Screens.Settings;

/// <summary>The player's own settings: how loud the game is, and what he is called.</summary>
public sealed class SettingModel(IScreen screen)
{
    private bool _isLeaving;

    public Volumes Volumes => field ??= new(screen.Session, screen.Sound);

    public string Name => screen.Session.Services.SaveData.Account.name;

    /// <summary>Takes a new name, if it is one and the server agrees. Gives the name that is valid now.</summary>
    public async Task<string> Rename(string text)
    {
        if (GivenName.Of(text) is not { } name) screen.Sound.PlaySE(Config.SE.BEEP);
        else if (name != Name)
        {
            try
            {
                await screen.Session.Services.SaveData.PutUser(name);
            }
            catch (WebFailure)
            {
                screen.Sound.PlaySE(Config.SE.BEEP);
            }
        }
        return Name;
    }

    public async Task Leave()
    {
        if (_isLeaving) return;
        _isLeaving = true;
        screen.Sound.PlaySE(Config.SE.CANCEL);
        await Volumes.Save();
        screen.ChangeScene(SceneName.MAIN_MENU);
    }
}
