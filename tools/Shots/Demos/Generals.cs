using Engine;
using Overlays;
using Ui;

namespace Shots;

internal static class Generals
{
    /// <summary>The loading overlay with a general.</summary>
    [Demo]
    internal static async Task General(App app)
    {
        await Delivery.Show(app, "Basics");
        await app.Scenes.ShowLoading();
        var overlay = (Loading)app.Stage.Scenes.Single(scene => scene is Loading);
        _ = overlay.ShowProfile(Delivery.Cards(overlay).Find(card => card.card_number == "GR-18"));
    }
}
