using Model;

namespace Battle;

public enum CombatType
{
    /// <summary>A unit attacks one it sees.</summary>
    NORMAL,
    /// <summary>A unit has run into one that it didn't see.</summary>
    SURPRISE,
}

/// <summary>
/// One combat of two units at a time: corrections, skills, messengers, attacks, and what follows from them.
/// A death ends the fighting, but all that comes after a combat still happens. Called off, it only cleans up.
/// </summary>
public sealed partial class Combat(Battle battle)
{
    private readonly CardInfoBattle[] _sides = new CardInfoBattle[2];
    /// <summary>The effects of the messengers that have acted.</summary>
    private readonly List<CardEffectDenrei> _denreiCards = [];
    /// <summary>The cards that have changed something in this combat.</summary>
    private readonly List<CardEffect> _involved = [];

    public CombatType CombatType { get; private set; }
    /// <summary>The cell for which a surprise combat is fought.</summary>
    public CellPosition Pos { get; private set; } = CellPosition.None;

    /// <summary>Who strikes first, and who strikes back.</summary>
    public CardInfoBattle First { get; private set; } = null!;
    public CardInfoBattle Second => First.Foe;
    public BattlePlayer FirstPlayer => First.Player;

    /// <summary>All messengers of this combat, cancelled ones too, in the order in which they resolve.</summary>
    public List<ReserveCard> DenreiList { get; private set; } = [];

    /// <summary>An effect has called the combat off.</summary>
    public bool IsCancelled { get; set; }
    /// <summary>The two strike until one falls.</summary>
    public bool IsDeathMatch { get; set; }

    public CardInfoBattle GetCardInfo(BattlePlayer player) => _sides[player.Index];

    /// <summary>The messenger would heal the side's unit, which isn't hurt.</summary>
    public bool HasNobodyToHeal(BattlePlayer player, MgCard denrei) =>
        !GetCardInfo(player).Character.IsWounded && CardEffectRegistry.Create<CardEffectDenrei>(denrei) is { Heals: true };

    /// <summary>
    /// Fights it out between the unit whose turn it is and another. In a normal combat the acting side strikes first,
    /// in a surprise the surprised one. Returns when the combat is over; the dead are still on the board.
    /// </summary>
    public async Task BattleStart(CombatType type, BattleCharacter acting, BattleCharacter other)
    {
        Init(type, acting, other);
        await battle.Show(new CombatStart(First, Second));
        foreach (var side in _sides) side.ApplyCorrect();
        await battle.Show(new CombatCorrects(First, Second));
        await battle.Tutorial.Update();
        if (await Fight())
        {
            await TellInvolved(Hook.AttacksOver);
            await battle.Effects.AfterCombatSkill();
            await CardLostCheck();
            await ExecuteDenreiAfter();
            await CardLostCheck();
        }
        await EndCombat();
    }

    /// <summary>The other side strikes first from now on.</summary>
    public async Task ChangeFirstAttack()
    {
        First = Second;
        await battle.Show(new ChangeFirst(First));
    }

    /// <summary>The card will hear of the combat's end to take back what it did, whatever has become of its unit.</summary>
    internal void Involve(CardEffect effect)
    {
        if (!_involved.Contains(effect)) _involved.Add(effect);
    }

    private void Init(CombatType type, BattleCharacter acting, BattleCharacter other)
    {
        (CombatType, Pos) = (type, other.Pos);
        IsCancelled = IsDeathMatch = false;
        DenreiList = [];
        _denreiCards.Clear();
        SetCharacter(acting, other);
        SetCharacter(other, acting);
        First = GetCardInfo(type == CombatType.NORMAL ? acting.Player : other.Player);
    }

    private void SetCharacter(BattleCharacter unit, BattleCharacter foe)
    {
        var correct = CombatType == CombatType.NORMAL ? unit.Player.CalcCombatCorrect(unit, foe) : unit.Player.CalcSurpriseCombatCorrect(unit, foe, Pos);
        _sides[unit.Player.Index] = new(this, unit, correct);
        unit.IsCombat = true;
    }

    /// <summary>False when the combat is called off.</summary>
    private async Task<bool> Fight()
    {
        Func<Task>[] steps = [battle.Effects.BeforeCombatSkill, UseDenrei, battle.Effects.BeforeAttackSkill, ExchangeAttacks];
        foreach (var step in steps)
        {
            await step();
            if (await CardLostCheck()) return true;
            if (IsCancelled) return false;
        }
        return true;
    }

    private async Task UseDenrei()
    {
        await battle.AskBoth(side => side.ChooseDenrei());
        DenreiList = DenreiQueue.Create(First, Second);
        foreach (var denrei in DenreiList.ToArray())
        {
            var side = GetCardInfo(denrei.Player);
            denrei.Canceled |= side[CombatFlag.CancelDenrei];
            if (denrei.Canceled) await battle.Show(new Notice(denrei.Player, $"{denrei.Card.name}は打ち消されました", side.By(CombatFlag.CancelDenrei)));
            else if (side.UseDenreiCost(denrei.Card)) await ExecuteDenreiBefore(denrei);
            else await battle.Show(new Notice(denrei.Player, $"行動力が足りず、\n{denrei.Card.name}は効果がありません"));
        }
    }

    /// <summary>Has a messenger act for the side in its record.</summary>
    internal async Task ExecuteDenreiBefore(ReserveCard denrei)
    {
        if (battle.Effects.CreateDenrei(denrei) is not { } effect) return;
        await battle.Effects.InvokeEffect(effect, Hook.BeforeCombat);
        _denreiCards.Add(effect);
        await ShowNumbers();
    }

    private async Task ExecuteDenreiAfter()
    {
        foreach (var effect in _denreiCards)
        {
            await battle.Effects.InvokeEffect(effect, Hook.AfterCombat);
            battle.Effects.KeepIfLive(effect);
        }
    }

    private async Task EndCombat()
    {
        await battle.Effects.EndCombatSkill();
        await TellInvolved(Hook.CombatOver);
        _involved.Clear();
        foreach (var effect in _denreiCards)
            if (effect.Denrei.ToDiscard) effect.Denrei.Player.Deck.Discard.Add(effect.Card);
        await battle.Show(new CombatEnd(First, Second));
        foreach (var side in _sides)
        {
            side.CombatEnd();
            side.Character.IsCombat = false;
        }
    }

    private async Task TellInvolved(Hook hook)
    {
        foreach (var effect in _involved) await battle.Effects.InvokeEffect(effect, hook);
    }

    internal Task ShowNumbers() => battle.Show(new CombatNumbers(First, Second));
}
