namespace Server.Master;

/// <summary>A text file of blocks, each under a line "[key] title". Lines that start with a semicolon are remarks.</summary>
static class Blocks
{
    public static IEnumerable<Block> Read(string folder, string file)
    {
        Block? block = null;
        foreach (var line in File.ReadLines(Path.Combine(folder, file)).Select(line => line.Trim()).Where(line => line != "" && line[0] != ';'))
        {
            if (line[0] == '[')
            {
                if (block != null)
                    yield return block;
                var end = line.IndexOf(']');
                block = new(line[1..end], line[(end + 1)..].Trim(), $"{file} [{line[1..end]}]", []);
            }
            else
                block?.Lines.Add(line);
        }
        if (block != null)
            yield return block;
    }
}

sealed record Block(string Key, string Title, string Where, List<string> Lines);
