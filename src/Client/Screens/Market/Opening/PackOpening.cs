using Model;

namespace Screens.Market;

/// <summary>
/// A pack tears open, its cards land face down, turn one after the other, the rarer the grander, and lie there to be looked at.
/// </summary>
public sealed class PackOpening : Popup<bool>
{
    private const string Numerals = "〇一二三四五";

    private readonly MgPack _pack;
    private readonly IReadOnlyList<PackCard> _contents;
    private OpeningRoom _room = OpeningRoom.Upright;
    private OpeningStage _stage = null!;
    private OpeningCard[] _cards = [];
    private readonly Node _table = new();
    private readonly Text _prompt = new("", 30) { StrokeWidth = 2 };
    private TaskCompletionSource? _touched;
    private bool _isOver;

    public PackOpening(MgPack pack, IReadOnlyList<PackCard> cards)
    {
        (_pack, _contents) = (pack, cards);
        Shade = 1;
    }

    private OpeningCard? Best => _cards.Where(card => card.Rarity > 0).MaxBy(card => card.Rarity);

    protected override IReadOnlyList<Hint> Hints => _isOver ? [Hint.Choose, Hint.Ok, Hint.Back] : [];

    protected override void Build()
    {
        if (Scene!.IsWide) _room = OpeningRoom.Wide;
        _cards = [.. _contents.Zip(_room.Places, (card, place) => new OpeningCard(card, place, _room))];
        var room = Add(new Node()).Sized(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT).Centre(Width / 2, Height / 2).Scaled(_room.Zoom);
        _stage = room.Add(new OpeningStage(_room)).Centre(360, 640);
        room.Add(_table);
        foreach (var card in _cards) _table.Add(card.Hidden());
        room.Add(_prompt).Centre(360, _room.PromptY).Hidden();
        this.OnTap(() => _touched?.TrySetResult());
        _ = Stage!.Run(() => Run(room));
    }

    protected override bool Press(Key key)
    {
        if (key.IsOk && Stage!.Input.Selected == null) _touched?.TrySetResult();
        if (key.IsCancel) Close();
        return key.IsCancel || !_isOver;
    }

    private async Task Run(Node room)
    {
        var torn = room.Add(new TornPack(_pack));
        await torn.Ready;
        _ = Sound.PlayBGM("M07");
        await torn.Open();
        _ = _stage.Redden();
        torn.Remove();

        await Task.WhenAll(_cards.Select(Land));
        foreach (var card in _cards) card.Wait();
        _prompt.Value = Stage!.Input.HasKeys ? "ボタンを押すとカードがめくれます" : "タップするとカードがめくれます";
        _prompt.Visible = true;
        _prompt.Blink();
        _touched = new();
        using (Lifetime.Register(() => _touched.TrySetCanceled())) await _touched.Task;
        _touched = null;
        _prompt.StopMotions();
        _prompt.Visible = false;

        var wait = 0.0;
        foreach (var card in _cards) wait = await Turn(card, wait);
        await ShowAll(room);
    }

    private async Task Land(OpeningCard card, int index)
    {
        await Delay(index * 0.1);
        Sound.PlaySE(Config.SE.CURSOR);
        if (card.Rarity == OpeningCard.Legend)
        {
            // Those that land later, while it is still large, slip in below it.
            _table.Add(card);
            foreach (var other in _cards.Where(other => other != card && other.Visible)) _ = other.GiveWay(card);
        }
        await card.Land();
    }

    private async Task<double> Turn(OpeningCard card, double before)
    {
        var (sound, wait) = card.Rarity switch { 1 => (Config.SE.CURSOR, 0.5), 2 => ("se_033", 1.7), 3 => ("se_214", 1.7), 4 => ("se_215", 1.7), _ => ("", before) };
        if (sound != "") Sound.PlaySE(sound);
        if (card.Rarity > 1)
        {
            foreach (var other in _cards.Where(other => other != card)) _ = other.StepBack(wait);
            _table.Add(card);
            _ = _stage.Honour(card, wait);
        }
        _ = Stage!.Run(() => card.Turn());
        await Delay(wait);
        return wait;
    }

    private async Task ShowAll(Node room)
    {
        Sound.PlaySE("se_adv1");
        _ = _stage.Rest(Best?.Rarity ?? 0);
        foreach (var card in _cards) card.Rest(card.Rarity == Best?.Rarity);
        await Delay(0.8);
        _isOver = true;
        ShowHints();
        _ = room.Add(new Text($"{Numerals[_cards.Length]}枚入手", 92, Palette.PaleGold) { Face = Face.Brush, StrokeWidth = 3 }).Centre(360, _room.TitleY).Faded(0).FadeTo(1, 0.2);
        if (!Scene!.IsWide) room.Add(new Text("カードを選ぶと詳しく見られます", 24) { StrokeWidth = 1.5f }).Centre(360, _room.PromptY);
        var close = room.Add(new CustomButton("閉じる", Close, "button_red", 443, 104)).At(139, _room.ButtonY);
        if (Stage!.Input.HasKeys) Stage.Input.Selected = close;
        foreach (var card in _cards) card.OnTap(() => Look(card));
    }

    private Task Look(OpeningCard card)
    {
        Sound.PlaySE(Config.SE.ADD);
        return new CardDetail(new(card.Card)).Show(Scene!);
    }

    private void Close()
    {
        if (!_isOver || !IsOpen) return;
        _ = Sound.PlayBGM("M05");
        Answer(true, Config.SE.OK);
    }
}
