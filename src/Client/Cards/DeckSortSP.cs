/*
 * Keeps no choice of its own: condition and order live in the session's Handover, which the button
 * reads for its label and the window writes at each tap. Open waits for the window to close,
 * renews the label and raises Sorted only if the pair differs from the one before. Entered reads
 * the Handover again, so a choice made elsewhere shows when the button comes onto a stage.
 */
using Service;

namespace Cards;

/// <summary>The button that tells how cards are sorted, with the window in which the player chooses. The choice holds for all lists of the game.</summary>
public sealed class DeckSortSP : Node
{
    /// <summary>
    /// The order here is the order of the window's buttons, three to a row, and a button's index
    /// leads back to its Key.
    /// </summary>
    internal static readonly (SortCondition Key, string Name)[] Types =
    [
        (SortCondition.NAME, "番号"), (SortCondition.ACTION, "行動"), (SortCondition.RARE, "レア"),
        (SortCondition.POWER, "武力"), (SortCondition.TYPE, "兵種"), (SortCondition.LIFE, "兵力"),
    ];

    /// <summary>
    /// The index is the value stored as SortOrder: 0 is 昇順 and shows ▲, 1 is 降順 and shows ▼.
    /// </summary>
    internal static readonly string[] Orders = ["昇順", "降順"];

    private readonly CustomButton _button;

    public DeckSortSP(float width = 150, float height = 60)
    {
        Size = new(width, height);
        _button = Add(new CustomButton("", Open, width: width, height: height));
    }

    /// <summary>The player has chosen another order.</summary>
    public event Action? Sorted;

    protected override void Entered() => SetSortText();

    private void SetSortText()
    {
        var (condition, order) = (Stage!.Session.Handover.SortCondition, Stage.Session.Handover.SortOrder);
        // A condition that isn't in Types yields the default tuple, whose Name is null, and the
        // label stays empty.
        var name = Types.FirstOrDefault(type => type.Key == condition).Name;
        _button.Label!.Value = name == null ? "" : $"{name}{(order == 0 ? "▲" : "▼")}";
    }

    private async Task Open()
    {
        var handover = Stage!.Session.Handover;
        // A copy of the values, because the window changes the Handover while it is open. Going
        // from 番号 to 武力 and back again therefore raises nothing.
        var before = (handover.SortCondition, handover.SortOrder);
        await new Window().Show(Scene!);
        SetSortText();
        if (before != (handover.SortCondition, handover.SortOrder)) Sorted?.Invoke();
    }

    private sealed class Window() : Dialog<bool>("並べ替え")
    {
        private const float Cell = 160;

        protected override float Footer => 390;

        protected override void Lay(Sprite window, float top)
        {
            var handover = Stage!.Session.Handover;
            // FindIndex gives -1 for a condition that isn't listed; Mark then highlights no
            // button.
            Choices(window, top, [.. Types.Select(type => type.Name)], Array.FindIndex(Types, type => type.Key == handover.SortCondition), i => handover.SortCondition = Types[i].Key);
            Choices(window, top + 180, Orders, handover.SortOrder, i => handover.SortOrder = i);
            window.Add(new CustomButton("閉じる", Close)).Centre(window.Width / 2, top + 340);
        }

        /// <summary>Buttons of which one is chosen.</summary>
        private void Choices(Node window, float top, string[] names, int chosen, Action<int> choose)
        {
            var buttons = new List<CustomButton>();
            // Each row is centred by the number of its columns: three names stand at -160, 0 and
            // 160 from the middle, two at -80 and 80. The fifth of six names lands in the middle
            // of the second row, 76 lower.
            foreach (var (i, name) in names.Index())
                buttons.Add(window.Add(new CustomButton(name, () => Choose(i), "button", Cell - 8, 66))
                    .Centre(window.Width / 2 + (i % 3 - (Math.Min(3, names.Length) - 1) / 2f) * Cell, top + 30 + i / 3 * 76));
            Mark(chosen);

            void Choose(int i)
            {
                // A tap that arrives once the window is no longer open must not change the order,
                // as Open may already have compared it.
                if (!IsOpen) return;
                Sound.PlaySE(Config.SE.ADD);
                choose(i);
                Mark(i);
            }

            void Mark(int at)
            {
                foreach (var (i, button) in buttons.Index())
                {
                    button.Face = i == at ? "slip" : "button";
                    button.SetTextColor(i == at ? Palette.Ink : Color.White);
                    button.Label!.StrokeWidth = i == at ? 0 : 1.5f;
                }
            }
        }

        /// <summary>
        /// There is nothing to take back or confirm here, since each tap has already been stored.
        /// </summary>
        private void Close() => Answer(true, Config.SE.OK);

        protected override bool Press(Key key)
        {
            if (key.IsCancel) Close();
            return key.IsCancel;
        }
    }
}
