using static Kiban.Config;

namespace Screens.Menu;

/// <summary>The player's land over the whole wide screen; what grows there is chosen with keys.</summary>
[Scene(SceneName.KAIHATSU, IsPad = true)]
public sealed class KaihatsuPad : WideScreen, ILandView, ISpotlight
{
    private static readonly Dictionary<AbilityType, Vector2> Places = new()
    {
        [AbilityType.VILLAGE] = new(272, 160), [AbilityType.CASTLE] = new(152, 500), [AbilityType.CITY] = new(392, 500),
    };

    private readonly Land _land;
    private readonly Purse _purse = Purse.Wide();
    private readonly Sprite _focus = new("focus", 235, 326);
    private Dictionary<AbilityType, LandColumn> _columns = [];
    private Territory _territory = null!;
    private AbilityType _at = AbilityType.VILLAGE;

    public KaihatsuPad() => _land = new(this, this, SceneName.NAISEI);

    IEnumerable<Node> ISpotlight.Lit => [_purse];

    public override Task Load()
    {
        _ = Sound.PlayBGM("M05");
        _territory = new Territory(_land.Picture, isWide: true).At(420, 30);
        Lay("開発", "wide_sky", _territory);
        Add(_purse);
        _purse.Koban = _land.Koban;
        _columns = Places.ToDictionary(place => place.Key, place => Add(new LandColumn(_land, place.Key)).At(place.Value.X, place.Value.Y));
        Add(_focus);
        Guide.Keys(Hint.Choose, Hint.Ok, Hint.Back);
        Point();
        return Task.CompletedTask;
    }

    public override bool TakeKey(Key key)
    {
        if (key.IsOk) Start(() => _land.Develop(_at));
        else if (key.IsCancel) _land.Leave();
        else if (key is Key.Up or Key.Down or Key.Left or Key.Right)
        {
            Sound.PlaySE(SE.CURSOR);
            _at = key switch
            {
                Key.Up => AbilityType.VILLAGE,
                Key.Left => AbilityType.CASTLE,
                Key.Right => AbilityType.CITY,
                _ => _at == AbilityType.VILLAGE ? AbilityType.CASTLE : _at,
            };
            Point();
        }
        return true;
    }

    Task<bool> ILandView.Ask(LandOffer offer) => new LandQuestion(offer, _land.Koban).Show(this);

    async Task ILandView.Grow(AbilityType type, int picture, bool isNew)
    {
        await _purse.CountTo(_land.Koban);
        foreach (var column in _columns.Values) column.Show();
        await _territory.Grow(type, picture, isNew);
    }

    private void Point()
    {
        _focus.At(Places[_at].X - 11, Places[_at].Y - 11);
        Guide.Point(_columns[_at], atFoot: true);
    }
}
