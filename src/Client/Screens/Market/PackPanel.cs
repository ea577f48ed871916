namespace Screens.Market;

/// <summary>The shelf with the packs, over the screen that wants one of them.</summary>
internal sealed class PackPanel : Node, IKeyTaker
{
    private readonly RecruitModel _model;

    public PackPanel(RecruitModel model)
    {
        _model = model;
        Size = new(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT);
        (Modal, Visible) = (true, false);
        Add(new Sprite("evening"));
        var packs = Add(new PackCarousel(model.Packs) { OnTapPack = model.OnSelectPack }).At(0, 222);
        packs.Changed += () => model.CurrentPack = packs.CurrentPack;
        Add(new CustomButton("収録カードを見る", () => { if (packs.CurrentPack is { } pack) model.OnSelectPack(pack); }, "button_red", 443, 112)).At(139, 980);
        Add(new Curtain("登用", "パックを選んで\nカードを見比べる"));
        Add(new Sill(model.OnTapPackCancel)).At(0, 1168);
    }

    public bool TakeKey(Key key)
    {
        if (key.IsCancel) _model.OnTapPackCancel();
        return key.IsCancel;
    }

    public void Show(bool isOpen)
    {
        if (isOpen) _ = this.ShowAnimation(0.2);
        else if (Visible) _ = this.HideAnimation(0.2);
    }
}
