namespace Server.Master;

/// <summary>A text file of blocks, each under a line "[key] title". Lines that start with a semicolon are remarks.</summary>
static class Blocks
{
    public static IEnumerable<Block> Read(string folder, string file, Faults faults)
    {
        var blocks = new Dictionary<string, Block>();
        Block? block = null;
        foreach (var line in File.ReadLines(Path.Combine(folder, file)).Select(line => line.Trim()).Where(line => line != "" && line[0] != ';'))
        {
            if (line[0] == '[')
            {
                var end = line.IndexOf(']');
                var key = end < 0 ? line : line[1..end];
                block = new(key, line[(end + 1)..].Trim(), $"{file} [{key}]", []);
                faults.Check(end > 1 && blocks.TryAdd(key, block), block.Where, "it needs a name that no other has");
            }
            else
                block?.Lines.Add(line);
        }
        return blocks.Values;
    }
}

sealed record Block(string Key, string Title, string Where, List<string> Lines);
