using System.Reflection;

namespace Art.Materials;

/// <summary>The painter's notes that lie in the program: a name, a tab, and what to draw for it.</summary>
static class Notes
{
    public static Dictionary<string, string> Read(string file)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream(file)!;
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => line.Split('\t')).ToDictionary(fields => fields[0], fields => fields[1]);
    }
}
