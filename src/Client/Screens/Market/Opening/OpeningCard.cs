using Model;

namespace Screens.Market;

/// <summary>A card of the pack: it lands face down, shows by its light alone how rare it is, and turns.</summary>
internal sealed class OpeningCard : Node
{
    public const int Legend = 4;
    public const float CardWidth = 213, CardHeight = 309;

    private const float Landing = 290 / CardWidth;

    private static readonly Color[] Lights = [default, default, new(150, 165, 185), new(235, 175, 70), new(255, 190, 70)];

    private readonly Vector2 _place, _front;
    private readonly float _shown;
    private readonly Sprite _burst = new("leaf_burst", 590, 634), _aura = new("aura", CardWidth + 86, CardHeight + 86) { IsLight = true };
    private readonly Sprite _back = new("pack_back", CardWidth, CardHeight);
    private readonly CardInfo _face = new(CardWidth) { HasLight = false };
    private readonly Sprite _new = new("new");
    private readonly bool _isNew;

    public OpeningCard(PackCard card, Vector2 place, OpeningRoom room)
    {
        (_front, _shown) = (room.Front, room.FrontWidth / CardWidth);
        (Card, _isNew, _place) = (card.Card, card.IsNew, place);
        var info = new CardInfoItems(card.Card);
        Rarity = info.Stars;
        Size = new(CardWidth, CardHeight);
        this.Centre(place.X, place.Y);
        Add(_burst).Centre(CardWidth / 2, CardHeight / 2).Hidden();
        Add(_aura).Centre(CardWidth / 2, CardHeight / 2).Faded(0);
        _aura.Color = Lights[Rarity];
        Add(_back);
        _face.SetCard(info);
        Add(_face).Hidden();
        Add(_new).Centre(CardWidth / 2, 0).Hidden();
    }

    public MgCard Card { get; }

    /// <summary>1 to 4; 0 for a rarity that nobody knows.</summary>
    public int Rarity { get; }

    public async Task Land()
    {
        Visible = true;
        Alpha = 0;
        _ = this.FadeTo(1, 0.06);
        if (Rarity != Legend)
        {
            await this.Scaled(1.5f).ScaleTo(1, 0.12, Eases.In);
            return;
        }
        await this.Scaled(2.2f).ScaleTo(Landing, 0.12, Eases.In);
        _burst.Visible = true;
        _ = _burst.Scaled(0.4f).ScaleTo(1, 0.15, Eases.OutBack);
        await this.Shake(10, 0.5);
        _ = _burst.HideAnimation(0.3);
        await this.ScaleTo(1, 0.3);
    }

    /// <summary>A legend has come down beside it.</summary>
    public async Task GiveWay(OpeningCard legend)
    {
        var away = Vector2.Normalize(_place - legend._place) * 36;
        await this.MoveTo(_place.X + away.X, _place.Y + away.Y, 0.08);
        await this.MoveTo(_place.X, _place.Y, 0.3);
    }

    /// <summary>Lies covered until the player goes on.</summary>
    public void Wait()
    {
        if (Rarity > 1) _aura.Blink(0.35f, 1, 0.8);
    }

    /// <summary>Common cards turn where they lie. Others rise before the player's eyes, stay a moment and fly back.</summary>
    public async Task Turn()
    {
        if (Rarity <= 1)
        {
            await Flip(1, 0.25);
            return;
        }
        _ = this.MoveTo(_front.X, _front.Y, 0.25);
        await this.ScaleTo(_shown, 0.25);
        await Flip(_shown, 0.2);
        if (Rarity > 2) _face.Shine();
        await Delay(0.9);
        _ = this.MoveTo(_place.X, _place.Y, 0.3);
        await this.ScaleTo(1, 0.3);
    }

    /// <summary>Makes room while another one is shown.</summary>
    public async Task StepBack(double seconds)
    {
        await this.FadeTo(0, 0.2);
        await Delay(seconds - 0.5);
        await this.FadeTo(1, 0.25);
    }

    /// <summary>Lies open on the table; the best one of the pack glows.</summary>
    public void Rest(bool isBest)
    {
        _aura.StopMotions();
        if (isBest && Rarity > 1) _aura.Blink(0.3f, 0.9f, 1.2);
        else _ = _aura.FadeTo(0, 0.3);
        _face.Shine();
    }

    private async Task Flip(float scale, double seconds)
    {
        await this.ScaleTo(0, scale, seconds / 2, Eases.In);
        (_back.Visible, _face.Visible, _new.Visible) = (false, true, _isNew);
        await this.ScaleTo(scale, scale, seconds / 2);
    }
}
