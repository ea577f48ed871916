using Model;

namespace Screens.Market;

[Scene(SceneName.NAISEI)]
public sealed class NaiseiSP : Screen, IShopView
{
    private const double FadeTime = 0.2;

    private readonly Shop _shop;
    private readonly Purse _purse = new();
    private Node _packs = new(), _koban = new(), _open = new();
    private PackPrice? _price;
    private PackCarousel? _carousel;
    private ToggleSet? _tabs;

    public NaiseiSP() => _shop = new(this, this, ShopRules.Touch);

    public override async Task Load()
    {
        await _shop.Load();
        Add(new Sprite("evening"));
        _open = _packs = Add(new Node());
        _carousel = _packs.Add(new PackCarousel(_shop.Packs) { OnTapPack = Buy }).At(0, 222);
        _price = _packs.Add(new PackPrice(_shop, Buy)).At(139, 936);
        _price.Show(_carousel.CurrentPack);
        _carousel.Changed += () => _price.Show(_carousel.CurrentPack);
        _koban = Add(new KobanShelf(_shop)).At(24, 208).Hidden();
        AddLinks();
        Add(new Curtain("商人"));
        Add(_purse).At(488, 14);
        _purse.Koban = _shop.Koban;
        AddBreakdown();
        _tabs = Add(new ToggleSet(["パック", "小判"], Choose) { Cue = "" }).At(24, 120);
        Add(new Sill(Back = _shop.Leave)).At(0, 1168).Second("カードを売る", Touches.Async(_shop.Sell));
    }

    public override void Shown()
    {
        base.Shown();
        Start(_shop.Open);
    }

    Task IShopView.CountKoban()
    {
        _price!.Show(_carousel!.CurrentPack);
        return _purse.CountTo(_shop.Koban);
    }

    Task IShopView.OpenPack(MgPack pack, IReadOnlyList<PackCard> cards) => new PackOpening(pack, cards).Show(this);

    private void Buy(MgPack pack) => Start(() => _shop.BuyPack(pack));

    private void Choose(int tab)
    {
        var panel = tab == 0 ? _packs : _koban;
        if (!_shop.IsActive)
        {
            _tabs!.Selected = _open == _packs ? 0 : 1;
            return;
        }
        Sound.PlaySE(Config.SE.OK);
        var before = _open;
        _open = panel;
        Start(async () =>
        {
            await before.HideAnimation(FadeTime);
            if (_open == panel) await panel.ShowAnimation(FadeTime);
        });
    }

    private void AddLinks()
    {
        var links = new (string Text, float Align, Func<Task> Open)[]
        {
            ("収録カードを見る", 0, () => _carousel!.CurrentPack is { } pack ? this.OpenPage(WebViewURL.CARD_LIST(pack.id)) : Task.CompletedTask),
            ("購入の復元", 0.5f, _shop.Restore),
            ("特定商取引法", 1, () => this.OpenPage(WebViewURL.LAW)),
        };
        foreach (var (text, align, open) in links)
        {
            var link = Add(new Node()).Sized(210, 64).At(24 + align * 672, 1120, align, 0.5f).OnTap(() => _shop.IsActive ? open() : Task.CompletedTask);
            link.Add(new Text(text + " >", 24) { StrokeWidth = 1.5f }).At(align * 210, 32, align, 0.5f);
        }
    }

    /// <summary>What was bought and what was earned shows while the purse is held down.</summary>
    private void AddBreakdown()
    {
        var paper = Add(new Sprite("panel_paper", 360, 136) { Layer = 1 }).At(336, 78).Hidden();
        var (bought, free) = (Line("購入した小判", 44), Line("もらった小判", 92));
        _purse.Touch = new()
        {
            Press = down =>
            {
                (bought.Value, free.Value) = (Commons.ToCommaNumber(_shop.BoughtKoban), Commons.ToCommaNumber(_shop.FreeKoban));
                paper.Visible = down && _shop.IsActive;
            },
        };

        Text Line(string name, float y)
        {
            paper.Add(new Text(name, 26, Palette.Ink)).At(30, y, 0, 0.5f);
            return paper.Add(new Text("", 30, Palette.Ink)).At(330, y, 1, 0.5f);
        }
    }
}
