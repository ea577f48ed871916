namespace Ui;

/// <summary>The menu of a wide screen, from top to bottom. One entry is chosen; whether it has the keys, the screen says.</summary>
public sealed class MenuColumn : Node
{
    public MenuColumn(IReadOnlyList<WideButton> buttons, float step = 104)
    {
        Buttons = buttons;
        foreach (var (i, button) in buttons.Index()) Add(button).At(0, i * step);
    }

    public MenuColumn(params IEnumerable<string> names) : this([.. names.Select(name => new WideButton(name))]) { }

    public IReadOnlyList<WideButton> Buttons { get; }

    /// <summary>Shows which entry is chosen, and takes the baton to it while the menu has the keys.</summary>
    public void Show(int selected, bool hasKeys = true)
    {
        foreach (var (i, button) in Buttons.Index())
            button.Look = !hasKeys ? ButtonLook.Off : i == selected ? ButtonLook.Focus : ButtonLook.Rest;
        if (hasKeys) Guide.Of(Scene!).Point(Buttons[selected]);
    }
}
