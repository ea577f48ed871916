using System.Security.Cryptography;
using System.Text.RegularExpressions;

namespace Kiban;

/// <summary>The server's list of all files to install, "fileinfo.json".</summary>
public sealed partial record AssetInfo(string endpoint, CpkFileInfo[] cpk, CueSheetInfo[] cuesheet)
{
    // The account screen shows its slides while the rest is still on its way.
    private const string First = "tutorialbattle";

    /// <summary>All files in the order in which they are installed.</summary>
    public IEnumerable<CpkFileInfo> Files() =>
        cpk.Concat(cuesheet.SelectMany(sheet => new CpkFileInfo[]
            {
                new(sheet.acb, sheet.acb_size, sheet.acb_hash),
                new(sheet.awb, sheet.awb_size, sheet.awb_hash),
            }).Where(file => file.name != ""));

    /// <summary>Names become files on this device, so none may lead out of its folder or mean something else on some system.</summary>
    public bool IsSafe() => Files().All(file => FileName().IsMatch(file.name));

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

    internal static string Hash(FileInfo file)
    {
        using var stream = file.OpenRead();
        return Convert.ToHexStringLower(SHA256.HashData(stream));
    }

    [GeneratedRegex("""^(?!(CON|PRN|AUX|NUL|COM\d|LPT\d)(\.|$))[^\x00-\x1f<>:"/\\|?*]*[^\x00-\x1f<>:"/\\|?*. ]\z""", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex FileName();
}

/// <summary>One archive or bundle.</summary>
public sealed record CpkFileInfo(string name, long size, string hash);

/// <summary>One bank of sounds: its list of cues and, unless empty, its wave file.</summary>
public sealed record CueSheetInfo(string name, string acb, string awb, long acb_size, long awb_size, string acb_hash, string awb_hash);
