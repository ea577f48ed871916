/*
 * Asks a question whose answer is true or false, by tap or by key, with a price above the buttons
 * if there is one. Dialog's Build takes the height from Footer and then calls Lay, which creates
 * the two buttons that Press and Point work on. CountConfirm puts a countdown above the same
 * layout and answers no when it runs out.
 */
namespace Ui;

/// <summary>Yes or no. Keys: left and right choose, A takes the choice, B is no.</summary>
public class Confirm(string text, bool canYes = true) : Dialog<bool>(text)
{
    private const float PriceHeight = 84;

    private CustomButton? _yes, _no;
    /// <summary>
    /// Starts as no, so an OK key pressed before any arrow declines.
    /// </summary>
    private bool _onYes;

    /// <summary>What yes costs, in koban; the player then sees what he has.</summary>
    public int Price { get; init; }

    /// <summary>
    /// Must match what Lay uses up: with a price 96 + 84 = 180, and Lay moves the buttons down by
    /// the same 84.
    /// </summary>
    protected override float Footer => 96 + (Price > 0 ? PriceHeight : 0);

    protected override IReadOnlyList<Hint> Hints => [Hint.ChooseAcross, Hint.Ok, new("いいえ", Key.B)];

    protected override bool IsAboutScene => true;

    protected override Node? First => Scene!.IsWide ? null : _no;

    protected override void Lay(Sprite window, float top)
    {
        var isWide = Scene!.IsWide;
        if (Price > 0)
        {
            // A wide screen has its purse where the question leaves it bright.
            if (!isWide) Add(new Purse(Stage!.Session.Services.SaveData.Point)).At(Width - 232, 14);
            var price = window.Add(new Text(Commons.ToCommaNumber(Price), isWide ? 68 : 52, Palette.Ink) { StrokeWidth = 1 }).At(window.Width / 2 - 18, top + 24, 0, 0.5f);
            // Moves the number left by half its width less 42, so its middle lies 24 right of the
            // window's and the coin fits before it.
            price.Position -= new Vector2(price.Width / 2 - 42, 0);
            window.Add(new Sprite("koban")).At(price.Position.X - 14, top + 26, 1, 0.5f);
            top += PriceHeight;
        }
        var (width, height, apart) = isWide ? (274, 108, 187) : (264f, 96f, 140f);
        _yes = window.Add(new CustomButton("はい", () => Answer(true, Config.SE.OK), isWide ? "wide_button" : "button_red", width, height) { IsEnable = canYes, Refused = Refuse })
            .Centre(window.Width / 2 - apart, top + 48);
        _no = window.Add(new CustomButton("いいえ", () => Answer(false, Config.SE.CANCEL), isWide ? "wide_button" : "button", width, height)).Centre(window.Width / 2 + apart, top + 48);
        if (!isWide)
        {
            Redden(_yes, _no);
            return;
        }
        foreach (var button in new[] { _yes, _no }) button.Label!.FontSize = 44;
        Point();
    }

    protected override bool Press(Key key)
    {
        if (key is Key.Left or Key.Right)
        {
            Sound.PlaySE(canYes ? Config.SE.CURSOR : Config.SE.BEEP);
            // When yes isn't allowed this stays false, so the OK key can't get round the disabled
            // button.
            _onYes = canYes && key == Key.Left;
            if (Scene!.IsWide) Point();
            else Stage!.Input.Selected = _onYes ? _yes : _no;
        }
        else if (key.IsOk && _onYes) Answer(true, Config.SE.OK);
        else if (key.IsOk || key.IsCancel) Answer(false, Config.SE.CANCEL);
        return true;
    }

    /// <summary>Shows on a wide screen which answer has the keys.</summary>
    private void Point()
    {
        foreach (var (button, isChosen) in new[] { (_yes!, _onYes), (_no!, !_onYes) })
        {
            button.Face = isChosen ? "wide_button_focus" : "wide_button";
            button.Scaled(isChosen ? 1.05f : 1);
            if (isChosen) Guide.Of(Scene!).Point(button);
        }
    }

    private void Refuse()
    {
        // A tap that comes after the answer stays silent.
        if (IsOpen) Sound.PlaySE(Config.SE.CANCEL);
    }
}

/// <summary>Yes or no within a number of seconds; then it is no.</summary>
public sealed class CountConfirm(string text, int seconds) : Confirm(text)
{
    private readonly Text _timer = new(seconds.ToString(), 56, Palette.Vermilion);

    protected override float Footer => base.Footer + 80;

    protected override void Lay(Sprite window, float top)
    {
        window.Add(_timer).Centre(window.Width / 2, top + 24);
        base.Lay(window, top + 80);
        // Counts against a fixed end, so slow frames don't lengthen the wait.
        var end = Stage!.Now + TimeSpan.FromSeconds(seconds);
        this.EachFrame(_timer, _ =>
        {
            var rest = end - Stage!.Now;
            // Fractions are cut off: of 10 seconds, 9.7 left shows 9, and 0 stands through the
            // last second before the dialog ends.
            _timer.Value = Math.Max(0, (int)rest.TotalSeconds).ToString();
            if (rest > TimeSpan.Zero) return true;
            End(false);
            return false;
        });
    }
}
