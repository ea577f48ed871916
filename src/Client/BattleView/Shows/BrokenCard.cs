namespace Battle.View;

/// <summary>A card that is lost: it turns grey, breaks and falls apart.</summary>
internal sealed class BrokenCard : Node
{
    private readonly Image _picture, _halves;
    private readonly Sprite _left, _right, _colors;

    /// <summary>Takes the place of a card that lies on the table.</summary>
    /// <param name="sharpness">Pixels for each of the card's units.</param>
    public BrokenCard(Node card, float sharpness)
    {
        (Size, Position, Origin, Rotation, Scale) = (card.Size, card.Position, card.Origin, card.Rotation, card.Scale);
        _picture = card.Picture(sharpness);
        card.Parent?.Add(this);
        card.Remove();
        // As a picture of their own they can lean without showing the rows that they are cut into.
        var halves = Add(new Halves(_picture, Size));
        _halves = halves.Picture(sharpness);
        halves.Remove();
        _left = AddHalf(0);
        _right = AddHalf(_halves.Size.X / 2);
        _colors = Add(new Sprite(_picture)).Sized(Width, Height);

        Sprite AddHalf(float from) =>
            Add(new Sprite(_halves.Part(new(from, 0, _halves.Size.X / 2, _halves.Size.Y))) { Pivot = new(0.5f, 1) }).Sized(Width, Height);
    }

    public Task Grey() => _colors.FadeTo(0, 0.3);

    /// <summary>The halves lean away from each other.</summary>
    public Task Break(float degrees = 7, double seconds = 0.25)
    {
        _colors.Remove();
        return Task.WhenAll(
            _left.RotateTo(-degrees, seconds), _left.MoveTo(-Width * degrees / 200, Height * 0.02f, seconds),
            _right.RotateTo(degrees, seconds), _right.MoveTo(Width * degrees / 200, Height * 0.05f, seconds));
    }

    /// <summary>Falls off the table.</summary>
    public async Task Fall()
    {
        await Task.WhenAll(Break(16, 0.4), this.MoveTo(Position.X, Position.Y + 160, 0.4, Eases.In), this.FadeTo(0, 0.4, Eases.In));
        Remove();
    }

    protected override void Left()
    {
        _picture.Texture?.Dispose();
        _halves.Texture?.Dispose();
    }

    /// <summary>Both sides of the crack, without their colours, each in a card's room of its own.</summary>
    private sealed class Halves : Node
    {
        private const float Row = 1;
        private static readonly float[] Crack = [0.55f, 0.45f, 0.57f, 0.41f, 0.52f, 0.43f, 0.56f, 0.47f];

        private readonly Image _picture;
        private readonly Vector2 _card;

        public Halves(Image picture, Vector2 card) => (_picture, _card, Size) = (picture, card, card with { X = card.X * 2 });

        protected override void Draw(Canvas canvas)
        {
            if (_picture.Texture == null) return;
            var scale = _picture.Size / _card;
            canvas.IsGrey = true;
            for (var y = 0f; y < Height; y += Row)
            {
                var (crack, row) = (CrackAt(y / Height) * _card.X, Math.Min(Row, Height - y));
                Piece(0, crack, 0);
                Piece(crack, _card.X, _card.X);

                void Piece(float from, float to, float room) =>
                    canvas.Draw(_picture, new(room + from, y, to - from, row), new(new Vector2(from, y) * scale, new Vector2(to - from, row) * scale), Color);
            }
            canvas.IsGrey = false;
        }

        private static float CrackAt(float height)
        {
            var at = height * (Crack.Length - 1);
            var i = Math.Min((int)at, Crack.Length - 2);
            return float.Lerp(Crack[i], Crack[i + 1], at - i);
        }
    }
}
