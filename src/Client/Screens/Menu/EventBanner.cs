namespace Screens.Menu;

/// <summary>The picture of the event that runs now. Hidden until it has come.</summary>
public sealed class EventBanner : Sprite
{
    private readonly string _banner;

    public EventBanner(string banner, float width, float height) : base(width, height) =>
        (_banner, Cover, Visible) = (banner, true, false);

    protected override void Entered()
    {
        if (_banner != "") _ = Stage!.Run(Find);
    }

    private async Task Find()
    {
        var stage = Stage!;
        var file = await stage.Session.Services.MgCampaign.LoadBanner(_banner);
        Image = await stage.Pictures.Read(() => file);
        await this.ShowAnimation(0.2);
    }
}
