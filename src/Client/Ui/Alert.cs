namespace Ui;

/// <summary>A message that a tap anywhere, or a key, closes.</summary>
public sealed class Alert : Dialog<bool>
{
    public Alert(string text) : base(text) => this.OnTap(Close);

    protected override float Footer => 0;

    protected override IReadOnlyList<Hint> Hints => [Hint.Ok];

    /// <summary>A sign on the lower edge asks for the tap. On wide scenes the foot tells the key.</summary>
    protected override void Lay(Sprite window, float top)
    {
        if (!Scene!.IsWide) window.Add(new Sprite("story_next")).Centre(window.Width / 2, window.Height).Blink();
    }

    protected override bool Press(Key key)
    {
        if (key.IsOk || key.IsCancel) Close();
        return true;
    }

    private void Close() => Answer(true, Config.SE.OK);
}

/// <summary>A message with a button that closes it.</summary>
public sealed class ButtonAlert(string text, string button = "閉じる") : Dialog<bool>(text)
{
    protected override float Footer => 88;

    protected override IReadOnlyList<Hint> Hints => [Hint.Ok];

    protected override void Lay(Sprite window, float top) =>
        window.Add(new CustomButton(button, () => Answer(true, Config.SE.OK))).Centre(window.Width / 2, top + 44);

    protected override bool Press(Key key)
    {
        if (key.IsOk || key.IsCancel) Answer(true, Config.SE.OK);
        return true;
    }
}
