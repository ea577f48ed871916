namespace Screens.Decks;

/// <summary>The standards of the five camps. The chosen one is held up.</summary>
public sealed class StartColor : Node
{
    private const float Lift = 36;

    private readonly Sprite[] _standards;

    public StartColor(float width = Config.SCREEN_WIDTH)
    {
        Size = new(width, 288 + Lift);
        var step = (width - 16) / Clan.All.Count;
        _standards = [.. Clan.All.Select((clan, i) => Add(new Sprite(clan.Standard)).At(8 + (i + 0.5f) * step, Lift, 0.5f, 0).OnTap(() => Choose(i + 1)))];
    }

    /// <summary>The chosen camp, 1 to 5, or 0.</summary>
    public int CurrentSelect
    {
        get;
        set
        {
            field = value;
            foreach (var (i, standard) in _standards.Index())
            {
                _ = standard.MoveTo(standard.Position.X, i == value - 1 ? 0 : Lift, 0.15);
                _ = standard.TintTo(value == 0 || i == value - 1 ? Color.White : Palette.Aside, 0.15);
            }
        }
    }

    /// <summary>The player has touched a standard. Without a listener touches do nothing.</summary>
    public event Action? Chosen;

    private void Choose(int clan)
    {
        if (Chosen is null) return;
        Stage!.Sound.PlaySE(Config.SE.ADD);
        CurrentSelect = clan;
        Chosen();
    }
}
