using Screens.Decks;

namespace Screens.Title;

/// <summary>A new player chooses his camp; every player sees the game explained while its pictures arrive.</summary>
[Scene(SceneName.CREATE_USER, IsPad = true)]
public sealed class CreateUserPad : WideScreen, IEntrance, IKeyTaker
{
    private readonly Text _reason = new("", 36) { StrokeWidth = 2 };
    private Slides? _slides;

    private bool IsNew => Session.StaticVars.CreateUser;

    public override Task Load()
    {
        Lay(IsNew ? "初陣" : "支度", "wide_evening");
        Add(_reason).At(166, 200);
        return Task.CompletedTask;
    }

    public override void Shown()
    {
        // A known player goes straight on if nothing is missing: for him it stays covered.
        if (IsNew) base.Shown();
        Start(new Entrance(this, new FirstCamp(this, Choose)).Enter);
    }

    public void Wait(string reason)
    {
        _reason.Value = reason;
        Start(Scenes.CloseLoding);
    }

    public Task Watch(Task list)
    {
        Wait("絵師が札の絵を描いております。いましばらくお待ちください。");
        Start(async () => { if (await Session.Archives.Preview(Slides.Bundle, list)) await ShowSlides(); });
        return Overlays.Download.Watch(Scenes, Stage!, list);
    }

    public async Task Announce(string message)
    {
        await Scenes.CloseLoding();
        await new ButtonAlert(message, "はじめる").Show(this);
    }

    public Task<bool> Download(long size)
    {
        Start(ShowSlides);
        return Overlays.Download.Run(Scenes, Stage!, size);
    }

    public bool TakeKey(Key key)
    {
        if (_slides is { } slides && key is Key.Left or Key.Right) Start(() => slides.Turn(key == Key.Left ? -1 : 1));
        return true;
    }

    private async Task<Clan> Choose(Clan first) => await new ClanChoice(canReject: false, first.Color).Show(this) ?? first;

    /// <summary>They wait until the account is made and their pictures have come.</summary>
    private async Task ShowSlides()
    {
        while (IsNew) await Stage!.Loop.NextFrame();
        if (_slides != null) return;
        _reason.Value = "";
        _slides = Add(new Slides()).At(1000, 20);
        Guide.Keys(new Hint("頁", Key.Left, Key.Right));
        await _slides.Show();
    }
}
