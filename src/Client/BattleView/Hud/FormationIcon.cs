namespace Battle.View;

/// <summary>A side's formation. The other side's stays unknown until it has been used.</summary>
internal sealed class FormationIcon : Node
{
    private readonly BattlePlayer _side;
    private readonly Sprite _icon, _mark;
    private readonly Text _name = new("", 25), _hint = new("", 19, Palette.Gold);

    public FormationIcon(BattlePlayer side, float size)
    {
        _side = side;
        Size = new(size);
        _icon = Add(new Sprite(size, size));
        _mark = Add(new Sprite("stamp_use", size * 0.62f, size * 0.62f)).Centre(size * 0.72f, size * 0.72f).Hidden();
        Label.Add(_name);
        Label.Add(_hint).At(0, 18, 0, 0.5f);
    }

    /// <summary>Its name and what a tap does, to be placed beside the icon.</summary>
    public Node Label { get; } = new();

    public static string Icon(JinkeiType? formation) => formation is { } known ? $"form{(char)('A' + (int)known)}_icon" : "form_unk_icon";

    /// <param name="chosen">What the person has chosen but the battle doesn't know yet.</param>
    /// <param name="canUse">The person may have it used in this turn.</param>
    public void Refresh(JinkeiType? chosen = null, bool canUse = false)
    {
        var isKnown = _side.UsedJinkei || _side.IsLocal && _side.Battle.CurrentPhase > BattlePhase.INIT_SET_TAISYO;
        var known = isKnown ? _side.JinkeiType : chosen;
        _icon.Name = Icon(known);
        _icon.Color = _side.UsedJinkei ? Palette.Faded : Color.White;
        _mark.Visible = _side is { IsLocal: true, UseJinkei: true, UsedJinkei: false };
        _name.Value = known is { } formation ? Config.jinkei[(int)formation] : "";
        _name.Color = _side.UsedJinkei ? Palette.Faded : Palette.Paper;
        _hint.Value = !canUse || _side.UsedJinkei ? "" : _side.UseJinkei ? "この巡に発動" : "タップで発動";
        _name.At(0, _hint.Value == "" ? 0 : -12, 0, 0.5f);
    }
}
