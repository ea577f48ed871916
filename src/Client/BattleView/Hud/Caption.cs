namespace Battle.View;

/// <summary>What the card or unit that was touched last can do; while a cell is held, what its ground does.</summary>
internal sealed class Caption : Node
{
    private readonly Text _name = new("", 25, Palette.Gold) { Fit = 250 }, _effect = new("", 25) { Fit = 420 };
    private readonly Text _unit = new("", 19) { Fit = 250 };

    public Caption()
    {
        Size = new(Config.SCREEN_WIDTH, 58);
        Add(new Sprite("bar", Width, Height));
        Add(_name).At(24, Height / 2, 0, 0.5f);
        Add(_unit).At(24, 15, 0, 0.5f);
        Add(_effect).At(Width - 24, Height / 2, 1, 0.5f);
    }

    public void Show(CardInfoItems info)
    {
        var isBusyo = info.Card.type == Config.CardType.BUSYO;
        Show(!isBusyo ? info.Card.name : info.IsSkillActive ? info.Heading : "特技なし", info.IsSkillActive ? info.DescriptionSimple : "");
    }

    /// <summary>The card of a unit on the board isn't to be seen: so who it is and how far it acts is told, too.</summary>
    public void ShowUnit(CardInfoItems info)
    {
        Show(info);
        var unit = $"{info.Card.name}　動{info.Action}";
        if (_name.Value == info.Card.name) _name.Value = unit; // without a skill there is nothing else to call it
        else (_unit.Value, _name.Position) = (unit, new(24, 39));
    }

    public void Show(string name, string effect)
    {
        (_name.Value, _effect.Value, _unit.Value) = (name, effect.ReplaceLineEndings("　"), "");
        _name.Position = new(24, Height / 2);
    }
}
