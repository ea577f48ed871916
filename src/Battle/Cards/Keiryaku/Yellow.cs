using static Kiban.Config.CharacterType;

namespace Battle;

/// <summary>The servant gives its life for all others of its side.</summary>
sealed class SY10 : CardEffectKeiryaku
{
    public override async Task Execution()
    {
        if (Targets is not [{ CharacterType: KOSHIMOTO } servant]) return;
        await Kill([servant]);
        await ChangeLife(Units(Side.Own), 3 * Coefficient);
    }
}
