using Model;

namespace Cards;

/// <summary>The picked cards as name plates side by side: thirty can be read at once. That of the card under the cursor rises.</summary>
public sealed class PlateTray : Sprite
{
    private const float Step = 56.9f, Edge = 44, Top = 18, Rise = 24;
    private const double DropTime = 0.15;

    private readonly int _places;
    private readonly Node _plates = new();
    private readonly Dictionary<DeckCardSub, HangingPlate> _shown = [];

    /// <param name="places">How many are still to be filled are shown, too; none when any number will do.</param>
    public PlateTray(float width, int places = 0) : base("deck_tray", width, 250)
    {
        _places = places;
        for (var i = 0; i < places; i++) Add(new Sprite("plate_free", 50, 217)).At(Edge + i * Step, Top, 0.5f, 0);
        Add(_plates);
    }

    public void Show(IEnumerable<DeckCardSub> picked, MgCard? current, MgCard? leader = null)
    {
        var entries = picked.ToArray();
        foreach (var gone in _shown.Keys.Except(entries).ToArray())
        {
            _shown[gone].Remove();
            _shown.Remove(gone);
        }
        // More than there is room for overlap.
        var step = entries.Length < 2 ? Step : Math.Min(Step, (Width - 2 * Edge) / (entries.Length - 1));
        var isRaised = false;
        foreach (var (i, entry) in entries.Index())
        {
            var x = Edge + i * step;
            if (!_shown.TryGetValue(entry, out var plate)) plate = _shown[entry] = _plates.Add(new HangingPlate(entry.Card)).At(x, Top - 70, 0.5f, 0);
            // Of several copies one is enough.
            var rises = entry.Card == current && !isRaised;
            isRaised |= rises;
            plate.Show(entry.Card == leader, rises);
            _ = plate.MoveTo(x, Top - (rises ? Rise : 0), DropTime);
        }
    }
}

/// <summary>A card's name on the cloth of its rarity, below the mark of its kind.</summary>
internal sealed class HangingPlate : Node
{
    private readonly MgCard _card;
    private readonly Sprite _glow = new("glow", 120, 300), _name = new(36, 166), _icon = new(46, 46);

    public HangingPlate(MgCard card)
    {
        _card = card;
        Size = new(50, 217);
        Add(_glow).Centre(25, 110).Faded(0.35f).Hidden();
        if (new CardInfoItems(card).NamePlateSprite is { } plate) Add(new Sprite(plate, 50, 217));
        Add(_name).At(7, 42);
    }

    public void Show(bool isTaisyo, bool isRaised)
    {
        _glow.Visible = isRaised;
        var icon = _card.type == Config.CardType.DENREI ? "card-icon_denrei" : new CardInfoItems(_card, isTaisyo).Icon;
        if (icon is null || _icon.Name == icon) return;
        _icon.Name = icon;
        Add(_icon).Centre(25, 24);
    }

    protected override void Entered() => _ = _name.Show(_card.GetNameThumbnail(Stage!.Textures));
}
