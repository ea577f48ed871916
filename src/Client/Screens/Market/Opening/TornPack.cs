using Model;

namespace Screens.Market;

/// <summary>The pack in the player's hands: light grows along its seam until the edge flies off and the cards leap out.</summary>
internal sealed class TornPack : Node
{
    private const double PictureTime = 2;
    private const float Seam = 45;

    private readonly MgPack _pack;
    private readonly TaskCompletionSource _ready = new();
    private readonly Node _inside = new();
    private readonly Sprite _body, _edge, _light = new("seam", 560, 330) { IsLight = true };
    private readonly Box _flash = new(1500, 1500, Color.White);

    public TornPack(MgPack pack)
    {
        _pack = pack;
        Size = new(476, 700);
        (Rotation, Alpha) = (-2.5f, 0);
        this.Centre(360, 630);
        Add(_inside);
        _body = Add(new Sprite(476, 700 - Seam)).At(0, Seam);
        _edge = Add(new Sprite(476, Seam)).At(0, 0);
        Add(_light).At(238, Seam + 12, 0.5f, 1).Faded(0);
        Add(_flash).Centre(238, 350).Faded(0);
    }

    /// <summary>Ends when the picture is there, or doesn't come in time.</summary>
    public Task Ready => _ready.Task;

    protected override void Entered() => _ = Stage!.Run(async () =>
    {
        var whole = new Sprite(476, 700);
        await Task.WhenAny(whole.Show(_pack.GetTexture(Stage.Textures)), Delay(PictureTime));
        if ((whole.Image ?? Stage.Pictures.Missing) is { Borders: null } picture)
        {
            var cut = picture.Size.Y * Seam / 700;
            _edge.Image = picture.Part(new(0, 0, picture.Size.X, cut));
            _body.Image = picture.Part(new(0, cut, picture.Size.X, picture.Size.Y - cut));
        }
        else _body.Image = Stage.Pictures.Missing;
        _ready.TrySetResult();
    });

    public async Task Open()
    {
        _ = Stage!.Run(PlaySounds);
        _ = this.FadeTo(1, 0.1);
        await this.Scaled(0.7f).ScaleTo(1, 0.25, Eases.OutBack);
        _ = this.Shake(3, 0.6);
        _ = _light.FadeTo(0.8f, 0.5, Eases.In);
        await Delay(0.5);
        _flash.Alpha = 0.85f;
        _ = _flash.FadeTo(0, 0.35);
        _light.Alpha = 1;
        _ = _edge.MoveTo(330, -420, 0.5);
        _ = _edge.RotateTo(50, 0.5);
        await Delay(0.45);
        for (var i = 0; i < 5; i++)
        {
            var card = _inside.Add(new Sprite("pack_back", 240, 348)).Centre(238 + (i - 2) * 26, 240);
            _ = card.RotateTo((i - 2) * 9, 0.3);
            _ = card.MoveTo(238 + (i - 2) * 150, -560, 0.32, Eases.In);
            await Delay(0.05);
        }
        _ = _light.FadeTo(0, 0.2);
        await Delay(0.1);
        await this.FadeTo(0, 0.18);
    }

    private async Task PlaySounds()
    {
        await Delay(0.8);
        Stage!.Sound.PlaySE("se_127");
        await Delay(0.45);
        for (var i = 0; i < 5; i++)
        {
            Stage!.Sound.PlaySE(Config.SE.CURSOR);
            await Delay(0.05);
        }
    }
}
