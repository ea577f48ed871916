namespace Cards;

/// <summary>The large picture of the player's favourite card. Hidden until it has come.</summary>
public sealed class Favorite : Sprite
{
    public Favorite(float width, float height) : base(width, height) => (Cover, Visible) = (true, false);

    protected override void Entered()
    {
        var stage = Stage!;
        _ = stage.Run(async () =>
        {
            while (stage.Session.StaticVars.IsBoot) await stage.Loop.NextFrame();
            var services = stage.Session.Services;
            if (services.MgCard.GetMgCard(services.SaveData.Account.ug_root.favorite) is not { } card) return;
            await Show(card.GetViewerTexture(stage.Textures));
            _ = this.ShowAnimation(0.3);
        });
    }
}
