namespace Ui;

/// <summary>All loudnesses, one row below the other.</summary>
public sealed class SoundSetting : Node
{
    private const float Step = 216;

    public SoundSetting(Volumes volumes)
    {
        Rows = [.. Volumes.All.Select((volume, i) => Add(new VolumeRow(volumes, volume)).At(0, i * Step))];
        Size = new(Row.StandardWidth, (Rows.Count - 1) * Step + Rows[0].Height);
    }

    public IReadOnlyList<Row> Rows { get; }
}
