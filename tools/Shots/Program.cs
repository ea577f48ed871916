using System.Globalization;
using Kiban;
using Shots;

if (args is [] or ["--help"])
{
    Console.WriteLine("""
        Shots SCENE [--pad] [--size 720x1280] [--script FILE or "tap 360 900; wait 1; shot menu"] [--out picture.png] [--speed 0.2] [--steps]

        Opens a scene or one of the demos by name, plays the script and writes the picture. --pad opens the wide one.
        With --steps every frame takes as long on the game's clock, so each run has the same ones.
        Places are in the scene's own units. Steps, parted by ; or lines:
          wait SECONDS             tap X Y                hold X Y               drag X1 Y1 X2 Y2 [SECONDS]
          down X Y / move X Y / up X Y                    wheel X Y TURNS        key NAME (A, Left, Enter ...), pad NAME
          type TEXT                size WxH               scene NAME             shot NAME (writes NAME.png)
          listen (plays what is typed, until the input ends)
          compose TEXT (still in the input method)        redraw SECONDS (draws every frame as a whole)
          measure (tells how long the frames from here on took)
          rush (no frame waits any more)

        Shots all --out FOLDER [--pad] [--size 720x640]
        Draws every screen and its main states, each as a picture of its name.
        """);
    Console.WriteLine($"Demos: {string.Join(", ", Demos.Names)}");
    return 0;
}

string? Option(string name) => Array.IndexOf(args, name) is var at and >= 0 && at + 1 < args.Length ? args[at + 1] : null;

using var display = Display.Open();
if (args[0] == "all") return await Gallery.Walk(Option("--out") ?? "shots", args[1..]) ? 0 : 1;
var size = Option("--size")?.Split('x').Select(float.Parse).ToArray();
var home = UserFolder.Home;
using var profile = Profile.Take(home);
// Taking a picture takes its time; in slow motion little happens meanwhile.
var speed = double.Parse(Option("--speed") ?? "1", CultureInfo.InvariantCulture);
var steps = args.Contains("--steps") ? new JumpClock() : null;
using var session = new Session(new MainLoop(steps ?? (Clock)new RealClock(speed)), Settings.LoadOrCreate(home), profile.Folder);
using var app = new App(session, args.Contains("--pad"), size == null ? null : new(size[0], size[1]), typeof(Demos).Assembly);
app.Window.Framed += _ =>
{
    if (!session.Loop.IsAwaitingOthers) steps?.Advance(MainLoop.FrameTime);
};
var player = new ScriptPlayer(app, Path.GetFullPath(Option("--out") ?? $"{args[0]}.png"));
var script = Option("--script") ?? "";
app.Run(() => player.Play(args[0], File.Exists(script) ? File.ReadAllText(script) : script));
return player.Failed ? 1 : 0;
