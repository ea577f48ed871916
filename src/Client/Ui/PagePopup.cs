namespace Ui;

/// <summary>A page of the game's site in a panel of its own, over any screen.</summary>
public class PagePopup(FormattableString path) : Popup<bool>
{
    private PageView? _page;

    protected override IReadOnlyList<Hint> Hints => [new("読む", Key.Up, Key.Down), Hint.Back];

    protected override void Build()
    {
        var panel = Add(new Sprite("panel", Math.Min(Width - 40, 900), Height - 100)).Centre(Width / 2, Height / 2);
        _page = panel.Add(new PageView(panel.Width - 80, panel.Height - 90)).At(40, 45);
        panel.Add(CustomButton.Picture("close", Close)).Centre(panel.Width - 24, 24);
        _ = Stage!.Run(() => _page.Open(path));
    }

    protected override bool Press(Key key)
    {
        if (key.IsCancel) Close();
        return key.IsCancel || _page!.Scroll(key);
    }

    private void Close() => Answer(true, Config.SE.CANCEL);
}

/// <summary>The rules, over a menu or a battle.</summary>
public sealed class ManualView() : PagePopup(WebViewURL.MANUAL);
