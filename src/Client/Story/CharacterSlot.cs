namespace Story;

/// <summary>One of the three who can stand on the stage: a card's illustration, hung as a scroll.</summary>
public sealed class CharacterSlot : Node
{
    private const float Standing = 0.9265f;
    private static readonly Vector2 Middle = new(360, 640);
    private static readonly Color InShadow = new(153, 153, 153);

    private readonly Sprite _picture, _frame;

    public CharacterSlot()
    {
        _picture = Add(new Sprite(388, 562) { Cover = true }).At(26, 84);
        _frame = Add(new Sprite("ADV_card_frame"));
        Size = new(440, 740);
        this.Centre(Middle.X, Middle.Y).Scaled(Standing).Faded(0);
    }

    /// <summary>Whose words bring this one into the light.</summary>
    public string ChrName { get; private set; } = "";

    /// <summary>Who listens stands in shadow.</summary>
    public bool IsDimmed
    {
        get;
        set
        {
            field = value;
            _picture.Color = _frame.Color = value ? InShadow : Color.White;
        }
    }

    /// <summary>Puts the person of this card on the stage. Ends when the picture is there or will never come.</summary>
    public async Task Show(string cardName, string characterName, double seconds)
    {
        (ChrName, IsDimmed) = (characterName.Replace(" ", ""), false);
        Place(0, 0, 1);
        Alpha = 0;
        _ = this.FadeTo(1, seconds);
        if (Stage!.Session.Services.MgCard.mgCardList.FirstOrDefault(card => card.name == cardName) is not { } card) return;
        _picture.Image = null;
        _picture.Image = await StoryStage.OrNothing(this, card.GetViewerTexture(Stage.Textures));
    }

    public void Hide(double seconds)
    {
        (ChrName, IsDimmed) = ("", false);
        _ = this.FadeTo(0, seconds);
    }

    /// <summary>Moves away from the middle, to the right and up.</summary>
    public void Place(float x, float y, float scale)
    {
        Position = Middle + new Vector2(x, -y);
        Scale = new(Standing * scale);
    }
}
