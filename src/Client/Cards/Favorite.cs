namespace Cards;

/// <summary>The large picture of the player's favourite card. Hidden until it has come, and for good when it can't be had.</summary>
public sealed class Favorite : Sprite
{
    private readonly TaskCompletionSource _settled = new();

    public Favorite(float width, float height) : base(width, height) => (Cover, Visible) = (true, false);

    /// <summary>The card, once it is known.</summary>
    public Model.MgCard? Card { get; private set; }

    /// <summary>Ends when the picture has come or never will.</summary>
    public Task Settled => _settled.Task;

    protected override void Entered() => _ = Stage!.Run(async () =>
    {
        try
        {
            await Find(Stage!);
        }
        finally
        {
            _settled.TrySetResult();
        }
    });

    private async Task Find(Stage stage)
    {
        while (stage.Session.Handover.IsBoot) await stage.Loop.NextFrame();
        var services = stage.Session.Services;
        if (services.MgCard.GetMgCard(services.SaveData.Account.ug_root.favorite) is not { } card) return;
        Image = await card.GetViewerTexture(stage.Textures);
        Card = card;
        _ = this.ShowAnimation(0.3);
    }
}
