namespace Server.Master;

/// <summary>Everything that is wrong with the data files, each with its file and row.</summary>
public sealed class Faults
{
    private readonly List<string> _list = [];

    public IReadOnlyList<string> List => _list;

    public void Add(string where, string what) => _list.Add($"{where}: {what}");

    public void Check(bool holds, string where, string what)
    {
        if (!holds)
            Add(where, what);
    }
}

/// <summary>The data files are not fit to play with.</summary>
public sealed class MasterDataException(IReadOnlyList<string> faults) : Exception(string.Join('\n', faults))
{
    public IReadOnlyList<string> Faults => faults;
}
