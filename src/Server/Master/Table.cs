using System.Globalization;

namespace Server.Master;

/// <summary>A tab-separated file with the names of its columns in the first line.</summary>
static class Table
{
    public static IEnumerable<Row> Read(string folder, string file, Faults faults)
    {
        var lines = File.ReadAllLines(Path.Combine(folder, file));
        var columns = lines[0].Split('\t');
        for (var i = 1; i < lines.Length; i++)
        {
            if (lines[i].Trim() == "")
                continue;
            var cells = lines[i].Split('\t');
            var where = $"{file} line {i + 1}, {cells[0]}";
            faults.Check(cells.Length <= columns.Length, where, $"{cells.Length} cells for {columns.Length} columns");
            yield return new(where, columns.Zip(cells.Concat(Enumerable.Repeat("", columns.Length))).ToDictionary(c => c.First, c => c.Second.Trim()), faults);
        }
    }
}

/// <summary>One row of a table. An unreadable cell is a fault and reads as nothing.</summary>
sealed class Row(string where, Dictionary<string, string> cells, Faults faults)
{
    public string Where => where;

    public string this[string column] => cells[column];

    public bool Has(string column) => cells[column] != "";

    public int Number(string column)
    {
        if (!int.TryParse(cells[column], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
            Fault($"{column} is no number: \"{cells[column]}\"");
        return number;
    }

    public T Word<T>(string column, IReadOnlyDictionary<string, T> meanings) where T : notnull => Meaning(column, cells[column], meanings);

    public IEnumerable<T> Words<T>(string column, IReadOnlyDictionary<string, T> meanings) where T : notnull =>
        cells[column].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => Meaning(column, word, meanings));

    public void Fault(string what) => faults.Add(where, what);

    private T Meaning<T>(string column, string word, IReadOnlyDictionary<string, T> meanings) where T : notnull
    {
        if (meanings.TryGetValue(word, out var meaning))
            return meaning;
        Fault($"{column} \"{word}\" is none of {string.Join(" ", meanings.Keys)}");
        return meanings.Values.First();
    }
}
