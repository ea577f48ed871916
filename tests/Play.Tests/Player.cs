using System.Diagnostics;

namespace Play.Tests;

/// <summary>
/// Somebody at a window who knows only what he sees there, and has a pointer and keys. What he looks for is a text, or the name of a picture;
/// he waits for it as long as it takes.
/// </summary>
internal sealed class Player(Stage stage, SceneManager scenes)
{
    /// <summary>Nothing takes so long, even on a machine with much else to do.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1), LongPatience = TimeSpan.FromMinutes(10);

    public Stage Stage => stage;
    public string Screen => scenes.CurrentSceneName;

    public bool Sees(string what) => Find(what) != null;

    /// <summary>He sees it, and it would feel a tap.</summary>
    public bool Reaches(string what) => Find(what) is { } node && Stage.Input.Reaches(node, Middle(node));

    public Task See(string what) => Until(() => Sees(what), what);

    public async Task Tap(string what)
    {
        do await Until(() => Reaches(what), what);
        while (!await TapIfThere(what));
    }

    /// <summary>False when it has gone before the finger came down.</summary>
    public async Task<bool> TapIfThere(string what)
    {
        // What still moves would be somewhere else by then.
        for (Vector2? before = null; Reaches(what); await Stage.Loop.NextFrame())
        {
            var at = Middle(Find(what)!);
            if (at == before)
            {
                await Tap(at);
                Console.Error.WriteLine($"tapped {what}");
                return true;
            }
            before = at;
        }
        return false;
    }

    /// <summary>Taps whichever of the answers is to be seen, the first ones first, until he is where he wanted to go.</summary>
    public async Task Follow(string goal, params string[] answers)
    {
        while (!Sees(goal))
        {
            string? next = null;
            await Until(() => Sees(goal) || (next = answers.FirstOrDefault(Reaches)) != null, goal, takesLong: true);
            if (next != null) await TapIfThere(next);
        }
    }

    /// <summary>Has a story run by itself, and waits until it is over or there is something to choose.</summary>
    public async Task SkipStory()
    {
        await Tap("早送り");
        await Until(() => !Sees("早送り") || Sees("二"), "the end of the story");
    }

    public async Task Write(string text, string where)
    {
        await Tap(where);
        Stage.Input.Type(text);
    }

    public async Task Until(Func<bool> isSo, string what, bool takesLong = false)
    {
        var start = Stopwatch.GetTimestamp();
        while (!isSo())
        {
            if (Stopwatch.GetElapsedTime(start) > (takesLong ? LongPatience : Patience))
                throw new TimeoutException($"Nowhere on {Screen}: {what}. There is: {string.Join(" / ", Stage.Scenes.SelectMany(Seen).OfType<Text>().Select(text => text.Value))}");
            await Stage.Loop.NextFrame();
        }
    }

    public async Task Tap(Vector2 pixel)
    {
        // What has just come to rest may still be about to open its ears.
        await Stage.Loop.NextFrame();
        Stage.Input.Down(pixel);
        await Stage.Loop.NextFrame();
        Stage.Input.Up(pixel);
        await Stage.Loop.NextFrame();
    }

    private static Vector2 Middle(Node node) => Vector2.Transform(node.Size / 2, node.ToWindow);

    /// <summary>What says just that, else what says it among other words.</summary>
    private Node? Find(string what) => Find(what, text => text == what) ?? Find(what, text => text.Contains(what, StringComparison.Ordinal));

    private Node? Find(string what, Func<string, bool> says) => Stage.Scenes.Reverse().SelectMany(Seen).FirstOrDefault(node => node switch
    {
        Text text => says(text.Value),
        Sprite sprite => sprite.Name == what,
        _ => false,
    });

    private IEnumerable<Node> Seen(Node node)
    {
        if (!node.Visible || node.Alpha < 0.98f) yield break;
        foreach (var child in node.Children)
            foreach (var seen in Seen(child)) yield return seen;
        if (new Rect(default, Stage.Window).Contains(Middle(node))) yield return node;
    }
}
