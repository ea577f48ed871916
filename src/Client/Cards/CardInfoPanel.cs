namespace Cards;

/// <summary>A strip that tells in a line or two what the card that was touched last can do.</summary>
internal sealed class CardInfoPanel : Node
{
    private const float CardWidth = 70;

    private readonly CardInfo _card = new(CardWidth);
    private readonly Text _name = new("", 26, Palette.Paper), _skill = new("", 24, Palette.Gold), _text = new("", 22, Palette.Paper);
    private readonly Text _hint;
    private readonly Node _content = new() { Visible = false };

    public CardInfoPanel(float width, float height, string hint)
    {
        Size = new(width, height);
        _card.SetFontScale(1.2f);
        Add(new Sprite("panel_dark", width, height));
        _hint = Add(new Text(hint, 24, Palette.Faded) { Fit = width - 80 }).Centre(width / 2, height / 2);
        Add(_content);
        _content.Add(_card).At(28, height / 2, 0, 0.5f);
        _content.Add(_name).At(116, 18);
        _content.Add(_skill).At(width - 30, 20, 1, 0);
        _content.Add(_text).At(116, 56);
        _text.Wrap = width - 146;
    }

    public void SetCard(CardInfoItems info)
    {
        _card.SetCard(info);
        (_name.Value, _skill.Value, _text.Value, _text.FontSize) = (info.Card.name, info.Skill, info.DescriptionSimple, 22);
        while (_text.Height > Height - 70 && _text.FontSize > 14) _text.FontSize--;
        _hint.Visible = false;
        if (!_content.Visible) _ = _content.ShowAnimation(0.2);
    }

    public void Reset() => (_hint.Visible, _content.Visible) = (true, false);
}
