using Screens.Decks;

namespace Screens.Versus;

/// <summary>A deck as it goes to battle: its leader, its name and what it holds.</summary>
public sealed class DeckPlaque : Node
{
    /// <summary>Signs of generals, messengers and stratagems, and where they stand. There are the most generals.</summary>
    private static readonly (string Sign, float X)[] Kinds = [("soldier_feudalluck", 242), ("card-icon_denrei", 354), ("card-icon_keiryaku", 442)];

    private readonly Sprite _face = new("deck_plaque_white", 520, 288), _general = new(176, 258) { Cover = true, Keep = new(0.5f, 0.2f) }, _number = new("deck_edit_1", 56, 56);
    private readonly Text _name = new("", 34, Palette.Ink) { StrokeWidth = 1, StrokeColor = Palette.Ink, Fit = 208 };
    private readonly Text _leader = new("", 26, Palette.Note) { Fit = 280 };
    private readonly Text[] _kinds, _rarities;
    private readonly Node _lock;

    public DeckPlaque()
    {
        Size = new(520, 288);
        Add(_face);
        Add(_general).At(12, 12);
        Add(_number).At(218, 24);
        Add(_name).At(288, 52, 0, 0.5f);
        Add(_leader).At(220, 110, 0, 0.5f);
        Add(new Box(276, 2, Palette.Gold)).At(220, 140);
        _kinds = [.. Kinds.Select(kind =>
        {
            Add(new Sprite(kind.Sign, 44, 44)).Centre(kind.X, 182);
            return Number(kind.X + 27, 182, 34);
        })];
        _rarities = [.. RarityCounts.Rarities.Select((_, i) =>
        {
            Add(new Sprite($"rare_{4 - i}", 24, 28)).Centre(234 + i * 70, 240);
            return Number(250 + i * 70, 241, 28);
        })];
        _lock = Add(new Sprite("row_cover", 520, 288)).Hidden();
        _lock.Add(new Sprite("lock", 84, 84)).Centre(100, 138);
        _lock.Add(new Sprite("purse", 272, 60)).Centre(360, 140).Add(new Text("禁止カードあり", 28, Palette.PaleGold)).Centre(136, 28);
    }

    /// <param name="isOnline">A deck with cards that are not allowed online is locked.</param>
    public void Show(DeckItemData? deck, bool isOnline = false)
    {
        Visible = deck?.Deck is not null;
        if (deck?.Deck is not { } content) return;
        _face.Name = Icon.GetColored("deck_plaque", content.mg_card_color_id);
        _number.Name = Icon.GetDeckNumber(deck.Number, false);
        (_name.Value, _leader.Value) = (content.name, $"大将　{deck.General?.name}");
        foreach (var (text, count) in _kinds.Zip(deck.Kinds).Concat(_rarities.Zip(deck.RarityNumbers))) text.Value = $"{count}";
        _lock.Visible = isOnline && deck.IsBanCard;
        if (deck.General is { } general && Stage is not null) _ = _general.Show(general.GetSprite(Stage.Textures));
    }

    private Text Number(float x, float y, float size) => Add(new Text("", size, Palette.Ink) { StrokeWidth = 0.7f, StrokeColor = Palette.Ink }).At(x, y, 0, 0.5f);
}

/// <summary>The chosen deck between two arrows that lead to the others.</summary>
public sealed class DeckChooser : Node
{
    private readonly DeckChoice _choice;
    private readonly DeckPlaque _plaque = new();
    private readonly CustomButton[] _arrows;
    private readonly bool _isOnline;

    public DeckChooser(DeckChoice choice, bool isOnline = false)
    {
        (_choice, _isOnline) = (choice, isOnline);
        Size = new(Config.SCREEN_WIDTH, 288);
        Add(_plaque).At(100, 0);
        _arrows = [Add(CustomButton.Picture("arrow_left", () => choice.Turn(-1))).Centre(52, 140), Add(CustomButton.Picture("arrow_right", () => choice.Turn(1))).Centre(668, 140)];
        choice.Changed += Update;
    }

    /// <summary>The arrows go when the deck is settled.</summary>
    public bool CanTurn
    {
        set
        {
            foreach (var arrow in _arrows) arrow.Visible = value;
        }
    }

    protected override void Entered() => Update();

    private void Update() => _plaque.Show(_choice.Current, _isOnline);
}
