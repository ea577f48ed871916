namespace Battle.View;

/// <summary>A side's formation. The other side's stays unknown until it has been used.</summary>
internal sealed class FormationIcon : Node
{
    private readonly BattlePlayer _side;
    private readonly Sprite _icon, _mark;

    public FormationIcon(BattlePlayer side, float size)
    {
        _side = side;
        Size = new(size);
        _icon = Add(new Sprite(size, size));
        _mark = Add(new Sprite("stamp_use", size * 0.62f, size * 0.62f)).Centre(size * 0.72f, size * 0.72f).Hidden();
    }

    /// <summary>To be placed beside the icon.</summary>
    public Text Name { get; } = new("", 25);

    public static string Icon(JinkeiType? formation) => formation is { } known ? $"form{(char)('A' + (int)known)}_icon" : "form_unk_icon";

    /// <param name="chosen">What the person has chosen but the battle doesn't know yet.</param>
    public void Refresh(JinkeiType? chosen)
    {
        var isKnown = _side.UsedJinkei || _side.IsLocal && _side.Battle.CurrentPhase > BattlePhase.INIT_SET_TAISYO;
        var known = isKnown ? _side.JinkeiType : chosen;
        _icon.Name = Icon(known);
        _icon.Color = _side.UsedJinkei ? Palette.Faded : Color.White;
        _mark.Visible = _side is { IsLocal: true, UseJinkei: true, UsedJinkei: false };
        Name.Value = known is { } formation ? Config.jinkei[(int)formation] : "";
        Name.Color = _side.UsedJinkei ? Palette.Faded : Palette.Paper;
    }
}
