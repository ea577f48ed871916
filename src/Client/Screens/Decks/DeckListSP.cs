namespace Screens.Decks;

/// <summary>Twelve places for decks.</summary>
[Scene(SceneName.DECK_LIST)]
public sealed class DeckListSP : Screen
{
    private readonly DeckListModel _model;
    private readonly DeckItem[] _items;
    private readonly Tally _tally = new();
    private readonly Prompt _prompt;

    public DeckListSP()
    {
        _model = new(this);
        _prompt = new(Touches.Async(_model.OnTapCancel));
        Back = () =>
        {
            if (_model.State == DeckListModel.Status.LIST) _model.OnTapBack();
            else _model.OnTapCancel();
        };
        _items = [.. Enumerable.Range(0, DeckRules.Slots).Select(i => new DeckItem().At(24 + i % 2 * 344, 124 + i / 2 * 172))];
        foreach (var item in _items) item.OnTap(() => _model.OnTapItem(item.Data!));
        _model.Changed += Update;
    }

    public override async Task Load()
    {
        await _model.Load();
        Add(new Sprite("evening"));
        foreach (var item in _items) Add(item);
        Add(new Curtain("編成", "デッキを選んで\nカードを入れ替える"));
        Add(_tally).At(488, 14);
        var sill = Add(new Sill(_model.OnTapBack)).At(0, 1168);
        foreach (var (i, (text, tap)) in new (string, Action)[] { ("複製", _model.OnTapCopy), ("削除", _model.OnTapDelete), ("改名", _model.OnTapName) }.Index())
            sill.Add(new CustomButton(text, tap, width: 144, height: 72)).At(232 + i * 160, 28);
        sill.Add(_prompt);
        Update();
    }

    public override void Shown()
    {
        base.Shown();
        _items.Rise();
    }

    private void Update()
    {
        foreach (var (item, data) in _items.Zip(_model.Items))
        {
            item.SetDeck(data);
            item.IsEdit = data.Number == _model.CurrentEdit;
            item.IsCovered = _model.State != DeckListModel.Status.LIST && data.Number != _model.CurrentEdit && !_model.CanTake(data);
        }
        _tally.Show(_model.Items.Count(item => item.Deck is not null), $"/{_model.Items.Count(item => !item.IsLock)}組");
        _prompt.Show(_model.State != DeckListModel.Status.LIST, _model.Prompt);
        if (_model.NamedNow > 0) _items[_model.NamedNow - 1].Write(name => Start(() => _model.Rename(name)));
    }
}
