namespace Battle.View;

/// <summary>A side's leader with its name and its morale.</summary>
internal sealed class LeaderPlate : Node
{
    private const float PictureWidth = 282, PictureHeight = 409;

    private readonly Sprite _picture = new(PictureWidth, PictureHeight) { Blank = new(0x1c, 0x14, 0x18) };

    private readonly bool _isMine;
    private readonly BitmapFont _morale;
    private Node? _change;

    public LeaderPlate(BattlePlayer side, bool isMine)
    {
        (Side, _isMine) = (side, isMine);
        Size = new(280, 204);
        var window = Add(new Node { Clip = true }).Sized(280, 160);
        window.Add(_picture).Centre(isMine ? 130 : 150, 104);
        Add(new Sprite(isMine ? "shade_blue" : "shade_red"));
        var plate = Add(new Sprite(isMine ? "battle_part_nameA02" : "battle_part_nameB01")).At(isMine ? 0 : 4, 138);
        plate.Add(new Text(side.Name, 27) { Fit = 118, StrokeWidth = 1 }).Centre(isMine ? 78 : 198, 31);
        plate.Add(new Sprite("flame")).Centre(isMine ? 182 : 94, 31);
        _morale = plate.Add(new BitmapFont($"{side.Morale}", 46)).Centre(isMine ? 225 : 51, 32);
    }

    public BattlePlayer Side { get; }

    public bool IsLit
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            _ = _picture.TintTo(value ? Color.White : new(96, 96, 104), 0.2);
        }
    } = true;

    /// <summary>The difference rises beside the number for a moment.</summary>
    public void SetMorale(int value, int change = 0)
    {
        _morale.Value = $"{value}";
        if (change == 0 || Stage == null) return;
        _change?.Remove();
        var told = _change = Add(new Node());
        told.Add(new Sprite(change > 0 ? "card-number_plus" : "card-number_minus")).Centre(-18, 0);
        told.Add(new Sprite($"card-number_{Math.Abs(change)}_{(change > 0 ? "up" : "down")}")).Centre(18, 0);
        var x = _isMine ? 225 : 55;
        told.Position = new(x, 130);
        _ = Stage.Run(async () =>
        {
            await told.MoveTo(x, 108, 0.3);
            await Delay(1);
            await told.FadeTo(0, 0.3);
            told.Remove();
        });
    }

    protected override void Entered() => _ = _picture.Show(Side.TaisyoCard.GetViewerTexture(Stage!.Textures));
}
