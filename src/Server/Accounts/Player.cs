using Model;
using static Kiban.Config;

namespace Server.Accounts;

/// <summary>A player as the server knows them: one row of the table.</summary>
public sealed class Player
{
    private const int LongestLog = 20;

    public long Id { get; init; }
    public long AccountId { get; set; }
    public long ViewId { get; init; }
    public byte[]? Session { get; set; }
    public DateTime Created { get; init; }

    /// <summary>In universal time, like <see cref="LastSign"/>: friends may live anywhere.</summary>
    public DateTime LastLogin { get; set; }
    public DateTime LastSign { get; set; }

    public OnlineStatus OnlineStatus { get; set; }
    public DateTime NewsRead { get; set; }

    public string Name { get; set; } = "";
    public string ColorId { get; set; } = "";
    public string Favorite { get; set; } = "";
    public int Tutorial { get; set; } = 1;
    public int PurchasePoint { get; set; }
    public int FreePoint { get; set; }

    public int City { get; set; }
    public int Village { get; set; }
    public int Castle { get; set; }

    public string OnlineClassId { get; set; } = "";
    public int OnlineWin { get; set; }
    public int OnlineLose { get; set; }
    public int OnlineWinTotal { get; set; }
    public int OnlineLoseTotal { get; set; }
    public string OnlineLog { get; set; } = "";
    public string InvasionClassId { get; set; } = "";
    public int InvasionPoint { get; set; }

    /// <summary>The opponents that were offered last, each as id/deck: one battle against one of them counts.</summary>
    public string Opponents { get; set; } = "";

    /// <summary>The latest online results, newest first.</summary>
    public int[] LatestResults => [.. OnlineLog.Select(result => result - '0')];

    public void Log(BattleResult result)
    {
        var log = (int)result + OnlineLog;
        OnlineLog = log[..Math.Min(log.Length, LongestLog)];
    }

    public void Offer(IEnumerable<InvasionResult> opponents) =>
        Opponents = string.Join(',', opponents.Select(opponent => $"{opponent.ug_root.id}/{opponent.ug_root.ug_deck!.number}"));

    /// <summary>The numbers of the decks that this opponent was offered with.</summary>
    public IEnumerable<int> OfferedDecks(long enemy) =>
        Opponents.Split(',').Select(offer => offer.Split('/')).Where(offer => offer[0] == enemy.Text()).Select(offer => int.Parse(offer[1]));

    public int Rank(AbilityType type) => type switch
    {
        AbilityType.CITY => City,
        AbilityType.VILLAGE => Village,
        AbilityType.CASTLE => Castle,
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    };

    public void RankUp(AbilityType type) => _ = type switch
    {
        AbilityType.CITY => City++,
        AbilityType.VILLAGE => Village++,
        AbilityType.CASTLE => Castle++,
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    };

    /// <summary>Takes the price, earned currency first; refuses when there is too little.</summary>
    public void Pay(int price)
    {
        if (price > PurchasePoint + FreePoint) throw Refusal.Because("not enough koban");
        var earned = Math.Min(price, FreePoint);
        FreePoint -= earned;
        PurchasePoint -= price - earned;
    }
}
