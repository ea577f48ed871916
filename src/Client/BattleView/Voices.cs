using static Kiban.Config;

namespace Battle.View;

/// <summary>What is called out in a battle: by the herald, by leaders in the voice that each has, and by generals according to sex and arms.</summary>
internal sealed class Voices(ISound sound, Random random)
{
    private const string Men = "SV_MALE", Women = "SV_FEMALE";

    private static readonly Dictionary<int, string> Kinds = new() { [CardType.DENREI] = "denrei", [CardType.KEIRYAKU] = "keiryaku" };

    /// <summary>One herald speaks through the whole battle.</summary>
    private readonly string _herald = random.Next(2) == 1 ? Women : Men;
    private readonly Dictionary<BattleCharacter, string> _leaders = [];
    private Task _said = Task.CompletedTask, _entering = Task.CompletedTask;

    public void Herald(string words) => _ = sound.PlayVoice(words, _herald);

    /// <summary>A recorded voice of a card; the herald announces messengers and stratagems that have none.</summary>
    public void Card(string? fileName, int kind = CardType.BUSYO)
    {
        if (!string.IsNullOrEmpty(fileName)) _ = sound.PlayVoice(Path.GetFileNameWithoutExtension(fileName));
        else if (Kinds.TryGetValue(kind, out var words)) Herald(words);
    }

    /// <summary>A unit takes the field. Of several that come together one is heard to its end, not the beginnings of all.</summary>
    public void Enter(BattleCharacter unit)
    {
        if (!_entering.IsCompleted) return;
        Call(unit, "syutsujin", unit.CharacterType switch
        {
            CharacterType.NINJA => "toujou_ninja",
            CharacterType.SOUHEI => "toujou_souhei",
            _ => OneOf("toujou", 2),
        }, "toujou");
        _entering = _said;
    }

    public void RankUp(BattleCharacter unit) => Say(unit, IsWoman(unit) ? "toujou" : "toujou_2");

    public void Attack(BattleCharacter unit) => Call(unit, OneOf("kougeki", 3),
        unit.CharacterType == CharacterType.TEPPOU || unit.IsGunnerLike ? "kougeki_teppou" : "kougeki", OneOf("kougeki", 3));

    public void Hurt(BattleCharacter unit) => Call(unit, OneOf("hidan", 3), OneOf("hidan", 3), OneOf("hidan", 3));

    public void Fall(BattleCharacter unit) => Call(unit, IsWoman(unit) ? OneOf("shibou", 3) : "shibou", OneOf("shibou", 3), OneOf("shibou", 3));

    private void Call(BattleCharacter unit, string leader, string man, string woman) =>
        Say(unit, unit.IsTaisyo ? $"{VoiceOf(unit)}_{leader}" : IsWoman(unit) ? woman : man);

    private void Say(BattleCharacter unit, string cue) => _said = sound.PlayVoice(cue, IsWoman(unit) ? Women : Men);

    /// <summary>In a lesson the own leader always speaks in the same voice.</summary>
    private string VoiceOf(BattleCharacter unit)
    {
        if (!_leaders.TryGetValue(unit, out var voice))
            _leaders[unit] = voice = IsWoman(unit) ? "AB"[random.Next(2)].ToString() : unit.Battle.Settings.Lesson > 0 && unit.Player.IsLocal ? "A" : "ABC"[random.Next(3)].ToString();
        return voice;
    }

    private string OneOf(string words, int count) => $"{words}_{random.Next(count) + 1}";

    private static bool IsWoman(BattleCharacter unit) => unit.Card.sex != CharacterSex.MALE;
}
