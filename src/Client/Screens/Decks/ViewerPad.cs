using Model;

namespace Screens.Decks;

/// <summary>The player's cards with keys: the picture of the one under the cursor fills the right side.</summary>
[Scene(SceneName.VIEWER, IsPad = true)]
public sealed class ViewerPad : WideScreen
{
    private const float TextEdge = 28;

    private readonly ViewerModel _model;
    private readonly CardDesk _desk;
    private readonly DeskMode _generals, _others;
    private readonly CardTable _table;
    private readonly Sprite _picture = new(760, 1080) { Cover = true, Keep = new(0.5f, 0.1f) }, _slip = new("slip", 917, 250);
    private readonly Node _card = new(), _plate = new(), _text = new();
    private readonly CardMedals _medals = new(112, new(137, 0));
    private readonly Tally _tally = Tally.Wide("カード");
    private MgCard? _shown;

    public ViewerPad()
    {
        _model = new(this);
        _desk = new(this, _model.Lists, [.. CardLists.Kinds.Select((kind, i) => new CardTab(kind, () => _model.Lists.Pools[i].ListCards))]);
        _generals = new(null, () => Start(_model.OnTapExit)) { WordB = "戻る", X = _model.MakeFavorite, WordX = "お気に入り", Edge = EdgeRule.Silent };
        _others = _generals with { X = _ => { }, WordX = "" };
        _desk.Changed += Update;
        _table = new(_desk, 158, 369);
    }

    public override Task Load()
    {
        _model.Load();
        Add(new Sprite("wide_boards"));
        Add(new Sprite("wide_edge", 400, 1080) { Rotation = 180 }).At(762, 0);
        Add(_card);
        _card.Add(_picture).At(1160, 0);
        _card.Add(new Sprite("wide_edge", 300, 1080)).At(1150, 0);
        _card.Add(new Box(760, 300, new(Palette.Ink, 0)) { Bottom = Palette.Ink }).At(1160, 780);
        _card.Add(_plate).At(1798, 136);
        _card.Add(_medals).At(1256, 896);
        Add(new Text("名鑑", 76, Palette.PaleGold) { Face = Face.Brush }).At(162, 80, 0, 0.5f);
        Add(_table);
        Add(_slip).At(162, 708).Add(_text);
        Add(_tally);
        _tally.Show(_model.Kinds.Owned, $"/{_model.Kinds.All}種");
        _desk.Show(0);
        return Task.CompletedTask;
    }

    public override bool TakeKey(Key key) => _table.TakeKey(key);

    private void Update()
    {
        _desk.Mode = _desk.Tab == Config.CardType.BUSYO ? _generals : _others;
        var card = _desk.Current?.Card;
        _card.Visible = _slip.Visible = card is not null;
        if (Stage is null || card is null || card == _shown) return;
        _shown = card;
        _ = _picture.Show(card.GetViewerTexture(Stage.Textures));
        _medals.SetCard(new(card));
        _plate.Clear();
        _plate.Add(new NamePlate(card));
        Write(card);
    }

    private void Write(MgCard card)
    {
        var (info, width) = (new CardInfoItems(card), _slip.Width - 2 * TextEdge);
        _text.Clear();
        _text.Add(new Text(info.Heading, 36, Palette.Ink) { StrokeWidth = 0.7f, StrokeColor = Palette.Ink, Fit = 600 }).At(TextEdge, 38, 0, 0.5f);
        _text.Add(new Text(card.name_illustrator == "" ? "" : $"絵 {card.name_illustrator}", 24, Palette.Note)).At(_slip.Width - TextEdge, 40, 1, 0.5f);
        _text.Add(new Text(info.Description, 30, Palette.Ink) { Wrap = width }).At(TextEdge, 66).Shrink(card.profile == "" ? 170 : 82);
        if (card.profile == "") return;
        _text.Add(new Box(width, 1, Palette.Note)).At(TextEdge, 152);
        _text.Add(new Text(card.profile, 25, Palette.Note) { Wrap = width }).At(TextEdge, 158).Shrink(80);
    }
}
