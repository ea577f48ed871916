namespace Battle.View;

/// <summary>A card that is lost: it turns grey, breaks and falls apart.</summary>
internal sealed class BrokenCard : Node
{
    private readonly Sprite _left, _right, _colors;

    /// <summary>Takes the place of a card that lies on the table.</summary>
    /// <param name="sharpness">Pixels for each of the card's units.</param>
    public BrokenCard(Node card, float sharpness)
    {
        (Size, Position, Origin, Rotation, Scale) = (card.Size, card.Position, card.Origin, card.Rotation, card.Scale);
        var picture = card.Picture(sharpness);
        card.Parent?.Add(this);
        card.Remove();
        _left = AddHalf(isLeft: true);
        _right = AddHalf(isLeft: false);
        _colors = Add(new Sprite(picture)).Sized(Width, Height);

        // As a picture of its own, so that it can lean without showing the rows that it is cut into.
        Sprite AddHalf(bool isLeft)
        {
            var half = Add(new Half(picture, Size, isLeft));
            var sprite = Add(new Sprite(half.Picture(sharpness)) { Pivot = new(0.5f, 1) }).Sized(Width, Height);
            half.Remove();
            return sprite;
        }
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
        foreach (var sprite in (Sprite[])[_left, _right, _colors]) sprite.Image?.Texture?.Dispose();
    }

    /// <summary>One side of the crack, without its colours.</summary>
    private sealed class Half : Node
    {
        private const float Row = 1;
        private static readonly float[] Crack = [0.55f, 0.45f, 0.57f, 0.41f, 0.52f, 0.43f, 0.56f, 0.47f];

        private readonly Image _picture;
        private readonly bool _isLeft;

        public Half(Image picture, Vector2 size, bool isLeft) => (_picture, _isLeft, Size) = (picture, isLeft, size);

        protected override void Draw(Canvas canvas)
        {
            if (_picture.Texture == null) return;
            var scale = _picture.Size / Size;
            canvas.IsGrey = true;
            for (var y = 0f; y < Height; y += Row)
            {
                var crack = CrackAt(y / Height) * Width;
                var (from, to) = _isLeft ? (0, crack) : (crack, Width);
                var row = Math.Min(Row, Height - y);
                canvas.Draw(_picture, new(from, y, to - from, row), new(new Vector2(from, y) * scale, new Vector2(to - from, row) * scale), Color);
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
