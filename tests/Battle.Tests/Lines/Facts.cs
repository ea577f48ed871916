using Kiban;

namespace Battle.Tests.Lines;

/// <summary>Something to see in a battle: whose it is, and what.</summary>
readonly record struct Fact(string Whose, string What);

/// <summary>What there is to see of a battle, and how two courses of it differ, in words.</summary>
sealed class Facts : Dictionary<Fact, object>
{
    public const string Field = "field";
    public const string NoAttacks = "no attacks", Strokes = "strokes", First = "strikes first";
    private const string Falls = "falls", Leaves = "leaves";

    public static Facts Of(Scene scene)
    {
        var (battle, facts) = (scene.Battle, new Facts());
        foreach (var (unit, name) in scene.Names) facts.Add(unit, name);
        foreach (var side in battle.Sides) facts.Add(side, side.Index == 0 ? "own side" : "other side");
        foreach (var cell in battle.BattleMap.Cells) facts.Add(cell);
        var order = battle.BusyoOrder.MoveOrder;
        facts[new(Field, "weather")] = battle.CurrentWeather;
        facts[new(Field, "turns of this weather")] = battle.BattleWeather.Queue.Count;
        facts[new(Field, "time")] = battle.CurrentTime;
        facts[new(Field, "order turned around")] = battle.BusyoOrder.IsReverse;
        facts[new(Field, "first to act")] = Name(order.FirstOrDefault());
        facts[new(Field, "last to act")] = Name(order.LastOrDefault());
        facts[new(Field, "stratagems cancelled")] = battle.KeiryakuQueue.All.Count(keiryaku => keiryaku.Canceled);
        return facts;

        string Name(BattleCharacter? unit) => unit == null ? "nobody" : scene.Names.GetValueOrDefault(unit, unit.CardNumber);
    }

    /// <summary>Only what has changed: how much a number, to what anything else.</summary>
    public Facts Since(Facts before)
    {
        var changed = new Facts();
        foreach (var (fact, now) in this)
        {
            var then = before.GetValueOrDefault(fact);
            if (now is int number) changed[fact] = number - (then as int? ?? 0);
            else if (now is false && then is true) changed[fact with { What = $"no longer {fact.What}" }] = true;
            else if (!now.Equals(then)) changed[fact] = now;
        }
        return changed;
    }

    /// <summary>What is different here, each thing with its change. Of who is gone in one of them nothing else is told.</summary>
    public Dictionary<Fact, string> Against(Facts other)
    {
        var gone = Keys.Concat(other.Keys).Where(fact => fact.What is Falls or Leaves).Select(fact => fact.Whose).ToHashSet();
        var noAttacks = new Fact(Field, NoAttacks);
        var isFought = !ContainsKey(noAttacks) && !other.ContainsKey(noAttacks);
        var changes = new Dictionary<Fact, string>();
        foreach (var fact in Keys.Union(other.Keys))
            if (IsTold(fact) && Change(fact.What.Replace(Course.In, ""), other.GetValueOrDefault(fact), this.GetValueOrDefault(fact)) is { } change) changes[fact] = change;
        return changes;

        bool IsTold(Fact fact) => fact.What switch
        {
            Falls or Leaves => true,
            Course.In + Strokes => isFought && gone.Count == 0,
            var what when what.StartsWith(Course.In, StringComparison.Ordinal) => isFought,
            _ => !gone.Contains(fact.Whose),
        };
    }

    /// <summary>The changes one after another; what is the same for several is told once.</summary>
    public static string Words(Dictionary<Fact, string> changes, Scene scene)
    {
        return string.Join("; ", changes.GroupBy(change => string.Join(", ", changes.Where(other => other.Key.Whose == change.Key.Whose).Select(other => other.Value)))
            .Select(group => $"{Together([.. group.Select(change => change.Key.Whose).Distinct()])} {group.Key}"));

        string Together(List<string> whose)
        {
            var (own, others) = (Named(0), Named(1));
            if (whose.Count < 2 || !Replace(own, "all own") && !Replace(others, "all foes")) return string.Join(", ", whose);
            Replace(others, "all foes");
            Replace(["all own", "all foes"], "everybody");
            return string.Join(", ", whose);

            bool Replace(List<string> several, string name)
            {
                if (several.Count < 2 || !several.All(whose.Contains)) return false;
                whose = [name, .. whose.Except(several)];
                return true;
            }
        }

        List<string> Named(int side) => [.. scene.Names.Where(one => scene.Sides[one.Key] == side).Select(one => one.Value)];
    }

    private static string? Change(string what, object? before, object? now) => (before, now) switch
    {
        _ when Equals(before, now) => null,
        (int or null, int other) when other - (before as int? ?? 0) is var more => more == 0 ? null : $"{what} {more:+0;−0}",
        (0, null) => null,
        (int one, null) => $"{what} {-one:+0;−0}",
        (null or false, true) => what,
        (true, null or false) => what switch
        {
            Falls => "survives",
            First => null,
            _ => $"not {what}",
        },
        (_, null) => $"{what} as before",
        _ => $"{what} {now}",
    };

    private void Add(BattleCharacter unit, string name)
    {
        if (unit.Battle.BattleMap.GetCharacter(unit.CharacterNum) != unit || unit.IsDead)
        {
            this[new(name, unit.HasLeft || !unit.ToGrave ? Leaves : Falls)] = true;
            return;
        }
        this[new(name, "power")] = unit.Power;
        this[new(name, "action")] = unit.MaxAction;
        this[new(name, "life")] = unit.Life;
        this[new(name, "sight")] = unit.BuffVision;
        this[new(name, "attacks")] = unit.AttackNumber;
        this[new(name, "% sent back")] = unit.ReflectionRate;
        this[new(name, "level")] = unit.Card.card_level;
        this[new(name, "cell")] = unit.Pos;
        this[new(name, "can't move")] = !unit.CanMove;
        this[new(name, "can't attack")] = unit.AttackRestriction > 0;
        this[new(name, "skill off")] = !unit.SkillActive;
        this[new(name, "with the other side")] = unit.Player.Index == 1;
        foreach (var flag in Enum.GetValues<UnitFlag>()) this[new(name, flag.ToString())] = unit.Flags[flag];
    }

    private void Add(BattlePlayer side, string name)
    {
        this[new(name, "morale")] = side.Morale;
        this[new(name, "generals in hand")] = side.Hand.Cards.Count(card => card.Card.type == Config.CardType.BUSYO);
        this[new(name, "ninja")] = side.Hand.Cards.Count(card => card.Card.warload_type == Config.CharacterType.NINJA);
        this[new(name, "christians")] = side.Hand.Cards.Count(card => card.Card.christian_flag == 1);
        this[new(name, "second levels")] = side.Hand.Cards.Count(card => card.Card.card_level > 1);
        this[new(name, "messengers in hand")] = side.Hand.Cards.Count(card => card.Card.type == Config.CardType.DENREI);
        this[new(name, "stratagems in hand")] = side.Hand.Cards.Count(card => card.Card.type == Config.CardType.KEIRYAKU);
        this[new(name, "can't send messengers")] = !side.CanUseDenrei;
        this[new(name, "can't counter")] = side.BanHankeiTurn > 0;
        this[new(name, "can't draw")] = side.BanTurnStartDrawTurn > 0;
        this[new(name, "cards to draw")] = side.Buffs.Sum(SideBuff.Draw);
        this[new(name, "sight")] = side.Buffs.Sum(SideBuff.Vision);
    }

    private void Add(BattleMapCell cell)
    {
        var (_, defence, recover) = cell.GetTerrainEffect();
        var name = $"cell {cell.Pos}";
        this[new(name, "defence")] = defence;
        this[new(name, "healing")] = recover;
        this[new(name, "closed")] = !cell.CanInvation;
        this[new(name, "ground")] = cell.TerrainType;
    }
}
