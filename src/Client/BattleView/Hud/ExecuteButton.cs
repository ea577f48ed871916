namespace Battle.View;

/// <summary>Carries out what has been chosen. It glows while there is something to carry out.</summary>
internal sealed class ExecuteButton : Node
{
    private readonly Sprite _glow = new("execute_glow"), _face = new("execute_off");

    public ExecuteButton(Action press)
    {
        Size = new(264, 78);
        Add(_glow).Centre(132, 39).Hidden();
        Add(_face);
        this.OnTap(press);
        Touch!.Press = down => Scale = new(down && IsOn ? 0.95f : 1);
    }

    public bool IsOn
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            _face.Name = value ? "execute" : "execute_off";
            _glow.Visible = value;
            if (value) _glow.Blink(0.45f, 1, 0.9);
            else _glow.StopMotions();
        }
    }
}
