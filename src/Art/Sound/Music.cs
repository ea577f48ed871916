using Kiban;

namespace Art.Sound;

enum Voice { Koto, Shamisen, Flute, Lute }

/// <summary>
/// A piece in a few words: scale, key, pace, who sings the tune first and second, the drummers' bars and what lies under it all.
/// </summary>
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
        new("M01", Country, 50, 76, Voice.Koto, Voice.Flute, "O...............", Reeds: true, Rush: .2f, Bars: 8),
        new("M02_ONE", Song, 50, 92, Voice.Flute, Voice.Koto, "O.......o.....o.", "............x.x.", Reeds: true, Rush: .35f, Bars: 12),
        new("M03", Country, 52, 84, Voice.Koto, Voice.Flute, "O...............", "", "....x.......x...", Rush: .3f, Bars: 12),
        new("M04", Song, 48, 100, Voice.Shamisen, Voice.Flute, "O.....o.o.......", "", "....x.....x.x...", Rush: .5f, Bars: 12),
        new("M05", Country, 50, 72, Voice.Koto, Voice.Flute, Rush: .25f, Reeds: true, Bars: 8),
        new("M06", Country, 55, 88, Voice.Flute, Voice.Koto, "O.......o.......", "", "....x.......x...", Rush: .4f, Bars: 12),
        new("M07", Country, 53, 80, Voice.Koto, Voice.Koto, Rush: .3f, Bars: 10),
        // Stories
        new("M08", City, 50, 66, Voice.Flute, Voice.Koto, Rush: .1f, Reeds: true, Bars: 8),
        new("M09", City, 45, 80, Voice.Lute, Voice.Flute, "O...........o...", Rush: .3f, Reeds: true, Bars: 8),
        new("M10", Song, 50, 112, Voice.Shamisen, Voice.Flute, "O..o..o.O..o..o.", "", "..x...x...x...x.", Rush: .6f, Bars: 12),
        new("M11", City, 52, 60, Voice.Koto, Voice.Flute, Rush: .05f, Reeds: true, Bars: 6),
        // A battle: the leader takes his place, strategy, tactics, combat
        new("M12", City, 50, 88, Voice.Lute, Voice.Flute, "O.......o...o...", "", "....x.......x...", Rush: .3f, Reeds: true, Bars: 12),
        new("M13", City, 50, 96, Voice.Koto, Voice.Flute, "O.....o.....o...", "", "....x.......x.x.", Rush: .4f, Bars: 12),
        new("M14", City, 48, 100, Voice.Shamisen, Voice.Koto, "O...o.......o...", "........x...x...", "....x.........x.", Rush: .45f, Bars: 12),
        new("M15", City, 53, 92, Voice.Lute, Voice.Flute, "O.....o.o.......", "", "..x...x...x...x.", Rush: .4f, Reeds: true, Bars: 12),
        new("M16", Song, 45, 104, Voice.Koto, Voice.Shamisen, "O.......O...o...", "....x.......x...", "", Rush: .5f, Bars: 12),
        new("M17", Song, 50, 124, Voice.Shamisen, Voice.Flute, "O..o..o.O..o.oo.", "x...x...x...x.x.", "", Rush: .65f),
        new("M18", City, 52, 120, Voice.Lute, Voice.Flute, "O.o...o.O.o..o..", "..x...x...x...xx", "", Rush: .6f),
        new("M19", Song, 47, 128, Voice.Shamisen, Voice.Koto, "O..o..o.o..o..o.", "x.x.x.x.x.x.x.x.", "", Rush: .6f),
        new("M20", City, 50, 126, Voice.Koto, Voice.Flute, "O...o.o.O...o.oo", "x...x.x.x...x.x.", "", Rush: .7f),
        new("M21", Song, 50, 146, Voice.Shamisen, Voice.Flute, "O.oo.oo.O.oo.ooo", "x.xxx.xxx.xxx.xx", "", Rush: .85f),
        new("M22", City, 50, 150, Voice.Lute, Voice.Flute, "O..oO..oO..oOooo", "xxxxx.xxxxxxx.xx", "", Rush: .9f),
        new("M23", Song, 45, 142, Voice.Shamisen, Voice.Shamisen, "O.o.O.o.O.o.Oooo", "x.x.xxx.x.x.xxxx", "", Rush: .8f),
        new("M24", City, 53, 152, Voice.Lute, Voice.Flute, "OooOooOoOooOooOo", "x..x..x.x..x..xx", "", Rush: .9f),
        // The end: won, lost, and the names of those who made it
        new("M25", Country, 55, 126, Voice.Flute, Voice.Shamisen, "O.o.o.o.O.o.oooo", "x.x.x.x.x.xxxxxx", "", Rush: .5f, Bars: 6, Loop: false),
        new("M26", City, 45, 58, Voice.Flute, Voice.Koto, "O...............", Rush: 0, Reeds: true, Ostinato: false, Bars: 4, Loop: false),
        new("Credit", Song, 52, 84, Voice.Flute, Voice.Koto, "O.......o.......", "", "....x.......x...", Rush: .35f, Reeds: true, Bars: 12),
    ];

    public static IEnumerable<Wave> All() => Moods.AsParallel().AsOrdered().Select(Play);

    private static Wave Play(Mood mood)
    {
        double beat = 60.0 / mood.Tempo, bar = beat * 4;
        var track = new Track(mood.Bars * bar + (mood.Loop ? 0 : 3), mood.Loop);
        var dice = new Random(mood.Name.Sum(letter => letter * 31));
        var tune = Compose(mood, dice);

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
            bool second = note.Bar >= mood.Bars / 2;
            double at = (note.Bar * 4 + note.Beat) * beat;
            Sing(track, second ? mood.Second : mood.First, note.Pitch, at, note.Length * beat, second ? .25f : -.2f);
            // The answer doubles the tune on quiet strings.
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
        switch (voice)
        {
            case Voice.Koto: track.Add(Instrument.Koto(midi + 12), at, .42f * gain, pan); break;
            case Voice.Shamisen: track.Add(Instrument.Shamisen(midi), at, .40f * gain, pan); break;
            case Voice.Lute: track.Add(Instrument.String(Instrument.Pitch(midi), 1.8, .8f, .992f, .9f, midi), at, .40f * gain, pan); break;
            case Voice.Flute: track.Add(Instrument.Flute(midi + 12, length * 1.02 + .08, midi), at, .20f * gain, pan); break;
        }
    }

    private sealed record Note(int Bar, double Beat, double Length, int Pitch);

    private static readonly double[][] Calm = [[2, 1, 1], [3, 1], [1, 1, 2], [1.5, .5, 2]], Lively = [[1, 1, .5, .5, 1], [1.5, .5, 1, 1], [.5, .5, 1, 2], [1, .5, .5, 2]], Driving = [[.5, .5, .5, .5, 1, 1], [.75, .75, .5, 1, 1], [.5, .5, 1, .5, .5, 1], [1.5, .5, .5, .5, 1]];

    /// <summary>Two-bar phrases in the order a a' b a'': a question, the question again, something new, and home.</summary>
    private static List<Note> Compose(Mood mood, Random dice)
    {
        var pool = mood.Rush < .3f ? Calm : mood.Rush < .6f ? Lively : Driving;
        var a = Phrase(3);
        var b = Phrase(5);
        var tune = new List<Note>();
        for (var bar = 0; bar < mood.Bars; bar += 2)
        {
            var phrase = bar / 2 % 4 == 2 ? b : a;
            int lift = bar >= mood.Bars / 2 && bar / 2 % 4 == 1 ? 1 : 0;
            int home = (bar / 2 % 4) switch { 0 => 3, 1 => 2, 2 => 5, _ => 0 };
            if (bar + 2 >= mood.Bars) home = 0;
            foreach (var (i, (offset, length, degree)) in phrase.Index())
                tune.Add(new(bar + (int)(offset / 4), offset % 4, length, Degree(mood, i == phrase.Count - 1 ? home : degree + lift)));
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
                degree = Math.Clamp(degree + moves[dice.Next(moves.Length)], 0, 8);
            }
            notes.Add((offset, 8 - offset, 0));
            return notes;
        }
    }

    private static int Degree(Mood mood, int degree) => mood.Root + 12 * (degree / 5) + mood.Scale[degree % 5];
}
