namespace Screens.Market;

/// <summary>The shelf with the packs, over the screen that wants one of them.</summary>
internal sealed class PackPanel : Node
{
    private readonly RecruitModel _model;
    private readonly PackCarousel _packs;
    private readonly Text _name = new("", 46) { Face = Face.Brush, StrokeWidth = 2, Fit = 640 };
    private readonly Text _description = new("", 26) { Wrap = 640, Align = 0.5f, StrokeWidth = 2 };

    public PackPanel(RecruitModel model)
    {
        _model = model;
        Size = new(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT);
        (Modal, Visible) = (true, false);
        Add(new Sprite("evening"));
        Add(new Sprite("hero_sun")).At(0, 222);
        Add(new Sprite("shelf")).At(0, 664);
        _packs = Add(new PackCarousel(model.Shelf, _ => { model.OnSelectPack(); return Task.CompletedTask; })).At(0, 300);
        _packs.Turned += Write;
        Add(_name).Centre(360, 796);
        Add(_description).At(360, 840, 0.5f, 0);
        Add(new CustomButton("このパックの札を見る", model.OnSelectPack, "button_red", 443, 112)).At(139, 980);
        Add(new Curtain("登用", "パックを選んで\n札を見比べる"));
        Add(new Sill(model.OnTapPackCancel)).At(0, 1168);
    }

    protected override void Entered()
    {
        _packs.Fill();
        Write();
    }

    private void Write() => (_name.Value, _description.Value) =
        (_model.Shelf.Current?.name ?? "", _model.Shelf.Current?.description.Replace("。", "。\n").Trim() ?? "");

    public void Show(bool isOpen)
    {
        if (isOpen != Visible) _ = isOpen ? this.ShowAnimation(0.2) : this.HideAnimation(0.2);
    }
}
