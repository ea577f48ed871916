using static Kiban.Config.CharacterType;

namespace Battle;

sealed class SR02 : CardEffectKeiryaku
{
    /// <summary>Only a hand with room takes the general back.</summary>
    public override async Task Execution()
    {
        if (Targets is not [{ CharacterType: not TAISYO } unit] || unit.Player.Hand.Count >= BattleAdjust.HandLimit) return;
        await TargetAnim(unit);
        await ReturnHand([unit]);
    }
}
