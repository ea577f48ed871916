namespace Screens.Decks;

/// <summary>Takes the place of a sill's buttons while one certain tap is awaited: what to tap, and a way out.</summary>
internal sealed class Prompt : Node
{
    private readonly Text _text = new("", 26, Palette.Ink);
    private readonly CustomButton _cancel;
    private bool _isAsked;

    public Prompt(Func<Task> cancel)
    {
        Size = new(Config.SCREEN_WIDTH, 112);
        Add(new Sprite("sill", Width, Height));
        _cancel = Add(new CustomButton("やめる", cancel, width: 184, height: 72)).At(24, 28);
        Add(new Sprite("slip", 464, 84)).At(232, 24);
        Add(_text).At(256, 64, 0, 0.5f);
        Visible = false;
    }

    public void Show(bool isAsked, string text)
    {
        if (isAsked) _text.Value = text;
        if (isAsked == _isAsked) return;
        _isAsked = isAsked;
        foreach (var button in Parent!.Children.OfType<CustomButton>())
        {
            // Who presses the key twice has chosen nothing yet.
            if (isAsked && button == Stage!.Input.Selected) Stage.Input.Selected = _cancel;
            button.Visible = !isAsked;
        }
        _ = isAsked ? this.ShowAnimation(0.15) : this.HideAnimation(0.15);
    }
}
