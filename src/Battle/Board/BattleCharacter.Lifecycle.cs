using Kiban;
using Model;

namespace Battle;

/// <summary>What happens to a unit in its life: its skill goes on and off, it rises and falls in rank, changes sides, ages and dies.</summary>
public sealed partial class BattleCharacter
{
    public BattleCharacter(Battle battle, BattlePlayer player, MgCard card, bool isTaisyo)
    {
        Battle = battle;
        Player = Owner = player;
        UniqueNumber = battle.UniqueNumber();
        IsTaisyo = isTaisyo;
        Token = "";
        Card = card;
        SetCard(card);
    }

    /// <summary>Switches the skill; its effect hears of it unless a ban is in force. So only the last ban to end may switch it on.</summary>
    public async Task SetSkillActive(bool value)
    {
        if (!Flags[UnitFlag.DisableSkill] && Life > 0 && value != _activeEffect)
            await Battle.Effects.InvokeEffect(CardEffect, value ? Hook.ActiveEffect : Hook.DisableEffect);
        _activeEffect = value;
    }

    public async Task SetSkillBanTurn(int turn)
    {
        await SetSkillActive(turn == 0 && Flags.TurnsLeft(UnitFlag.DisableSkill) == 0);
        Flags.SetTurns(UnitFlag.DisableSkill, turn);
    }

    public async Task AddSkillBanList(string source)
    {
        await SetSkillActive(false);
        Flags.Add(UnitFlag.DisableSkill, source);
    }

    public Task RemoveSkillBanList(string source)
    {
        Flags.Remove(UnitFlag.DisableSkill, source);
        return SetSkillActive(!Flags[UnitFlag.DisableSkill]);
    }

    /// <summary>The unit goes on as another card, fresh and without what it had been given. On loan it stays on loan. Its new skill starts with its deployment.</summary>
    public async Task RankUp(MgCard card)
    {
        await Battle.Effects.InvokeEffect(CardEffect, Hook.DisableEffect);
        Buffs.ClearAllButTimed(UnitBuff.AttackNumber);
        Flags.ClearForRank();
        _activeEffect = true;
        IsInitialBusyo = false;
        RankChanges++;
        SetCard(card);
        await Battle.Show(new CardChanged(this));
    }

    /// <summary>Back to the card it came with. Nothing happens to a unit that never rose.</summary>
    public async Task RankDown()
    {
        if (LevelCards.Count < 2) return;
        var first = LevelCards[0];
        LevelCards.Clear();
        await RankUp(first);
    }

    /// <summary>Changes sides for so many time advances, or for good. Who comes home by it stays there.</summary>
    public Task Betrayal(int turn)
    {
        if (turn >= Turns.Forever) Owner = Player.Foe;
        BetrayalTurn = Player.Foe == Owner ? 0 : turn;
        return Betrayal();
    }

    private async Task Betrayal()
    {
        await Battle.Show(new Hide(this));
        await Battle.Effects.InvokeEffect(CardEffect, Hook.DisableEffect);
        Player.BusyoList.Remove(this);
        Player = Player.Foe;
        Player.BusyoList.Add(this);
        CardEffect?.Betrayal(Player);
        Battle.UpdateVision();
        await Battle.Show(new SetAnim(this));
        if (SkillActiveAlive) await Battle.Effects.InvokeEffect(CardEffect, Hook.ActiveEffect);
    }

    /// <summary>Happens once: the last words, then the unit fades. It leaves the board afterwards.</summary>
    public async Task Dead()
    {
        if (DeadFlg) return;
        DeadFlg = true;
        await Battle.Effects.InvokeEffect(CardEffect, Hook.Deathrattle);
        await Battle.Show(new Dead(this));
    }

    /// <summary>A time advance: everything given for some turns ages, and a unit on loan goes home.</summary>
    internal async Task NextTurn()
    {
        Buffs.NextTurn(BuffEnded);
        Flags.NextTurn();
        MoveRestriction = Math.Max(0, MoveRestriction - 1);
        AttackRestriction = Math.Max(0, AttackRestriction - 1);
        var returns = BetrayalTurn == 1;
        BetrayalTurn = Math.Max(0, BetrayalTurn - 1);
        if (returns) await Betrayal();
        await SetSkillActive(!Flags[UnitFlag.DisableSkill]);
    }

    private void BuffEnded(UnitBuff kind, int value)
    {
        if (kind == UnitBuff.Action)
        {
            Action = Math.Max(0, Action - value);
            MaxAction = Math.Max(0, MaxAction - value);
        }
        else if (kind == UnitBuff.Life)
        {
            MaxLife = Math.Max(1, MaxLife - value);
            Life = Math.Min(Life, MaxLife);
        }
    }

    private void SetCard(MgCard card)
    {
        Card = card;
        LevelCards.Add(card);
        CardNumber = card.CardNumber;
        Token = CardNumber + UniqueNumber;
        CharacterType = IsTaisyo ? Config.CharacterType.TAISYO : card.warload_type;
        SetTurn = Battle.CurrentTurn;
        Action = MaxAction = card.warload_action;
        _basePower = card.warload_power;
        Life = MaxLife = card.warload_life + (IsTaisyo ? BattleAdjust.TaisyoLifeBuff : 0);
        CardEffect = Battle.Effects.CardEffectInstance(card, this);
    }
}
