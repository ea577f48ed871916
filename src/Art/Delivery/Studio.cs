using System.Collections.Concurrent;
using System.Reflection;
using System.Security.Cryptography;
using System.Text.Json;
using Art.Lessons;
using Art.Sound;
using Kiban;
using Model;
using SkiaSharp;

namespace Art.Delivery;

/// <summary>What the studio is asked to draw, and the story scripts that travel with the pictures.</summary>
public sealed record StudioOrder(IReadOnlyList<MgCard> Cards, IReadOnlyList<MgStage> Stages, IReadOnlyList<MgPack> Packs, IReadOnlyList<(string Path, byte[] Bytes)> Scripts);

/// <summary>Fills a folder with the files that the game installs; draws only what is new since the last time.</summary>
public static class Studio
{
    /// <summary>The folder of the pictures that are shown but not installed.</summary>
    public const string Banners = "tmp";

    private static readonly string Version = typeof(Studio).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().Single(data => data.Key == "Drawings").Value!;
    /// <summary>Changes with any line of the studio.</summary>
    private static readonly string Build = typeof(Studio).Module.ModuleVersionId.ToString();

    /// <summary>One delivered file (or a cue sheet's two) with all that it is made from.</summary>
    private sealed record Piece(string File, object From, Action Make)
    {
        public string[] Files => Path.GetExtension(File) == ".awb" ? [File, Path.ChangeExtension(File, ".acb")] : [File];
    }

    /// <summary>What a file was made from, and its hash then: a damaged one is made again.</summary>
    private sealed record Made(string From, string Hash);

    /// <param name="progress">Told again and again which share of the files is there.</param>
    public static Task Deliver(StudioOrder order, string folder, string password, Action<float>? progress = null, CancellationToken stop = default) => Task.Run(() =>
    {
        // The ledger lies in a folder of its own, because every file beside the bundles is delivered.
        var ledgerPath = Path.Combine(Directory.CreateDirectory(Path.Combine(folder, "studio")).FullName, "ledger.json");
        var done = ReadLedger(ledgerPath);
        Directory.CreateDirectory(Path.Combine(folder, Banners));

        void Bundle(string name, IEnumerable<(string, byte[])> pictures) => BundleWriter.Write(Path.Combine(folder, name), password, pictures);
        AssetPack Open(MgCard card) => AssetPack.OpenBundle(Path.Combine(folder, BundleName(card)), password);

        Piece Sounds(string name, Func<IEnumerable<Wave>> make) => new(name + ".awb", "", () => CueSheetWriter.Write(folder, name, make()));
        Piece music = new("BGM.awb", "", () => CueSheetWriter.WriteMusic(folder, "BGM", Music.All()));

        Piece[] cues = [Sounds("SE", Effects.All), Sounds("SV_MALE", Voices.Men), Sounds("SV_FEMALE", Voices.Women), music];
        // Lesson pages show the very pieces of the battle's sheets.
        var shown = LessonPages.Shown(order.Cards);
        Piece[] lessons = [new("tutorialbattle", new { Build, shown }, () => Bundle("tutorialbattle", LessonPages.All(shown)))];
        var inManual = ManualPictures.Shown(order.Cards).ToList();
        Piece Page(string file, Func<byte[]> draw) => new($"{Banners}/{file}", new { Build, inManual }, () => WholeFile.Write(Path.Combine(folder, Banners, file), draw()));
        Piece[] manual = [.. ManualPictures.All(inManual).Select(page => Page(page.File, page.Draw))];
        Piece[] cards = [.. order.Cards.Select(card => new Piece(BundleName(card), card, () => Bundle(BundleName(card), new CardPictures(card).Draw())))];
        Piece[] rest =
        [
            new("thumb_card", order.Cards, () => Bundle("thumb_card", Thumbnails.Cards(order.Cards, Open))),
            new("icon_card", order.Cards, () => Bundle("icon_card", Thumbnails.Icons(order.Cards, Open))),
            new("resources", new { order.Stages, order.Packs, order.Cards }, () => Bundle("resources", Resources(order))),
            new("story.cpk", order.Scripts.Select(script => new { script.Path, script.Bytes }), () => ArchiveWriter.Write(Path.Combine(folder, "story.cpk"), order.Scripts)),
        ];

        var ledger = new ConcurrentDictionary<string, Made>();
        var hasDrawn = false;
        try
        {
            Make([.. lessons, .. manual, .. cues, .. cards]);
            Make(rest);
            foreach (var gone in done.Keys.Except(ledger.Keys)) File.Delete(Path.Combine(folder, gone));
        }
        finally
        {
            var unfinished = ledgerPath + ".new";
            File.WriteAllBytes(unfinished, JsonSerializer.SerializeToUtf8Bytes(ledger));
            File.Move(unfinished, ledgerPath, overwrite: true);
            if (hasDrawn) TidyUp();
        }

        void Make(Piece[] pieces) => Parallel.ForEach(Partitioner.Create(pieces, loadBalance: true), new() { CancellationToken = stop, MaxDegreeOfParallelism = Environment.ProcessorCount }, piece =>
        {
            Made Look() => new(Hash(piece.From, password), string.Concat(piece.Files.Select(file => HashOfFile(Path.Combine(folder, file)))));
            var there = Look();
            if (done.GetValueOrDefault(piece.File) != there)
            {
                piece.Make();
                there = Look();
                hasDrawn = true;
            }
            ledger[piece.File] = there;
            progress?.Invoke((float)ledger.Count / (lessons.Length + manual.Length + cues.Length + cards.Length + rest.Length));
        });
    }, stop);

    /// <summary>The server goes on for hours, and needs a fraction of what the drawing took.</summary>
    private static void TidyUp()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        GC.WaitForPendingFinalizers(); // pictures that nobody has disposed of
        SKGraphics.PurgeAllCaches();
        NativeHeap.Trim();
    }

    private static IEnumerable<(string, byte[])> Resources(StudioOrder order) =>
    [
        .. order.Stages.Select(stage => stage.mg_stage_map).DistinctBy(map => map.map_ms_asset_manager.bundle_name)
            .AsParallel().AsOrdered().Select(map => (map.map_ms_asset_manager.bundle_name + ".webp", BoardPicture.Draw(map))),
        .. StoryBackground.All(),
        .. order.Packs.AsParallel().AsOrdered().SelectMany(pack => new PackPicture(pack, order.Cards).Draw()),
    ];

    private static string BundleName(MgCard card) => "card-" + card.CardNumber.ToLowerInvariant();

    private static string Hash(object from, string password) =>
        Convert.ToHexString(SHA256.HashData([.. JsonSerializer.SerializeToUtf8Bytes(from), .. System.Text.Encoding.UTF8.GetBytes(Version + password)]));

    private static string HashOfFile(string path)
    {
        if (!File.Exists(path)) return "";
        using var file = File.OpenRead(path);
        return Convert.ToHexString(SHA256.HashData(file));
    }

    private static Dictionary<string, Made> ReadLedger(string path)
    {
        try
        {
            return File.Exists(path) ? JsonSerializer.Deserialize<Dictionary<string, Made>>(File.ReadAllBytes(path)) ?? [] : [];
        }
        catch (JsonException)
        {
            return []; // Everything is drawn again
        }
    }
}
