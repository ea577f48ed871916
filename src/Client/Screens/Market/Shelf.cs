using Model;

namespace Screens.Market;

/// <summary>What the merchant has, row below row, and the chosen one large beside it.</summary>
public sealed class Shelf : Node
{
    private const float RowWidth = 480, Step = 136;
    private const int Most = 5;

    private readonly RowWindow _rows;
    private readonly List<Good> _goods;
    private readonly Sprite _focus = new("focus", RowWidth + 22, 150);
    private readonly Box[] _marks;

    private Shelf(IEnumerable<Good> goods)
    {
        _goods = [.. goods];
        _rows = Add(new RowWindow([.. _goods.Select(good => good.Row)], RowWidth, Step, Most));
        foreach (var good in _goods) Add(good.Picture).Centre(692, 224).Hidden();
        _marks = [.. _goods.Select((_, i) => Add(new Box(11, 11, Palette.Faded) { Rotation = 45 }).Centre(504, Most * Step / 2 + (i - (_goods.Count - 1) / 2f) * 28))];
    }

    private sealed record Good(Row Row, Node Picture);

    public static Shelf Of(IEnumerable<MgPack> packs, TextureLoader textures) => new(packs.Select(pack =>
    {
        var row = RowOf(pack.name, Commons.ToCommaNumber(pack.ms_purchase_item.point), isPrice: true);
        _ = row.Show(new Sprite(104, 116) { Cover = true, Blank = Palette.Ink }).Show(pack.GetThumbnail(textures));
        if (pack.new_flag == 1) row.Add(new Sprite("new", 56, 56)).Centre(RowWidth - 42, 84);
        var picture = new Sprite(332, 488) { Blank = Palette.Ink };
        _ = picture.Show(pack.GetTexture(textures));
        return new Good(row, picture);
    }));

    public static Shelf Of(IEnumerable<int> koban) => new(koban.Select((amount, i) =>
    {
        var row = RowOf($"小判 {Commons.ToCommaNumber(amount)}枚", "", isPrice: false);
        var pile = new Node().Sized(332, 332);
        foreach (var (node, scale) in new (Node, float)[] { (row, 1), (pile, 3) })
            for (var coin = 0; coin <= i; coin++)
                node.Add(new Sprite("koban_big")).Scaled(scale).Centre((node == row ? 57 : 166) + (coin - i / 2f) * 18 * scale, node == row ? 62 : 200);
        return new Good(row, pile);
    }));

    /// <summary>Brings the chosen one into sight.</summary>
    public void Show(int selected)
    {
        _rows.Show(selected, _focus);
        foreach (var (i, good) in _goods.Index())
        {
            good.Picture.Visible = i == selected;
            _marks[i].Color = i == selected ? Palette.PaleGold : Palette.Faded;
        }
    }

    private static Row RowOf(string name, string price, bool isPrice)
    {
        var row = new Row(width: RowWidth);
        row.Add(new Text(name, 34, Palette.Ink) { StrokeWidth = 1, StrokeColor = Palette.Ink, Fit = 330 }).At(Row.PaperLeft, isPrice ? 42 : 62, 0, 0.5f);
        if (!isPrice) return row;
        row.Add(new Sprite("koban")).Centre(Row.PaperLeft + 14, 88);
        row.Add(new Text(price, 36, Palette.Ink)).At(Row.PaperLeft + 42, 88, 0, 0.5f);
        return row;
    }
}
