using System.Text.Json;

namespace Kiban;

/// <summary>One installed file and the server's hash of it.</summary>
public sealed record InstalledInfo(string name, string hash);

/// <summary>The folder of the installed files, and the record that tells which version of each is there.</summary>
internal sealed class InstalledFiles(Session session)
{
    private const string ASSET_INFO_NAME = "asset_info";

    private List<InstalledInfo> _records = [];

    private string Folder => Path.Combine(session.Files.GetDataPath(), "resources");

    public string PathOf(string name) => Path.Combine(Folder, name);

    public async Task Load()
    {
        Directory.CreateDirectory(Folder);
        try
        {
            _records = await session.Files.Load(ASSET_INFO_NAME) is { } bytes ? JsonHelper.FromJson<List<InstalledInfo>>(bytes) : [];
        }
        catch (JsonException)
        {
            _records = []; // everything is installed anew
        }
    }

    /// <summary>A file that is cut short is as good as missing.</summary>
    public bool NeedDownload(CpkFileInfo file) =>
        new FileInfo(PathOf(file.name)) is not { Exists: true } found || found.Length != file.size || !_records.Contains(new(file.name, file.hash));

    public Task Record(CpkFileInfo file)
    {
        var record = new InstalledInfo(file.name, file.hash);
        var place = _records.FindIndex(known => known.name == file.name);
        if (place < 0) _records.Add(record);
        else _records[place] = record;
        return Save();
    }

    /// <summary>Has a damaged file installed again the next time.</summary>
    public Task Forget(string name) => _records.RemoveAll(record => record.name == name) > 0 ? Save() : Task.CompletedTask;

    public void Delete()
    {
        _records = [];
        if (!Directory.Exists(Folder)) return;
        foreach (var path in Directory.GetFiles(Folder)) File.Delete(path);
    }

    private Task Save() => session.Files.Save(ASSET_INFO_NAME, JsonSerializer.SerializeToUtf8Bytes(_records, JsonHelper.Options));
}
