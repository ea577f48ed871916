namespace Battle.View;

/// <summary>A side's formation. The other side's stays unknown until it has been used.</summary>
internal sealed class FormationIcon : Node
{
    private readonly BattlePlayer _side;
    private readonly Sprite _icon, _mark;
    private readonly Text _name = new("", 25), _hint = new("", 19, Palette.Gold), _effect = new("", 20) { Fit = 240 };
    private JinkeiType? _known;

    public FormationIcon(BattlePlayer side, float size)
    {
        _side = side;
        Size = new(size);
        _icon = Add(new Sprite(size, size));
        _mark = Add(new Sprite("stamp_use", size * 0.62f, size * 0.62f)).Centre(size * 0.72f, size * 0.72f).Hidden();
        Label.Add(_name);
        Label.Add(_hint).At(112, 22, 0, 0.5f);
        Label.Add(_effect).At(0, 54, 0, 0.5f);
    }

    /// <summary>Its name, what it does and what a tap does, to be placed beside the icon.</summary>
    public Node Label { get; } = new Node().Sized(250, 74);

    public static string Icon(JinkeiType? formation) => formation is { } known ? $"form{(char)('A' + (int)known)}_icon" : "form_unk_icon";

    /// <param name="chosen">What the person has chosen but the battle doesn't know yet.</param>
    /// <param name="canUse">The person may have it used in this turn.</param>
    public void Refresh(JinkeiType? chosen = null, bool canUse = false)
    {
        var isKnown = _side.UsedJinkei || _side.IsLocal && _side.Battle.CurrentPhase > BattlePhase.INIT_SET_TAISYO;
        _known = isKnown ? _side.JinkeiType : chosen;
        _icon.Name = Icon(_known);
        _icon.Color = _side.UsedJinkei ? Palette.Faded : Color.White;
        _mark.Visible = _side is { IsLocal: true, UseJinkei: true, UsedJinkei: false };
        _name.Value = _known is { } formation ? Config.jinkei[(int)formation] : "";
        _name.Color = _side.UsedJinkei ? Palette.Faded : Palette.Paper;
        _hint.Value = !canUse ? "" : _side.UseJinkei ? "実行で発動" : Stage!.Input.HasKeys ? "Yで発動" : "タップで発動";
        _effect.Value = _known is { } unused && !_side.UsedJinkei ? _side.Battle.Adjust.Tell(unused) : "";
        _name.At(0, _effect.Value == "" ? 37 : 22, 0, 0.5f);
    }

    /// <summary>What the local person knows of it.</summary>
    public void Tell(Caption caption)
    {
        if (_known is { } formation) caption.Show(Config.jinkei[(int)formation], _side.Battle.Adjust.Tell(formation));
        else caption.Show("敵の陣形", "発動されるまで分かりません");
    }
}
