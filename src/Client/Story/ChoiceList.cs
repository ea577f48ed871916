namespace Story;

/// <summary>What the reader may answer. While there is something to choose, the stage behind is dark.</summary>
public sealed class ChoiceList : Node
{
    private const float First = 270, Step = 160;
    private static readonly string[] Numbers = ["一", "二", "三", "四", "五", "六"];

    private readonly Box _shade = new(Config.SCREEN_WIDTH, 720, new(Palette.Ink, 158));
    private readonly List<Node> _choices = [];

    public ChoiceList()
    {
        Size = new(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT);
        Add(_shade).Hidden().Add(new Box(Config.SCREEN_WIDTH, 130, _shade.Color) { Bottom = new(Palette.Ink, 0) }).At(0, 720);
    }

    public int Count => _choices.Count;

    public void Add(string text, Action taken)
    {
        if (Count == 0)
        {
            _ = _shade.Faded(0).Hidden(false).FadeTo(1, 0.2);
            // A key that was meant for the text chooses nothing.
            Stage!.Input.Selected = null;
            _ = Stage.Run(Point);
        }
        var choice = Add(new Sprite("story_choice", 640, 124)).Centre(360, First + Step * Count);
        choice.Add(new Text(Numbers[Count % Numbers.Length], 66) { Face = Face.Brush }).Centre(56, 58);
        choice.Add(new Text(text, 40, Palette.Ink) { Fit = 470 }).At(134, 60, 0, 0.5f);
        choice.OnTap(() => Take(taken));
        _choices.Add(choice);
    }

    /// <summary>Who reads with keys sees before long what he would choose.</summary>
    private async Task Point()
    {
        await Delay(0.5);
        if (Stage!.Input is { HasKeys: true, Selected: null } input) input.Selected = _choices.FirstOrDefault();
    }

    private void Take(Action taken)
    {
        Stage!.Sound.PlaySE(Config.SE.OK);
        Stage.Input.Selected = null;
        foreach (var choice in _choices) choice.Remove();
        _choices.Clear();
        _ = _shade.HideAnimation(0.1);
        taken();
    }
}
