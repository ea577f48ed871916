using static Kiban.Config;

namespace Screens.Menu;

[Scene(SceneName.KAIHATSU)]
public sealed class KaihatsuSP : Screen, ILandView
{
    private readonly Land _land;
    private readonly Purse _purse = new();
    private LandColumn[] _columns = [];
    private Territory? _territory;

    public KaihatsuSP() => _land = new(this, this);

    public override Task Load()
    {
        _ = Sound.PlayBGM("M05");
        Add(new Sprite("evening"));
        Add(new Sprite("hero_sun")).At(0, 78);
        _territory = Add(new Territory(_land.Picture)).At(0, 130);
        Add(new Box(Width, 130, new(Palette.Ink, 0)) { Bottom = Palette.Ink }).At(0, 760);
        Add(new Box(Width, 390, Palette.Ink)).At(0, 890);
        Add(new Curtain("開発"));
        Add(_purse).At(488, 14);
        _purse.Koban = _land.Koban;
        _columns = [.. LandColumn.Sides.Select((side, i) => Add(new LandColumn(_land, side)).At(24 + i * 229.5f, 848))];
        Add(new Sill(Back = _land.Leave)).At(0, 1168);
        return Task.CompletedTask;
    }

    public override void Shown()
    {
        base.Shown();
        _columns.Rise();
    }

    Task<bool> ILandView.Ask(LandOffer offer) => new LandQuestion(offer, _land.Koban).Show(this);

    async Task ILandView.Grow(AbilityType type, int picture, bool isNew)
    {
        await _purse.CountTo(_land.Koban);
        foreach (var column in _columns) column.Show();
        await _territory!.Grow(type, picture, isNew);
    }
}
