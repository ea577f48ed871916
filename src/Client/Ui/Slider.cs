namespace Ui;

/// <summary>A value from 0 to 1, dragged, tapped or moved with the left and right keys.</summary>
public sealed class Slider : Node
{
    private readonly Sprite _fill, _knob;

    public Slider(float width, float value, Action<float> changed)
    {
        Size = new(width, 64);
        Add(new Sprite("gauge", width, 20)).Centre(width / 2, 32);
        _fill = Add(new Sprite("gauge_fill", width, 20)).Centre(width / 2, 32);
        _knob = Add(new Sprite("slider_knob"));
        Changed = changed;
        Touch = new()
        {
            Press = down => { if (down) Follow(Stage!.Input.Pointer(Scene!)); },
            DragStart = drag => Math.Abs(drag.Way.X) > Math.Abs(drag.Way.Y),
            Drag = drag => Follow(drag.Position),
            DragEnd = (_, _) => Settled?.Invoke(),
            Tap = () => { Settled?.Invoke(); return Task.CompletedTask; },
            Key = Step,
        };
        Value = value;
    }

    public float Value
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            _fill.Filled = field;
            _knob.Centre(field * Width, 32);
        }
    }

    /// <summary>Called for every little movement.</summary>
    public Action<float> Changed { get; }

    /// <summary>Called when the player has let go.</summary>
    public Action? Settled { get; init; }

    private void Follow(Vector2 point)
    {
        Value = FromScene(point).X / Width;
        Changed(Value);
    }

    private bool Step(Key key)
    {
        if (key is not (Key.Left or Key.Right)) return false;
        var before = Value;
        Value += key == Key.Left ? -0.1f : 0.1f;
        if (Value == before) return true;
        Changed(Value);
        Settled?.Invoke();
        return true;
    }
}
