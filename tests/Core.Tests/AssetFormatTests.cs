using System.Security.Cryptography;
using System.Text;
using Kiban;

namespace Core.Tests;

public sealed class AssetFormatTests : IDisposable
{
    private const string Password = "abcdefghijklmnopqrstuvwxyz01";
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory();

    public void Dispose() => _folder.Delete(recursive: true);

    private string At(string name) => Path.Combine(_folder.FullName, name);

    [Fact]
    public void The_cipher_is_a_key_stream_of_encrypted_block_numbers()
    {
        // Written out by hand: 100 rounds of SHA-1, then block 2 (positions 16 to 31) read from its byte 4 on.
        var key = Encoding.UTF8.GetBytes(Password + "bundle");
        for (var i = 0; i < 100; i++) key = SHA1.HashData(key);
        using var aes = Aes.Create();
        aes.Key = key[..16];
        var block = aes.EncryptEcb([2, .. new byte[15]], PaddingMode.None);

        using var stream = new SeekableAesStream(new MemoryStream(new byte[40]), Password, "bundle"u8.ToArray());
        stream.Position = 20;
        var read = new byte[5];
        stream.ReadExactly(read);
        Assert.Equal(block[4..9], read);
    }

    [Fact]
    public void Pieces_of_any_size_at_any_place_equal_the_whole()
    {
        var random = new Random(1);
        var plain = new byte[20_000];
        random.NextBytes(plain);
        var file = new MemoryStream();
        var stream = new SeekableAesStream(file, Password, [1]);
        stream.Write(plain.AsSpan(0, 7777));
        stream.Write(plain.AsSpan(7777));

        for (var i = 0; i < 500; i++)
        {
            var at = random.Next(plain.Length);
            var piece = new byte[random.Next(plain.Length - at)];
            stream.Position = at;
            stream.ReadExactly(piece);
            Assert.Equal(plain[at..(at + piece.Length)], piece);
        }
        var other = new byte[plain.Length];
        new SeekableAesStream(new MemoryStream(file.ToArray()), Password, [2]).ReadExactly(other);
        Assert.NotEqual(plain, other);
    }

    [Fact]
    public void A_bundle_is_no_plain_zip_and_gives_its_pictures_by_stem()
    {
        BundleWriter.Write(At("resources"), Password, [("Pack/a.png", [1, 2, 3]), ("Manual/b.png", [])]);
        Assert.NotEqual("PK"u8.ToArray(), File.ReadAllBytes(At("resources"))[..2]);
        using (var bundle = AssetPack.OpenBundle(At("resources"), Password))
        {
            Assert.Equal(new byte[] { 1, 2, 3 }, bundle.Read("a"));
            Assert.Empty(bundle.Read("b.png")!);
            Assert.Null(bundle.Read("c"));
        }
        Assert.Throws<InvalidDataException>(() => AssetPack.OpenBundle(At("resources"), "wrong"));
        Assert.Throws<ArgumentException>(() => BundleWriter.Write(At("x"), Password, [("Pack/a.png", []), ("Manual/a.png", [])]));
    }

    [Fact]
    public void The_manifest_of_a_folder_lists_the_tutorial_first_and_pairs_cue_sheets()
    {
        ArchiveWriter.Write(At("adventure.cpk"), [("Adventure/1.txt", [5])]);
        BundleWriter.Write(At("tutorialbattle"), Password, []);
        CueSheetWriter.Write(_folder.FullName, "BGM", [new Wave("M01", [1, 2], 44100, 2)]);
        File.WriteAllText(At("VOICE.acb"), "[]");

        var info = AssetInfo.OfFolder(_folder.FullName, "http://x/");
        Assert.Equal(["tutorialbattle", "adventure.cpk"], info.cpk.Select(file => file.name));
        Assert.Equal([("BGM", "BGM.acb", "BGM.awb", 4), ("VOICE", "VOICE.acb", "", 0)],
            info.cuesheet.Select(sheet => (sheet.name, sheet.acb, sheet.awb, sheet.awb_size)));
    }

    [Fact]
    public void A_cue_sheet_gives_back_each_sound()
    {
        CueSheetWriter.Write(_folder.FullName, "SE", [new Wave("one", [1, 2], 8000, 1), new Wave("two", [3, 4, 5, 6], 8000, 2, 1, 2)]);
        using var sheet = new CueSheet(At("SE.acb"), At("SE.awb"));
        var two = sheet.Find("two")!;
        var samples = new byte[100];
        Assert.Equal(8, sheet.Open(two).Read(0, samples));
        Assert.Equal([3, 0, 4, 0, 5, 0, 6, 0], samples[..8]);
        Assert.Equal(4, sheet.Open(two).Read(4, samples));
        Assert.Equal(0, sheet.Open(two).Read(8, samples));
        Assert.Equal((1, 2), (two.LoopStart, two.LoopEnd));
    }

    [Fact]
    public void Packed_music_sounds_as_it_did_from_any_place_on_and_loops_without_a_seam()
    {
        // A chord that goes round in exactly two seconds.
        const int rate = 32000, seconds = 2;
        static double Tone(double time) => 9000 * Math.Sin(2 * Math.PI * 220 * time) + 5000 * Math.Sin(2 * Math.PI * 3300 * time);
        short[] samples = [.. Enumerable.Range(0, rate * seconds).SelectMany(i => new[] { (short)Tone((double)i / rate), (short)(Tone((double)i / rate) / 2) })];
        CueSheetWriter.WriteMusic(_folder.FullName, "BGM", new[] { new Wave("other", samples[..20000], rate, 2), new Wave("chord", samples, rate, 2) }.AsParallel().AsOrdered());
        using var sheet = new CueSheet(At("BGM.acb"), At("BGM.awb"));
        var cue = sheet.Find("chord")!;
        Assert.Equal(seconds, cue.Duration.TotalSeconds);

        var music = sheet.Open(cue);
        var buffer = new byte[4000];
        foreach (var start in new[] { 0, 40000, 95500, 0, 500 })
        {
            var count = music.Read(start * cue.FrameSize, buffer);
            Assert.Equal(Math.Min(buffer.Length, cue.Length - start * cue.FrameSize), count);
            var misses = Enumerable.Range(0, count / cue.FrameSize).Select(i => BitConverter.ToInt16(buffer, i * cue.FrameSize) - Tone((double)(start + i) / cue.Rate));
            // A place that is off by one sample misses by twice as much.
            Assert.InRange(Math.Sqrt(misses.Average(miss => miss * miss)), 0, 800);
        }
    }

    [Fact]
    public void Sprites_keep_their_names_rectangles_and_borders()
    {
        SpriteRegion[] sprites = [new("battle_part_sunny night", 0, 1, 2, 3), new("frame", 4, 5, 60, 70, new(8, 9, 10, 11))];
        Assert.Equal(sprites, SpriteSheet.Parse(SpriteSheet.Format(sprites)));
    }
}
