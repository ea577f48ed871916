using Model;

namespace Screens.Market;

/// <summary>The great button below a pack: its price, and a tap buys it.</summary>
public sealed class PackPrice : Node
{
    private readonly Shop _shop;
    private readonly CustomButton _button;
    private readonly Node _text = new();
    private MgPack? _pack;

    public PackPrice(Shop shop, Action<MgPack> buy)
    {
        _shop = shop;
        Size = new(443, 112);
        _button = Add(CustomButton.Blank("button_red", Touches.Async(() => { if (_pack != null) buy(_pack); }), Width, Height));
        // What is too dear still takes the tap, and answers that it won't do.
        _button.Refused = () => { if (_pack != null) buy(_pack); };
        _button.Add(_text);
    }

    public void Show(MgPack? pack)
    {
        _pack = pack;
        Visible = pack != null;
        if (pack == null) return;
        _text.Clear();
        _text.Add(new Sprite("koban")).Centre(110, 53);
        var price = _text.Add(new Text($"{pack.ms_purchase_item.point}", 56) { StrokeWidth = 2 }).At(146, 52, 0, 0.5f);
        _text.Add(new Text("で買う", 32) { StrokeWidth = 2 }).At(156 + price.Width, 56, 0, 0.5f);
        _button.IsEnable = _shop.CanPay(pack);
    }
}
