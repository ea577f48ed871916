namespace Art.Sound;

/// <summary>Who shouts: pitch in hertz, the size of the throat, and how rough it is.</summary>
sealed record Throat(float Pitch, float Size, float Rough);

/// <summary>A war cry from syllables: the beat of the vocal cords, which passes the mouth's resonances one after the other.</summary>
static class Shout
{
    private const int Rate = Track.Rate;

    private static readonly Dictionary<char, float[]> Vowels = new()
    {
        ['a'] = [800, 1250, 2700], ['i'] = [310, 2250, 3000], ['u'] = [360, 1300, 2400], ['e'] = [500, 1900, 2600], ['o'] = [490, 880, 2500], ['n'] = [280, 1400, 2300],
    };

    /// <summary>The mouth as it closes for a consonant: from there it opens to the vowel, which tells one consonant from another.</summary>
    private static readonly float[] Lips = [280, 900, 2200], Teeth = [280, 1750, 2700], Palate = [280, 2100, 2700];

    /// <summary>The resonances above the vowels' three, which are those of the throat, and the widths of all.</summary>
    private static readonly float[] Upper = [3300, 4200, 5400, 6600], Widths = [90, 110, 170, 250, 300, 400, 500];

    /// <summary>Words in Latin letters; "-" holds a vowel, a capital stresses it, "!" lets the voice fall at the end.</summary>
    public static float[] Say(string words, Throat throat, int seed = 1)
    {
        var sounds = Parse(words);
        int length = (int)(sounds.Sum(sound => sound.Seconds) * Rate) + Rate / 8;
        var tape = new float[length];
        var random = new Random(seed);
        double phase = 0;
        float[] formant = [.. Vowels['a'], .. Upper.Select(pitch => pitch * throat.Size)], last = new float[Widths.Length], before = new float[Widths.Length];
        float loud = 0, air = 0, breath = 0, low = 0, band = 0, lips = 0;
        int end = 0, current = -1;
        float stress = 1, wobble = 0;

        for (var i = 0; i < length; i++)
        {
            while (i >= end && current + 1 < sounds.Count) end += (int)(sounds[++current].Seconds * Rate);
            bool over = i >= end;
            var sound = sounds[current];
            float all = i / (float)length, t = i / (float)Rate;

            // Everything glides: mouths do not jump.
            for (var f = 0; f < 3; f++) formant[f] += (sound.Formants[f] * throat.Size - formant[f]) * .002f;
            loud += ((over ? 0 : sound.Voice) - loud) * .004f;
            air += ((over ? 0 : sound.Air) - air) * .02f;
            stress += (sound.Stress - stress) * .002f;
            wobble += (random.NextSingle() - .5f - wobble * .02f) * .1f;

            float pitch = throat.Pitch * stress * (1.16f - .34f * all * all) * (1 + throat.Rough * wobble * .05f + .012f * MathF.Sin(t * 34));
            phase = (phase + pitch / Rate) % 1;
            // The cords open slowly and clap together: that clap is what makes a voice bright.
            float open = (float)phase / .6f, pulse = open < 1 ? (2 - 3 * open) * open : 0;
            // The lips let the high part of it out more easily than the low one.
            (pulse, lips) = (pulse - .8f * lips, pulse);
            float noise = random.NextSingle() * 2 - 1;
            breath += (noise - breath) * .5f;
            float source = pulse * loud * (1.15f - .8f * all * all) * (1 + throat.Rough * noise * .5f);

            float voiced = source;
            for (var f = 0; f < formant.Length; f++) voiced = Resonate(f, voiced);
            tape[i] = voiced + Hiss(noise - breath * .6f, sound.Hiss) * air * .14f;
        }
        return tape;

        float Resonate(int f, float input)
        {
            float ring = MathF.Exp(-MathF.PI * Widths[f] / Rate), turn = 2 * ring * MathF.Cos(MathF.Tau * formant[f] / Rate);
            float now = (1 - turn + ring * ring) * input + turn * last[f] - ring * ring * before[f];
            (before[f], last[f]) = (last[f], now);
            return now;
        }

        float Hiss(float input, float pitch)
        {
            float g = 2 * MathF.Sin(MathF.PI * Math.Min(pitch, Rate / 6.5f) / Rate);
            low += g * band;
            band += g * (input - low - band);
            return band;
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
                sounds.Add(new(small == 'n' ? .10f : .13f, vowel, small == 'n' ? .6f : 1, .05f, 5000, char.IsUpper(letter) ? 1.22f : 1));
                continue;
            }
            // "sh" and "ch" are one sound.
            if (small == 'h' && i > 0 && words[i - 1] is 's' or 'c') continue;
            // The mouth already takes the shape of the vowel that follows.
            var next = words.Skip(i + 1).Select(char.ToLowerInvariant).FirstOrDefault(Vowels.ContainsKey);
            mouth = Vowels.GetValueOrDefault(next, mouth);
            sounds.AddRange(small switch
            {
                's' => [new(.09f, Teeth, 0, .5f, words[i + 1] == 'h' ? 3400 : 5200, 1)],
                'h' => [new(.06f, mouth, .1f, .5f, 1700, 1)],
                'c' => [new(.03f, mouth, 0, 0, 3000, 1), new(.06f, mouth, 0, .7f, 3400, 1)],
                'k' => [new(.035f, mouth, 0, 0, 2000, 1), new(.028f, mouth, 0, 1.1f, 1900, 1)],
                't' => [new(.035f, Teeth, 0, 0, 2000, 1), new(.022f, Teeth, 0, 1.1f, 4200, 1)],
                'g' or 'd' or 'b' => [new(.035f, small == 'g' ? Palate : small == 'd' ? Teeth : Lips, .35f, .15f, 3200, .95f)],
                'z' or 'j' => [new(.035f, Teeth, .35f, .5f, 3200, .95f)],
                'm' or 'n' => [new(.065f, small == 'm' ? Lips : Teeth, .35f, 0, 2000, 1)],
                'r' => [new(.028f, Teeth, .4f, 0, 2000, 1)],
                'y' => [new(.045f, Vowels['i'], .8f, 0, 2000, 1)],
                'w' => [new(.045f, Vowels['u'], .8f, 0, 2000, 1)],
                _ => [new(.05f, mouth, 0, 0, 2000, 1)],
            });
        }
        return sounds;
    }
}
