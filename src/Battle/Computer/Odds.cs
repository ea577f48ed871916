namespace Battle;

/// <summary>What a rule makes of a card: it is played never, surely, or once in so many times. Only chance draws a number.</summary>
internal static class Odds
{
    public const int Never = 0;
    public const int Sure = 1;

    public static bool Try(int oneIn, BattleRandom random) => oneIn switch
    {
        Never => false,
        Sure => true,
        _ => random.OneIn(oneIn),
    };
}
