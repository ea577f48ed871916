using Kiban;

namespace Art.Sound;

enum Voice { Koto, Shamisen, Flute, Lute }

/// <summary>
/// A piece in a few words: scale, key, pace, who sings the tune first and second, the drummers' bars and what lies under it all.
/// </summary>
/// <param name="Bars">A loop has parts of eight, each with a theme of its own.</param>
sealed record Mood(
    string Name, int[] Scale, int Root, int Tempo, Voice First, Voice Second, string Big = "", string Small = "", string Rim = "",
    float Rush = .5f, bool Reeds = false, bool Ostinato = true, int Bars = 16, bool Loop = true);

/// <summary>All music of the game.</summary>
static class Music
{
    private static readonly int[] City = [0, 1, 5, 7, 8], Country = [0, 2, 5, 7, 9], Song = [0, 3, 5, 7, 10];

    private static readonly Mood[] Moods =
    [
        // The screens between the battles
        new("M01", Country, 50, 76, Voice.Koto, Voice.Flute, "O...............", Reeds: true, Rush: .2f),
        new("M02_ONE", Song, 50, 92, Voice.Flute, Voice.Koto, "O.......o.....o.", "............x.x.", Reeds: true, Rush: .35f, Bars: 24),
        new("M03", Country, 52, 84, Voice.Koto, Voice.Flute, "O...............", "", "....x.......x...", Rush: .3f, Bars: 24),
        new("M04", Song, 48, 100, Voice.Shamisen, Voice.Flute, "O.....o.o.......", "", "....x.....x.x...", Rush: .5f, Bars: 24),
        new("M05", Country, 50, 72, Voice.Koto, Voice.Flute, Rush: .25f, Reeds: true),
        new("M06", Country, 55, 88, Voice.Flute, Voice.Koto, "O.......o.......", "", "....x.......x...", Rush: .4f, Bars: 24),
        new("M07", Country, 53, 80, Voice.Koto, Voice.Koto, Rush: .3f),
        // Stories
        new("M08", City, 50, 66, Voice.Flute, Voice.Koto, Rush: .1f, Reeds: true),
        new("M09", City, 45, 80, Voice.Lute, Voice.Flute, "O...........o...", Rush: .3f, Reeds: true),
        new("M10", Song, 50, 112, Voice.Shamisen, Voice.Flute, "O..o..o.O..o..o.", "", "..x...x...x...x.", Rush: .6f, Bars: 24),
        new("M11", City, 52, 60, Voice.Koto, Voice.Flute, Rush: .05f, Reeds: true),
        // A battle: the leader takes his place, strategy, tactics, combat
        new("M12", City, 50, 88, Voice.Lute, Voice.Flute, "O.......o...o...", "", "....x.......x...", Rush: .3f, Reeds: true),
        new("M13", City, 50, 96, Voice.Koto, Voice.Flute, "O.....o.....o...", "", "....x.......x.x.", Rush: .4f, Bars: 24),
        new("M14", City, 48, 100, Voice.Shamisen, Voice.Koto, "O...o.......o...", "........x...x...", "....x.........x.", Rush: .45f, Bars: 24),
        new("M15", City, 53, 92, Voice.Lute, Voice.Flute, "O.....o.o.......", "", "..x...x...x...x.", Rush: .4f, Reeds: true, Bars: 24),
        new("M16", Song, 45, 104, Voice.Koto, Voice.Shamisen, "O.......O...o...", "....x.......x...", "", Rush: .5f, Bars: 24),
        new("M17", Song, 50, 124, Voice.Shamisen, Voice.Flute, "O..o..o.O..o.oo.", "x...x...x...x.x.", "", Rush: .65f, Bars: 24),
        new("M18", City, 52, 120, Voice.Lute, Voice.Flute, "O.o...o.O.o..o..", "..x...x...x...xx", "", Rush: .6f, Bars: 24),
        new("M19", Song, 47, 128, Voice.Shamisen, Voice.Koto, "O..o..o.o..o..o.", "x.x.x.x.x.x.x.x.", "", Rush: .6f, Bars: 24),
        new("M20", City, 50, 126, Voice.Koto, Voice.Flute, "O...o.o.O...o.oo", "x...x.x.x...x.x.", "", Rush: .7f, Bars: 24),
        new("M21", Song, 50, 146, Voice.Shamisen, Voice.Flute, "O.oo.oo.O.oo.ooo", "x.xxx.xxx.xxx.xx", "", Rush: .85f),
        new("M22", City, 50, 150, Voice.Lute, Voice.Flute, "O..oO..oO..oOooo", "xxxxx.xxxxxxx.xx", "", Rush: .9f),
        new("M23", Song, 45, 142, Voice.Shamisen, Voice.Shamisen, "O.o.O.o.O.o.Oooo", "x.x.xxx.x.x.xxxx", "", Rush: .8f),
        new("M24", City, 53, 152, Voice.Lute, Voice.Flute, "OooOooOoOooOooOo", "x..x..x.x..x..xx", "", Rush: .9f),
        // The end: won, lost, and the names of those who made it
        new("M25", Country, 55, 126, Voice.Flute, Voice.Shamisen, "O.o.o.o.O.o.oooo", "x.x.x.x.x.xxxxxx", "", Rush: .5f, Bars: 6, Loop: false),
        new("M26", City, 45, 58, Voice.Flute, Voice.Koto, "O...............", Rush: 0, Reeds: true, Ostinato: false, Bars: 4, Loop: false),
        new("Credit", Song, 52, 84, Voice.Flute, Voice.Koto, "O.......o.......", "", "....x.......x...", Rush: .35f, Reeds: true, Bars: 24),
    ];

    public static ParallelQuery<Wave> All() => Play(Moods);

    public static ParallelQuery<Wave> Some(params string[] names) => Play(Moods.Where(mood => names.Contains(mood.Name)));

    private static ParallelQuery<Wave> Play(IEnumerable<Mood> moods) => moods.AsParallel().AsOrdered().Select(Play);

    private static Wave Play(Mood mood)
    {
        double beat = 60.0 / mood.Tempo, bar = beat * 4;
        var track = new Track(mood.Bars * bar + (mood.Loop ? 0 : 3), mood.Loop);
        // Each name throws dice of its own.
        var tune = Compose(mood, new Random(mood.Name.Aggregate(0, (seed, letter) => seed * 31 + letter)));

        for (var b = 0; b < mood.Bars; b++)
        {
            Drums(track, mood, b, bar);
            // The bass walks between the key note, the fourth and the fifth.
            int bass = mood.Root - 12 + mood.Scale[new[] { 0, 0, 2, 3 }[b / 2 % 4]];
            track.Add(Instrument.String(Instrument.Pitch(bass), 2.2, .35f, .995f, .2f, b), b * bar, .55f, -.1f);
            if (mood.Ostinato) Ostinato(track, mood, b, bar, beat);
            if (mood.Reeds && b % 2 == 0)
                track.Add(Instrument.Reeds([mood.Root + 12, mood.Root + 12 + mood.Scale[b / 2 % 2 == 0 ? 3 : 2], mood.Root + 24], bar * 2.2, b), b * bar, .11f, .15f);
        }

        foreach (var note in tune)
        {
            bool second = note.Part % 2 == 1;
            double at = (note.Bar * 4 + note.Beat) * beat;
            Sing(track, second ? mood.Second : mood.First, note.Pitch, at, note.Length * beat, second ? .25f : -.2f);
            // Quiet strings double a flute that answers.
            if (second && mood.Second == Voice.Flute) Sing(track, Voice.Koto, note.Pitch - 12, at, note.Length * beat, -.35f, .35f);
        }
        if (!mood.Loop) track.Add(Instrument.BigDrum(3), mood.Bars * bar, .9f).Add(Instrument.Bell(Instrument.Pitch(mood.Root + 24), 3), mood.Bars * bar, .16f);
        return track.Hall(mood.Rush > .7f ? .32f : .55f).Finish(mood.Name, -17, stretch: 10);
    }

    // The drummers have four strokes each and no two in a row alike.
    private static readonly Lazy<float[][]> BigDrums = new(() => Kit(Instrument.BigDrum)), MiddleDrums = new(() => Kit(Instrument.MiddleDrum)), SmallDrums = new(() => Kit(Instrument.SmallDrum)), AllRim = new(() => Kit(Instrument.Rim));

    private static float[][] Kit(Func<int, float[]> stroke) => [.. Enumerable.Range(1, 4).Select(stroke)];

    private static void Drums(Track track, Mood mood, int bar, double length)
    {
        bool last = bar % 4 == 3;
        for (var step = 0; step < 16; step++)
        {
            double at = (bar + step / 16.0) * length;
            float push = step % 4 == 0 ? 1 : .72f;
            char low = mood.Big.ElementAtOrDefault(step), high = mood.Small.ElementAtOrDefault(step);
            if (low == 'O') track.Add(BigDrums.Value[step % 4], at, .85f * push);
            else if (low == 'o' || last && mood.Rush > .5f && step >= 12 && step % 2 == 0) track.Add(MiddleDrums.Value[step / 2 % 4], at, .42f * push, -.25f);
            if (high == 'x') track.Add(SmallDrums.Value[step % 4], at, .17f * push, .35f);
            if (mood.Rim.ElementAtOrDefault(step) == 'x') track.Add(AllRim.Value[step % 4], at, .10f, .3f);
        }
    }

    /// <summary>Broken chords on the zither; quick pieces drive them in eighths.</summary>
    private static void Ostinato(Track track, Mood mood, int bar, double length, double beat)
    {
        int[] figure = mood.Rush > .55f ? [0, 3, 5, 3, 0, 3, 6, 3] : [0, 2, 3, 5];
        double step = mood.Rush > .55f ? beat / 2 : beat;
        for (var i = 0; i < figure.Length; i++)
            track.Add(Instrument.Koto(Degree(mood, figure[(i + bar % 2) % figure.Length]), 1.6, i), bar * length + i * step, .17f * (i % 2 == 0 ? 1 : .75f), .4f);
    }

    private static void Sing(Track track, Voice voice, int midi, double at, double length, float pan, float gain = 1)
    {
        var (note, loudness) = voice switch
        {
            Voice.Koto => (Instrument.Koto(midi + 12), -16),
            Voice.Shamisen => (Instrument.Shamisen(midi), -16),
            Voice.Lute => (Instrument.String(Instrument.Pitch(midi), 1.8, .8f, .992f, .9f, midi), -16),
            _ => (Instrument.Flute(midi + 12, length * 1.02 + .08, midi), -19),
        };
        // Each note is as loud as its neighbours, high or low and whoever plays it.
        track.Add(note, at, gain * MathF.Pow(10, (loudness - Loudness.Of(note, note, Math.Min(.4, length))) / 20), pan);
    }

    private sealed record Note(int Part, int Bar, double Beat, double Length, int Pitch);

    private static readonly double[][] Calm = [[2, 1, 1], [3, 1], [1, 1, 2], [1.5, .5, 2]], Lively = [[1, 1, .5, .5, 1], [1.5, .5, 1, 1], [.5, .5, 1, 2], [1, .5, .5, 2]], Driving = [[.5, .5, .5, .5, 1, 1], [.75, .75, .5, 1, 1], [.5, .5, 1, .5, .5, 1], [1.5, .5, .5, .5, 1]];

    /// <summary>
    /// Each part has two-bar phrases in the order a a' b a'': a question, the question again, something new, and home.
    /// The shortest pieces have two parts, too.
    /// </summary>
    private static List<Note> Compose(Mood mood, Random dice)
    {
        var pool = mood.Rush < .3f ? Calm : mood.Rush < .6f ? Lively : Driving;
        var parts = Enumerable.Range(0, Math.Max(2, mood.Bars / 8)).Select(part => (Theme: Phrase(3 + 2 * part % 3), Answer: Phrase(5 + part % 2))).ToArray();
        var tune = new List<Note>();
        for (var bar = 0; bar < mood.Bars; bar += 2)
        {
            int part = bar * parts.Length / mood.Bars, place = bar / 2 % 4;
            var phrase = place == 2 ? parts[part].Answer : parts[part].Theme;
            int home = bar + 2 >= mood.Bars ? 0 : new[] { 3, 2, 5, 0 }[place];
            // In the octave in which the phrase has arrived.
            home += 5 * ((phrase[^2].Degree - home + 1) / 5);
            foreach (var (i, (offset, length, degree)) in phrase.Index())
                tune.Add(new(part, bar + (int)(offset / 4), offset % 4, length, Degree(mood, i == phrase.Count - 1 ? home : degree)));
        }
        return tune;

        List<(double Offset, double Length, int Degree)> Phrase(int start)
        {
            var notes = new List<(double, double, int)>();
            int degree = start;
            double offset = 0;
            foreach (var length in pool[dice.Next(pool.Length)].Concat(pool[dice.Next(pool.Length)].SkipLast(2)))
            {
                notes.Add((offset, length, degree));
                offset += length;
                int[] moves = [-1, -1, 1, 1, 1, -1, 2, -2, 0];
                var move = moves[dice.Next(moves.Length)];
                // At the end of its range a tune turns round.
                degree += degree + move is < 0 or > 8 ? -move : move;
            }
            notes.Add((offset, 8 - offset, 0));
            return notes;
        }
    }

    private static int Degree(Mood mood, int degree) => mood.Root + 12 * (degree / 5) + mood.Scale[degree % 5];
}
