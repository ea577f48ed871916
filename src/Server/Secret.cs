using System.Security.Cryptography;
using System.Text;

namespace Server;

/// <summary>Ids and tokens that nobody can guess.</summary>
internal static class Secret
{
    public static long NewId() => RandomNumberGenerator.GetInt32(1 << 29, int.MaxValue) * (1L << 32) + RandomNumberGenerator.GetInt32(int.MaxValue);

    public static string NewToken() => Kiban.Settings.NewSecret(32);

    public static byte[] Hash(string token) => SHA256.HashData(Encoding.UTF8.GetBytes(token));

    /// <summary>Compares without telling by the time it takes how much was right.</summary>
    public static bool Same(string? given, string expected) => CryptographicOperations.FixedTimeEquals(Hash(given ?? ""), Hash(expected));
}
