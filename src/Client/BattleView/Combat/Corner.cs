using Model;

namespace Battle.View;

/// <summary>One general of a combat with all that belongs to him: his figure, his name, what he can still pay and the messengers he has sent.</summary>
internal sealed class Corner : Node
{
    private const float LettersTop = 834, LettersRoom = 170;

    private readonly bool _isMine;
    private readonly Cutin _figure;
    private readonly Sprite _plate = new("card-common", 72, 314), _name = new(56, 272);
    private readonly Node _points = new(), _letters = new();
    private readonly BitmapFont _action = new("0", 56);
    private readonly MgCard _card;

    public Corner(MgCard card, bool isMine)
    {
        (_card, _isMine) = (card, isMine);
        Size = new(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT);
        _figure = Add(new Cutin(isMine)).At(isMine ? -68 : 340, 95);
        _plate.Name = new CardInfoItems(card).NamePlateSprite;
        Add(_plate).At(isMine ? 8 : 640, 62);
        Add(_name).At(isMine ? 16 : 648, 78);
        Add(_letters);
        Add(_points).At(isMine ? 48 : 672, 0);
        _points.Add(new Sprite("combat_action")).Centre(0, 888);
        _points.Add(_action).Centre(0, 886);
        _points.Add(new Text("動", 28) { Face = Face.Brush, StrokeWidth = 3 }).Centre(0, 922);
        _points.Alpha = 0;
    }

    /// <summary>Letters lie below his numbers.</summary>
    public bool HasSent => _letters.Children.Count > 0;

    /// <summary>What he can still pay, beside what is printed on his card.</summary>
    public void ShowAction(int value, MgCard card) => _action.Show(value, card.warload_action);

    protected override void Entered()
    {
        _ = _figure.Show(_card.GetCutinTexture(Stage!.Textures, _isMine));
        _ = _name.Show(_card.GetNameTexture(Stage!.Textures));
    }

    /// <summary>Rushes in from the side.</summary>
    public Task Come()
    {
        var rest = _figure.Position;
        _figure.Position = rest + new Vector2(_isMine ? -700 : 700, 0);
        foreach (var part in new[] { _plate, _name })
        {
            part.Alpha = 0;
            _ = part.FadeTo(1, 0.33);
        }
        return _figure.MoveTo(rest.X, rest.Y, 0.33);
    }

    public Task Go()
    {
        _ = this.FadeTo(0, 0.33);
        return _figure.MoveTo(_figure.Position.X + (_isMine ? -700 : 700), _figure.Position.Y, 0.33, Eases.In);
    }

    /// <summary>The general is dead: his figure loses its colours and sinks.</summary>
    public async Task Fall()
    {
        await _figure.TintTo(new(110, 110, 130), 0.5);
        _ = _figure.MoveTo(_figure.Position.X, _figure.Position.Y + 90, 0.5, Eases.In);
        await _figure.FadeTo(0, 0.5);
    }

    public void ShowPoints() => _ = _points.FadeTo(1, 0.17);

    /// <summary>A messenger has done what he came for. However many have come, their letters fit between the numbers and the hand.</summary>
    public void Send(MgCard messenger)
    {
        _letters.Add(new Letter(messenger, _isMine)).At(_isMine ? -280 : 730, LettersTop);
        var step = Math.Min(Letter.Tallest + 2, LettersRoom / _letters.Children.Count);
        foreach (var (i, one) in _letters.Children.OfType<Letter>().Index())
        {
            one.Fold(Math.Min(Letter.Tallest, step));
            _ = one.MoveTo(_isMine ? 86 : 364, LettersTop + step * i, 0.2);
        }
    }
}
