using Kiban;
using static Art.Sound.Instrument;

namespace Art.Sound;

/// <summary>Every sound that is no music and no voice, by its cue name.</summary>
static class Effects
{
    private static readonly (string Cue, double Seconds, Action<Track> Record)[] Recipes =
    [
        // Hands on wood and paper
        ("se_002", .7, t => t.Add(Clap(1250), 0, .7f).Add(Koto(74, .6), .01, .5f).Add(Koto(81, .6), .06, .4f)),
        ("se_003", .5, t => t.Add(Clap(760), 0, .7f).Add(Koto(62, .45), .01, .5f)),
        ("se_007", .4, t => t.Add(Sweep(.3, 900, 4200, .3f), 0, .8f).Add(Noise(.06, 1500, 7000, 3), .22, .4f)),
        ("se_008", .35, t => t.Add(Noise(.05, 900, 5000, 2), 0, .8f).Add(Clap(620), .02, .5f)),
        ("se_009", 1.1, t => Coins(t, 6)),
        ("se_018", .5, t => { foreach (var (i, gain) in new[] { .9f, .7f }.Index()) t.Add(MiddleDrum(i + 1), i * .14, gain).Add(Clap(430), i * .14, gain * 2); }),
        ("se_019", .35, t => t.Add(Sweep(.2, 3600, 800, .2f), 0, .5f).Add(Clap(560), .08, .5f)),
        ("se_034", .45, t => t.Add(Shamisen(69), 0, .8f).Add(Clap(1600, .08), 0, .3f)),
        ("se_216", .14, t => t.Add(Clap(1900, .1), 0, .6f)),
        ("se_031", .12, t => t.Add(Clap(2300, .06), 0, .4f).Add(Bell(2600, .1), 0, .12f)),
        ("se_219", .3, t => t.Add(Clap(980, .22), 0, .9f).Add(MiddleDrum(3), 0, .3f)),
        ("se_1005", .8, t => t.Add(Bell(740, .8), 0, .4f).Add(Clap(900), 0, .4f)),

        // Weather and time of day
        ("se_012", 3.2, t => Rain(t, 3.2, .7f)),
        ("se_015", 3.6, t => { Rain(t, 3.6, .8f); Thunder(t, .4); }),
        ("se_030", 3.4, t => { Thunder(t, 0); Thunder(t, 1.3); }),
        ("se_016", 2.6, t => { Birds(t); t.Add(Flute(86, .9), .2, .2f).Add(Flute(91, 1.2), .9, .2f); }),
        ("se_017", 2.6, t => Crickets(t)),

        // Attacks, a sound for each unit type
        ("se_042", .9, t => { Slash(t, 0, 500, 3200, .34); Blow(t, .22, .9f); t.Add(Bell(1900, .5), .22, .12f); }),
        ("se_045", .9, t => t.Add(String(92, .4, .5f, .985f), 0, .9f).Add(Sweep(.14, 3800, 1200, .35f), 0, .9f).Add(Drum(170, .12, 1), .12, .9f)),
        ("se_048", .7, t => { Slash(t, 0, 900, 2400, .2); Blow(t, .15, .8f); }),
        ("se_050", 1.5, t => t.Add(Noise(.5, 90, 5200, 5, 7), 0, 1.6f).Add(Drum(74, .6, 1), 0, 1.2f).Add(Noise(1.2, 80, 700, 6, 4), .05, 1.1f)),
        ("se_053", .8, t => { Slash(t, 0, 700, 5200, .22); t.Add(Bell(2350, .55), .16, .3f).Add(Bell(3120, .4), .16, .2f); Blow(t, .16, .6f); }),
        ("se_054", .7, t => { foreach (var at in new[] { 0, .09, .18 }) Slash(t, at, 2400, 6000, .1); t.Add(Clap(2700), .3, .6f); }),

        // Cards and units
        ("se_033", .5, t => { Slash(t, 0, 600, 2600, .2); Blow(t, .12, .5f); }),
        ("se_055", 1.4, t => t.Add(Sweep(1.1, 4200, 300, .12f), 0, 1).Add(Noise(.8, 2400, 8000, 8, 3), .1, .5f).Add(BigDrum(2), .06, .5f)),
        ("se_061", 1.5, Sortie),
        ("se_061_sp", 1.5, Sortie),
        ("se_116", .9, t => { foreach (var (i, midi) in new[] { 74, 70, 67, 62 }.Index()) t.Add(Koto(midi, .6), i * .09, .5f); t.Add(MiddleDrum(1), .3, .4f); }),
        ("se_218", .9, t => { foreach (var (i, midi) in new[] { 62, 67, 69, 74, 79 }.Index()) t.Add(Koto(midi, .7), i * .07, .5f); t.Add(Bell(1760, .7), .3, .12f); }),
        ("se_126", .6, t => t.Add(Clap(520), 0, .8f).Add(MiddleDrum(3), 0, .4f).Add(Sweep(.35, 2600, 900, .1f), .02, .4f)),
        ("se_127", 1.4, t => t.Add(BigDrum(1), 0, 1.2f).Add(Clap(1100), 0, .5f).Add(MiddleDrum(2), .2, .5f).Add(MiddleDrum(3), .32, .35f)),
        ("se_200", 2.2, t => { foreach (var (i, midi) in new[] { 62, 67, 69, 74, 79, 81, 86 }.Index()) t.Add(Koto(midi, 1.4), i * .08, .4f); t.Add(BigDrum(1), .55, 1).Add(Bell(880, 1.5), .55, .3f); }),
        ("se_214", .9, t => t.Add(Sweep(.5, 700, 3000, .7f), 0, .8f).Add(BigDrum(4), .48, 1)),
        ("se_215", .9, t => t.Add(Sweep(.4, 3000, 600, .2f), 0, .8f).Add(MiddleDrum(4), .3, .8f)),
        ("se_adv1", 2.8, t =>
        {
            foreach (var (at, midi) in new[] { (0, 74), (.16, 79), (.32, 81), (.48, 86) }) t.Add(Flute(midi, at > .4 ? 1.5 : .2), at, .3f).Add(Shamisen(midi - 12), at, .4f);
            t.Add(BigDrum(1), .48, 1).Add(BigDrum(2), 0, .6f).Add(Bell(1174, 2), .48, .2f);
        }),
    ];

    /// <summary>What is heard all the time, or behind other things, is quieter than a blow.</summary>
    private static readonly Dictionary<string, float> Levels = new()
    {
        ["se_002"] = -21, ["se_003"] = -22, ["se_007"] = -23, ["se_008"] = -23, ["se_018"] = -21, ["se_019"] = -23, ["se_034"] = -22,
        ["se_216"] = -26, ["se_031"] = -28, ["se_009"] = -20, ["se_219"] = -20, ["se_1005"] = -22,
        ["se_012"] = -22, ["se_015"] = -19, ["se_030"] = -19, ["se_016"] = -23, ["se_017"] = -24,
    };

    /// <summary>Counting is a quick row of ticks: of their sound only so many seconds repeat.</summary>
    private static readonly Dictionary<string, double> Loops = new() { ["se_031"] = 1 / 12.0 };

    public static IEnumerable<Wave> All() => Recipes.AsParallel().AsOrdered().Select(recipe =>
    {
        var track = new Track(recipe.Seconds + .3, loop: false, stereo: false);
        recipe.Record(track);
        return track.Hall(recipe.Seconds < .5 ? .12f : .25f, .62f).Finish(recipe.Cue, Levels.GetValueOrDefault(recipe.Cue, -16)) with { LoopEnd = (int)(Loops.GetValueOrDefault(recipe.Cue) * Track.Rate) };
    });

    private static void Slash(Track t, double at, float from, float to, double seconds) => t.Add(Sweep(seconds, from, to, .55f, (int)to), at, 1.1f);

    private static void Blow(Track t, double at, float gain) => t.Add(Drum(120, .3, 1, 5), at, gain).Add(Noise(.12, 300, 3200, 9), at, gain);

    private static void Coins(Track t, int count)
    {
        for (var i = 0; i < count; i++) t.Add(Bell(2200 + i * 331 % 900, .35), i * .075, .3f).Add(Clap(3300, .04, i), i * .075, .2f);
    }

    private static void Rain(Track t, double seconds, float gain)
    {
        var random = new Random(3);
        t.Add(Noise(seconds, 1400, 7000, 4, .8f), 0, gain * .45f);
        for (var i = 0; i < seconds * 90; i++) t.Add(Noise(.012, 1800 + random.Next(2000), 8000, i), random.NextDouble() * seconds, gain * random.NextSingle() * .5f);
    }

    private static void Thunder(Track t, double at) => t.Add(Noise(.25, 400, 6000, 21, 6), at, 1.4f).Add(Noise(2, 30, 260, 22, 3), at + .05, 4).Add(Drum(46, 1.4, .2f), at + .05, .9f);

    private static void Birds(Track t)
    {
        var random = new Random(6);
        for (var i = 0; i < 9; i++)
        {
            var call = new float[(int)(.11 * Track.Rate)];
            double phase = 0, pitch = 2600 + random.Next(1500);
            for (var k = 0; k < call.Length; k++)
            {
                double part = k / (double)call.Length;
                phase += pitch * (1 + .35 * Math.Sin(part * 9)) / Track.Rate * Math.Tau;
                call[k] = (float)(Math.Sin(phase) * Math.Sin(part * Math.PI));
            }
            t.Add(call, random.NextDouble() * 2.2, .14f);
        }
    }

    private static void Crickets(Track t)
    {
        for (var i = 0; i < 5; i++)
            for (var k = 0; k < 9; k++) t.Add(Bell(4300 + i % 2 * 260, .05, .2f), i * .5 + k * .034, .12f);
        t.Add(Flute(69, 1.6), .4, .12f);
    }

    private static void Sortie(Track t)
    {
        t.Add(Sweep(.45, 500, 2600, .7f), 0, .8f).Add(BigDrum(1), .4, 1.1f).Add(BigDrum(2), .62, .8f).Add(Shamisen(62), .4, .6f).Add(Shamisen(69), .62, .6f).Add(Bell(590, .9), .4, .2f);
    }
}
