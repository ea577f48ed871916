namespace Screens.Versus;

/// <summary>A castle that can be attacked: its lord, his class and the land that he holds.</summary>
public sealed class CastleRow : CustomButton
{
    private readonly Opponent _opponent;
    private readonly Sprite _face = new(176, 170) { Cover = true, Keep = new(0.5f, 0.1f) };

    public CastleRow(Opponent opponent, Func<Task> attack)
        : base(Icon.GetColored("invasion_menu_status", opponent.General?.mg_card_color_id ?? ""), attack, 672, 200)
    {
        _opponent = opponent;
        Add(_face).At(12, 12);
        Add(new Sprite($"castle_{Math.Clamp(2 + (opponent.Class - 1) / 3, 2, 4)}")).At(422, 5);
        Add(new Text(opponent.Name, 34, Palette.Ink) { StrokeWidth = 1, StrokeColor = Palette.Ink, Fit = 250 }).At(222, 48, 0, 0.5f);
        if (opponent.Class > 0) Add(new Sprite(Icon.GetInvasionRank(opponent.Class), 60, 60)).Centre(252, 124);
        Add(new Text($"{Commons.ToCommaNumber(opponent.Kokudaka)} 石", 30, Palette.Ink) { Fit = 180 }).At(290, 124, 0, 0.5f);
        Add(new Sprite("attack")).Centre(618, 142);
    }

    protected override void Entered()
    {
        base.Entered();
        if (_opponent.General is { } general) _ = _face.Show(general.GetSprite(Stage!.Textures));
    }
}
