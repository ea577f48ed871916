using Service;

namespace Screens.Title;

/// <summary>The screen on the way from the title to the main menu, as its model knows it.</summary>
public interface IEntrance : IScreen
{
    /// <summary>The player waits until all is ready, and is told why.</summary>
    void Wait(string reason);

    /// <summary>The server itself is new and still makes the pictures: shows how far it is until it has a list of them, and what is there already.</summary>
    Task Watch(Task list);

    /// <summary>Ends when the player has pressed the button below the message.</summary>
    Task Announce(string message);

    /// <summary>Installs what is missing and shows how it comes. False when it has failed; then the player is on his way to the title.</summary>
    Task<bool> Download(long size);
}

/// <summary>What every player passes on his way into the game: a greeting when he is new, and whatever pictures are missing.</summary>
public sealed class Entrance(IEntrance screen, IGreeting greeting)
{
    /// <summary>So long a new player waits for the list of pictures before he is asked for his name, and any player before he is told why he waits.</summary>
    private const double Patience = 0.5, LongPatience = 3;

    private Task<bool>? _pictures;

    private Session Session => screen.Session;
    private Services Services => Session.Services;

    public async Task Enter()
    {
        _ = screen.Sound.PlayBGM("M03");
        var next = Session.Handover.CreateUser ? greeting.Next : SceneName.MAIN_MENU;
        try
        {
            var size = Session.Archives.GetDownloadSize();
            if (Session.Handover.CreateUser) await Welcome(size);
            else if (Services.UgCard.cardList.Count == 0) await Services.UgCard.All();
            if (_pictures == null) await Fetch(size);
            if (await _pictures!) Leave(next);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Session.Log.Error("Entrance", error);
            await screen.Disconnected();
        }
    }

    private async Task Welcome(Task<long> size)
    {
        var player = await greeting.Greet(async () =>
        {
            await Task.WhenAny(size, Session.Loop.Delay(Patience));
            if (size.IsCompleted) await Fetch(size);
        });
        await screen.Await(Services.SaveData.Create(player.Name, player.Color, player.Device));
        Session.Handover.CreateDeckMovie = true;
        await screen.Await(Services.UgCard.All());
    }

    private async Task Fetch(Task<long> size)
    {
        await Task.WhenAny(size, Session.Loop.Delay(LongPatience));
        var hasWaited = !size.IsCompleted;
        if (hasWaited) await screen.Watch(size);
        var bytes = await size;
        // Who has waited for the pictures may have gone for tea: nothing waits for him now.
        if (bytes > 0 && !hasWaited) await screen.Announce($"{Commons.Unit(bytes)}のダウンロードを開始します。");
        _pictures = bytes > 0 ? screen.Download(bytes) : Open();
    }

    private async Task<bool> Open()
    {
        await Session.Archives.InstallResources();
        return true;
    }

    private void Leave(string next)
    {
        _ = screen.Sound.StopBGM();
        Session.Handover.IsOutdated = false;
        screen.ChangeScene(next, showLoading: next == SceneName.MAIN_MENU);
    }
}
