namespace Kiban;

/// <summary>Makes sounds heard.</summary>
public interface ISoundDevice
{
    /// <summary>Starts a sound at the given place; null when none can be heard here.</summary>
    ISoundSource? Play(CueSheet sheet, Cue cue, bool loop, float volume, TimeSpan from);
}

/// <summary>One sound being played. Disposing it stops it.</summary>
public interface ISoundSource : IDisposable
{
    bool HasEnded { get; }
    TimeSpan Position { get; }
    float Volume { set; }
}
