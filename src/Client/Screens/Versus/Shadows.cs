using Model;

namespace Screens.Versus;

/// <summary>Unknown generals before the moon. While someone is looked for, others rise from the mist; who is found steps into the light.</summary>
public sealed class Shadows : Node
{
    private const double Apart = 1.5, RiseTime = 0.3;

    private static readonly Color Dark = new(0x1c, 0x18, 0x28);
    private static readonly (float X, float Width)[] Places = [(100, 400), (620, 400), (360, 640)];

    private readonly Sprite[] _figures;
    private readonly MgCard[] _generals;
    private int _next;
    private bool _isSearching;
    private Task _search = Task.CompletedTask;

    public Shadows(IEnumerable<MgCard> generals)
    {
        Size = new(Config.SCREEN_WIDTH, 560);
        Clip = true;
        _generals = [.. generals];
        Add(new Sprite("moon")).Centre(360, 300);
        _figures = [.. Places.Select(place => Add(new Sprite(place.Width, place.Width * 9 / 8) { Color = Dark }).Centre(place.X, Middle(place.Width)))];
        Add(new Sprite("mist", Width, 180)).At(0, 360);
    }

    public bool IsSearching
    {
        set
        {
            if (_isSearching == value) return;
            _isSearching = value;
            // Who stops and goes on at once still has the last search: two would chase each other for ever.
            if (value && _search.IsCompleted) _search = Stage!.Run(Search);
        }
    }

    /// <summary>The opponent takes the middle.</summary>
    public async Task Find(MgCard? general)
    {
        IsSearching = false;
        if (general is null) return;
        await Rise(2, general);
        await _figures[2].TintTo(Color.White, 0.5);
    }

    protected override void Entered()
    {
        Stage!.Session.Random.Shuffle(_generals);
        for (var i = 0; i < _figures.Length && _generals.Length > 0; i++) Fill(i, Next());
    }

    private static float Middle(float width) => width > 400 ? 415 : 420;

    private MgCard Next() => _generals[_next++ % _generals.Length];

    private Task Fill(int place, MgCard general) => _figures[place].Show(general.GetCutinTexture(Stage!.Textures, left: true));

    private async Task Search()
    {
        for (var place = 2; _isSearching && _generals.Length > 0; place = (place + 1) % _figures.Length)
        {
            await this.Animate(nameof(Search), Apart, _ => { });
            if (_isSearching) await Rise(place, Next());
        }
    }

    private async Task Rise(int place, MgCard general)
    {
        var (figure, (x, width)) = (_figures[place], Places[place]);
        await figure.FadeTo(0, RiseTime);
        await Fill(place, general);
        figure.Color = Dark;
        figure.Position = new(x, Middle(width) + 60);
        _ = figure.MoveTo(x, Middle(width), RiseTime);
        await figure.FadeTo(1, RiseTime);
    }
}
