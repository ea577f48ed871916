namespace Screens.Market;

/// <summary>What lies behind the cards: night and sun for the pack, red light while they turn, gold for the rare ones.</summary>
internal sealed class OpeningStage : Node
{
    private static readonly Color Night = new(0x16, 0x18, 0x2a), Dusk = new(0x1c, 0x10, 0x16), Red = new(0x4e, 0x10, 0x16), Ember = new(0x24, 0x0c, 0x10);
    private static readonly Color Dim = new(70, 34, 34), Bright = new(110, 72, 52), Gold = new(190, 140, 70), Low = new(34, 18, 20);

    private readonly OpeningRoom _room;
    private readonly Box _red;
    private readonly Sprite _rays = new("rays", 1760, 1760) { IsLight = true, Color = Dim };
    private readonly Sprite _sun = new("disc", 752, 752) { Color = Palette.Vermilion };
    private readonly Node _honour = new();

    public OpeningStage(OpeningRoom room)
    {
        _room = room;
        var width = room.Width;
        Size = new(width, 1280);
        Clip = true;
        Add(new Box(width, 1280, Night) { Bottom = Dusk });
        _red = Add(new Box(width, 1280, Red) { Bottom = Ember }).Faded(0);
        Add(_rays).Centre(width / 2, 640);
        Add(_sun).Centre(width / 2, 612);
        _sun.Add(new Sprite("gold_cloud")).Centre(-56, 126);
        _sun.Add(new Sprite("gold_cloud")).Centre(833, 621);
        Add(_honour).At(width / 2 - 360, 0);
    }

    /// <summary>The cards are out of the pack.</summary>
    public async Task Redden()
    {
        _ = _sun.FadeTo(0, 0.2);
        _ = _rays.TintTo(Bright, 0.3);
        await _red.FadeTo(1, 0.2);
        // Six degrees a second.
        _rays.EachFrame(nameof(Redden), seconds =>
        {
            _rays.Rotation = (_rays.Rotation + 6 * seconds) % 15;
            return true;
        });
    }

    /// <summary>A card that is more than common gets light, a rare one gold, a legend its name and petals.</summary>
    public async Task Honour(OpeningCard card, double seconds)
    {
        if (card.Rarity < 3) return;
        _ = _rays.TintTo(Gold, 0.3);
        if (card.Rarity == OpeningCard.Legend)
        {
            await Delay(0.35);
            var name = _honour.Add(new Sprite("brush", _room.Width + 40, 220) { Color = Palette.Vermilion }).Centre(360, _room.NameY + 110);
            name.Add(new Text(card.Card.name, 130, Palette.PaleGold) { Face = Face.Brush, StrokeWidth = 5, Fit = 640 }).Centre(name.Width / 2, 110);
            _honour.Add(new Text(card.Card.mg_card_rarity.name, 40, Palette.PaleGold) { StrokeWidth = 2 }).Centre(360, _room.NameY + 246);
            _ = name.Scaled(1.3f).ScaleTo(1, 0.15, Eases.In);
            for (var i = 0; i < 18; i++) Drop(i);
            seconds -= 0.35;
        }
        await Delay(seconds - 0.35);
        _ = _rays.TintTo(Bright, 0.3);
        await _honour.FadeTo(0, 0.2);
        _honour.Clear();
        _honour.Alpha = 1;
    }

    /// <summary>All cards lie open.</summary>
    /// <param name="rarity">That of the best one.</param>
    public async Task Rest(int rarity)
    {
        _ = _rays.TintTo(rarity > 2 ? Dim : Low, 0.4);
        _ = _sun.FadeTo(1, 0.4);
        await _red.FadeTo(0, 0.4);
        if (rarity < 3) _rays.StopMotions();
    }

    private void Drop(int index)
    {
        var random = Stage!.Session.Random;
        var petal = _honour.Add(new Sprite(index % 2 == 0 ? "petal_1" : "petal_2", 34, 34)).Centre(random.Next(-40, 740), random.Next(-120, 900));
        _ = petal.RotateTo(random.Next(-200, 200), 1.5, Eases.Linear);
        _ = petal.MoveTo(petal.Position.X + random.Next(-60, 120), petal.Position.Y + random.Next(300, 520), 1.5, Eases.Linear);
    }
}
