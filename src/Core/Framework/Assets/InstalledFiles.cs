using System.Text.Json;

namespace Kiban;

/// <summary>One installed file and the server's hash of it.</summary>
public sealed record InstalledInfo(string name, string hash);

/// <summary>The folder of the installed files, and the record that tells which version of each is there. Any thread may use it.</summary>
internal sealed class InstalledFiles(string home)
{
    private readonly string _folder = Path.Combine(home, "resources");
    private readonly string _recordPath = Path.Combine(home, "asset_info");
    private readonly Lock _lock = new();
    private readonly HashSet<InstalledInfo> _sound = [];
    private List<InstalledInfo> _records = [];

    public string PathOf(string name) => Path.Combine(_folder, name);

    public void Load()
    {
        Directory.CreateDirectory(_folder);
        lock (_lock) _records = Read();
    }

    /// <summary>Keeps a file that no list tells of yet.</summary>
    public void Put(string name, byte[] file)
    {
        Directory.CreateDirectory(_folder);
        WholeFile.Write(PathOf(name), file);
    }

    /// <summary>A file that is cut short is as good as missing, and so is a damaged one.</summary>
    public bool NeedDownload(CpkFileInfo file)
    {
        lock (_lock)
            return new FileInfo(PathOf(file.name)) is not { Exists: true } found || found.Length != file.size
                || !_records.Contains(new(file.name, file.hash)) || !IsSound(file);
    }

    public void Record(CpkFileInfo file)
    {
        lock (_lock)
        {
            var record = new InstalledInfo(file.name, file.hash);
            var place = _records.FindIndex(known => known.name == file.name);
            if (place < 0) _records.Add(record);
            else _records[place] = record;
            Save();
        }
    }

    /// <summary>Has a damaged file installed again the next time.</summary>
    public void Forget(string name)
    {
        lock (_lock)
            if (_records.RemoveAll(record => record.name == name) > 0) Save();
    }

    public void Delete()
    {
        lock (_lock) _records = [];
        if (!Directory.Exists(_folder)) return;
        foreach (var path in Directory.GetFiles(_folder)) File.Delete(path);
    }

    /// <summary>Archives and bundles tell by themselves what is damaged when it is read. Sounds would only be heard so: they are checked once in a game.</summary>
    private bool IsSound(CpkFileInfo file)
    {
        var record = new InstalledInfo(file.name, file.hash);
        if (Path.GetExtension(file.name) is not (".acb" or ".awb") || _sound.Contains(record)) return true;
        try
        {
            return AssetInfo.Hash(new(PathOf(file.name))) == file.hash && _sound.Add(record);
        }
        catch (IOException)
        {
            return false;
        }
    }

    private List<InstalledInfo> Read()
    {
        try
        {
            return File.Exists(_recordPath) ? JsonHelper.FromJson<List<InstalledInfo>>(File.ReadAllBytes(_recordPath)) : [];
        }
        catch (JsonException)
        {
            return []; // everything is installed anew
        }
    }

    private void Save() => WholeFile.Write(_recordPath, JsonSerializer.SerializeToUtf8Bytes(_records, JsonHelper.Options));
}
