namespace Art.Sound;

/// <summary>The players: each gives one note or stroke as samples.</summary>
static class Instrument
{
    private const int Rate = Track.Rate;

    private static float[] Tape(double seconds) => new float[(int)(seconds * Rate)];

    public static float Pitch(int midi) => 440 * MathF.Pow(2, (midi - 69) / 12f);

    /// <summary>A plucked string: a burst of noise runs round a loop that softens it. Bright and short for the lute, long for the zither.</summary>
    public static float[] String(float pitch, double seconds, float bright = .5f, float damping = .996f, float buzz = 0, int seed = 1)
    {
        var random = new Random(seed);
        var tape = Tape(seconds);
        float period = Rate / pitch;
        // High strings lose less at each turn, or they would be gone at once.
        float soft = Math.Clamp(190 / pitch, .14f, .5f);
        damping = MathF.Pow(damping, Math.Min(1, 240 / pitch));
        int size = Math.Max(2, (int)(period - soft));
        float rest = period - soft - size, fraction = (1 - rest) / (1 + rest), held = 0, smooth = 0;
        var loop = new float[size];
        for (var i = 0; i < size; i++)
        {
            smooth += (random.NextSingle() * 2 - 1 - smooth) * (.25f + bright * .75f);
            loop[i] = smooth;
        }
        // A loop keeps what it holds, so it must not start with a lean to one side.
        float lean = loop.Average();
        for (var i = 0; i < size; i++) loop[i] -= lean;
        // Plucking near the bridge takes the note's middle away.
        var plucked = (float[])loop.Clone();
        for (var i = 0; i < size; i++) loop[i] -= plucked[(i + size / 7) % size] * .8f;

        float previous = 0, all = 0;
        for (var i = 0; i < tape.Length; i++)
        {
            int at = i % size;
            float now = loop[at];
            float next = (now + (previous - now) * soft) * damping;
            previous = now;
            all = fraction * next + held - fraction * all;
            held = next;
            loop[at] = all;
            // A string that buzzes against the neck sounds louder and flatter while it swings wide.
            tape[i] = buzz > 0 ? MathF.Tanh(now * (1 + buzz * 4)) / (1 + buzz) : now;
        }
        Fade(tape, .001, .03);
        return tape;
    }

    public static float[] Koto(int midi, double seconds = 2.6, int seed = 1) => String(Pitch(midi), seconds, .55f, .9975f, 0, midi * 7 + seed);

    public static float[] Shamisen(int midi, int seed = 1)
    {
        var note = String(Pitch(midi), 1.1, .95f, .988f, .5f, midi * 5 + seed);
        Mix(note, Noise(.03, 900, 2600, seed), .5f); // The plectrum also strikes the skin
        return note;
    }

    /// <summary>A drum: the skin's pitch falls as it settles, over the slap of the stick.</summary>
    public static float[] Drum(float pitch, double seconds, float slap = .4f, int seed = 1)
    {
        var tape = Tape(seconds);
        double phase = 0, second = 0;
        for (var i = 0; i < tape.Length; i++)
        {
            float t = i / (float)Rate;
            float now = pitch * (1 + 1.1f * MathF.Exp(-t * 38));
            phase += now / Rate * Math.Tau;
            second += now * 1.59 / Rate * Math.Tau;
            tape[i] = (float)(Math.Sin(phase) * Math.Exp(-t * (3.4 / seconds) * 1.6) + .35 * Math.Sin(second) * Math.Exp(-t * (9 / seconds)));
        }
        Mix(tape, Noise(Math.Min(.07, seconds), 400, 3800, seed), slap);
        Fade(tape, .0008, .05);
        return tape;
    }

    public static float[] BigDrum(int seed = 1) => Drum(58, 1.5, .35f, seed);
    public static float[] MiddleDrum(int seed = 1) => Drum(98, .7, .5f, seed);
    public static float[] SmallDrum(int seed = 1) => Drum(270, .16, .8f, seed);
    public static float[] Rim(int seed = 1) => Clap(1150, .07, seed);

    /// <summary>Two pieces of hard wood.</summary>
    public static float[] Clap(float pitch, double seconds = .16, int seed = 1)
    {
        var tape = Tape(seconds);
        for (var i = 0; i < tape.Length; i++)
        {
            float t = i / (float)Rate;
            tape[i] = MathF.Exp(-t * 46) * (MathF.Sin(t * pitch * MathF.Tau) + .6f * MathF.Sin(t * pitch * 2.76f * MathF.Tau) + .3f * MathF.Sin(t * pitch * 4.1f * MathF.Tau));
        }
        Mix(tape, Noise(.008, 2000, 8000, seed), .8f);
        Fade(tape, .0004, .01);
        return tape;
    }

    /// <summary>The bamboo flute: a scoop up to the note, breath around it, and a slow shake that comes late.</summary>
    public static float[] Flute(int midi, double seconds, int seed = 1)
    {
        var tape = Tape(seconds);
        var breath = Noise(seconds, 700, 3400, seed);
        float pitch = Pitch(midi);
        double phase = 0;
        for (var i = 0; i < tape.Length; i++)
        {
            float t = i / (float)Rate, late = Math.Clamp((t - .35f) * 1.8f, 0, 1);
            float bend = 1 - .055f * MathF.Exp(-t * 16) + .0075f * late * MathF.Sin(t * 5.1f * MathF.Tau);
            phase += pitch * bend / Rate * Math.Tau;
            float swell = Math.Min(1, t / .09f) * (.82f + .18f * late * MathF.Sin(t * 5.1f * MathF.Tau));
            tape[i] = swell * (float)(Math.Sin(phase) + .34 * Math.Sin(phase * 2) + .13 * Math.Sin(phase * 3) + .05 * Math.Sin(phase * 4)) + breath[i] * (.10f + .5f * MathF.Exp(-t * 22));
        }
        Fade(tape, .02, Math.Min(.22, seconds / 3));
        return tape;
    }

    /// <summary>The mouth organ of the court: reeds that swell together.</summary>
    public static float[] Reeds(int[] chord, double seconds, int seed = 1)
    {
        var tape = Tape(seconds);
        var random = new Random(seed);
        foreach (var midi in chord)
        {
            float pitch = Pitch(midi) * (1 + (random.NextSingle() - .5f) * .004f);
            for (var i = 0; i < tape.Length; i++)
            {
                float t = i / (float)Rate, angle = t * pitch * MathF.Tau;
                tape[i] += (MathF.Sin(angle) + .5f * MathF.Sin(angle * 2) + .36f * MathF.Sin(angle * 3) + .2f * MathF.Sin(angle * 4) + .12f * MathF.Sin(angle * 5)) / chord.Length;
            }
        }
        Fade(tape, seconds * .35, seconds * .35);
        return tape;
    }

    /// <summary>Bells and gongs: partials that are no harmonics, the low ones last.</summary>
    public static float[] Bell(float pitch, double seconds, float bright = .6f)
    {
        var tape = Tape(seconds);
        foreach (var (ratio, level, fade) in new[] { (1f, 1f, 1f), (2.02f, .6f, 1.5f), (2.74f, .5f * bright, 2.2f), (4.07f, .4f * bright, 3.4f), (5.41f, .3f * bright, 5f), (8.2f, .2f * bright, 8f) })
            for (var i = 0; i < tape.Length; i++)
            {
                float t = i / (float)Rate;
                tape[i] += level * MathF.Sin(t * pitch * ratio * MathF.Tau) * MathF.Exp(-t * fade * 3.2f / (float)seconds);
            }
        Fade(tape, .001, .1);
        return tape;
    }

    /// <summary>Noise between two frequencies, dying away.</summary>
    public static float[] Noise(double seconds, float low, float high, int seed = 1, float fall = 4)
    {
        var random = new Random(seed);
        var tape = Tape(seconds);
        float slow = 0, fast = 0, a = 1 - MathF.Exp(-MathF.Tau * low / Rate), b = 1 - MathF.Exp(-MathF.Tau * high / Rate);
        for (var i = 0; i < tape.Length; i++)
        {
            float white = random.NextSingle() * 2 - 1;
            fast += (white - fast) * b;
            slow += (fast - slow) * a;
            tape[i] = (fast - slow) * 1.6f * MathF.Exp(-fall * i / tape.Length);
        }
        return tape;
    }

    /// <summary>Moving air: noise whose band sweeps, loudest at a given share of its time.</summary>
    public static float[] Sweep(double seconds, float from, float to, float loudest = .5f, int seed = 1)
    {
        var random = new Random(seed);
        var tape = Tape(seconds);
        float low = 0, band = 0;
        for (var i = 0; i < tape.Length; i++)
        {
            float t = i / (float)tape.Length, pitch = from * MathF.Pow(to / from, t);
            float f = 2 * MathF.Sin(MathF.PI * Math.Min(pitch, Rate / 7f) / Rate);
            float high = random.NextSingle() * 2 - 1 - low - .45f * band;
            band += f * high;
            low += f * band;
            tape[i] = band * (t < loudest ? MathF.Pow(t / loudest, 2) : MathF.Pow((1 - t) / (1 - loudest), 1.6f));
        }
        return tape;
    }

    public static void Mix(float[] tape, float[] other, float gain, double at = 0)
    {
        int start = (int)(at * Rate);
        for (var i = 0; i < other.Length && start + i < tape.Length; i++) tape[start + i] += other[i] * gain;
    }

    private static void Fade(float[] tape, double inside, double outside)
    {
        int rise = Math.Max(1, (int)(inside * Rate)), fall = Math.Max(1, (int)(outside * Rate));
        for (var i = 0; i < rise && i < tape.Length; i++) tape[i] *= i / (float)rise;
        for (var i = 0; i < fall && i < tape.Length; i++) tape[^(i + 1)] *= i / (float)fall;
    }
}
