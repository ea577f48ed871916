namespace Art.Sound;

/// <summary>Who shouts: pitch in hertz, the size of the throat, and how rough it is.</summary>
sealed record Throat(float Pitch, float Size, float Rough);

/// <summary>A war cry from syllables: a buzzing source through the resonances of the vowels.</summary>
static class Shout
{
    private const int Rate = Track.Rate;

    private static readonly Dictionary<char, float[]> Vowels = new()
    {
        ['a'] = [800, 1250, 2700], ['i'] = [310, 2250, 3000], ['u'] = [360, 1300, 2400], ['e'] = [500, 1900, 2600], ['o'] = [490, 880, 2500], ['n'] = [280, 1100, 2200],
    };

    /// <summary>Words in Latin letters; "-" holds a vowel, a capital stresses it, "!" lets the voice fall at the end.</summary>
    public static float[] Say(string words, Throat throat, int seed = 1)
    {
        var sounds = Parse(words);
        int length = (int)(sounds.Sum(sound => sound.Seconds) * Rate) + Rate / 8;
        var tape = new float[length];
        var random = new Random(seed);
        double phase = 0;
        float[] formant = [.. Vowels['a']], low = new float[4], band = new float[4];
        float loud = 0, air = 0, breath = 0;
        int end = 0, current = -1;
        float stress = 1, wobble = 0;

        for (var i = 0; i < length; i++)
        {
            while (i >= end && current + 1 < sounds.Count) end += (int)(sounds[++current].Seconds * Rate);
            bool over = i >= end;
            var sound = sounds[current];
            float all = i / (float)length, t = i / (float)Rate;

            // Everything glides: mouths do not jump.
            for (var f = 0; f < 3; f++) formant[f] += (sound.Formants[f] * throat.Size - formant[f]) * .0035f;
            loud += ((over ? 0 : sound.Voice) - loud) * .004f;
            air += ((over ? 0 : sound.Air) - air) * .02f;
            stress += (sound.Stress - stress) * .002f;
            wobble += (random.NextSingle() - .5f - wobble * .02f) * .1f;

            float pitch = throat.Pitch * stress * (1.16f - .34f * all * all) * (1 + throat.Rough * wobble * .05f + .012f * MathF.Sin(t * 34));
            phase = (phase + pitch / Rate) % 1;
            float pulse = (float)(phase < .7 ? phase / .7 * 2 - 1 : 1 - (phase - .7) / .3 * 2);
            float noise = random.NextSingle() * 2 - 1;
            breath += (noise - breath) * .5f;
            float source = pulse * loud * (1.15f - .8f * all * all) * (1 + throat.Rough * noise * .5f);

            float voiced = 0;
            for (var f = 0; f < 3; f++) voiced += Resonate(f, source, formant[f], f == 0 ? .09f : .07f) * new[] { 1f, .8f, .45f }[f];
            float hiss = Resonate(3, noise - breath * .6f, sound.Hiss, .5f) * air;
            tape[i] = voiced + hiss * .22f;
        }
        return tape;

        float Resonate(int f, float input, float pitch, float width)
        {
            float g = 2 * MathF.Sin(MathF.PI * Math.Min(pitch, Rate / 6.5f) / Rate);
            low[f] += g * band[f];
            band[f] += g * (input - low[f] - width * 2 * band[f]);
            return band[f];
        }
    }

    private sealed record Sound(float Seconds, float[] Formants, float Voice, float Air, float Hiss, float Stress);

    private static List<Sound> Parse(string words)
    {
        var sounds = new List<Sound>();
        float[] mouth = Vowels['a'];
        for (var i = 0; i < words.Length; i++)
        {
            char letter = words[i], small = char.ToLowerInvariant(letter);
            if (letter == '-') { sounds[^1] = sounds[^1] with { Seconds = sounds[^1].Seconds + .16f }; continue; }
            if (letter == ' ') { sounds.Add(new(.09f, mouth, 0, 0, 2000, 1)); continue; }
            bool nasal = small == 'n' && (i + 1 == words.Length || !Vowels.ContainsKey(char.ToLowerInvariant(words[i + 1])) || char.ToLowerInvariant(words[i + 1]) == 'n');
            if (Vowels.TryGetValue(small, out var vowel) && (small != 'n' || nasal))
            {
                mouth = vowel;
                sounds.Add(new(small == 'n' ? .10f : .13f, vowel, small == 'n' ? .6f : 1, 0, 2000, char.IsUpper(letter) ? 1.22f : 1));
                continue;
            }
            // The mouth already takes the shape of the vowel that follows.
            var next = words.Skip(i + 1).Select(char.ToLowerInvariant).FirstOrDefault(Vowels.ContainsKey);
            mouth = Vowels.GetValueOrDefault(next, mouth);
            sounds.AddRange(small switch
            {
                's' => [new(.09f, mouth, 0, .9f, 5200, 1)],
                'h' => [new(.06f, mouth, .1f, .5f, 1700, 1)],
                'c' => [new(.03f, mouth, 0, 0, 3000, 1), new(.06f, mouth, 0, .9f, 3400, 1)],
                'k' => [new(.035f, mouth, 0, 0, 2000, 1), new(.028f, mouth, 0, 1.1f, 1900, 1)],
                't' => [new(.035f, mouth, 0, 0, 2000, 1), new(.022f, mouth, 0, 1.1f, 4200, 1)],
                'g' or 'd' or 'b' or 'z' or 'j' => [new(.035f, Vowels['n'], .35f, small is 'z' or 'j' ? .5f : .15f, 3200, .95f)],
                'm' or 'n' => [new(.055f, Vowels['n'], .55f, 0, 2000, 1)],
                'r' => [new(.028f, Vowels['n'], .4f, 0, 2000, 1)],
                'y' => [new(.045f, Vowels['i'], .8f, 0, 2000, 1)],
                'w' => [new(.045f, Vowels['u'], .8f, 0, 2000, 1)],
                _ => [new(.05f, mouth, 0, 0, 2000, 1)],
            });
        }
        return sounds;
    }
}
