using System.Globalization;
using System.Numerics;
using Engine;
using Kiban;

namespace Shots;

/// <summary>Plays a pointer and key script on a scene and takes pictures.</summary>
internal sealed class ScriptPlayer(App app, string picture)
{
    private static readonly TimeSpan LongestChange = TimeSpan.FromSeconds(30);

    private Vector2 _at;
    private FrameMeter? _frames;

    public bool Failed { get; private set; }

    public async Task Play(string scene, string script)
    {
        try
        {
            await app.Scenes.SceneAdd(SceneName.TAP_EFFECT, false);
            await app.Scenes.SceneAdd(SceneName.NOTIFICATION, false);
            await Open(scene);
            var steps = script.Split([';', '\n'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            foreach (var step in steps.Where(step => step[0] != '#')) await Play(step);
            if (_frames != null) Console.WriteLine(_frames.Report());
            await Shoot(picture);
        }
        catch (Exception e)
        {
            Failed = true;
            Console.Error.WriteLine(e);
        }
        app.Stage.Quit();
    }

    private async Task Open(string name)
    {
        if (Demos.Find(name) is { } demo) await demo(app);
        else if (!app.Scenes.Known.Contains(name)) throw new ArgumentException($"There is neither a demo nor a screen {name}. Demos: {string.Join(", ", Demos.Names)}. Screens: {string.Join(", ", app.Scenes.Known.Except(Demos.Scenes))}.");
        else if (app.Session.Handover.IsBoot && name is not (SceneName.BOOT or SceneName.TITLE)) await Player.Enter(app, name);
        else
        {
            if (app.Session.Handover.IsBoot) await new Boot(app.Session).Run();
            app.Scenes.ChangeScene(name);
        }
        var start = app.Session.Loop.Now;
        while (app.Scenes.IsChangeScene && app.Session.Loop.Now - start < LongestChange) await app.Session.Loop.NextFrame();
        if (!app.Scenes.ContainsScene(app.Scenes.CurrentSceneName)) throw new InvalidOperationException($"{name} didn't open.");
    }

    private async Task Play(string step)
    {
        var words = step.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var rest = step[words[0].Length..].Trim();
        float Number(int i) => float.Parse(words[i], CultureInfo.InvariantCulture);
        Vector2 Place() => _at = Pixel(new(Number(1), Number(2)));
        var input = app.Stage.Input;
        switch (words[0])
        {
            case "wait": await app.Session.Loop.Delay(Number(1)); break;
            case "redraw":
                for (var end = app.Session.Loop.Now.TotalSeconds + Number(1); app.Session.Loop.Now.TotalSeconds < end; await app.Session.Loop.NextFrame()) app.Window.Forget();
                break;
            case "tap":
                input.Down(Place());
                await app.Session.Loop.Delay(0.05);
                input.Up(_at);
                break;
            case "hold":
                input.Down(Place());
                await app.Session.Loop.Delay(1.1);
                input.Up(_at);
                break;
            case "drag":
                input.Down(Place());
                await Glide(Pixel(new(Number(3), Number(4))), words.Length > 5 ? Number(5) : 0.3f);
                input.Up(_at);
                break;
            case "down": input.Down(Place()); break;
            case "move": input.Move(Place()); break;
            case "up": input.Up(Place()); break;
            case "wheel": input.Wheel(Place(), Number(3)); break;
            case "key": input.Press(Enum.Parse<Key>(rest, ignoreCase: true)); break;
            case "pad": input.Press(Enum.Parse<Key>(rest, ignoreCase: true), isPad: true); break;
            case "type": input.Type(rest); break;
            case "compose": input.Compose(rest, rest.Length); break;
            case "size": app.Window.Resize(int.Parse(rest.Split('x')[0]), int.Parse(rest.Split('x')[1])); break;
            case "scene": await Open(rest); break;
            case "measure": _frames = new(app); break;
            case "rush": app.Window.ShortestFrame = TimeSpan.Zero; break;
            case "listen":
                while (await Task.Run(Console.In.ReadLine) is { } typed)
                    foreach (var one in typed.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)) await Play(one);
                break;
            case "shot": await Shoot(Path.Combine(Path.GetDirectoryName(picture)!, rest + ".png")); break;
            default: throw new FormatException($"Not a step: {step}");
        }
    }

    private async Task Glide(Vector2 to, float seconds)
    {
        var (from, start) = (_at, app.Session.Loop.Now);
        while (_at != to)
        {
            await app.Session.Loop.NextFrame();
            app.Stage.Input.Move(_at = Vector2.Lerp(from, to, Math.Min(1, (float)(app.Session.Loop.Now - start).TotalSeconds / seconds)));
        }
    }

    private async Task Shoot(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        await app.Window.Save(path);
        Console.WriteLine(path);
    }

    private Vector2 Pixel(Vector2 place) =>
        app.Stage.Top is { } top ? Vector2.Transform(place, top.ToWindow) : place;
}
