namespace Battle.View;

/// <summary>A page that explains the battle; it stays until it is tapped. One that hasn't come keeps nobody waiting.</summary>
internal sealed class ShowTutorialPage : Show<TutorialPage>
{
    protected override async Task Play(TutorialPage shown)
    {
        var picture = await Table.Stage!.Textures.LoadTexture2D("tutorialbattle", Path.GetFileName(shown.Picture));
        var page = Table.Front.Add(new Sprite(picture) { Touch = new() }).Sized(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT).Faded(0);
        await page.FadeTo(1, 0.2);
        // The second tap of a double tap must not turn a page that nobody has read.
        await page.Later(1);
        await Table.Haste.Pressed();
        Sound.PlaySE(Config.SE.OK);
        _ = Leave(page);
    }

    /// <summary>The next page, if there is one, covers this one first.</summary>
    private static async Task Leave(Node page)
    {
        await page.Later(0.2);
        await page.Vanish(0.2);
    }
}
