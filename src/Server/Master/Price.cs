using Model;

namespace Server.Master;

static class Price
{
    /// <summary>An amount of koban that something costs or brings.</summary>
    public static MsPurchaseItem Of(string kind, string key, int koban) =>
        new() { id = MasterId.Of($"price/{kind}", key), name = key, point = koban, active_flag = true };
}
