namespace Kiban;

/// <summary>The installed bundles, as those who read pictures need them.</summary>
public interface IAssetBundles
{
    /// <summary>
    /// The bundle that holds a file, as soon as it is open; fails when it never will be.
    /// "card" stands for the bundle of the card whose number the file's name begins with.
    /// </summary>
    Task<AssetPack> Find(string bundleName, string fileName);
}
