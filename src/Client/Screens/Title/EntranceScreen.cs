namespace Screens.Title;

/// <summary>What the entrance is on upright and wide screens alike: the game is explained while its pictures arrive.</summary>
public abstract class EntranceScreen(Vector2 size) : Screen(size), IEntrance
{
    private Slides? _slides;

    protected bool IsNew => Session.Handover.CreateUser;

    protected abstract IGreeting Greeting { get; }

    public override void Shown()
    {
        // A known player goes straight on if nothing is missing: for him it stays covered.
        if (IsNew) base.Shown();
        Start(new Entrance(this, Greeting).Enter);
    }

    public override bool TakeKey(Key key)
    {
        if (_slides is not { } slides || key is not (Key.Left or Key.Right)) return false;
        Start(() => slides.Turn(key == Key.Left ? -1 : 1));
        return true;
    }

    public abstract void Wait(string reason);

    public Task Watch(Task list)
    {
        Wait("絵師がカードの絵を描いております。\nいましばらくお待ちください。");
        Start(async () => { if (await Session.Archives.Preview(Slides.Bundle, list)) await ShowSlides(); });
        return Overlays.Download.Watch(Scenes, Stage!, list);
    }

    public async Task Announce(string message)
    {
        await Scenes.CloseLoading();
        await new ButtonAlert(message, "はじめる").Show(this);
    }

    public Task<bool> Download(long size)
    {
        Start(ShowSlides);
        return Overlays.Download.Run(Scenes, Stage!, size);
    }

    /// <summary>Puts the slides where all else makes room for them.</summary>
    protected abstract void Place(Slides slides);

    /// <summary>They wait until the account is made and their pictures have come.</summary>
    private async Task ShowSlides()
    {
        while (IsNew) await Delay(0.05);
        if (_slides != null) return;
        Place(_slides = new());
        await _slides.Show();
    }
}
