using System.Diagnostics;

namespace Play.Tests;

/// <summary>
/// Somebody at a window who knows only what he sees there, and has a pointer and keys. What he looks for is a text, or the name of a picture;
/// he waits for it as long as it takes.
/// </summary>
internal sealed class Player(App app)
{
    /// <summary>Nothing takes so long, even on a machine with much else to do.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(2), LongPatience = TimeSpan.FromMinutes(6);

    public Stage Stage => app.Stage;
    public string Screen => app.Scenes.CurrentSceneName;

    public bool Sees(string what) => Find(what) != null;

    public Task See(string what, bool takesLong = false) => Until(() => Sees(what), what, takesLong);

    public async Task Tap(string what, bool takesLong = false)
    {
        await Until(() => Reaches(what), what, takesLong);
        await Tap(Middle(Find(what)!));
        Console.Error.WriteLine($"tapped {what}");
    }

    /// <summary>Does whatever he is asked for, in whatever order, until he sees where he wanted to go.</summary>
    public async Task Follow(string goal, params (string What, Func<Task> Answer)[] answers)
    {
        while (!Sees(goal))
        {
            (string What, Func<Task> Answer) next = default;
            await Until(() => Sees(goal) || (next = answers.FirstOrDefault(each => Reaches(each.What))).Answer != null, goal, takesLong: true);
            if (next.Answer != null) await next.Answer();
        }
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

    private bool Reaches(string what) => Find(what) is { } node && Stage.Input.Reaches(node, Middle(node));

    private static Vector2 Middle(Node node) => Vector2.Transform(node.Size / 2, node.ToWindow);

    private Node? Find(string what) => Stage.Scenes.Reverse().SelectMany(Seen).FirstOrDefault(node => node switch
    {
        Text text => text.Value.Contains(what, StringComparison.Ordinal),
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
