using Kiban;

namespace Battle;

/// <summary>Whose id a message bears in its name. Answers bear the same one's.</summary>
internal enum IdOf { Sender, Receiver }

/// <summary>
/// Every message that two battling clients exchange. Names are numbered as they are used, on each id by itself,
/// so both clients have to use each name equally often and in the same order.
/// </summary>
/// <param name="Answer">The name under which the receiver says "success" once it has taken the message in; the sender waits for it.</param>
/// <param name="UsesBoth">Uses up a number of the receiver's id as well.</param>
/// <param name="Time">The seconds that a person has to decide what it tells.</param>
internal sealed record BattleTopic(string Name, IdOf Id = IdOf.Sender, string? Answer = null, bool UsesBoth = false, double Time = 0)
{
    private const double Turn = 30;

    public static readonly BattleTopic
        // Before the battle: each is there; the host's chance and weather; each has shuffled its deck.
        INIT = new("init"),
        INIT_RANDOM_SYNC = new("init_random_sync"),
        INIT_DECK_SYNC = new("init_deck_sync"),

        // All the time: each is still there, or gives up.
        CHECK_ALIVE = new(MqttTopic.BattleAlive),
        CONCEDE = new(MqttTopic.BattleConcession),

        // What each decides for its own side.
        INIT_SET_TAISYO = new("init_set_taisyo", Answer: "init_set_taisyo_end", Time: Turn),
        INIT_SET_BUSYO = new("init_set_busyo"),
        DRAW_DECK_SYNC = new("draw_deck_sync"),
        DISCARD_DECK_SYNC = new("discard_deck_sync", Time: Turn),
        USE_DECK_SYNC = new("use_deck_sync", Time: Turn),
        USE_HANKEI = new("use_hankei", UsesBoth: true, Time: 10),
        USE_DENREI = new("use_denrei", Time: Turn),
        TACTICS_MOVE = new("tactics_move", Time: Turn),
        TACTICS_ATTACK = new("tactics_attack", Time: Turn),
        // The other one has seen the unit's turn to its end.
        TACTICS_END = new("tactics_end"),

        // What the host decides for both.
        WHETHER_SYNC = new("whether_sync", IdOf.Receiver, "whether_sync_end"),
        MAP_CHARACTER = new("map_character", IdOf.Receiver, "map_character_end"),
        KEIRYAKU_ORDER = new("keiryaku_order", IdOf.Receiver),
        ACTION_ORDER = new("action_order", IdOf.Receiver),
        CARD_EXECUTE_SYNC = new("card_execute_sync", IdOf.Receiver, "card_execute_sync_end"),
        CARD_EFFECT_SKILL_SYNC = new("card_effect_skill_sync", IdOf.Sender, "card_effect_skill_sync_end"),
        // The deck may be either side's; the message bears its owner's id.
        SU10_DECK_SYNC = new("su10_deck_sync");
}
