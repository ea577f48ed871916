namespace Art.Sound;

/// <summary>How loud the ear finds a sound, in decibels below full scale, as broadcasters measure it.</summary>
static class Loudness
{
    private const int Rate = Track.Rate, Hop = Rate / 10;

    /// <summary>The loudest stretch of the given length; what is shorter counts with the silence after it.</summary>
    public static float Of(float[] left, float[] right, double seconds = .4)
    {
        var window = Math.Max(1, (int)Math.Round(seconds * Rate / Hop));
        var energies = new double[(left.Length + Hop - 1) / Hop];
        foreach (var channel in new[] { left, right })
        {
            var (shelf, low) = (Filter.Head, Filter.Body);
            for (var i = 0; i < channel.Length; i++)
            {
                var heard = low.Pass(shelf.Pass(channel[i]));
                energies[i / Hop] += heard * heard;
            }
        }
        double loudest = 0, sum = 0;
        for (var i = 0; i < energies.Length; i++)
        {
            sum += energies[i] - (i >= window ? energies[i - window] : 0);
            loudest = Math.Max(loudest, sum);
        }
        return (float)(10 * Math.Log10(loudest / (window * Hop) + 1e-12) - .69);
    }

    private sealed class Filter(double b0, double b1, double b2, double a1, double a2)
    {
        private double _one, _two;

        /// <summary>The head throws high sounds back into the ear.</summary>
        public static Filter Head
        {
            get
            {
                double k = Math.Tan(Math.PI * 1682 / Rate), high = Math.Pow(10, 4 / 20.0), band = Math.Sqrt(high), damp = k / .7072, all = 1 + damp + k * k;
                return new((high + band * damp + k * k) / all, 2 * (k * k - high) / all, (high - band * damp + k * k) / all, 2 * (k * k - 1) / all, (1 - damp + k * k) / all);
            }
        }

        /// <summary>The lowest sounds are felt rather than heard.</summary>
        public static Filter Body
        {
            get
            {
                double k = Math.Tan(Math.PI * 38.1 / Rate), damp = k / .5, all = 1 + damp + k * k;
                return new(1, -2, 1, 2 * (k * k - 1) / all, (1 - damp + k * k) / all);
            }
        }

        public double Pass(double sample)
        {
            var result = b0 * sample + _one;
            _one = b1 * sample - a1 * result + _two;
            _two = b2 * sample - a2 * result;
            return result;
        }
    }
}
