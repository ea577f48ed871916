namespace Screens.Market;

/// <summary>Where an opened pack's cards lie, in units of the upright screen around whose middle (360, 640) everything is placed.</summary>
/// <param name="Width">So much is seen from side to side.</param>
/// <param name="Front">Where a rare card rises before the player's eyes, and how wide it is then.</param>
/// <param name="NameY">Where a legend's name begins below it.</param>
internal sealed record OpeningRoom(float Zoom, float Width, Vector2[] Places, Vector2 Front, float FrontWidth, float NameY, float TitleY, float PromptY, float ButtonY)
{
    public static readonly OpeningRoom Upright =
        new(1, 720, [new(245, 400), new(474, 400), new(130, 748), new(360, 748), new(589, 748)], new(360, 470), 480, 868, 122, 1016, 1084);

    public static readonly OpeningRoom Wide =
        new(1.25f, 1536, [.. Enumerable.Range(-2, 5).Select(i => new Vector2(360 + i * 268, 590))], new(360, 530), 330, 784, 300, 836, 920);
}
