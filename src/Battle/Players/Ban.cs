using Model;

namespace Battle;

/// <summary>Something a side may not do: as long as an effect forbids it, or for some turns.</summary>
public sealed class Ban
{
    private readonly List<(CardEffect By, int Turns)> _bans = [];

    public bool IsOn => _bans.Count > 0;

    /// <summary>The card that forbids it, of several the latest.</summary>
    public MgCard? By => _bans.LastOrDefault().By?.Card;

    public void Add(CardEffect by, int turns = Turns.Forever) => _bans.Add((by, turns));

    public void Remove(CardEffect by) => _bans.RemoveAll(ban => ban.By == by);

    public override string ToString() => string.Join(" ", _bans.Select(ban => $"{ban.By.Card.CardNumber} {ban.Turns}"));

    internal void NextTurn()
    {
        for (var i = _bans.Count - 1; i >= 0; i--)
        {
            var (by, turns) = _bans[i];
            if (turns == Turns.Forever) continue;
            if (turns > 1) _bans[i] = (by, turns - 1);
            else _bans.RemoveAt(i);
        }
    }
}
