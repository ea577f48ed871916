/*
 * Lays a fill over a bar of equal size; the fill itself holds the value.
 */
namespace Ui;

/// <summary>How far something has come, from 0 to 1.</summary>
public sealed class Gauge : Node
{
    private readonly Sprite _fill;

    public Gauge(float width, float value = 0, float height = 20)
    {
        Size = new(width, height);
        Add(new Sprite("gauge", width, height));
        _fill = Add(new Sprite("gauge_fill", width, height));
        Value = value;
    }

    /// <summary>
    /// 1.3 becomes 1, but NaN and either infinity become 0.
    /// </summary>
    public float Value { get => _fill.Filled; set => _fill.Filled = float.IsFinite(value) ? Math.Clamp(value, 0, 1) : 0; }
}
