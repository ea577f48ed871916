/*
 * Blends random lattice values into smooth noise by summing octaves in At, each read by Layer from
 * four wrapped Corner values. The lattice is filled once and then only read, so threads may share
 * an instance.
 */
namespace Art.Materials;

/// <summary>Smooth noise that repeats every <paramref name="period"/> units, so that its tiles have no seam.</summary>
sealed class Noise(int seed, int period)
{
    private readonly float[] _lattice = Lattice(seed);

    private static float[] Lattice(int seed)
    {
        var random = new Random(seed);
        var values = new float[4096];
        for (var i = 0; i < values.Length; i++) values[i] = random.NextSingle();
        return values;
    }

    private float Corner(int x, int y, int cells, int octave)
    {
        // The second remainder brings negative cells back into range: for 4 cells, -1 becomes 3.
        // At the far edge cell 4 becomes 0, which closes the seam.
        x = (x % cells + cells) % cells;
        y = (y % cells + cells) % cells;
        return _lattice[(x * 73 + y * 1931 + octave * 577) & 4095];
    }

    private float Layer(float x, float y, int cells, int octave)
    {
        float u = x / period * cells, v = y / period * cells;
        int i = (int)MathF.Floor(u), j = (int)MathF.Floor(v);
        float s = Smooth(u - i), t = Smooth(v - j);
        float top = Lerp(Corner(i, j, cells, octave), Corner(i + 1, j, cells, octave), s);
        float bottom = Lerp(Corner(i, j + 1, cells, octave), Corner(i + 1, j + 1, cells, octave), s);
        return Lerp(top, bottom, t);
    }

    /// <summary>0 to 1; each octave halves the grain size and the weight.</summary>
    public float At(float x, float y, int cells = 4, int octaves = 4)
    {
        float sum = 0, weight = 0, share = 1;
        // Doubling a whole number of cells keeps every octave repeating with the period. Dividing
        // by the summed weights, 1.875 for four octaves, holds the result within 0 to 1; at least
        // one octave is needed.
        for (var o = 0; o < octaves; o++, cells *= 2, share /= 2)
        {
            sum += Layer(x, y, cells, o) * share;
            weight += share;
        }
        return sum / weight;
    }

    private static float Smooth(float t) => t * t * (3 - 2 * t);
    private static float Lerp(float a, float b, float t) => a + (b - a) * t;
}
