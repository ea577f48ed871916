namespace Kiban;

/// <summary>All sounds that can be heard, by sheet and name.</summary>
public sealed class CueSheets : IDisposable
{
    private readonly Dictionary<string, CueSheet> _sheets = [];
    private readonly List<CueSheet> _builtIn = [];

    /// <summary>The sheet's files go away: nothing may play from it any more.</summary>
    public event Action<CueSheet>? Closing;

    public void Register(string name, string acbPath, string? awbPath)
    {
        if (!_sheets.ContainsKey(name)) _sheets[name] = new CueSheet(acbPath, awbPath);
    }

    /// <summary>Takes in the few sounds that come with the game itself. What plays of them plays on, whatever is installed or cleared meanwhile.</summary>
    public void AddBuiltIn(string path) => _builtIn.Add(new CueSheet(path + ".acb", path + ".awb"));

    /// <summary>A sound of the sheet or, without a sheet's name, of any.</summary>
    public (CueSheet Sheet, Cue Cue)? Find(string sheetName, string cueName)
    {
        foreach (var sheet in _builtIn)
            if (sheet.Find(cueName) is { } cue) return (sheet, cue);
        foreach (var (name, sheet) in _sheets)
            if ((sheetName == "" || sheetName == name) && sheet.Find(cueName) is { } cue) return (sheet, cue);
        return null;
    }

    /// <summary>Closes the sheet that one of these files belongs to, before the file is replaced.</summary>
    public void Close(string path) => Close(sheet => sheet.Uses(path));

    public void Clear() => Close(_ => true);

    public void Dispose()
    {
        Clear();
        _builtIn.ForEach(sheet => sheet.Dispose());
    }

    private void Close(Predicate<CueSheet> which)
    {
        foreach (var (name, sheet) in _sheets.Where(entry => which(entry.Value)).ToArray())
        {
            Closing?.Invoke(sheet);
            _sheets.Remove(name);
            sheet.Dispose();
        }
    }
}
