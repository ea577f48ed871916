using Model;

namespace Server.Master;

/// <summary>Links to pictures that the studio draws under these very names.</summary>
static class Asset
{
    public static MsAssetManager Picture(string name) => new() { id = MasterId.Of("asset", name), name = name, bundle_name = name };

    public static MsAssetManager File(string name) => new() { id = MasterId.Of("asset", name), name = name, filename = name };
}
