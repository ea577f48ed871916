namespace Ui;

/// <summary>The rules in a panel of their own, over a menu or a battle.</summary>
public sealed class ManualView : Node, IKeyTaker
{
    private readonly PageView _page;
    private readonly TaskCompletionSource _closed = new();

    public ManualView(float width = 680, float height = 1180)
    {
        Size = new(width, height);
        Layer = 90;
        Modal = true;
        Add(new Sprite("panel", width, height));
        _page = Add(new PageView(width - 80, height - 90)).At(40, 45);
        Add(CustomButton.Picture("close", Close)).Centre(width - 24, 24);
    }

    /// <summary>Shows the rules in the middle of a scene and ends when they are closed.</summary>
    public async Task Show(Scene scene)
    {
        scene.Add(this).Centre(scene.Width / 2, scene.Height / 2);
        using var gone = Lifetime.Register(() => _closed.TrySetCanceled(Lifetime));
        Alpha = 0;
        _ = this.FadeTo(1, 0.2);
        _ = Stage!.Run(() => _page.Open(WebViewURL.MANUAL));
        await _closed.Task;
        Remove();
    }

    public bool TakeKey(Key key)
    {
        if (key.IsCancel) Close();
        return key.IsCancel;
    }

    private void Close()
    {
        if (_closed.TrySetResult()) Stage?.Sound.PlaySE(Config.SE.CANCEL);
    }
}
