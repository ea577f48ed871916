namespace Overlays;

/// <summary>Says what went wrong. Any touch or key closes it, but not within the first second: it is to be read.</summary>
[Scene(SceneName.ERROR)]
public sealed class ErrorDialog : Scene, IErrorDialog
{
    private const double WaitTime = 1;

    private readonly TaskCompletionSource _closed = new();
    private bool _canClose;

    public ErrorDialog()
    {
        (Layer, FillsWindow) = (500, true);
        Urgent = true;
        Touch = new() { Press = down => { if (down) Close(); } };
    }

    public async Task Show(string message)
    {
        Add(new Box(Width, Height, new(Palette.Ink, 170)));
        var window = Add(new Sprite("panel_dark", 620, 320)).Centre(Width / 2, Height / 2).Scaled(0.9f).Faded(0);
        window.Add(new Text(Words(message).Trim(), 30) { Wrap = 520, Align = 0.5f }).Centre(310, 140);
        var hint = window.Add(new Text("タップかボタンで閉じる", 24, Palette.Gold)).Centre(310, 258).Faded(0);
        _ = window.FadeTo(1, 0.15);
        _ = window.ScaleTo(1, 0.25, Eases.OutBack);
        await Delay(WaitTime);
        _canClose = true;
        hint.Blink(0.2f, 1, 0.8);
        await _closed.Task;
    }

    public bool TakeKey(Key key)
    {
        Close();
        return true;
    }

    private void Close()
    {
        if (!_canClose || _closed.Task.IsCompleted) return;
        Sound.PlaySE(Config.SE.OK);
        _closed.SetResult();
    }

    /// <summary>With the network there, something else fails; and in maintenance that is all there is to say.</summary>
    private string Words(string message) =>
        Session.Handover.IsMaintenance ? ErrorText.MAINTENANCE
        : !message.StartsWith(ErrorText.NETWORK_CONNECT, StringComparison.Ordinal) || !Session.Network.IsConnect ? message
        : Session.Handover.IsOutdated ? ErrorText.OLD_GAME
        : Session.Files.HasNoRoom ? ErrorText.NO_ROOM
        : Session.Handover.HasNoServer ? ErrorText.NO_SERVER
        : message.Replace(ErrorText.NETWORK_CONNECT, ErrorText.SERVER_CONNECT, StringComparison.Ordinal);
}
