namespace Client.Tests;

public sealed class TextureTests : IDisposable
{
    private readonly Game _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_delivered_picture_is_read_once_and_a_missing_one_fails_at_once() => _game.Play(async () =>
    {
        using var bundles = new Bundles(("card", [("GW-12.png", Bundles.Png)]));
        var textures = _game.Stage.Textures;
        await Assert.ThrowsAsync<FileNotFoundException>(() => textures.LoadTexture2D("card", "GW-12"));
        textures.Bundles = bundles;
        var both = await Task.WhenAll(textures.LoadTexture2D("card", "GW-12.png"), textures.LoadTexture2D("card", "GW-12.png"));
        Assert.Same(both[0], both[1]);
        Assert.True(textures.LoadTexture2D("card", "GW-12.png").IsCompletedSuccessfully);
        Assert.Equal(1, bundles.Asked);
        textures.Clear();
        await textures.LoadTexture2D("card", "GW-12.png");
        Assert.Equal(2, bundles.Asked);
        Assert.Contains("GW-13", (await Assert.ThrowsAsync<FileNotFoundException>(() => textures.LoadTexture2D("card", "GW-13"))).Message);
        await Assert.ThrowsAsync<FileNotFoundException>(() => textures.LoadTexture2D("nowhere", "GW-13"));
    });

    [Theory]
    [InlineData("DXT1", 0, "")]
    [InlineData("DXT5", 0, "")]
    [InlineData("DXT3", 0, "Invalid TextureFormat")]
    [InlineData("DXT1", 40, "Unable to read")]
    public void A_compressed_picture_is_known_by_its_first_bytes(string format, int missing, string error) => _game.Play(async () =>
    {
        var file = new byte[128 + 3 * 2 * (format == "DXT1" ? 8 : 16) - missing];
        "DDS |"u8.CopyTo(file);
        (file[12], file[16]) = (8, 10);
        System.Text.Encoding.ASCII.GetBytes(format).CopyTo(file, 84);
        using var bundles = new Bundles(("resources", [("map.dds", file)]));
        _game.Stage.Textures.Bundles = bundles;
        var reading = _game.Stage.Textures.LoadTexture2D("resources", "Battle/Map/map.dds");
        if (error == "") Assert.Equal(new Vector2(10, 8), (await reading).Size);
        else Assert.Contains(error, (await Assert.ThrowsAsync<InvalidDataException>(() => reading)).Message);
    });
}
