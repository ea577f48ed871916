using static Screens.Versus.MatchingModel;

namespace Screens.Versus;

/// <summary>The player's deck sets out to meet whoever else is looking for a battle.</summary>
[Scene(SceneName.MATCHING)]
public sealed class MatchingSP : Screen
{
    private static readonly string[] Ranges = ["近い位の相手", "すべての相手"];

    private readonly Text _hint = new("", 28) { StrokeWidth = 1.5f, Fit = 660 };
    private readonly Sprite _stroke = new("stroke_ready");
    private MatchingModel _model = null!;
    private Shadows _shadows = null!;
    private CustomButton[] _ranges = [];
    private DeckChooser _decks = null!;
    private Sill _sill = null!;
    private Phase _shown;
    private int _searches;

    public override async Task Load()
    {
        _model = new(this, Session.Mqtt);
        await _model.Load();
        Add(new Sprite("evening"));
        _shadows = Add(new Shadows(Session.Services.MgCard.mgCardList.Where(card => card.type == Config.CardType.BUSYO))).At(0, 112);
        Add(new Curtain("対戦", "ほかの殿と競う"));
        Add(new RecordPanel(_model.Record)).At(24, 118);
        Add(_stroke).Centre(360, 610);
        Add(_hint).Centre(360, 734);
        _ranges = [.. Ranges.Select((text, i) => Add(new CustomButton(text, () => _model.Search(i, this.Meet), "button_red", 328, 72)).At(24 + i * 344, 766))];
        _decks = Add(new DeckChooser(_model.Decks, isOnline: true)).At(0, 858);
        _sill = Add(new Sill(Back = _model.Back)).At(0, 1168);
        _model.Changed += Update;
        _model.Decks.Changed += () => Start(_model.WarnOfBan);
        Update();
    }

    public override void Shown()
    {
        base.Shown();
        Start(_model.WarnOfBan);
    }

    /// <summary>Who goes to a friend isn't found by somebody else on the way.</summary>
    public override Task<bool> MayLeave()
    {
        _model.Stop();
        return base.MayLeave();
    }

    protected override void Left() => _model?.Stop();

    private void Update()
    {
        var state = _model.State;
        var isSearching = state == Phase.MATCHING;
        _decks.CanTurn = _model.CanSearch;
        _sill.Back.Label!.Value = isSearching ? "やめる" : "戻る";
        _sill.Back.IsEnable = isSearching || _model.CanSearch;
        foreach (var (i, range) in _ranges.Index())
        {
            var isChosen = !_model.CanSearch && i == _model.RankType;
            range.Face = isChosen ? "button_paper" : _model.CanSearch ? "button_red" : "button";
            (range.EnableTextColor, range.Label!.StrokeColor) = isChosen ? (Palette.Ink, Palette.Paper) : (Color.White, Palette.Ink);
            range.IsEnable = _model.CanSearch || isChosen;
        }
        _stroke.Name = state switch { Phase.MATCHING => "stroke_search", Phase.MISSING => "stroke_missing", Phase.BATTLE_START => "stroke_found", Phase.NONE => _stroke.Name, _ => "stroke_ready" };
        _shadows.IsSearching = isSearching;
        _hint.Value = state switch
        {
            Phase.MISSING => "会えるのは、誘い合わせて同じ時に探す人だけです",
            Phase.BATTLE_START => $"{_model.Enemy!.Name} が現れた",
            _ => "範囲を選ぶと、相手を探し始めます",
        };
        if (isSearching && _shown != state) Start(Count);
        if (state == Phase.BATTLE_START && _shown != state) Start(() => _shadows.Find(_model.Enemy!.General));
        _shown = state;
    }

    private async Task Count()
    {
        var search = ++_searches;
        for (var seconds = 0; _model.State == Phase.MATCHING && search == _searches; seconds++)
        {
            _hint.Value = $"相手を探しています　{seconds}秒";
            await Delay(1);
        }
    }
}
