using Model;

namespace Screens.Market;

public static class PackPictures
{
    private const string Resources = "resources";

    extension(MgPack pack)
    {
        public Task<Image> GetTexture(TextureLoader textures) => textures.LoadTexture2D(Resources, $"Pack/{pack.File}.dds");
        public Task<Image> GetThumbnail(TextureLoader textures) => textures.LoadTexture2D(Resources, $"Pack/{pack.File}_thumb.dds");

        /// <summary>What it holds, each sentence on a line of its own.</summary>
        public string Description => pack.description.Replace("。", "。\n").Trim();

        private string File => Path.GetFileNameWithoutExtension(pack.pack_ms_asset_manager.filename);
    }
}
