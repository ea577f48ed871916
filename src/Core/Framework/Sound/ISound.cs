namespace Kiban;

/// <summary>Music, effects and voices by name. A missing sound is silent and ends at once.</summary>
public interface ISound
{
    /// <summary>Ends when the music has played to its end or something else is played; never, when it loops.</summary>
    /// <param name="goOn">From where it was stopped the last time.</param>
    Task PlayBGM(string cue, bool loop = true, bool goOn = false);
    Task StopBGM();

    void PlaySE(string cue, string sheet = "SE", bool loop = false);
    void StopSe(string cue);
    void StopSeAll();

    /// <summary>Ends with the voice.</summary>
    Task PlayVoice(string cue, string sheet = "");
    void StopVoice();
}
