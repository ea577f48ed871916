using Screens.Versus;

namespace Screens.Friends;

/// <summary>Lies over the screen while both friends choose a deck: the friend, the own decks, and the time that is left.</summary>
public sealed class DeckWindow : Popup<bool>
{
    private readonly DeckSelect _decks;

    public DeckWindow(DeckSelect decks) => (_decks, Shade) = (decks, 0.9f);

    protected override IReadOnlyList<Hint> Hints => [Hint.ChooseAcross, Hint.Ok];

    public void Close() => End(true);

    protected override void Build()
    {
        Add(new FriendRow(_decks.Friend)).At((Width - Row.StandardWidth) / 2, 190);
        var text = Add(new Text(_decks.Text, 34) { Align = 0.5f, StrokeWidth = 1.5f }).Centre(Width / 2, 396);
        var fuse = Add(new Fuse()).At(Width / 2 - 299, 470);
        var chooser = Add(new DeckChooser(_decks.Decks) { CanTurn = false }).At((Width - Config.SCREEN_WIDTH) / 2, 584);
        var decide = Add(new CustomButton("決定", _decks.Decide, "button_red", 360, 104) { IsEnable = false }).Centre(Width / 2, 956);
        _decks.Begun += () =>
        {
            fuse.Burn(DeckSelect.Time);
            chooser.CanTurn = decide.IsEnable = true;
        };
        _decks.Chosen += () =>
        {
            chooser.CanTurn = decide.Visible = fuse.Visible = false;
            text.Value = "相手がデッキを選んでいます";
        };
    }

    protected override bool Press(Key key)
    {
        if (key is Key.Left or Key.Right) _decks.Decks.Turn(key == Key.Left ? -1 : 1);
        else if (key.IsOk) _decks.Decide();
        return true;
    }
}
