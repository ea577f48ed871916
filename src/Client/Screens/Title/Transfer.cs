using Service;

namespace Screens.Title;

/// <summary>Links the account to an outside login, and fetches a linked one to this device. The login itself happens in the browser.</summary>
/// <param name="visit">Opens an address there and ends when the player is back; false when there is no browser.</param>
public sealed class Transfer(IScreen screen, Func<string, Task<bool>> visit)
{
    private Session Session => screen.Session;
    private SaveData Data => Session.Services.SaveData;

    public bool HasAccount => Data.UserID != "";

    public static string NameOf(InheritType service) => service == InheritType.TWITTER ? "Twitter" : "Facebook";

    public bool IsLinked(InheritType service) =>
        Data.User?.up_root_ex is { } account && (service == InheritType.TWITTER ? account.twitter_flag : account.facebook_flag);

    public Task TellNoAccount() => screen.Refuse(TitleMenu.NoAccount);

    /// <summary>Links the account, or undoes it.</summary>
    public async Task Link(InheritType service)
    {
        if (IsLinked(service))
        {
            screen.Sound.PlaySE(Config.SE.OK);
            if (await screen.Ask($"{NameOf(service)}との連携を解除します\nよろしいですか？")) await screen.Online(() => Data.ReleaseInherit(service));
        }
        else if (await Visit(service, "prepare") != null && await screen.Online(Data.UpdateUser) && !IsLinked(service))
            await screen.Tell($"{NameOf(service)}との連携は\n行われませんでした。");
    }

    /// <summary>Replaces what is on this device by the account that is linked to the player's login.</summary>
    public async Task Fetch(InheritType service)
    {
        screen.Sound.PlaySE(Config.SE.OK);
        if (!await screen.Ask("データ引継を行います\n現在この端末に入っている\nプレイデータは失われます\n\n新端末でデータを引き継ぐと\n旧端末ではプレイできなくなります\nよろしいですか？")) return;
        if (await Visit(service, "inherit") is not { } token) return;
        var isFound = true;
        var isDone = await screen.Online(async () =>
        {
            try
            {
                await Data.InheritSP(token);
            }
            catch (WebFailure failure) when (failure.Message == SaveData.MissingId)
            {
                isFound = false;
            }
        });
        if (isDone) await screen.Tell(isFound ? "引継ぎが完了しました" : "引き継げるデータが\nありませんでした。");
    }

    /// <summary>Has the player log in. The token of the visit when he is back, null when there was none.</summary>
    private async Task<string?> Visit(InheritType service, string step)
    {
        var ticket = new Model.InheritToken();
        if (!await screen.Online(async () => ticket = await Data.InheritToken())) return null;
        if (AddressOf(ticket, service, step) is { } address && await visit(address)) return ticket.token;
        await screen.Tell("ブラウザを開けませんでした。");
        return null;
    }

    /// <summary>Only pages of the game's own server: whoever sees this address can take the account.</summary>
    private string? AddressOf(Model.InheritToken ticket, InheritType service, string step)
    {
        var path = $"auth/{NameOf(service).ToLowerInvariant()}/{step}/{Uri.EscapeDataString(ticket.token)}";
        return Uri.TryCreate(ticket.end_point, UriKind.Absolute, out var site) && site.Scheme is "http" or "https" && site.Host == new Uri(Session.Settings.HttpRoot).Host
            ? new Uri(site, path).AbsoluteUri
            : null;
    }
}
