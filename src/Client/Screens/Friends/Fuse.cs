namespace Screens.Friends;

/// <summary>The time for an answer: a number, and a cord that burns down.</summary>
public sealed class Fuse : Node
{
    private const float Start = 118;
    private const int LastSeconds = 3;

    private readonly BitmapFont _number = new("", 76);
    private readonly Sprite _cord = new("fuse"), _spark = new("fuse_spark");

    public Fuse()
    {
        Size = new(598, 76);
        Add(_number).Centre(40, 38);
        Add(new Sprite("fuse_burnt")).At(Start, 22);
        Add(_cord).At(Start, 22);
        Add(_spark).Centre(Start, 38);
    }

    public void Burn(double seconds)
    {
        var end = Stage!.Now.TotalSeconds + seconds;
        this.EachFrame(nameof(Burn), _ =>
        {
            var left = Math.Max(0, end - Stage!.Now.TotalSeconds);
            Show((int)left);
            _cord.Filled = (float)(left / seconds);
            _spark.Position = new(Start + _cord.Width * _cord.Filled, _spark.Position.Y);
            _spark.Scale = new(1 + 0.12f * MathF.Sin((float)left * 23));
            _spark.Visible = left > 0;
            return left > 0;
        });
    }

    private void Show(int seconds)
    {
        if (_number.Value == $"{seconds}") return;
        _number.Value = $"{seconds}";
        if (seconds < LastSeconds) _ = _number.Scaled(1.3f).ScaleTo(1, 0.3);
    }
}
