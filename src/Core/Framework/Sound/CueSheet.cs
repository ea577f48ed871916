using System.Runtime.InteropServices;
using System.Text.Json;

namespace Kiban;

/// <summary>
/// One sound of a sheet: where it lies in the wave file, the length of its 16-bit samples in bytes, and what repeats when it loops,
/// in samples of one channel from its start. A loop end of 0 is the sound's own end. Music is packed: its packets have a length, too.
/// </summary>
public sealed record Cue(string Name, long Offset, long Length, int Rate, int Channels, int LoopStart = 0, int LoopEnd = 0, int Packet = 0)
{
    public int FrameSize => Channels * sizeof(short);

    public TimeSpan Duration => TimeSpan.FromSeconds((double)Length / FrameSize / Rate);
}

/// <summary>The samples of a sound.</summary>
public interface ISamples
{
    /// <summary>Fills the buffer with samples from the given byte on; returns how many bytes there were.</summary>
    int Read(long position, Span<byte> buffer);
}

/// <summary>A bank of named sounds: a JSON list of cues (.acb) and one file with the samples of all (.awb).</summary>
public sealed class CueSheet : IDisposable
{
    private readonly string _acbPath;
    private readonly Dictionary<string, Cue> _cues;
    private readonly FileStream? _waves;

    /// <summary>Without a wave file all cues are silent.</summary>
    /// <exception cref="InvalidDataException">The list is damaged.</exception>
    public CueSheet(string acbPath, string? awbPath)
    {
        _acbPath = acbPath;
        _cues = Read(acbPath);
        _waves = awbPath is null ? null : File.OpenRead(awbPath);
    }

    public bool Uses(string path) => path == _acbPath || path == _waves?.Name;

    public Cue? Find(string name) => _cues.GetValueOrDefault(name);

    public ISamples Open(Cue cue) => cue.Packet switch
    {
        0 => new Plain(this, cue),
        MusicPackets.Length => new MusicPackets.Reader(this, cue),
        _ => throw new InvalidDataException($"{cue.Name} is packed in another way."),
    };

    internal int ReadFile(long offset, Span<byte> buffer) => _waves is null ? 0 : RandomAccess.Read(_waves.SafeFileHandle, buffer, offset);

    public void Dispose() => _waves?.Dispose();

    private static Dictionary<string, Cue> Read(string path)
    {
        try
        {
            return (JsonSerializer.Deserialize<Cue[]>(File.ReadAllBytes(path)) ?? []).ToDictionary(cue => cue.Name);
        }
        catch (Exception error) when (error is JsonException or ArgumentException)
        {
            throw new InvalidDataException($"{Path.GetFileName(path)} can't be read.", error);
        }
    }

    private sealed class Plain(CueSheet sheet, Cue cue) : ISamples
    {
        public int Read(long position, Span<byte> buffer) =>
            sheet.ReadFile(cue.Offset + position, buffer[..(int)Math.Clamp(cue.Length - position, 0, buffer.Length)]);
    }
}

/// <summary>A sound as the studio makes it: samples of all channels in turn.</summary>
public sealed record Wave(string Name, short[] Samples, int Rate, int Channels, int LoopStart = 0, int LoopEnd = 0);

/// <summary>Writes a cue sheet's two files, NAME.acb and NAME.awb.</summary>
public static class CueSheetWriter
{
    public static void Write(string folder, string sheetName, IEnumerable<Wave> waves) => Write(folder, sheetName, waves.Select(Plain));

    /// <summary>Long pieces, each packed as soon as it is made: together they would fill the memory.</summary>
    public static void WriteMusic(string folder, string sheetName, ParallelQuery<Wave> waves) =>
        Write(folder, sheetName, waves.Select(MusicPackets.Pack));

    private static (byte[], Cue) Plain(Wave wave)
    {
        var bytes = MemoryMarshal.AsBytes<short>(wave.Samples).ToArray();
        return (bytes, new Cue(wave.Name, 0, bytes.Length, wave.Rate, wave.Channels, wave.LoopStart, wave.LoopEnd));
    }

    private static void Write(string folder, string sheetName, IEnumerable<(byte[], Cue)> sounds)
    {
        var cues = new List<Cue>();
        var path = Path.Combine(folder, sheetName);
        using (var awb = File.Create(path + ".awb"))
        {
            foreach (var (bytes, cue) in sounds)
            {
                cues.Add(cue with { Offset = awb.Position });
                awb.Write(bytes);
            }
        }
        File.WriteAllBytes(path + ".acb", JsonSerializer.SerializeToUtf8Bytes(cues));
    }
}
