namespace Screens.Decks;

/// <summary>A deck as it lies in its place: leader, name and what it holds. Or the empty place, or one that is still locked.</summary>
public sealed class DeckItem : Node
{
    private readonly Sprite _face = new("deck_edit_unused"), _general = new(108, 140) { Cover = true, Keep = new(0.5f, 0.2f) }, _number = new("deck_edit_1", 42, 42);
    private readonly Node _content = new(), _empty = new(), _lock = new();
    private readonly Sprite _sign = new("plus");
    private readonly Text _hint = new("", 26), _name = new("", 28) { Fit = 178, StrokeWidth = 2 };
    private readonly Text[] _kinds, _rarities;
    private readonly Sprite _edit;
    private TextField? _input;

    public DeckItem()
    {
        Size = new(328, 160);
        Add(_face);
        Add(_content);
        _content.Add(_general).At(8, 8);
        _content.Add(_name).At(132, 31, 0, 0.5f);
        _kinds = [.. CardLists.Kinds.Select((kind, i) =>
        {
            var x = i == 0 ? 132 : 140 + i * 62;
            _content.Add(new Text(kind[..1], 24, Palette.Note)).At(x, 86, 0, 0.5f);
            return Number(x + 26, 86);
        })];
        _rarities = [.. RarityCounts.Rarities.Select((_, i) =>
        {
            _content.Add(new Sprite($"rare_{4 - i}", 19, 22)).Centre(140 + i * 43, 125);
            return Number(151 + i * 43, 126);
        })];
        Add(_empty);
        _empty.Add(_sign).Centre(164, 62);
        _empty.Add(_hint).Centre(164, 112);
        Add(_lock).Hidden();
        _lock.Add(new Sprite("row_cover", 328, 160));
        _lock.Add(new Sprite("lock")).Centre(62, 80);
        Add(_number).At(-4, -4);
        _edit = Add(new Sprite("row_ready", 328, 160)).Hidden();
    }

    public DeckItemData? Data { get; private set; }

    /// <summary>The frame of the deck that the player is busy with.</summary>
    public bool IsEdit { set => _edit.Visible = value; }

    /// <summary>Greys what can't be taken now.</summary>
    public bool IsCovered { set => Alpha = value ? 0.45f : 1; }

    public void SetDeck(DeckItemData data)
    {
        Data = data;
        var deck = data.Deck;
        _number.Name = Icon.GetDeckNumber(data.Number, deck is null);
        (_content.Visible, _empty.Visible, _lock.Visible) = (deck is not null, deck is null, deck is not null && data.IsLock);
        if (deck is null)
        {
            _face.Name = data.IsLock ? "deck_edit_lock" : "deck_edit_unused";
            _sign.Name = data.IsLock ? "lock" : "plus";
            (_hint.Value, _hint.Color) = data.IsLock ? ("開墾で増える", Palette.Faded) : ("新しく組む", Palette.Paper);
            return;
        }
        _face.Name = Icon.GetColored("deck_edit", deck.mg_card_color_id);
        _name.Value = deck.name;
        foreach (var (text, count) in _kinds.Zip(data.Kinds).Concat(_rarities.Zip(data.RarityNumbers))) text.Value = $"{count}";
        if (Stage is not null) ShowGeneral();
    }

    /// <summary>Lets the player write over the deck's name.</summary>
    public void Write(Action<string> written)
    {
        if (_input is not null || Data?.Deck is not { } deck) return;
        var input = _input = Add(new TextField(204, 54) { Value = deck.name, MaxLength = DeckListModel.LongestName }).At(120, 4);
        input.Ended += () =>
        {
            _input = null;
            input.Remove();
            written(input.Value);
        };
        input.Focus();
    }

    protected override void Entered() => ShowGeneral();

    private void ShowGeneral()
    {
        if (Data?.General is { } general) _ = _general.Show(general.GetSprite(Stage!.Textures));
    }

    private Text Number(float x, float y) => _content.Add(new Text("", 26, Palette.Ink) { StrokeWidth = 1, StrokeColor = Palette.Ink }).At(x, y, 0, 0.5f);
}
