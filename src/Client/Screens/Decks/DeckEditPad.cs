namespace Screens.Decks;

/// <summary>The deck editor for keys: what is in the deck hangs below as name plates.</summary>
[Scene(SceneName.DECK_EDIT, IsPad = true)]
public sealed class DeckEditPad : WideScreen, ISpotlight
{
    private readonly DeckEditModel _model;
    private readonly DeckEditDesk _desk;
    private readonly CardTable _table;
    private readonly KindCounts _kinds = new(isDeck: true);
    private readonly Tally _tally = Tally.Wide("デッキ");
    private readonly ToldCard _told = new();
    private readonly PlateTray _tray = new(1738, Config.DECK_LIMIT);
    private bool _isChoosing;

    public DeckEditPad()
    {
        _model = new(this, DeckEditRules.Pad);
        _desk = new(this, _model);
        _table = new(_desk.Desk);
    }

    /// <summary>What a question is about: the deck.</summary>
    public IEnumerable<Node> Lit => _tray.Visible ? [_tally, _tray] : [_tally];

    public override async Task Load()
    {
        await _model.Load();
        Lay(_model.DeckName);
        Add(_table);
        Add(_kinds).At(166, 566);
        Add(_tally);
        Add(_told).At(1485, 120);
        Add(_tray).At(152, 708);
        _desk.Desk.Changed += Update;
        _desk.Start();
    }

    public override void Shown()
    {
        base.Shown();
        Update();
    }

    public override Task<bool> MayLeave() => _model.MayLeave();

    public override bool TakeKey(Key key) => _table.TakeKey(key);

    private void Update()
    {
        var (desk, lists) = (_desk.Desk, _model.Lists);
        var card = desk.Current?.Card;
        _kinds.Show(_model.Deck);
        _tally.Show(_model.Deck.Count, $"/{Config.DECK_LIMIT}枚");
        if (card is null) _told.Show(null);
        else
        {
            _told.Show(desk.Told,
                ("手もと", Math.Max(0, lists.GetPoolList(card).FindEntry(card.card_number)?.Number ?? 0)),
                ("デッキ", lists.Pick.FindEntry(card.card_number)?.Number ?? 0));
        }
        _tray.Visible = desk.Open.Rows == 2;
        _tray.Show(lists.Copies, card, _model.General);
        if (_model.State == DeckEditModel.Status.SELECT_COLOR && !_isChoosing && Visible) Start(ChooseColor);
    }

    /// <summary>Until he has chosen a colour that he can play, or none.</summary>
    private async Task ChooseColor()
    {
        _isChoosing = true;
        for (var color = _model.ColorId; _model.State == DeckEditModel.Status.SELECT_COLOR;)
        {
            if (await new ClanChoice(canReject: true, color).Show(this) is not { } clan)
            {
                _model.OnTapColorCancel();
                break;
            }
            await _model.OnTapColorSubmit(color = clan.Color);
        }
        _isChoosing = false;
    }
}
