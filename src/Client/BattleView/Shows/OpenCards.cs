namespace Battle.View;

/// <summary>
/// Where cards are laid open: the card that acts, those that answer it, and the words that tell what each does.
/// While the player thinks about his answer, the cards lie small above the board.
/// </summary>
internal sealed class OpenCards : Node
{
    private readonly Box _veil;
    private readonly Node _cards = new(), _words = new();

    public OpenCards()
    {
        Size = new(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT);
        _veil = Add(new Box(Width, Height, new Color(Palette.Ink, 184))).Faded(0);
        Add(_cards).Sized(Width, Height);
        Add(_words).Sized(Width, Height);
    }

    public IEnumerable<PlayedCard> Cards => _cards.Children.OfType<PlayedCard>();

    /// <summary>A card flies in and lands.</summary>
    public Task Play(PlayedCard card, double seconds)
    {
        _ = _veil.FadeTo(1, 0.4);
        return _cards.Add(card).Fly(seconds);
    }

    /// <summary>A card is thrown onto the others.</summary>
    public async Task Answer(PlayedCard card, Vector2 from, Random random)
    {
        _ = _veil.FadeTo(1, 0.3);
        await Rest(isSmall: false);
        var number = Cards.Count();
        var to = PlayedCard.Place + new Vector2(-90 + 45 * (number % 4), 85 - 20 * (number % 3)) + new Vector2(random.Next(-8, 9), random.Next(-8, 9));
        await _cards.Add(card).Throw(from, random.Next(-15, 15), to);
        _ = _cards.Shake(14, 0.3);
    }

    /// <summary>Writes the card's name, or whatever stands in its place.</summary>
    public void Tell(Node name, Color ink)
    {
        _words.Alpha = 1;
        var ribbon = _words.Add(new Ribbon(ink, 200)).Centre(360, 936);
        _ = ribbon.Open(0.3);
        ribbon.Add(name).Centre(360, 100);
    }

    /// <summary>Writes below it what the card does.</summary>
    public void Tell(string text)
    {
        var ribbon = _words.Add(new Ribbon(Palette.Ink, 120)).Centre(360, 1098);
        _ = ribbon.Open(0.25);
        var line = ribbon.Add(new Text(text, 40) { Wrap = 660, Align = 0.5f }).Centre(360, 60).Faded(0);
        if (line.Height > 60) line.FontSize = 32;
        _ = line.FadeTo(1, 0.3);
    }

    public async Task Hush()
    {
        await _words.FadeTo(0, 0.3);
        _words.Clear();
    }

    /// <summary>Makes room for a look at the board, or lies large again.</summary>
    public Task Rest(bool isSmall)
    {
        var scale = isSmall ? 0.3f : 1;
        if (_cards.Scale.X == scale) return Task.CompletedTask;
        _cards.Pivot = new(0.5f, 0.375f);
        _ = _veil.FadeTo(isSmall ? 0 : 1, 0.25);
        return Task.WhenAll(_cards.ScaleTo(scale, 0.25), _cards.MoveTo(0, isSmall ? -384 : 0, 0.25));
    }

    /// <summary>The local person is asked to answer the card that this side has just played: then he needs to see the board.</summary>
    public Task MakeRoom(Battle battle, BattlePlayer side) =>
        !side.IsLocal && battle.Player.IsAskedForHankei ? Rest(isSmall: true) : Task.CompletedTask;

    /// <summary>Everything goes.</summary>
    public Task Close() => this.Vanish(0.3);
}
