using Kiban;
using Model;

namespace Battle;

/// <summary>What cards do, told once for all of them. Each changes the battle first and then shows it.</summary>
public abstract partial class CardEffect
{
    /// <summary>The card shows itself, but only once for all that it does at a moment.</summary>
    internal async Task UseCardAnim()
    {
        if (_isShown) return;
        _isShown = true;
        await Battle.Show(new UseCard(Card, Player, CutInEffect));
    }

    /// <summary>Heals, or wounds with less than 0.</summary>
    internal virtual Task ChangeLife(IReadOnlyList<BattleCharacter> units, int value) => Battle.Together(units, unit =>
    {
        var change = unit.AddLife(value);
        return unit.IsCombat ? Battle.Show(new CombatStatus(Battle.Combat.GetCardInfo(unit.Player), value > 0))
            : Battle.Show(value < 0 ? new BusyoDamageAnim(unit, value) : new BusyoHealAnim(unit, change));
    });

    /// <summary>They leave the board when the battle next looks after its dead.</summary>
    internal Task Kill(IReadOnlyList<BattleCharacter> units) => Battle.Together(units, unit =>
    {
        unit.AddLife(-unit.MaxLife);
        return unit.IsCombat ? Battle.Show(new CombatStatus(Battle.Combat.GetCardInfo(unit.Player), false)) : Task.CompletedTask;
    });

    internal virtual Task AddBuff(IReadOnlyList<BattleCharacter> units, int action = 0, int power = 0, int life = 0, int turn = Turns.Forever) => Battle.Together(units, unit =>
    {
        if (action != 0) unit.AddBuffAction(action, turn, null);
        if (power != 0) unit.AddBuffPower(power, turn, null);
        if (life != 0) unit.AddBuffLife(life, turn, null);
        return Battle.Show(new ParamChangeAnim(unit, action, power, life));
    });

    /// <summary>They can't move or attack for so many turns, this one included.</summary>
    internal Task Hold(IReadOnlyList<BattleCharacter> units, int move = 0, int attack = 0)
    {
        foreach (var unit in units)
        {
            unit.MoveRestriction = Math.Max(unit.MoveRestriction, move);
            unit.AttackRestriction = Math.Max(unit.AttackRestriction, attack);
        }
        return Task.CompletedTask;
    }

    /// <summary>Back to the rank they came with; nothing happens to those that never rose.</summary>
    internal Task LevelDown(IReadOnlyList<BattleCharacter> units) => Battle.Together(units, async unit =>
    {
        if (unit.LevelCards.Count < 2) return;
        await Battle.Show(new LevelDown(unit));
        var (action, power, life) = (unit.MaxAction, unit.Power, unit.Life);
        await unit.RankDown();
        await Battle.Show(new ParamChangeAnim(unit, unit.MaxAction - action, unit.Power - power, unit.Life - life));
    });

    /// <summary>Marks units as those that are meant.</summary>
    internal Task TargetAnim(params IReadOnlyList<BattleCharacter> units) =>
        Battle.Together(units, unit => Battle.Show(new BattleEffect(unit, unit.Player.IsLocal)));

    /// <summary>Marks units and then does something with them.</summary>
    internal async Task Mark(IReadOnlyList<BattleCharacter> units, Func<IReadOnlyList<BattleCharacter>, Task> act)
    {
        await TargetAnim(units);
        await act(units);
    }

    internal async Task ChangePlaces(BattleCharacter one, BattleCharacter other)
    {
        await TargetAnim(one, other);
        Battle.BattleMap.ChangeCharacter(one.CharacterNum, other.CharacterNum);
        await MoveCommit(one, other);
    }

    /// <summary>Follows whatever has put units onto other cells.</summary>
    private protected async Task MoveCommit(params IReadOnlyList<BattleCharacter> moved)
    {
        Battle.UpdateVision();
        await Battle.Together(moved, unit => Battle.Show(new ResetPosition(unit)));
        await Battle.BattleMap.MoveCommit();
    }

    internal async Task Search(Predicate<MgCard> test, int num) => await TakeIntoHand(Player, Player.Deck.GetCardByCondition(test, num));

    /// <summary>Cards that lie nowhere come into a hand, which then has to keep to its limit.</summary>
    internal static async Task TakeIntoHand(BattlePlayer player, IReadOnlyCollection<MgCard> cards)
    {
        if (cards.Count == 0) return;
        await DrawThese(player, cards);
        await DiscardToLimit(player);
    }

    /// <summary>Cards that lie nowhere are drawn by way of the draw pile.</summary>
    private protected static Task DrawThese(BattlePlayer player, IReadOnlyCollection<MgCard> cards)
    {
        foreach (var card in cards) player.Deck.PutOnTop(card);
        return player.DrawCard(cards.Count);
    }

    internal static Task DiscardToLimit(BattlePlayer player) => player.Hand.Count > BattleAdjust.HandLimit ? player.Discard() : Task.CompletedTask;

    internal Task DiscardRandom(Side whose, int num, Predicate<MgCard>? test = null) => DiscardFrom(whose, player =>
    {
        var cards = Cards(player, test);
        return cards.Count == 0 ? cards : Battle.Random.PickDistinct(cards.Count, num).ConvertAll(index => cards[index]);
    });

    internal Task DiscardAll(Side whose, Predicate<MgCard>? test = null) => DiscardFrom(whose, player => Cards(player, test));

    internal bool HasCards(Side whose, Predicate<MgCard>? test) => Players(whose).Exists(player => Cards(player, test).Count > 0);

    internal Task ChangeMorale(Side whose, int value) =>
        Battle.Together(Players(whose), player => value < 0 ? player.DecreaseMorale(value) : player.RecoverMorale(value));

    /// <summary>Leaves the weather that is settled for later alone when it is this one already.</summary>
    internal Task SetWeather(WeatherType weather, int turns)
    {
        if (Battle.CurrentWeather != weather) Battle.SetWeather(weather, turns);
        return Task.CompletedTask;
    }

    /// <summary>For the rest of the battle, and for whoever stands on the cell.</summary>
    internal Task AddBuff(CellPosition pos, CellBuff kind, int value)
    {
        Battle.BattleMap.GetCell(pos).AddBuff(kind, value, Turns.Forever);
        return Battle.Show(new TerrainTargetAnim(pos));
    }

    /// <summary>Generals go back to their owners' hands. They don't die.</summary>
    internal async Task ReturnHand(IReadOnlyList<BattleCharacter> units)
    {
        foreach (var unit in units) await unit.SetSkillActive(false);
        await Battle.Together(units, unit => Battle.Show(new Hide(unit)));
        foreach (var unit in units)
        {
            unit.HasLeft = true;
            unit.Player.Remove(unit);
            unit.Owner.Deck.PutOnTop(unit.Card);
        }
        foreach (var side in Battle.Sides) await side.DrawCard(units.Count(unit => unit.Owner == side));
        foreach (var side in Battle.Sides) await DiscardToLimit(side);
    }

    /// <summary>A fallen general's card goes to its owner's hand instead of the discard pile.</summary>
    private protected static Task ComeBack(BattleCharacter unit)
    {
        unit.ToGrave = false;
        return TakeIntoHand(unit.Owner, [unit.Card]);
    }

    /// <summary>Takes a side's messengers of this combat away from where they would go, unless another card was faster.</summary>
    internal List<MgCard> TakeDenrei(BattlePlayer player, bool cancelledToo = false)
    {
        var taken = Battle.Combat.DenreiList.FindAll(denrei => denrei.Player == player && !denrei.HandReturn && (cancelledToo || !denrei.Canceled));
        foreach (var denrei in taken) (denrei.HandReturn, denrei.ToDiscard) = (true, false);
        return taken.ConvertAll(denrei => denrei.Card);
    }

    /// <summary>The side's messengers of this combat come back into its hand. Without any the card doesn't show itself.</summary>
    internal async Task BringDenreiBack()
    {
        var cards = TakeDenrei(Player);
        if (cards.Count == 0) return;
        await UseCardAnim();
        await TakeIntoHand(Player, cards);
    }

    /// <summary>Takes a messenger from the other side's hand by chance and has it act for this one. It is this side's card from then on.</summary>
    internal async Task StealDenrei()
    {
        var cards = Cards(Player.Foe, IsDenrei);
        if (cards.Count == 0) return;
        var stolen = Player.Foe.Hand.Use(Battle.Random.Pick(cards));
        await Battle.Combat.ExecuteDenreiBefore(new(Player, stolen));
    }

    /// <summary>Living units of a side that the card can touch, the leader last; or of both, in board order.</summary>
    protected List<BattleCharacter> Units(Side whose) => (whose switch
    {
        Side.Own => Player.CharacterList,
        Side.Foe => Player.Foe.CharacterList,
        _ => Battle.GetAllCharacter(),
    }).FindAll(unit => !unit.IsDead && CanEffect(unit));

    protected List<BattleCharacter> Units(Side whose, Config.CharacterType type) => Units(whose).FindAll(unit => unit.CharacterType == type);

    /// <summary>Whether the side can take over one more unit.</summary>
    private protected bool HasRoom => Player.CharacterCount < BattleAdjust.BusyoLimit;

    protected bool IsNight => Battle.CurrentTime == TimeType.NIGHT;

    /// <summary>Whether a stratagem or counter can do anything to a unit: both the card and the unit must allow it.</summary>
    private protected bool CanEffect(ReserveCard card, BattleCharacter unit) => !unit.IsDead && (unit.Player == Player
        ? card.CanEffectPlayerBusyo && !unit.Flags[UnitFlag.NoKeiryakuEffectPlayer]
        : card.CanEffectEnemyBusyo && !unit.Flags[UnitFlag.NoKeiryakuEffectEnemy]);

    /// <summary>Whether a stratagem or counter can choose a unit.</summary>
    private protected bool CanTarget(BattleCharacter unit) =>
        !unit.IsDead && !unit.Flags[unit.Player == Player ? UnitFlag.NoKeiryakuTargetPlayer : UnitFlag.NoKeiryakuTargetEnemy];

    internal List<BattlePlayer> Players(Side whose) => whose switch
    {
        Side.Own => [Player],
        Side.Foe => [Player.Foe],
        _ => [Player, Player.Foe],
    };

    protected static bool IsBusyo(MgCard card) => card.type == Config.CardType.BUSYO;
    protected static bool IsDenrei(MgCard card) => card.type == Config.CardType.DENREI;
    protected static bool IsKeiryaku(MgCard card) => card.type == Config.CardType.KEIRYAKU;
    protected static bool IsCommon(MgCard card) => card.mg_card_rarity.name == "コモン";
    protected internal static bool IsRare(MgCard card) => card.mg_card_rarity.name is "レア" or "レジェンド";

    private async Task DiscardFrom(Side whose, Func<BattlePlayer, List<HandCard>> choose)
    {
        var chosen = Players(whose).ConvertAll(player => (player, Cards: choose(player)));
        await Battle.Together(chosen, one => one.player.DiscardHand(one.Cards));
    }

    private static List<HandCard> Cards(BattlePlayer player, Predicate<MgCard>? test) => player.Hand.Cards.FindAll(card => test == null || test(card.Card));
}
