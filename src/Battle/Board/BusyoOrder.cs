using Kiban;
using Model;

namespace Battle;

/// <summary>
/// The order in which the units of both sides act. More action points go first; effects may fix units to either end or turn it around.
/// Only the client that decides for both works it out, since chance breaks ties.
/// </summary>
public sealed class BusyoOrder(Battle battle)
{
    private readonly List<BattleCharacter> _topFix = [];
    private readonly List<BattleCharacter> _bottomFix = [];
    /// <summary>The others with the action points by which they were placed.</summary>
    private readonly List<(BattleCharacter Unit, int Action)> _free = [];

    /// <summary>The units still to act, the next one first.</summary>
    public List<BattleCharacter> MoveOrder { get; } = [];

    /// <summary>Sources that turn the order around, and the time advances for which it stays so.</summary>
    public List<string> ReverseList { get; } = [];
    public int ReverseTurn { get; set; }

    public bool IsReverse => ReverseList.Count > 0 || ReverseTurn > 0;

    /// <summary>Makes the order of a new turn. Equal units follow each other by chance.</summary>
    public Task Create() => Settle(() =>
    {
        _free.Clear();
        var units = ActiveUnits();
        battle.LocalRandom.Shuffle(units);
        Arrange(units);
    });

    /// <summary>Brings the order up to date: who can't act leaves, who can now joins, changed action points count. Equal units keep their places.</summary>
    public Task Update() => Settle(() => Arrange(ActiveUnits()));

    private async Task Settle(Action work)
    {
        if (battle.Link.Decides)
        {
            work();
        }
        else
        {
            MoveOrder.Clear();
            MoveOrder.AddRange(ActiveUnits());
        }
        await battle.Link.ActionOrder(MoveOrder);
        await battle.Show(new MoveOrder([.. MoveOrder]));
    }

    /// <summary>Fixes a unit to the front, before those fixed earlier. Takes effect with the next update.</summary>
    public void ToTop(BattleCharacter unit)
    {
        TakeOut(unit);
        _topFix.Insert(0, unit);
    }

    /// <summary>Fixes a unit to the end, after those fixed earlier. Takes effect with the next update.</summary>
    public void ToBottom(BattleCharacter unit)
    {
        TakeOut(unit);
        _bottomFix.Add(unit);
    }

    internal void NextTurn()
    {
        _topFix.Clear();
        _bottomFix.Clear();
        MoveOrder.Clear();
        ReverseTurn = Math.Max(0, ReverseTurn - 1);
    }

    /// <summary>−1 when a acts before b, 1 when after, 0 when equal.</summary>
    public static int OrderCompare(BattleCharacter a, BattleCharacter b) =>
        Compare((a.Action, a.Life, a.CharacterType), (b.Action, b.Life, b.CharacterType));

    /// <summary>Two generals wanted on one free cell: whether the first side's comes. Chance decides between equals.</summary>
    internal bool FirstWins(MgCard first, MgCard second) =>
        Compare((first.warload_action, first.warload_life, first.warload_type), (second.warload_action, second.warload_life, second.warload_type)) switch
        {
            0 => battle.Random.Range(0, 1) == 0,
            var order => order < 0,
        };

    private static int Compare((int Action, int Life, Config.CharacterType Type) a, (int Action, int Life, Config.CharacterType Type) b) =>
        a.Action != b.Action ? b.Action.CompareTo(a.Action)
        : a.Life != b.Life ? a.Life.CompareTo(b.Life)
        : BusyoTypeOrder(a.Type).CompareTo(BusyoTypeOrder(b.Type));

    private static int BusyoTypeOrder(Config.CharacterType type) => type switch
    {
        Config.CharacterType.TAISYO => 0,
        Config.CharacterType.NINJA => 1,
        Config.CharacterType.KOSHIMOTO => 2,
        Config.CharacterType.KIHEI => 3,
        Config.CharacterType.YUMISYU => 4,
        Config.CharacterType.ASHIGARU => 5,
        Config.CharacterType.SOUHEI => 6,
        Config.CharacterType.TEPPOU => 7,
        _ => 99,
    };

    private List<BattleCharacter> ActiveUnits()
    {
        List<BattleCharacter> units = [.. battle.Sides[0].GetActiveBusyo(), .. battle.Sides[1].GetActiveBusyo()];
        units.RemoveAll(IsOut);
        return units;
    }

    /// <summary>Nobody has two places: whoever is fixed last counts.</summary>
    private void TakeOut(BattleCharacter unit)
    {
        _topFix.Remove(unit);
        _bottomFix.Remove(unit);
        _free.RemoveAll(entry => entry.Unit == unit);
    }

    private bool IsOut(BattleCharacter unit) => unit.IsDead || !unit.CanAction || battle.BattleMap.GetCharacter(unit.CharacterNum) != unit;

    /// <summary>Among units with as many action points: before the first that it precedes, behind its equals.</summary>
    private void AddMoveIndex(BattleCharacter unit)
    {
        var index = _free.FindIndex(entry => entry.Action < unit.Action || entry.Action == unit.Action && OrderCompare(unit, entry.Unit) < 0);
        _free.Insert(index < 0 ? _free.Count : index, (unit, unit.Action));
    }

    /// <summary>Who can't act leaves, whose action points have changed moves, and who is new joins behind its equals.</summary>
    private void Arrange(List<BattleCharacter> units)
    {
        _topFix.RemoveAll(IsOut);
        _bottomFix.RemoveAll(IsOut);
        _free.RemoveAll(entry => IsOut(entry.Unit));
        while (_free.FindIndex(entry => entry.Unit.Action != entry.Action) is >= 0 and var changed)
        {
            var unit = _free[changed].Unit;
            _free.RemoveAt(changed);
            AddMoveIndex(unit);
        }
        foreach (var unit in units)
            if (!_topFix.Contains(unit) && !_bottomFix.Contains(unit) && !_free.Exists(entry => entry.Unit == unit)) AddMoveIndex(unit);
        MoveOrder.Clear();
        MoveOrder.AddRange(_topFix);
        foreach (var (unit, _) in _free) MoveOrder.Add(unit);
        MoveOrder.AddRange(_bottomFix);
        if (IsReverse) MoveOrder.Reverse();
    }
}
