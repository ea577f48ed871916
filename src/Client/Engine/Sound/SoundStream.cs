using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Audio;
using Cue = Kiban.Cue;

namespace Engine;

/// <summary>Plays a cue while its samples are read, piece by piece. A loop goes on within a piece, so nothing is heard of the seam.</summary>
internal sealed class SoundStream : ISoundSource
{
    private const double PieceLength = 0.25;

    private readonly ISamples _samples;
    private readonly Cue _cue;
    private readonly bool _loop;
    private readonly DynamicSoundEffectInstance _output;
    private readonly byte[] _piece;
    private long _position;
    private bool _isRead;

    public SoundStream(CueSheet sheet, Cue cue, bool loop, float volume, TimeSpan from)
    {
        (_samples, _cue, _loop) = (sheet.Open(cue), cue, loop);
        _piece = new byte[(int)(cue.Rate * PieceLength) * 2 * sizeof(short)];
        // A sound of one channel would be placed in the room, and lose two fifths of its strength.
        _output = new DynamicSoundEffectInstance(cue.Rate, AudioChannels.Stereo);
        _output.BufferNeeded += (_, _) => FeedOrEnd();
        _position = (long)(from.TotalSeconds * cue.Rate) * cue.FrameSize;
        Volume = volume;
        Feed();
        _output.Play();
    }

    // After a long frame nothing may be left to play although there is more to come.
    public bool HasEnded => _isRead && _output.PendingBufferCount == 0;

    public TimeSpan Position => TimeSpan.FromSeconds((double)_position / _cue.FrameSize / _cue.Rate);

    public float Volume
    {
        set => _output.Volume = Math.Clamp(value, 0, 1);
    }

    public void Dispose() => _output.Dispose();

    /// <summary>A damaged file falls silent where it can't be read: the game goes on.</summary>
    private void FeedOrEnd()
    {
        try
        {
            Feed();
        }
        catch (Exception)
        {
            _isRead = true;
        }
    }

    private void Feed()
    {
        var (length, room) = (0, _piece.Length * _cue.Channels / 2);
        while (length < room)
        {
            var count = Read(_piece.AsSpan(length, room - length));
            if (count == 0) break;
            length += count;
        }
        _isRead = length < room;
        if (_cue.Channels == 1) Double(MemoryMarshal.Cast<byte, short>(_piece.AsSpan()));
        if (length > 0) _output.SubmitBuffer(_piece, 0, length * 2 / _cue.Channels);
    }

    /// <summary>The first half becomes the left channel and the right one.</summary>
    private static void Double(Span<short> samples)
    {
        for (var i = samples.Length / 2 - 1; i >= 0; i--) samples[2 * i] = samples[2 * i + 1] = samples[i];
    }

    private int Read(Span<byte> buffer)
    {
        if (!_loop) return Advance(_samples.Read(_position, buffer));
        var (start, end) = ((long)_cue.LoopStart * _cue.FrameSize, _cue.LoopEnd == 0 ? _cue.Length : (long)_cue.LoopEnd * _cue.FrameSize);
        if (_position >= end) _position = start;
        return Advance(_samples.Read(_position, buffer[..(int)Math.Clamp(end - _position, 0, buffer.Length)]));
    }

    private int Advance(int count)
    {
        _position += count;
        return count;
    }
}
