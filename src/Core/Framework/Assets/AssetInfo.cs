using System.Security.Cryptography;

namespace Kiban;

/// <summary>The server's list of all files to install, "fileinfo.json".</summary>
public sealed record AssetInfo(string endpoint, CpkFileInfo[] cpk, CueSheetInfo[] cuesheet)
{
    // The account screen shows its slides while the rest is still on its way.
    private const string First = "tutorialbattle";

    /// <summary>Lists a folder: cue sheets by their .acb with the .awb beside it, all else as archives and bundles.</summary>
    public static AssetInfo OfFolder(string folder, string endpoint)
    {
        var files = Directory.GetFiles(folder).Select(path => new FileInfo(path)).ToDictionary(file => file.Name);
        var names = files.Keys.Order(StringComparer.Ordinal).ToArray();
        return new AssetInfo(
            endpoint,
            [.. names.Where(name => Path.GetExtension(name) is not (".acb" or ".awb"))
                .OrderByDescending(name => name == First)
                .Select(name => new CpkFileInfo(name, files[name].Length, Hash(files[name])))],
            [.. names.Where(name => Path.GetExtension(name) == ".acb").Select(CueSheet)]);

        CueSheetInfo CueSheet(string acb)
        {
            var waves = files.GetValueOrDefault(Path.ChangeExtension(acb, ".awb"));
            return new CueSheetInfo(
                Path.GetFileNameWithoutExtension(acb), acb, waves?.Name ?? "",
                files[acb].Length, waves?.Length ?? 0,
                Hash(files[acb]), waves is null ? "" : Hash(waves));
        }
    }

    private static string Hash(FileInfo file)
    {
        using var stream = file.OpenRead();
        return Convert.ToHexStringLower(SHA256.HashData(stream));
    }
}

/// <summary>One archive or bundle.</summary>
public sealed record CpkFileInfo(string name, long size, string hash);

/// <summary>One bank of sounds: its list of cues and, unless empty, its wave file.</summary>
public sealed record CueSheetInfo(string name, string acb, string awb, long acb_size, long awb_size, string acb_hash, string awb_hash);
