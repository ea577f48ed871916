using System.IO.Compression;

namespace Kiban;

/// <summary>Writes the bundles that the game reads its pictures from. Equal pictures give equal files.</summary>
public static class BundleWriter
{
    /// <summary>Pictures are found by file name alone, so folders are dropped and two equal file names refused.</summary>
    public static void Write(string path, string password, IEnumerable<(string Name, byte[] Bytes)> files)
    {
        var names = new HashSet<string>();
        PackFile.Write(path, file => AssetPack.Enciphered(file, path, password), files.Select(file =>
        {
            var name = Path.GetFileName(file.Name);
            return names.Add(name) ? (name, file.Bytes) : throw new ArgumentException($"Two files named {name} in {path}");
        }));
    }
}

/// <summary>Writes the plain archives (*.cpk) of scripts and other files, which are found by their paths.</summary>
public static class ArchiveWriter
{
    public static void Write(string path, IEnumerable<(string Name, byte[] Bytes)> files) =>
        PackFile.Write(path, file => file, files);
}

file static class PackFile
{
    private static readonly DateTimeOffset NoDate = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public static void Write(string path, Func<Stream, Stream> wrap, IEnumerable<(string Name, byte[] Bytes)> files)
    {
        var unfinished = path + ".new";
        using (var zip = new ZipArchive(wrap(File.Create(unfinished)), ZipArchiveMode.Create))
        {
            foreach (var (name, bytes) in files)
            {
                var entry = zip.CreateEntry(name, CompressionLevel.NoCompression);
                entry.LastWriteTime = NoDate;
                using var target = entry.Open();
                target.Write(bytes);
            }
        }
        File.Move(unfinished, path, overwrite: true);
    }
}
