using Microsoft.Xna.Framework.Audio;
using Cue = Kiban.Cue;

namespace Engine;

/// <summary>The machine's loudspeakers. On a machine without any the game plays on in silence.</summary>
public sealed class Speakers : ISoundDevice
{
    /// <summary>The machine's sound service answers while the window opens.</summary>
    private readonly Task _opening = Task.Run(SoundEffect.Initialize);
    private TimeSpan _patience = TimeSpan.FromSeconds(2);
    private bool _silent;

    public ISoundSource? Play(CueSheet sheet, Cue cue, bool loop, float volume, TimeSpan from)
    {
        if (_silent) return null;
        if (Task.WaitAny([_opening], _patience) < 0)
        {
            // It hangs. The window waits no more, but what is played after it has answered is heard.
            _patience = TimeSpan.Zero;
            return null;
        }
        try
        {
            return new SoundStream(sheet, cue, loop, volume, from);
        }
        catch (NoAudioHardwareException)
        {
            _silent = true;
            return null;
        }
        catch (Exception)
        {
            return null; // too many at once, or a damaged file: no sound is worth a game
        }
    }
}
