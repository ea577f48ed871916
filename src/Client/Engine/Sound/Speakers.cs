using Microsoft.Xna.Framework.Audio;
using Cue = Kiban.Cue;

namespace Engine;

/// <summary>The machine's loudspeakers. On a machine without any the game plays on in silence.</summary>
public sealed class Speakers : ISoundDevice
{
    private bool _silent;

    public ISoundSource? Play(CueSheet sheet, Cue cue, bool loop, float volume, TimeSpan from)
    {
        if (_silent) return null;
        try
        {
            return new SoundStream(sheet, cue, loop, volume, from);
        }
        catch (NoAudioHardwareException)
        {
            _silent = true;
            return null;
        }
        catch (InstancePlayLimitException)
        {
            return null;
        }
    }
}
