namespace Screens.Title;

/// <summary>What the adviser says, in his box.</summary>
public sealed class Speech : Node
{
    private const float Edge = 48;

    private readonly Text _words;

    public Speech(string words, float width = 704, float height = 196)
    {
        Size = new(width, height);
        Add(new Sprite("panel", width, height));
        Add(new Sprite("name_tag") { new Text("家老", 34, Palette.PaleGold).Centre(108, 28) }).At(28, -38);
        _words = Add(new Text(words, 34, Palette.Ink) { Wrap = width - 2 * Edge + 12 }).At(Edge, 56);
    }

    public string Words { set => _words.Value = value; }
}

/// <summary>How far a new player has come, in the curtain.</summary>
public sealed class Steps : Node
{
    private const float Apart = 104;
    private static readonly string[] Names = ["規約", "名乗り", "支度"];

    public int Step
    {
        set
        {
            Clear();
            for (var i = 0; i < Names.Length; i++)
            {
                if (i > 0) Add(new Box(Apart - 28, 2, i <= value ? Palette.Gold : Palette.Faded)).Centre((i - 0.5f) * Apart, 0);
                Add(new Sprite(i == value ? "dot_on" : i < value ? "dot_done" : "dot")).Centre(i * Apart, 0);
                Add(new Text(Names[i], 22, i == value ? Palette.PaleGold : Palette.Faded)).Centre(i * Apart, 30);
            }
        }
    }
}
