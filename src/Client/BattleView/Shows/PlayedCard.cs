namespace Battle.View;

/// <summary>A card that is laid open in the middle of the screen.</summary>
internal sealed class PlayedCard : Node
{
    public const float CardWidth = 400;
    public static readonly Vector2 Place = new(360, 480);

    private readonly CardInfo _card = new(CardWidth);
    private readonly bool _isMine;

    public PlayedCard(CardInfoItems card, bool isMine)
    {
        _isMine = isMine;
        Size = _card.Size;
        Add(_card).SetCard(card);
        this.Centre(Place.X, Place.Y);
    }

    /// <summary>Mine comes from below, his from above.</summary>
    public Task Fly(double seconds)
    {
        this.Centre(Place.X, Place.Y + (_isMine ? 1280 : -1280));
        return this.MoveTo(Place.X, Place.Y, seconds, t => 1 - MathF.Pow(1 - t, 3));
    }

    /// <summary>Its picture spreads and is gone.</summary>
    public Task Glow()
    {
        var ghost = Parent!.Add(new Ghost(_card)).Centre(Position.X, Position.Y).Faded(0.5f);
        _ = ghost.ScaleTo(1.8f, 0.5);
        return ghost.Vanish(0.5);
    }

    /// <summary>
    /// Leaves the hand, flies over the card that it answers, twice as large as that, and slams down on it, askew.
    /// </summary>
    public async Task Throw(Vector2 from, float degrees, Vector2 to)
    {
        this.Centre(from.X, from.Y);
        Scale = new(0.33f);
        _ = this.RotateTo(_isMine ? 14 : -14, 0.5);
        _ = this.MoveTo(Place.X, Place.Y, 0.5);
        await this.ScaleTo(2, 0.5);
        _ = this.MoveTo(to.X, to.Y, 0.2, Eases.In);
        _ = this.RotateTo(degrees, 0.2, Eases.In);
        await this.ScaleTo(0.95f, 0.2, Eases.In);
        var burst = Parent!.Add(new Sprite("burst_leaf", 860, 860)).Centre(Place.X, Place.Y);
        foreach (var card in Parent.Children.OfType<PlayedCard>().ToArray()) Parent.Add(card);
        burst.Scale = new(0.6f);
        _ = burst.ScaleTo(1, 0.08);
        _ = Fade(burst);
        await this.ScaleTo(1, 0.05);
    }

    private static async Task Fade(Node burst)
    {
        await burst.Later(2.2);
        await burst.Vanish(0.3);
    }

    /// <summary>Lights up; its effect begins.</summary>
    public async Task Flash()
    {
        // Beside the card, which may lie askew: pictures that are turned cost twice as much, and nobody sees it in a light.
        var light = Parent!.Add(new Sprite("flash", Width * 1.7f, Height * 1.7f)).Centre(Position.X, Position.Y).Faded(0);
        await light.FadeTo(1, 0.3);
        light.Remove();
    }

    /// <summary>A shadow runs over it three times: it does harm to its own side now.</summary>
    public async Task Weaken(Func<double, Task> wait)
    {
        var window = Add(new Node { Clip = true }).Sized(Width, Height);
        for (var i = 0; i < 3; i++)
        {
            var shade = window.Add(new Sprite("debuff", Width, Height)).Faded(0.8f);
            _ = shade.MoveTo(0, 350, 0.5, Eases.Linear);
            _ = shade.Vanish(0.4);
            await wait(0.5);
        }
        window.Remove();
    }

    public BrokenCard Break() => new(this, CardInfo.FaceSize.X / CardWidth);

    /// <summary>A card as one picture: to see through each of its pieces would be dear, and ugly.</summary>
    private sealed class Ghost : Sprite
    {
        public Ghost(CardInfo card) : base(card.Picture(CardInfo.FaceSize.X / CardWidth)) => Size = card.Size;

        protected override void Left() => Image?.Texture?.Dispose();
    }
}
