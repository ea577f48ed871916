using Model;

namespace Cards;

/// <summary>A card as the player sees it everywhere: its picture in the frame of its colour and kind, with plate, mark, stars and values.</summary>
public class CardInfo : Node
{
    /// <summary>All pieces are laid out on a face of this size; see docs/pictures.md.</summary>
    public static readonly Vector2 FaceSize = new(400, 580);

    /// <summary>So much is left of a card that is cut below its name.</summary>
    public const float CutHeight = 426;

    private readonly Sprite _light = new("card-light", 460, 640), _image = new(388, 568) { Blank = Palette.Ink, Cover = true, Keep = new(0.5f, 0) };
    private readonly Sprite _frame = new(400, 580) { Cover = true, Keep = new(0.5f, 0) };
    private readonly Sprite _namePlate = new(76, 330), _name = new(60, 290), _icon = new(84, 84);
    private readonly Sprite[] _stars = [.. Enumerable.Range(0, 4).Select(_ => new Sprite("card-star"))];
    private readonly Node _foot = new(), _starRow = new(), _param = new();
    private readonly BitmapFont _action = new("", 78), _power = new("", 78), _life = new("", 78), _denreiCost = new("", 78);
    private readonly Sprite _labels = new("card-labels"), _costLabel = new("card-label_cost");
    private Sprite? _gleam;

    /// <param name="isCut">Only the upper part, which tells a card from others.</param>
    public CardInfo(float width, bool isCut = false)
    {
        Size = new Vector2(FaceSize.X, isCut ? CutHeight : FaceSize.Y) * (width / FaceSize.X);
        Face = Add(new Node { Pivot = Vector2.Zero, Scale = new(width / FaceSize.X) });
        Face.Add(_light).At(-30, -30).Hidden();
        Face.Add(_image).At(6, 6);
        Face.Add(_frame);
        Face.Add(_namePlate).At(306, 14);
        Face.Add(_name).At(314, 30);
        Face.Add(_icon).At(12, 10);
        Face.Add(_foot).Hidden(isCut);
        _foot.Add(_starRow);
        for (var i = 0; i < _stars.Length; i++) _starRow.Add(_stars[i]).At(38 * i, 0).Hidden();
        _foot.Add(_param);
        _param.Add(_action).Centre(76, 511);
        _param.Add(_power).Centre(200, 511);
        _param.Add(_life).Centre(324, 511);
        _param.Add(_labels).At(0, 540);
        _foot.Add(_denreiCost).Centre(200, 511);
        _foot.Add(_costLabel).At(170, 540);
        if (!isCut) return;
        (_image.Size, _frame.Size) = (new(388, CutHeight - 6), new(400, CutHeight));
        Face.Add(new Box(400, 7, Palette.Gold)).At(0, CutHeight - 7);
    }

    /// <summary>Off where the glow of a risen general would look like a choice.</summary>
    public bool HasLight { get; init; } = true;

    /// <summary>Shows the large illustration instead of the card's own picture.</summary>
    public bool IsLarge { get; init; }

    public CardInfoItems? CardInfoItems { get; private set; }
    public MgCard? Card => CardInfoItems?.Card;

    /// <summary>Holds the card's pieces, in the units of <see cref="FaceSize"/>.</summary>
    protected Node Face { get; }

    public void SetCard(CardInfoItems info)
    {
        CardInfoItems = info;
        if (Stage != null) Show(info);
    }

    /// <summary>Makes the numbers larger or smaller than the card.</summary>
    public void SetFontScale(float scale)
    {
        foreach (var number in new[] { _denreiCost, _action, _power, _life }) number.FontScale = scale;
    }

    /// <summary>Lets a gleam run over a rare card.</summary>
    public void Shine()
    {
        if (CardInfoItems is not { Stars: > 2 } || Stage == null) return;
        _gleam ??= Face.Add(new Node { Clip = true }).Sized(FaceSize.X, FaceSize.Y).Add(new Sprite("card-gleam"));
        _ = _gleam.Animate(_gleam, 0.9, t => _gleam.Position = new(FaceSize.X * (2.2f * t - 1.1f), 0), Eases.InOut);
    }

    protected override void Entered()
    {
        if (CardInfoItems is { } info) Show(info);
    }

    private void Show(CardInfoItems info)
    {
        var (card, textures) = (info.Card, Stage!.Textures);
        Show(_image, card.GetSprite(textures), info.IsThumbNail ? null : IsLarge ? card.GetViewerTexture(textures) : card.GetTexture(textures));
        Show(_frame, info.FrameSprite);
        SetNamePlate(info);
        SetStar(info);
        _light.Visible = HasLight && card is { type: Config.CardType.BUSYO, card_level: > 1 };
        SetParameter(info);
    }

    private void SetNamePlate(CardInfoItems info)
    {
        var isDenrei = info.Card.type == Config.CardType.DENREI;
        Show(_namePlate, info.NamePlateSprite);
        Show(_icon, isDenrei ? "card-icon_denrei" : info.Icon);
        Show(_name, info.Card.GetNameThumbnail(Stage!.Textures), info.IsThumbNail ? null : info.Card.GetNameTexture(Stage!.Textures));
        _denreiCost.Value = isDenrei ? info.DenreiCost.ToString() : "";
        _costLabel.Visible = isDenrei && !info.IsThumbNail;
    }

    /// <summary>A stratagem has a place of its own for them, the others show them on the picture.</summary>
    private void SetStar(CardInfoItems info)
    {
        _starRow.Position = info.Card.type == Config.CardType.KEIRYAKU ? new(197 - 19 * info.Stars, 503) : new(22, 414);
        for (var i = 0; i < _stars.Length; i++) _stars[i].Visible = i < info.Stars;
    }

    private void SetParameter(CardInfoItems info)
    {
        _param.Visible = info.Card.type == Config.CardType.BUSYO;
        _labels.Visible = !info.IsThumbNail;
        _action.Show(Math.Max(0, info.Action), info.Card.warload_action);
        _power.Show(Math.Max(0, info.Power), info.Card.warload_power);
        _life.Show(Math.Max(0, info.Life), info.Card.warload_life);
    }

    private static void Show(Sprite sprite, string? name)
    {
        sprite.Visible = name != null;
        if (name != null) sprite.Name = name;
    }

    /// <summary>Shows the small picture until the full one, if there is to be one, has come.</summary>
    private static void Show(Sprite sprite, Task<Image> small, Task<Image>? full)
    {
        if (full is not { IsCompletedSuccessfully: true })
        {
            // The last card's picture must not stay until this one's has come.
            if (!small.IsCompletedSuccessfully) sprite.Image = null;
            if (small.IsCompletedSuccessfully || full == null) _ = sprite.Show(small);
        }
        if (full != null) _ = sprite.Show(full);
    }
}
