using System.Security.Cryptography;
using System.Text;

namespace Service;

/// <summary>
/// What the stand-in store gives for a paid product and the server credits: "product purchase signature".
/// Signed with the key that both share, so nobody writes receipts by hand.
/// </summary>
public static class StoreReceipt
{
    /// <summary>The koban for sale. A product's id is the store id, a dot and its koban.</summary>
    public static readonly IReadOnlyList<int> Products = [800, 2000, 3200];

    public static string Product(Kiban.Settings settings, int koban) => $"{settings.StoreId}.{koban}";

    public static string Write(Kiban.Settings settings, string product, string purchase) => $"{product} {purchase} {Sign(settings, product, purchase)}";

    /// <summary>Whether the receipt is genuine, what it paid for, and which purchase it was.</summary>
    public static bool TryRead(Kiban.Settings settings, string receipt, out int koban, out string purchase)
    {
        (koban, purchase) = (0, "");
        if (receipt.Split(' ') is not [var product, var id, var signature]) return false;
        if (!CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(signature), Encoding.UTF8.GetBytes(Sign(settings, product, id)))) return false;
        (koban, purchase) = (Products.FirstOrDefault(each => Product(settings, each) == product), id);
        return koban > 0;
    }

    private static string Sign(Kiban.Settings settings, string product, string purchase) =>
        Convert.ToHexString(HMACSHA256.HashData(Encoding.UTF8.GetBytes(settings.AccessToken), Encoding.UTF8.GetBytes($"{product} {purchase}")));
}
