using System.Runtime.InteropServices;
using System.Text.Json;

namespace Kiban;

/// <summary>
/// One sound of a sheet: where its 16-bit samples lie in the wave file, in bytes, and what repeats when it loops,
/// in samples of one channel from its start. A loop end of 0 is the sound's own end.
/// </summary>
public sealed record Cue(string Name, long Offset, long Length, int Rate, int Channels, int LoopStart = 0, int LoopEnd = 0)
{
    public int FrameSize => Channels * sizeof(short);

    public TimeSpan Duration => TimeSpan.FromSeconds((double)Length / FrameSize / Rate);
}

/// <summary>A bank of named sounds: a JSON list of cues (.acb) and one file with the samples of all (.awb).</summary>
public sealed class CueSheet : IDisposable
{
    private readonly string _acbPath;
    private readonly Dictionary<string, Cue> _cues;
    private readonly FileStream? _waves;

    /// <summary>Without a wave file all cues are silent.</summary>
    public CueSheet(string acbPath, string? awbPath)
    {
        var cues = JsonSerializer.Deserialize<Cue[]>(File.ReadAllBytes(acbPath)) ?? [];
        _acbPath = acbPath;
        _cues = cues.ToDictionary(cue => cue.Name);
        _waves = awbPath is null ? null : File.OpenRead(awbPath);
    }

    public bool Uses(string path) => path == _acbPath || path == _waves?.Name;

    public Cue? Find(string name) => _cues.GetValueOrDefault(name);

    /// <summary>Fills the buffer with samples of the cue from the given byte on; returns how many bytes there were.</summary>
    public int Read(Cue cue, long position, Span<byte> buffer)
    {
        var count = (int)Math.Clamp(cue.Length - position, 0, buffer.Length);
        return count == 0 || _waves is null ? 0 : RandomAccess.Read(_waves.SafeFileHandle, buffer[..count], cue.Offset + position);
    }

    public void Dispose() => _waves?.Dispose();
}

/// <summary>A sound as the studio makes it: samples of all channels in turn.</summary>
public sealed record Wave(string Name, short[] Samples, int Rate, int Channels, int LoopStart = 0, int LoopEnd = 0);

/// <summary>Writes a cue sheet's two files, NAME.acb and NAME.awb.</summary>
public static class CueSheetWriter
{
    public static void Write(string folder, string sheetName, IEnumerable<Wave> waves)
    {
        var cues = new List<Cue>();
        var path = Path.Combine(folder, sheetName);
        using (var awb = File.Create(path + ".awb"))
        {
            foreach (var wave in waves)
            {
                var bytes = MemoryMarshal.AsBytes<short>(wave.Samples);
                cues.Add(new Cue(wave.Name, awb.Position, bytes.Length, wave.Rate, wave.Channels, wave.LoopStart, wave.LoopEnd));
                awb.Write(bytes);
            }
        }
        File.WriteAllBytes(path + ".acb", JsonSerializer.SerializeToUtf8Bytes(cues));
    }
}
