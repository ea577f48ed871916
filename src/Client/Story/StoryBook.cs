using System.Text;
using System.Text.Json;
using Model;

namespace Story;

/// <summary>A story ready to be told: its scenes, and what its short names stand for.</summary>
public sealed class StoryBook
{
    public StoryBook(List<ScenarioScene> scenes, ScenarioDefine define, Log log)
    {
        First = scenes[0];
        Scenes = Table(scenes, scene => scene.scene, log);
        Places = Table(define.BG, entry => entry.Name, log);
        Music = Table(define.BGM, entry => entry.Name, log);
        Sounds = Table(define.SE, entry => entry.Name, log);
    }

    public ScenarioScene First { get; }
    public IReadOnlyDictionary<string, ScenarioScene> Scenes { get; }
    public IReadOnlyDictionary<string, DefineEntry> Places { get; }
    public IReadOnlyDictionary<string, DefineEntry> Music { get; }
    public IReadOnlyDictionary<string, DefineEntry> Sounds { get; }

    /// <summary>A story among the delivered files.</summary>
    public static async Task<StoryBook> Load(Session session, string fileName) => await Open(session, await Read(session, "Adventure/" + fileName));

    /// <summary>A story that came as text.</summary>
    /// <exception cref="JsonException">It is none.</exception>
    public static async Task<StoryBook> Open(Session session, string script)
    {
        if (ScenarioScene.Parse(script) is not [_, ..] scenes) throw new JsonException("A story without a scene.");
        return new(scenes, await Define(session), session.Log);
    }

    /// <summary>Without its names a story is still told, in front of nothing.</summary>
    private static async Task<ScenarioDefine> Define(Session session)
    {
        try
        {
            return ScenarioDefine.Parse(await Read(session, ScenarioDefine.File));
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            session.Log.Error("Story", error);
            return new();
        }
    }

    private static async Task<string> Read(Session session, string path) => Encoding.UTF8.GetString(await session.Archives.Load(path));

    private static Dictionary<string, T> Table<T>(List<T> entries, Func<T, string> name, Log log)
    {
        var table = new Dictionary<string, T>();
        foreach (var entry in entries)
            if (!table.TryAdd(name(entry), entry)) log.Write($"Story: there is more than one {name(entry)}");
        return table;
    }
}
