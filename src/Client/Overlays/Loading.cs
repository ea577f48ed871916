using Model;

namespace Overlays;

/// <summary>Covers a screen that still prepares itself, and tells of a general meanwhile.</summary>
[Scene(SceneName.LOADING)]
public sealed class Loading : Scene
{
    /// <summary>A picture that takes longer would come when the player is about to leave.</summary>
    private const double PictureTime = 0.5;

    public Loading() => (Layer, FillsWindow) = (100, true);

    public override Task Load()
    {
        Add(new Box(Width, Height, Palette.Ink) { Bottom = new(0x2a, 0x1d, 0x18) });
        var x = IsWide ? Width - 170 : Width / 2;
        Add(new Crest()).Centre(x, Height - 200).Scaled(0.6f);
        Add(new Text("読み込み中", 28, Palette.Gold)).Centre(x, Height - 115).Blink();
        Start(() => ShowProfile(Session.Services.MgCard.GetProfileBusyo()));
        return Task.CompletedTask;
    }

    /// <summary>Without a general, or without the picture in time, there is nothing to see.</summary>
    public async Task ShowProfile(MgCard? general)
    {
        if (general == null) return;
        var picture = general.GetViewerTexture(Stage!.Textures);
        await Task.WhenAny(picture, Delay(PictureTime));
        if (!picture.IsCompletedSuccessfully || Stage == null) return;

        // Picture and words lie one above the other, or side by side.
        var profile = Add(new Node()).Faded(0);
        var at = Size / 2 + (IsWide ? new Vector2(-330, 0) : new(0, -260));
        var words = Size / 2 + (IsWide ? new Vector2(280, -240) : new(0, 95));
        profile.Add(new Sprite("panel_dark", 500, 640)).Centre(at.X, at.Y);
        profile.Add(new Sprite(452, 592) { Image = await picture, Cover = true }).Centre(at.X, at.Y);
        profile.Add(new Text(general.name_furigana, 24, Palette.Gold)).Centre(words.X, words.Y);
        profile.Add(new Text(general.name, 60) { Face = Face.Brush, Fit = 600 }).Centre(words.X, words.Y + 50);
        profile.Add(new Text(general.profile, 26) { Wrap = 580 }).At(words.X, words.Y + 110, 0.5f, 0);
        await profile.FadeTo(1, 0.3);
    }
}
