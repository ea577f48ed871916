using System.Text.RegularExpressions;

namespace Kiban;

/// <summary>Knows which installed bundle holds a picture.</summary>
public sealed partial class AssetBundleManager(ArchiveManager archives) : IAssetBundles
{
    public Task<AssetPack> Find(string bundleName, string fileName) =>
        bundleName != "card" ? archives.Open(bundleName)
        : CardNumber().Match(Path.GetFileName(fileName)) is { Success: true } number ? archives.Open($"card-{number.Value.ToLowerInvariant()}")
        : throw new FileNotFoundException($"{fileName} names no card.");

    [GeneratedRegex(@"^[GMS][BCGRUWY]-\d.")]
    private static partial Regex CardNumber();
}
