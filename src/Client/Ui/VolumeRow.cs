namespace Ui;

/// <summary>A loudness with its slider, and buttons for a tenth more or less.</summary>
public sealed class VolumeRow : Row
{
    private const float Step = 0.1f;
    private const double StepTime = 0.1;

    private readonly Volumes _volumes;
    private readonly Volume _volume;
    private readonly Slider _slider;
    private readonly Text _number = new("", 46, Palette.Ink) { StrokeWidth = 1, StrokeColor = Palette.Ink };

    public VolumeRow(Volumes volumes, Volume volume) : base(height: 200)
    {
        (_volumes, _volume) = (volumes, volume);
        Show(new Sprite(volume.Sign));
        Add(new Text(volume.Name, 46, Palette.Ink) { Face = Engine.Face.Brush }).At(PaperLeft, 52, 0, 0.5f);
        Add(_number).At(638, 52, 1, 0.5f);
        _slider = Add(new Slider(300, volumes[volume], Set) { Settled = () => _ = volumes.Save() }).At(240, 104);
        Add(new CustomButton("－", () => Move(-Step), "button", 80, 80)).At(PaperLeft - 4, 98);
        Add(new CustomButton("＋", () => Move(Step), "button", 80, 80)).At(568, 98);
        if (volume == Volumes.Voice) Add(new CustomButton("試しに聞く", volumes.PlaySample, "button", 208, 64)).At(340, 20);
        Set(volumes[volume]);
    }

    private void Set(float value)
    {
        _volumes[_volume] = value;
        _number.Value = $"{MathF.Round(value * 10)}";
    }

    private async Task Move(float by)
    {
        var (from, to) = (_slider.Value, Math.Clamp(_slider.Value + by, 0, 1));
        await _slider.Animate(nameof(Move), StepTime, t => _slider.Value = from + (to - from) * t);
        Set(to);
        _ = _volumes.Save();
    }
}
