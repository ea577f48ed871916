namespace Story;

/// <summary>What stands behind the words: a place, up to three people, and what happens to all of them.</summary>
public sealed class StoryStage : Node
{
    private const double FadeTime = 0.5;

    // How far up and down the ground goes, and how long its whole way is, in parts of the picture's height.
    private static readonly Dictionary<string, (float Limit, float Way)> Shakes = new()
    {
        ["1"] = (0.025f, 0.4f), ["2"] = (0.05f, 1), ["3"] = (0.075f, 1.8f),
    };

    private static readonly Dictionary<string, Color> Flashes = new() { ["4"] = Color.White, ["5"] = new(200, 20, 20) };

    private readonly Node _ground = new();
    private readonly Sprite _background = new(1440, 1440);
    private readonly Box _placeVeil = new(1440, 1440, Color.Black), _veil = new(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT, Color.Black);
    private readonly Dictionary<string, CharacterSlot> _people = new() { ["center"] = new(), ["left"] = new(), ["right"] = new() };
    private readonly Sprite _captionBand = new("shadow", 480, 110), _titleBand = new("story_title");
    private readonly Text _caption = new("", 32), _title = new("", 80, new(255, 223, 160)) { Face = Face.Brush, Fit = 540, StrokeWidth = 3 };

    public StoryStage()
    {
        Size = new(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT);
        Add(_ground);
        _ground.Add(_background).At(-360, -325);
        _ground.Add(_placeVeil).At(-360, -325).Faded(0);
        // The words stand in the dark, whatever the place.
        _ground.Add(new Box(1440, 300, new(Palette.Ink, 0)) { Bottom = Palette.Ink }).At(-360, 660);
        _ground.Add(new Box(1440, 500, Palette.Ink)).At(-360, 960);
        foreach (var person in _people.Values) _ground.Add(person);
        Add(_captionBand).Centre(360, 84).Faded(0).Add(_caption).Centre(240, 55);
        Add(_titleBand).Centre(360, 440).Faded(0).Add(_title).Centre(350, 108);
        Add(_veil).Faded(0);
    }

    public CharacterSlot? Find(string slot) => _people.GetValueOrDefault(slot.ToLowerInvariant());

    /// <summary>Who speaks stands in the light; the player's own words are those of the lord.</summary>
    public void Light(string speaker)
    {
        foreach (var person in _people.Values) person.IsDimmed = person.ChrName != speaker && !(person.ChrName == "殿" && speaker == "あなた");
    }

    public void HideAll(double seconds)
    {
        foreach (var person in _people.Values) person.Hide(seconds);
    }

    /// <summary>Another place, or none.</summary>
    public async Task ShowBackground(string? picture)
    {
        _background.Image = picture == null ? null : await OrNothing(this, Stage!.Textures.LoadTexture2D("resources", $"Adventure/{picture}"));
    }

    /// <summary>A picture that doesn't come leaves its place empty, and the story goes on.</summary>
    internal static async Task<Image?> OrNothing(Node asker, Task<Image> coming)
    {
        try
        {
            return await coming;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            asker.Stage?.Session.Log.Error("Story", error);
            return null;
        }
    }

    /// <summary>Where and when all this happens, at the top.</summary>
    public void Caption(string text)
    {
        if (text != "")
        {
            _caption.Value = text;
            _captionBand.Size = new(_caption.Width + 160, 110);
            _caption.Centre(_captionBand.Width / 2, 55);
            _captionBand.Alpha = 0;
        }
        _ = _captionBand.FadeTo(text == "" ? 0 : 1, FadeTime);
    }

    public Task Title(string text)
    {
        if (text == "") return _titleBand.FadeTo(0, FadeTime);
        (_title.Value, _titleBand.Alpha) = (text, 0);
        return _titleBand.FadeTo(1, FadeTime);
    }

    /// <summary>Darkens the place alone or everything, or lets it be seen again.</summary>
    public Task Veil(bool placeOnly, float alpha) => (placeOnly ? _placeVeil : _veil).FadeTo(alpha, FadeTime, Eases.Linear);

    /// <summary>The ground shakes or the sky flashes. False for an effect that there isn't.</summary>
    public bool Effect(string number, double seconds)
    {
        if (Shakes.TryGetValue(number, out var shake)) Shake(shake.Limit * Height, shake.Way * Height, seconds);
        else if (Flashes.TryGetValue(number, out var color)) _ = Flash(color, seconds);
        else return false;
        return true;
    }

    private void Shake(float limit, float way, double seconds)
    {
        // Up first, then down through the middle, and so on.
        if (seconds > 0) _ = _ground.Animate(nameof(Shake), seconds, t =>
        {
            var turn = t < 1 ? way * t / limit % 4 : 0;
            _ground.Position = new(0, limit * (turn < 1 ? -turn : turn < 3 ? turn - 2 : 4 - turn));
        }, Eases.Linear);
    }

    private async Task Flash(Color color, double seconds)
    {
        if (seconds <= 0) return;
        var flash = Add(new Box(Width, Height, color));
        await flash.FadeTo(0, seconds, Eases.Linear);
        flash.Remove();
    }
}
