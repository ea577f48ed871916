using System.Diagnostics;
using Kiban;

namespace Bench;

/// <summary>What it costs to read pictures straight out of an enciphered bundle, compared with a plain archive.</summary>
internal static class Bundle
{
    private const int Pictures = 500;
    private const int Reads = 5000;

    public static Task<string> Measure()
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            var random = new Random(1);
            (string, byte[])[] pictures = [.. Enumerable.Range(0, Pictures).Select(i => ($"{i}", new byte[random.Next(1_000, 200_000)]))];
            var (plainPath, bundlePath) = (Path.Combine(folder.FullName, "plain"), Path.Combine(folder.FullName, "bundle"));
            ArchiveWriter.Write(plainPath, pictures);
            BundleWriter.Write(bundlePath, "password", pictures);
            using var plain = AssetPack.OpenArchive(plainPath);
            using var bundle = AssetPack.OpenBundle(bundlePath, "password");
            var (open, enciphered) = (Best(plain), Best(bundle));
            return Task.FromResult($"a picture of 100 kB takes {enciphered:0} µs from a bundle, {enciphered / open:0.00} × as long as from a plain archive");
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    private static double Best(AssetPack pack) => Enumerable.Range(0, 5).Min(_ => Microseconds(pack));

    private static double Microseconds(AssetPack pack)
    {
        var random = new Random(2);
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < Reads; i++) pack.Read($"{random.Next(Pictures)}");
        return Stopwatch.GetElapsedTime(start).TotalMicroseconds / Reads;
    }
}
