namespace Kiban;

/// <summary>Music, effects and voices by name. A missing sound is silent and ends at once.</summary>
public interface ISound
{
    /// <summary>Ends when the music has played to its end or something else is played; never, when it loops.</summary>
    Task PlayBGM(string cue, bool loop = true);
    Task StopBGM();

    void PlaySE(string cue, string sheet = "SE", bool loop = false);
    void StopSe(string cue);
    void StopSeAll();

    /// <summary>Ends with the voice.</summary>
    Task PlayVoice(string cue, string sheet = "");
    void StopVoice();
}
