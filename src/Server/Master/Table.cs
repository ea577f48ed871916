/*
 * Reads a table line by line into rows, and lets each cell be asked for as text, number, date or
 * known word. Faults are gathered instead of thrown, so one run can report many of them. Every
 * reading method therefore still returns something after a fault, and the results are fit for use
 * only if no fault was added.
 */
using System.Globalization;

namespace Server.Master;

/// <summary>A tab-separated file with the names of its columns in the first line.</summary>
static class Table
{
    /// <param name="keys">How many cells at the start of a row name it: they are never empty, and no two rows have the same.</param>
    public static IEnumerable<Row> Read(string folder, string file, int keys, Faults faults)
    {
        // Being an iterator, this runs only when the rows are enumerated, and a second enumeration
        // would read the file and report its faults again.
        var lines = File.ReadAllLines(Path.Combine(folder, file));
        faults.Check(lines.Length > 1, file, "it has no rows");
        var columns = lines.FirstOrDefault("").Split('\t');
        var known = new HashSet<string>();
        for (var i = 1; i < lines.Length; i++)
        {
            if (lines[i].Trim() == "")
                continue;
            var cells = lines[i].Split('\t', StringSplitOptions.TrimEntries);
            var where = $"{file} line {i + 1}, {cells[0]}";
            // Surplus cells are reported, then dropped when cells are paired with columns. Missing
            // ones at the end are filled with empty text: one cell under three columns gives two
            // empty ones.
            faults.Check(cells.Length <= columns.Length, where, $"{cells.Length} cells for {columns.Length} columns");
            // A row with an empty or repeated key is reported and left out, so later steps can
            // build ids and dictionaries on the key.
            if (cells.Take(keys).Contains(""))
                faults.Add(where, $"{string.Join(" and ", columns.Take(keys))} must be given");
            else if (keys > 0 && !known.Add(string.Join('\t', cells.Take(keys))))
                faults.Add(where, "there is such a row already");
            else
                yield return new(where, columns.Zip(cells.Concat(Enumerable.Repeat("", columns.Length))).ToDictionary(c => c.First, c => c.Second), faults);
        }
    }
}

/// <summary>One row of a table. An unreadable cell is a fault and reads as nothing.</summary>
sealed class Row(string where, Dictionary<string, string> cells, Faults faults)
{
    private const int ShortList = 20;

    /// <summary>A text that must be there.</summary>
    public string this[string column]
    {
        get
        {
            if (!Has(column))
                Fault($"{column} is missing");
            return Optional(column);
        }
    }

    /// <summary>
    /// A column the table doesn't have reads like an empty cell.
    /// </summary>
    public string Optional(string column) => cells.GetValueOrDefault(column, "");

    public bool Has(string column) => Optional(column) != "";

    /// <summary>
    /// An unreadable number, or one too large for int, gives 0 even where the least allowed is 1.
    /// One out of range is reported but returned as it stands.
    /// </summary>
    public int Number(string column, int from = 0, int to = int.MaxValue)
    {
        if (!int.TryParse(Optional(column), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
            Fault($"{column} is no number: \"{Optional(column)}\"");
        else if (number < from || number > to)
            Fault($"{column} is {number}, but must be {(to == int.MaxValue ? $"at least {from}" : $"from {from} to {to}")}");
        return number;
    }

    /// <summary>
    /// Only the form is checked; the text itself is returned, even after a fault. 2025-1-31 fails,
    /// because the month needs two digits.
    /// </summary>
    public string Date(string column)
    {
        if (!DateOnly.TryParseExact(Optional(column), "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out _))
            Fault($"{column} is no date like 2025-01-31: \"{Optional(column)}\"");
        return Optional(column);
    }

    public T Word<T>(string column, IReadOnlyDictionary<string, T> meanings)
    {
        if (meanings.TryGetValue(Optional(column), out var meaning))
            return meaning;
        // Up to 20 known words are listed as help. Longer lists, such as a full set of cards,
        // would swamp the message.
        Fault($"{column} \"{Optional(column)}\" is unknown" + (meanings.Count <= ShortList ? $"; there are {string.Join(" ", meanings.Keys)}" : ""));
        // The first meaning stands in for an unknown word so that reading can go on. The meanings
        // must not be empty, or First throws.
        return meanings.Values.First();
    }

    public void Fault(string what) => faults.Add(where, what);
}
