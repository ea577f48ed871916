namespace Screens.Decks;

/// <summary>A deck above, and below the player's cards that may go into it.</summary>
[Scene(SceneName.DECK_EDIT)]
public sealed class DeckEditSP : Screen
{
    private readonly DeckEditModel _model;
    private readonly Tally _tally = new();
    private readonly ColorPanel _colors;
    private readonly Prompt _prompt;
    private CustomButton? _save;

    public DeckEditSP()
    {
        _model = new(this);
        _colors = new(_model);
        _prompt = new(_model.OnTapPromptCancel);
    }

    public override async Task Load()
    {
        await _model.Load();
        var tray = new DeckTray();
        Add(new Sprite("boards"));
        Add(tray).At(16, 112);
        Add(new CardListUI(_model.Lists, tray)).At(24, 600);
        Add(new Curtain(_model.DeckName));
        Add(_tally).At(488, 14);
        var sill = Add(new Sill(Back = () => Start(_model.OnTapPromptCancel))).At(0, 1168);
        sill.Add(new CustomButton("旗色", _model.OnTapColor, width: 112, height: 72)).At(216, 28);
        sill.Add(new CustomButton("大将", _model.OnTapTaisyo, width: 112, height: 72)).At(336, 28);
        _save = sill.Second("保存", _model.OnTapSubmit, "button_red");
        _save.Refused = () => Start(_model.OnTapSubmit);
        sill.Add(_prompt);
        Add(_colors);
        _model.Lists.Changed += Update;
        _model.Lists.ApplySort();
    }

    public override Task<bool> MayLeave() => _model.MayLeave();

    private void Update()
    {
        _tally.Show(_model.Deck.Count, $"/{Config.DECK_LIMIT}枚");
        _save!.IsEnable = _model.CanSave;
        _prompt.Show(_model.State is DeckEditModel.Status.SELECT_TAISYO or DeckEditModel.Status.CHANGE_TAISYO, "大将カードを選択してください\n大将の「登場時」の特技は働きません");
        if (_model.State == DeckEditModel.Status.SELECT_COLOR) _colors.Open();
        else _colors.Close();
    }
}
