namespace Screens.Versus;

/// <summary>Three castles, and the deck that sets out for one of them.</summary>
[Scene(SceneName.INVASION)]
public sealed class InvasionSP : Screen
{
    private readonly InvasionModel _model;
    private CastleRow[] _rows = [];

    public InvasionSP() => _model = new(this);

    public override async Task Load()
    {
        await _model.Load();
        Add(new Sprite("evening"));
        _rows = [.. _model.Opponents.Select((opponent, i) => Add(new CastleRow(opponent, () => _model.Attack(opponent, this.Meet))).At(24, 132 + i * 208))];
        Add(new Text("出陣するデッキ", 26)).Centre(360, 790);
        Add(new DeckChooser(_model.Decks)).At(0, 824);
        if (_model.Record.Next != "") Add(new Text($"{_model.Record.Next}まで、あと{Commons.ToCommaNumber(_model.Record.Missing)}石", 24, Palette.PaleGold)).Centre(360, 1140);
        Add(new Curtain("侵攻", "攻める城を選ぶ"));
        Add(new KokuPurse(_model.Record)).At(464, 14);
        Add(new Sill(Back = _model.Leave)).At(0, 1168);
    }

    public override void Shown()
    {
        base.Shown();
        _rows.Rise();
    }
}
