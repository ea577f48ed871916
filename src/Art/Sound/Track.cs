using Kiban;

namespace Art.Sound;

/// <summary>A piece of tape that sounds are laid on. A looped tape is a ring: what rings on past its end is heard at its start.</summary>
sealed class Track(double seconds, bool loop, bool stereo = true)
{
    public const int Rate = 32000;

    private readonly int _length = (int)(seconds * Rate);
    private readonly float[] _left = new float[(int)(seconds * Rate)], _right = new float[(int)(seconds * Rate)];

    /// <summary>Lays a sound down; <paramref name="pan"/> runs from −1, left, to 1, right.</summary>
    public Track Add(float[] sound, double at, float gain = 1, float pan = 0)
    {
        int start = (int)(at * Rate);
        float l = gain * MathF.Sqrt((1 - pan) / 2) * 1.414f, r = gain * MathF.Sqrt((1 + pan) / 2) * 1.414f;
        for (var i = 0; i < sound.Length; i++)
        {
            int place = start + i;
            if (place >= _length)
            {
                if (!loop) break;
                place %= _length;
            }
            _left[place] += sound[i] * l;
            _right[place] += sound[i] * r;
        }
        return this;
    }

    /// <summary>The hall: combs and all-passes, a little longer on one side than on the other.</summary>
    public Track Hall(float wet, float decay = .78f)
    {
        Reverberate(_left, wet, decay, 0);
        Reverberate(_right, wet, decay, 23);
        return this;
    }

    private void Reverberate(float[] tape, float wet, float decay, int wider)
    {
        int[] combs = [1031, 1117, 1229, 1361], passes = [223, 71];
        var lines = combs.Select(size => new float[size + wider]).ToArray();
        var diffusers = passes.Select(size => new float[size + wider / 4]).ToArray();
        var damped = new float[combs.Length];
        int[] at = new int[combs.Length], through = new int[passes.Length];
        var dry = (float[])tape.Clone();

        // Of a ring the last seconds are played before it, so that its start already hears its own end.
        for (var i = loop ? -Math.Min(_length, 4 * Rate) : 0; i < _length; i++)
        {
            float input = dry[i < 0 ? i + _length : i], sum = 0;
            for (var k = 0; k < lines.Length; k++)
            {
                float heard = lines[k][at[k]];
                damped[k] = heard * .7f + damped[k] * .3f;
                lines[k][at[k]] = input + damped[k] * decay;
                at[k] = (at[k] + 1) % lines[k].Length;
                sum += heard;
            }
            for (var k = 0; k < diffusers.Length; k++)
            {
                float held = diffusers[k][through[k]], result = held - sum * .5f;
                diffusers[k][through[k]] = sum + held * .5f;
                through[k] = (through[k] + 1) % diffusers[k].Length;
                sum = result;
            }
            if (i >= 0) tape[i] = input + sum * wet * .25f;
        }
    }

    /// <summary>Brings the sound to the given loudness; peaks that would be cut off are rounded.</summary>
    /// <param name="stretch">The seconds by which its loudness is judged.</param>
    public Wave Finish(string name, float loudness = -16, double stretch = .4)
    {
        // A short click would need more than there is; it stays a click.
        float most = 2 / Math.Max(1e-6f, Math.Max(_left.Max(MathF.Abs), _right.Max(MathF.Abs))), gain = Math.Min(1, most);
        // Rounding takes some of the loudness away again.
        for (var i = 0; i < 3; i++)
            gain = Math.Min(most, gain * MathF.Pow(10, (loudness - Loudness.Of(Scaled(_left, gain), Scaled(_right, gain), stretch)) / 20));
        float Level(float sample) => Round(sample * gain) * short.MaxValue;
        var samples = new short[_length * (stereo ? 2 : 1)];
        for (var i = 0; i < _length; i++)
        {
            // Sounds that begin and end do so in silence.
            float fade = loop ? 1 : Math.Min(Math.Min(1, i / (.002f * Rate)), (_length - i) / (.02f * Rate));
            if (stereo)
            {
                samples[i * 2] = (short)(Level(_left[i]) * fade);
                samples[i * 2 + 1] = (short)(Level(_right[i]) * fade);
            }
            else samples[i] = (short)(Level((_left[i] + _right[i]) / 2) * fade);
        }
        return new(name, samples, Rate, stereo ? 2 : 1);
    }

    private static float[] Scaled(float[] tape, float gain) => Array.ConvertAll(tape, sample => Round(sample * gain));

    /// <summary>Leaves everything below the knee as it is.</summary>
    private static float Round(float sample)
    {
        const float knee = .6f, top = .95f;
        var size = MathF.Abs(sample);
        return size <= knee ? sample : MathF.CopySign(knee + (top - knee) * MathF.Tanh((size - knee) / (top - knee)), sample);
    }
}
