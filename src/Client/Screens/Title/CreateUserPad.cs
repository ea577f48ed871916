using Screens.Decks;

namespace Screens.Title;

/// <summary>A new player chooses his camp.</summary>
[Scene(SceneName.CREATE_USER, IsPad = true)]
public sealed class CreateUserPad() : EntranceScreen(Wide)
{
    private readonly Text _reason = new("", 36) { StrokeWidth = 2 };

    protected override IGreeting Greeting => new FirstCamp(this, Choose);

    public override Task Load()
    {
        WideScreen.LayOn(this, IsNew ? "初陣" : "支度", "wide_evening");
        Add(_reason).At(166, 200);
        return Task.CompletedTask;
    }

    public override bool TakeKey(Key key)
    {
        base.TakeKey(key);
        return true;
    }

    public override void Wait(string reason)
    {
        _reason.Value = reason.ReplaceLineEndings("");
        Start(Scenes.CloseLoading);
    }

    protected override void Place(Slides slides)
    {
        _reason.Value = "";
        // Beside the bar that shows how the pictures come.
        Add(slides).At(512, 20);
        Guide.Of(this).Keys(new Hint("頁", Key.Left, Key.Right));
    }

    private async Task<Clan> Choose(Clan first) => await new ClanChoice(canReject: false, first.Color).Show(this) ?? first;
}
