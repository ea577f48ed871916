using System.Runtime.InteropServices;
using Concentus;
using Concentus.Enums;

namespace Kiban;

/// <summary>
/// Music in a tenth of its room: packets of one length and 20 ms each, so that any place is found by counting.
/// A piece is a ring, whose first packets already know its end: a loop goes on as if it had no seam.
/// </summary>
internal static class MusicPackets
{
    public const int Length = 400;

    private const int Rate = 48000, Frame = Rate / 50;
    /// <summary>So much is decoded before a place, until what is heard no longer depends on where the decoder began.</summary>
    private const int Lead = 4 * Frame;
    /// <summary>The codec gives back each sample so much later.</summary>
    private const int Delay = 312;
    private const int Reach = 16;

    /// <summary>The packets, and the wave's data as they are heard from them.</summary>
    public static (byte[] Packets, Cue Cue) Pack(Wave wave)
    {
        var samples = Resample(wave);
        var (channels, count) = (wave.Channels, samples.Length / wave.Channels);
        using var encoder = OpusCodecFactory.CreateEncoder(Rate, channels, OpusApplication.OPUS_APPLICATION_AUDIO);
        (encoder.UseVBR, encoder.Bitrate, encoder.Complexity) = (false, Length * 8 * 50, 8);
        var packets = new byte[(Lead + Delay + count + Frame - 1) / Frame * Length];
        var frame = new short[Frame * channels];
        for (var i = 0; i < packets.Length / Length; i++)
        {
            for (var k = 0; k < Frame; k++)
            {
                var from = (int)(((long)i * Frame + k - Lead) % count + count) % count;
                samples.AsSpan(from * channels, channels).CopyTo(frame.AsSpan(k * channels));
            }
            if (encoder.Encode(frame, Frame, packets.AsSpan(i * Length, Length), Length) != Length) throw new InvalidOperationException($"A packet of {wave.Name} has another length.");
        }
        int Scaled(int sample) => (int)((long)sample * Rate / wave.Rate);
        return (packets, new Cue(wave.Name, 0, samples.Length * sizeof(short), Rate, channels, Scaled(wave.LoopStart), Scaled(wave.LoopEnd), Length));
    }

    /// <summary>Brings the ring to the codec's rate, each new sample from its neighbours on both sides.</summary>
    private static short[] Resample(Wave wave)
    {
        var (channels, count) = (wave.Channels, wave.Samples.Length / wave.Channels);
        var result = new short[(int)((long)count * Rate / wave.Rate) * channels];
        var weights = new Dictionary<long, float[]>();
        var line = new float[count + 2 * Reach];
        for (var channel = 0; channel < channels; channel++)
        {
            // The ring is cut open; beyond each end lies what is next to it.
            for (var i = 0; i < line.Length; i++) line[i] = wave.Samples[((i + 1 - Reach) % count + count) % count * channels + channel];
            for (var i = 0; i < result.Length / channels; i++)
            {
                var (at, rest) = Math.DivRem((long)i * wave.Rate, Rate);
                if (!weights.TryGetValue(rest, out var near)) weights[rest] = near = [.. Enumerable.Range(1 - Reach, 2 * Reach).Select(k => Weight(k - (double)rest / Rate))];
                var found = line.AsSpan((int)at, near.Length);
                var sum = 0f;
                for (var k = 0; k < near.Length; k++) sum += near[k] * found[k];
                result[i * channels + channel] = (short)Math.Clamp(sum, short.MinValue, short.MaxValue);
            }
        }
        return result;
    }

    private static float Weight(double distance) =>
        distance == 0 ? 1 : (float)(Math.Sin(Math.PI * distance) / (Math.PI * distance) * (0.5 + 0.5 * Math.Cos(Math.PI * distance / Reach)));

    /// <summary>Reads the packets of one cue from any place on.</summary>
    public sealed class Reader(CueSheet sheet, Cue cue) : ISamples, IDisposable
    {
        private readonly IOpusDecoder _decoder = OpusCodecFactory.CreateDecoder(Rate, cue.Channels);
        private readonly short[] _frame = new short[Frame * cue.Channels];
        private readonly byte[] _packet = new byte[Length];
        private int _decoded = -1;

        public int Read(long position, Span<byte> buffer)
        {
            var rest = buffer[..(int)Math.Clamp(cue.Length - position, 0, buffer.Length)];
            var count = rest.Length;
            while (rest.Length > 0)
            {
                var (frame, from) = Math.DivRem((int)(position / cue.FrameSize) + Lead + Delay, Frame);
                if (!Decode(frame)) return count - rest.Length;
                var found = MemoryMarshal.AsBytes<short>(_frame)[(from * cue.FrameSize)..];
                found = found[..Math.Min(found.Length, rest.Length)];
                found.CopyTo(rest);
                rest = rest[found.Length..];
                position += found.Length;
            }
            return count;
        }

        public void Dispose() => _decoder.Dispose();

        private bool Decode(int frame)
        {
            if (frame == _decoded) return true;
            if (frame != _decoded + 1) _decoder.ResetState();
            for (var i = frame == _decoded + 1 ? frame : frame - Lead / Frame; i <= frame; i++)
            {
                if (sheet.ReadFile(cue.Offset + (long)i * Length, _packet) < Length) return false;
                _decoder.Decode(_packet, _frame, Frame);
            }
            _decoded = frame;
            return true;
        }
    }
}
