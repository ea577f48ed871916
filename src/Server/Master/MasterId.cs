using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Server.Master;

/// <summary>Ids that follow from what a row is called, so that they stay the same when rows are added or moved.</summary>
static class MasterId
{
    public static string Of(string kind, string key) => Number(kind, key).ToString();

    public static long Number(string kind, string key)
    {
        var hash = SHA256.HashData(Encoding.UTF8.GetBytes($"{kind}/{key}"));
        return BinaryPrimitives.ReadInt64BigEndian(hash) & long.MaxValue;
    }
}
