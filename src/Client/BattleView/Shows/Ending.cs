using Model;

namespace Battle.View;

/// <summary>How the battle ended, what it was decided by, and who has won it. Of the loser's leader a broken card remains.</summary>
internal sealed class Ending : Node
{
    private const int Petals = 14;

    private readonly Ribbon _top = new(Palette.Ink, 270), _below;
    private readonly GoldWord _outcome, _reason;
    private readonly Sprite _disc;
    private readonly Node _figures = new() { Clip = true };
    private readonly MgCard? _fallen;
    private readonly bool _isWon;

    /// <param name="fallen">The leader who has lost his life.</param>
    public Ending(string outcome, string reason, MgCard[] victors, MgCard? fallen)
    {
        (Victors, _fallen, _isWon) = (victors, fallen, outcome == "勝利");
        var ink = _isWon ? new Color(0xa8, 0x22, 0x18) : victors.Length > 1 ? new Color(0x5c, 0x56, 0x4c) : new Color(0x24, 0x38, 0x64);
        Size = new(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT);
        Add(new Box(Width, Height, new Color(Palette.Ink, 200)));
        _disc = Add(new Sprite("disc", 760, 760) { Color = ink }).Centre(360, 500);
        if (_isWon)
        {
            Add(new Sprite("gold_cloud")).At(-190, 430);
            Add(new Sprite("gold_cloud")).At(500, 560);
        }
        Add(_figures).Sized(Width, 700).At(0, 262);
        Add(_top).Centre(360, 186);
        _outcome = _top.Add(new GoldWord(outcome, 350, 330)).Centre(360, 135);
        _below = Add(new Ribbon(ink, 200)).Centre(360, 940);
        _reason = _below.Add(new GoldWord(reason, 166, 168)).Centre(360, 100);
        _below.Visible = reason != "";
    }

    /// <summary>The general who has won it; in a draw both leaders.</summary>
    public MgCard[] Victors { get; }

    protected override void Entered()
    {
        if (_figures.Children.Count > 0) return;
        foreach (var (i, victor) in Victors.Index())
        {
            var width = Victors.Length > 1 ? 460 : 720;
            var figure = _figures.Add(new Sprite(width, width * 9 / 8f)).At(i == 0 ? (720 - width) * (Victors.Length > 1 ? -0.25f : 0) : 325, Victors.Length > 1 ? 90 : 0);
            _ = figure.Show(victor.GetCutinTexture(Stage!.Textures, left: i == 0));
        }
    }

    public async Task Play()
    {
        Alpha = 0;
        _ = this.FadeTo(1, 0.15);
        foreach (var late in new Node[] { _figures, _disc, _below }) late.Alpha = 0;
        _ = _top.Open(0.15);
        await this.Later(0.15);
        _ = _outcome.Slam(0.2);
        await this.Later(0.25);
        (_disc.Alpha, _disc.Scale) = (1, new(0.3f));
        _ = _disc.ScaleTo(1, 0.4);
        _figures.Position += new Vector2(0, 80);
        _ = _figures.MoveTo(0, 262, 0.5);
        _ = _figures.FadeTo(1, 0.3);
        await this.Later(0.6);
        _below.Alpha = 1;
        _ = _below.Open(0.2);
        _ = _reason.Slam(0.08);
        if (_isWon) Scatter();
        await this.Later(0.4);
        if (_fallen is { } fallen) await Break(fallen);
    }

    private async Task Break(MgCard fallen)
    {
        var card = Add(new CardInfo(320)).Centre(360, 1500);
        card.SetCard(new(fallen, isTaisyo: true));
        Add(_below);
        await card.MoveTo(360, 1210, 0.35);
        var broken = new BrokenCard(card, CardInfo.FaceSize.X / card.Width);
        Add(_below);
        await broken.Grey();
        await broken.Break();
    }

    private void Scatter()
    {
        var random = Stage!.Session.Random;
        for (var i = 0; i < Petals; i++)
        {
            var petal = Add(new Sprite(i % 2 == 0 ? "petal_1" : "petal_2", 40, 40)).At(random.Next(700), -60 - random.Next(1200));
            var (fall, drift, turn) = (90 + random.Next(80), random.Next(-40, 40), random.Next(-90, 90));
            petal.EachFrame(petal, seconds =>
            {
                petal.Position += new Vector2(drift, fall) * seconds;
                petal.Rotation += turn * seconds;
                if (petal.Position.Y > Height) petal.Position = new(random.Next(700), -60);
                return true;
            });
        }
    }
}
