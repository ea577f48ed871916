using System.IO.Compression;
using System.IO.Hashing;
using System.Text;

namespace Kiban;

/// <summary>An installed file that holds many named files: an open archive or an enciphered bundle. Any thread may read.</summary>
public sealed class AssetPack : IDisposable
{
    private readonly ZipArchive _zip;
    private readonly Dictionary<string, ZipArchiveEntry> _entries = new(StringComparer.Ordinal);

    private AssetPack(Stream stream, bool byStem)
    {
        try
        {
            _zip = new ZipArchive(stream, ZipArchiveMode.Read);
            foreach (var entry in _zip.Entries) _entries.TryAdd(entry.FullName, entry);
            if (!byStem) return;
            foreach (var entry in _zip.Entries) _entries.TryAdd(Path.GetFileNameWithoutExtension(entry.Name), entry);
        }
        catch
        {
            stream.Dispose();
            throw;
        }
    }

    /// <summary>Opens an archive, whose files are found by their paths.</summary>
    public static AssetPack OpenArchive(string path) => new(File.OpenRead(path), byStem: false);

    /// <summary>Opens a bundle, whose pictures are found by file name, with or without extension.</summary>
    public static AssetPack OpenBundle(string path, string password) =>
        new(Enciphered(File.OpenRead(path), path, password), byStem: true);

    /// <summary>A file in here turned out to be damaged.</summary>
    public event Action? Damaged;

    public IEnumerable<string> FileNames => _zip.Entries.Select(entry => entry.FullName);

    public bool Contains(string name) => _entries.ContainsKey(name);

    /// <summary>Reads what may be damaged: by the second time it has been fetched anew.</summary>
    public static async Task<T> Twice<T>(Func<Task<T>> read)
    {
        try
        {
            return await read();
        }
        catch (Exception error) when (error is InvalidDataException or ObjectDisposedException)
        {
            await Task.Yield(); // the main thread hears of the damage first
            return await read();
        }
    }

    /// <summary>The whole file, or null when there is none of that name.</summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public byte[]? Read(string name)
    {
        if (!_entries.TryGetValue(name, out var entry)) return null;
        if (Whole(entry) is { } bytes) return bytes;
        Damaged?.Invoke();
        throw new InvalidDataException($"{name} is damaged.");
    }

    public void Dispose()
    {
        lock (_zip) _zip.Dispose();
    }

    private byte[]? Whole(ZipArchiveEntry entry)
    {
        lock (_zip)
        {
            try
            {
                using var file = entry.Open();
                var bytes = GC.AllocateUninitializedArray<byte>((int)entry.Length);
                file.ReadExactly(bytes);
                return Crc32.HashToUInt32(bytes) == entry.Crc32 ? bytes : null;
            }
            catch (Exception error) when (error is InvalidDataException or EndOfStreamException)
            {
                return null;
            }
        }
    }

    // Each bundle has a key of its own, made from its file name.
    internal static Stream Enciphered(Stream file, string path, string password) =>
        new SeekableAesStream(file, password, Encoding.UTF8.GetBytes(Path.GetFileName(path)));
}
