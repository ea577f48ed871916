namespace Battle;

/// <summary>What effects switch on at a unit. "Player" is the unit's own side, "Enemy" the other one.</summary>
public enum UnitFlag
{
    /// <summary>Moves and strikes further.</summary>
    MoveRange, AttackRange,
    /// <summary>Sees as far as on a clear day; shoots in the rain.</summary>
    IgnoreWeatherTime, IgnoreWeatherAttack,
    /// <summary>Stratagems of a side can't choose it; stratagems or messengers of a side don't touch it.</summary>
    NoKeiryakuTargetPlayer, NoKeiryakuTargetEnemy, NoKeiryakuEffectPlayer, NoKeiryakuEffectEnemy, NoDenreiEffectPlayer, NoDenreiEffectEnemy,
    /// <summary>Fights without the corrections for support or formation.</summary>
    DisableSupport, DisableFormation,
    /// <summary>Enemies don't cut off its way.</summary>
    ThroughEnemy,
    /// <summary>Can't be attacked.</summary>
    InvalidAttackTarget,
    /// <summary>Its owner can't command it.</summary>
    CantControl,
    /// <summary>Counts as naval, as christian.</summary>
    Suigun, Christian,
    /// <summary>Is seen only from the next cell.</summary>
    Stealth,
    /// <summary>Can't be healed.</summary>
    BanHeal,
    /// <summary>Its skill is banned. Change it through the unit, which also switches the skill.</summary>
    DisableSkill,
    /// <summary>May act in the turn in which it came.</summary>
    SetTurnMove, SetTurnAttack,
}

/// <summary>
/// A unit's status flags. Each is on as long as any source holds it, and for as many turns as it was given.
/// A source gives and takes back its own entry only.
/// </summary>
public sealed class UnitFlags
{
    /// <summary>Given for some turns, these outlive a change of rank.</summary>
    private static readonly UnitFlag[] KeptByRank = [UnitFlag.IgnoreWeatherAttack, UnitFlag.DisableSupport, UnitFlag.DisableFormation];

    private readonly List<(UnitFlag Flag, string Source)> _sources = [];
    private readonly List<(UnitFlag Flag, int Turn)> _turns = [];
    private uint _on;

    public bool this[UnitFlag flag] => (_on >> (int)flag & 1) != 0;

    /// <summary>False when this source holds the flag already.</summary>
    public bool Add(UnitFlag flag, string source)
    {
        if (_sources.Contains((flag, source))) return false;
        _sources.Add((flag, source));
        _on |= 1u << (int)flag;
        return true;
    }

    /// <summary>False when this source doesn't hold the flag.</summary>
    public bool Remove(UnitFlag flag, string source)
    {
        var removed = _sources.Remove((flag, source));
        if (removed) Refresh();
        return removed;
    }

    public int TurnsLeft(UnitFlag flag)
    {
        foreach (var entry in _turns)
            if (entry.Flag == flag) return entry.Turn;
        return 0;
    }

    /// <summary>Keeps the flag on for this and the following time advances; a longer time already given stays.</summary>
    public void SetTurns(UnitFlag flag, int turn)
    {
        if (turn <= TurnsLeft(flag)) return;
        _turns.RemoveAll(entry => entry.Flag == flag);
        _turns.Add((flag, turn));
        _on |= 1u << (int)flag;
    }

    internal void NextTurn()
    {
        if (_turns.Count == 0) return;
        for (var i = _turns.Count - 1; i >= 0; i--)
        {
            if (_turns[i].Turn > 1) _turns[i] = _turns[i] with { Turn = _turns[i].Turn - 1 };
            else _turns.RemoveAt(i);
        }
        Refresh();
    }

    internal void ClearForRank()
    {
        _sources.Clear();
        _turns.RemoveAll(entry => !KeptByRank.Contains(entry.Flag));
        Refresh();
    }

    public override string ToString() =>
        string.Join(" ", _sources.Select(entry => $"{entry.Flag}:{entry.Source}").Concat(_turns.Select(entry => $"{entry.Flag}:{entry.Turn}")).Order());

    private void Refresh()
    {
        _on = 0;
        foreach (var (flag, _) in _sources) _on |= 1u << (int)flag;
        foreach (var (flag, _) in _turns) _on |= 1u << (int)flag;
    }
}
